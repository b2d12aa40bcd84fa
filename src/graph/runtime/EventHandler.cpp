/*
 * Keeps the listeners of each event name in a sorted list and calls them in that order. Adding,
 * removing and dispatching share the one map, and Dispatch walks a copy so that callbacks may
 * change it.
 */
#include "graph/runtime/EventHandler.h"

#include <algorithm>

#include "engine/log/Logger.h"
#include "graph/utils/StringExtensions.h"

namespace Ostrel {

void EventListeners::Add(std::string_view eventName, FlowCallback callback, int priority, bool once) {
  if (StringExtensions::IsBlank(eventName)) {
    engine::Logger::Write(engine::LogType::Warning, "Invalid event name, cannot be null or whitespace.");
    return;
  }
  Handlers& handlers = _handlers[std::string(eventName)];
  // The ended ones hear nothing and would only pile up.
  std::erase_if(handlers, [](const auto& handler) { return !handler->Callback.IsAlive(); });
  const auto same = [&](const auto& handler) { return handler->Callback == callback; };
  if (std::any_of(handlers.begin(), handlers.end(), same)) return;
  // Strictly greater, so equals keep their order: a new 5 among 0, 5, 10 goes behind the old 5 and
  // before the 10.
  const auto later = [&](const auto& handler) { return handler->Priority > priority; };
  handlers.insert(std::find_if(handlers.begin(), handlers.end(), later),
                  std::make_shared<EventHandler>(EventHandler{std::move(callback), priority, once}));
}

void EventListeners::Set(std::string_view eventName, FlowCallback callback, int priority, bool once) {
  _handlers[std::string(eventName)] = {
      std::make_shared<EventHandler>(EventHandler{std::move(callback), priority, once})};
}

template <class Predicate>
void EventListeners::RemoveIf(std::string_view eventName, const Predicate& isMeant) {
  const auto found = _handlers.find(eventName);
  if (found == _handlers.end()) return;
  std::erase_if(found->second, isMeant);
  // An empty list must go, because Has only looks whether the name is there.
  if (found->second.empty()) _handlers.erase(found);
}

void EventListeners::Remove(std::string_view eventName, const FlowCallback& callback) {
  RemoveIf(eventName, [&](const auto& handler) { return handler->Callback == callback; });
}

void EventListeners::Dispatch(std::string_view eventName, const NodeFlowData& flowData) {
  const auto found = _handlers.find(eventName);
  if (found == _handlers.end()) return;
  // The copied pointers keep each handler alive even if a callback removes it or its whole list.
  const Handlers handlers = found->second;
  for (const auto& handler : handlers) {
    // Removed before the call, so that a callback which dispatches the same event, or throws, is
    // not heard again.
    if (handler->Once) RemoveIf(eventName, [&](const auto& listening) { return listening == handler; });
    handler->Invoke(flowData);
  }
}

}  // namespace Ostrel
