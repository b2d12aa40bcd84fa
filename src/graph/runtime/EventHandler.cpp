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
  std::vector<EventHandler>& handlers = _handlers[std::string(eventName)];
  // The ended ones hear nothing and would only pile up.
  std::erase_if(handlers, [](const EventHandler& handler) { return !handler.Callback.IsAlive(); });
  const auto same = [&](const EventHandler& handler) { return handler.Callback == callback; };
  if (std::any_of(handlers.begin(), handlers.end(), same)) return;
  const auto later = [&](const EventHandler& handler) { return handler.Priority > priority; };
  handlers.insert(std::find_if(handlers.begin(), handlers.end(), later), {std::move(callback), priority, once});
}

void EventListeners::Set(std::string_view eventName, FlowCallback callback, int priority, bool once) {
  _handlers[std::string(eventName)] = {{std::move(callback), priority, once}};
}

void EventListeners::Remove(std::string_view eventName, const FlowCallback& callback) {
  const auto found = _handlers.find(eventName);
  if (found == _handlers.end()) return;
  std::erase_if(found->second, [&](const EventHandler& handler) { return handler.Callback == callback; });
  if (found->second.empty()) _handlers.erase(found);
}

void EventListeners::Dispatch(std::string_view eventName, const NodeFlowData& flowData) {
  const auto found = _handlers.find(eventName);
  if (found == _handlers.end()) return;
  const std::vector<EventHandler> handlers = found->second;
  for (const EventHandler& handler : handlers) {
    if (handler.Once) Remove(eventName, handler.Callback);
    handler.Invoke(flowData);
  }
}

}  // namespace Ostrel
