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
    Register_Internal(EventTypeOf<E>(), std::move(handler).ByAddress(), customOrder);
  }
  template <Event E>
  void RegisterOnce(EventHandler<E> handler, int customOrder = 0) {
    Register_Internal(EventTypeOf<E>(), std::move(handler).ByAddress(), customOrder, {.InvokeOnce = true});
  }
  /// Dropped instead of called once the handler has no living object.
  template <Event E>
  void RegisterForHandlerLifeTime(EventHandler<E> handler, int customOrder = 0) {
    Register_Internal(EventTypeOf<E>(), std::move(handler).ByAddress(), customOrder, {.DisposeIfTargetIsNull = true});
  }
  /// For a type known only at run time; none stands for IEvent.
  void RegisterDynamic(EventHandler<IEvent> handler, const EventType* dynamicType, int customOrder = 0,
                       bool triggerOnce = false, bool disposeIfTargetIsNull = false);

  template <Event E>
  void Unregister(const EventHandler<E>& handler) {
    Unregister_Internal(EventTypeOf<E>(), handler);
  }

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

  void Register_Internal(const EventType& type, EventHandlers::Handler handler, int order,
                         EventHandlers::HandlerOptions options = {}, const EventType* handledType = nullptr);
  void Unregister_Internal(const EventType& type, const engine::DelegateBase& handler);
  Listeners* Find(const EventType& type) const;
  Listeners& GetListeners(const EventType& type);
  EventHandlers& GetHandlers(const EventType& type, int order);
  void Trigger_Internal(const EventType& type, const void* event, const EventType& triggerType);

  std::vector<std::unique_ptr<Listeners>> _listeners;  ///< by the type's index
  std::deque<std::function<void(EventAggregator&)>> _asyncEventQueue;
};
