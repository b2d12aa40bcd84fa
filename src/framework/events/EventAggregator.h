#pragma once
#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "framework/events/EventHandlers.h"

/// The one event bus of the application. `Trigger` calls the handlers of the event's own type, then those of each of
/// its groups, IEvent included; within a type by ascending order. `TriggerAsync` waits for the next drain of the queue.
/// A failing handler is logged and the dispatch goes on.
class EventAggregator : public engine::Lived {
 public:
  EventAggregator();
  ~EventAggregator() override;

  template <Event E>
  void Register(EventHandler<E> handler, int customOrder = 0) {
    Register_Internal<E>(EventTypeOf<E>(), std::move(handler), customOrder, false, false);
  }
  template <Event E>
  void RegisterOnce(EventHandler<E> handler, int customOrder = 0) {
    Register_Internal<E>(EventTypeOf<E>(), std::move(handler), customOrder, true, false);
  }
  /// Dropped instead of called once the handler has no living object.
  template <Event E>
  void RegisterForHandlerLifeTime(EventHandler<E> handler, int customOrder = 0) {
    Register_Internal<E>(EventTypeOf<E>(), std::move(handler), customOrder, false, true);
  }
  /// For a type known only at run time; none stands for IEvent.
  void RegisterDynamic(EventHandler<IEvent> handler, const EventType* dynamicType, int customOrder = 0,
                       bool triggerOnce = false, bool disposeIfTargetIsNull = false);

  template <Event E>
  void Unregister(const EventHandler<E>& handler);

  template <Event E>
  void Trigger(const E& event) {
    Trigger(EventTypeOf<E>(), &event);
  }
  void Trigger(const EventType& type, const void* event);
  /// An event with every field at its default; throws for a group.
  void Trigger(const EventType& eventType);

  template <Event E>
  void TriggerAsync(E event) {
    _asyncEventQueue.push_back([event = std::move(event)](EventAggregator& aggregator) { aggregator.Trigger(event); });
  }
  void DispatchAsyncEvents();

  /// No further order of this type is visited in the running dispatch.
  void StopPropagation(const EventType& type);
  /// The running dispatch of events of this type ends after the present handler.
  void StopPropagationImmediately(const EventType& type);
  bool IsStoppedImmediately(const EventType& type) const;

 private:
  struct Listeners {
    std::map<int, std::unique_ptr<EventHandlers>> ByOrder;
    bool Stopped = false;
    bool StoppedImmediately = false;
  };

  template <Event E>
  void Register_Internal(const EventType& type, EventHandler<E> handler, int order, bool once, bool disposeWithTarget);
  Listeners* Find(const EventType& type) const;
  Listeners& GetListeners(const EventType& type);
  EventHandlers& GetHandlers(const EventType& type, int order);
  void Trigger_Internal(const EventType& type, const void* event, const EventType& triggerType);

  std::vector<std::unique_ptr<Listeners>> _listeners;  ///< by the type's index
  std::deque<std::function<void(EventAggregator&)>> _asyncEventQueue;
};

template <Event E>
void EventAggregator::Register_Internal(const EventType& type, EventHandler<E> handler, int order, bool once,
                                        bool disposeWithTarget) {
  if (!handler) throw std::invalid_argument("Event handler can not be null");
  GetHandlers(type, order).template Add<E>(std::move(handler), once, disposeWithTarget);
}

template <Event E>
void EventAggregator::Unregister(const EventHandler<E>& handler) {
  Listeners* listeners = Find(EventTypeOf<E>());
  if (listeners == nullptr) return;
  for (const auto& [order, handlers] : listeners->ByOrder) handlers->template RemoveAll<E>(handler);
}

namespace detail {
template <Event E>
EventType MakeEventType() {
  EventType type;
  type.Name = reflect::NameOf(typeid(E));
  type.Index = NextEventIndex();
  type.IsGroup = std::is_same_v<boost::mp11::mp_front<typename E::Groups>, E>;
  boost::mp11::mp_for_each<boost::mp11::mp_transform<std::type_identity, typename E::Groups>>([&](auto group) {
    using Group = typename decltype(group)::type;
    if constexpr (!std::is_same_v<Group, E>) {
      type.Groups.push_back({&EventTypeOf<Group>(), [](const void* event) -> const void* {
                               return static_cast<const Group*>(static_cast<const E*>(event));
                             }});
    }
  });
  type.TriggerEmpty = nullptr;
  if constexpr (!std::is_same_v<boost::mp11::mp_front<typename E::Groups>, E> && std::is_default_constructible_v<E>) {
    type.TriggerEmpty = [](EventAggregator& aggregator) {
      static const E empty{};
      aggregator.Trigger(empty);
    };
  }
  type.RegisterOnce = [](EventAggregator& aggregator, std::function<void()> action) {
    aggregator.RegisterOnce<E>([action = std::move(action)](const E&) { action(); });
  };
  return type;
}
}  // namespace detail
