/*
 * Routes an event to the handlers filed under its own type, then under its groups. Registration
 * finds a slot by type index and, in it, the EventHandlers of one order; a trigger walks the same
 * slots and leaves the calls to EventHandlers. The stop flags lie beside the orders, where a
 * handler can set them during the pass that calls it.
 */
#include "framework/events/EventAggregator.h"

EventAggregator::EventAggregator() = default;
EventAggregator::~EventAggregator() = default;

void EventAggregator::RegisterDynamic(EventHandler<IEvent> handler, const EventType* dynamicType, int customOrder,
                                      bool triggerOnce, bool disposeIfTargetIsNull) {
  // The handler is filed under the run-time type but takes an IEvent, so the event's address must
  // be shifted to its IEvent part before the call.
  Register_Internal(dynamicType != nullptr ? *dynamicType : EventTypeOf<IEvent>(), std::move(handler).ByAddress(),
                    customOrder, {.InvokeOnce = triggerOnce, .DisposeIfTargetIsNull = disposeIfTargetIsNull},
                    &EventTypeOf<IEvent>());
}

void EventAggregator::Register_Internal(const EventType& type, EventHandlers::Handler handler, int order,
                                        EventHandlers::HandlerOptions options, const EventType* handledType) {
  if (!handler) throw std::invalid_argument("Event handler can not be null");
  GetHandlers(type, order).Add(handledType != nullptr ? *handledType : type, std::move(handler), options);
}

void EventAggregator::Unregister_Internal(const EventType& type, const engine::DelegateBase& handler) {
  Listeners* listeners = Find(type);
  if (listeners == nullptr) return;
  for (const auto& [order, handlers] : listeners->ByOrder) handlers->RemoveAll(type, handler);
}

EventAggregator::Listeners* EventAggregator::Find(const EventType& type) const {
  return type.Index < _listeners.size() ? _listeners[type.Index].get() : nullptr;
}

EventAggregator::Listeners& EventAggregator::GetListeners(const EventType& type) {
  // Growing moves the pointers and not the Listeners, so a running dispatch keeps valid
  // references. Index 5 in an empty table makes six slots, of which one is filled.
  if (_listeners.size() <= type.Index) _listeners.resize(type.Index + 1);
  std::unique_ptr<Listeners>& listeners = _listeners[type.Index];
  if (!listeners) listeners = std::make_unique<Listeners>();
  return *listeners;
}

EventHandlers& EventAggregator::GetHandlers(const EventType& type, int order) {
  std::unique_ptr<EventHandlers>& handlers = GetListeners(type).ByOrder[order];
  if (!handlers) handlers = std::make_unique<EventHandlers>();
  return *handlers;
}

void EventAggregator::Trigger(const EventType& type, const void* event) {
  Trigger_Internal(type, event, type);
  for (const EventType::Group& group : type.Groups) Trigger_Internal(type, event, *group.Type);
}

void EventAggregator::Trigger(const EventType& eventType) {
  if (eventType.Empty == nullptr) {
    throw std::invalid_argument("No event can be made of type " + eventType.Name);
  }
  Trigger(eventType, eventType.Empty());
}

void EventAggregator::Trigger_Internal(const EventType& type, const void* event, const EventType& triggerType) {
  Listeners* listeners = Find(triggerType);
  if (listeners == nullptr) return;
  listeners->Stopped = false;
  listeners->StoppedImmediately = false;
  // An immediate stop is read from the event's own type even in a group's pass, and by reference,
  // so that a handler's request shows at once.
  const bool& isStopped = (&type == &triggerType ? *listeners : GetListeners(type)).StoppedImmediately;
  // Orders are never taken out of the map, and a new one may be met or not.
  for (const auto& [order, handlers] : listeners->ByOrder) {
    handlers->Trigger(type, event, isStopped);
    // Stopped counts between orders: set by a handler of order 0, it lets the rest of order 0 run
    // but keeps order 10 from starting.
    if (listeners->Stopped || isStopped) return;
  }
}

void EventAggregator::DispatchAsyncEvents() {
  while (!_asyncEventQueue.empty()) {
    // Taken off before the call; events that handlers queue meanwhile go to the end and still run
    // in this drain.
    const auto dispatch = std::move(_asyncEventQueue.front());
    _asyncEventQueue.pop_front();
    dispatch(*this);
  }
}

void EventAggregator::StopPropagation(const EventType& type) { GetListeners(type).Stopped = true; }
void EventAggregator::StopPropagationImmediately(const EventType& type) {
  GetListeners(type).StoppedImmediately = true;
}

bool EventAggregator::IsStoppedImmediately(const EventType& type) const {
  const Listeners* listeners = Find(type);
  return listeners != nullptr && listeners->StoppedImmediately;
}
