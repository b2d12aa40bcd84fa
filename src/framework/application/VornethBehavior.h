#pragma once
#include "engine/scene/Component.h"
#include "framework/application/ModuleContext.h"

namespace detail {
template <class Method>
struct HandlerMethod;
template <class Class_, class EventType_>
struct HandlerMethod<void (Class_::*)(const EventType_&)> {
  using Class = Class_;
  using Event = EventType_;
};
template <class Class_>
struct HandlerMethod<void (Class_::*)()> {
  using Class = Class_;
};
template <auto Method>
inline constexpr bool TakesEvent = requires {
  typename HandlerMethod<decltype(Method)>::Event;
};
}  // namespace detail

/// Base of the scene components that need the game's services, over one context type:
///
///   void TrainFleetPanelBehaviour::OnEnable() { RegisterEvent<&TrainFleetPanelBehaviour::OnTrainChanged>(); }
///
/// A component registers when it starts or is enabled, and unregisters when it is disabled or destroyed. What it
/// forgets ends with it.
template <class T>
class VornethBehavior : public engine::Component {
 public:
  /// The application sets it when it adds the context.
  static void Inject(T* context) { _context = context; }
  /// Empty before the application has added a context of this type.
  static const engine::Ref<T>& Context() { return _context; }

 protected:
  template <auto Method>
  void RegisterEvent() {
    _context->EventAggregator()->Register(BindHandler<Method>());
  }
  template <auto Method>
  void UnregisterEvent() {
    _context->EventAggregator()->Unregister(BindHandler<Method>());
  }
  template <Event E>
  void TriggerEvent(const E& eventData) {
    _context->EventAggregator()->Trigger(eventData);
  }
  template <Event E>
  void TriggerEventAsync(E eventData) {
    _context->EventAggregator()->TriggerAsync(std::move(eventData));
  }

  /// Due times and periods in seconds of game time.
  template <auto Method>
  void ScheduleOnce(double dueTime) {
    _context->Scheduler()->ScheduleOnce(BindOwn<Method>(), dueTime);
  }
  template <auto Method>
  void ScheduleOnce(TimeSpan dueTime) {
    _context->Scheduler()->ScheduleOnce(BindOwn<Method>(), dueTime);
  }
  /// At an instant of the server's clock.
  template <auto Method>
  void ScheduleOnce(DateTime serverTime) {
    _context->Scheduler()->ScheduleOnce(BindOwn<Method>(), serverTime);
  }
  template <auto Method>
  void Schedule(double dueTime, double period) {
    _context->Scheduler()->Schedule(BindOwn<Method>(), dueTime, period);
  }
  template <auto Method>
  void Schedule(TimeSpan dueTime, TimeSpan period) {
    _context->Scheduler()->Schedule(BindOwn<Method>(), dueTime, period);
  }
  /// Several requests of one frame become one call.
  template <auto Method>
  void ScheduleOnNextTick() {
    ScheduleOnce<Method>(0.0);
  }
  template <auto Method>
  void Unschedule() {
    if (!_context) return;
    if (const engine::Ref<Scheduler> scheduler = _context->Scheduler()) scheduler->Unschedule(BindOwn<Method>());
  }

 private:
  template <auto Method>
  auto BindHandler() {
    static_assert(::detail::TakesEvent<Method>, "A handler takes its event: void OnChanged(const TheEvent& event)");
    if constexpr (::detail::TakesEvent<Method>) {
      return BindOwn<Method>();
    } else {
      return EventHandler<IEvent>();  // one error is enough
    }
  }
  template <auto Method>
  auto BindOwn() {
    return engine::Bind<Method>(static_cast<typename ::detail::HandlerMethod<decltype(Method)>::Class*>(this));
  }

  static inline engine::Ref<T> _context;
};
