#pragma once
#include <functional>

#include "framework/events/EventAggregator.h"

/// Registration for an event type that only data names.
namespace EventReflectionUtils {

/// Runs the action at the first event of this type or group, and never again. Without a bus nothing happens.
inline void RegisterOnce(EventAggregator* eventAggregator, const EventType* type, std::function<void()> action) {
  if (type == nullptr) throw std::invalid_argument("No event type is given");
  if (eventAggregator == nullptr) return;
  eventAggregator->RegisterDynamic([action = std::move(action)](const IEvent&) { action(); }, type, 0, true);
}

}  // namespace EventReflectionUtils
