/*
 * Gathers log entries that other code sends as events, without knowing who sends them. The logger
 * listens from construction to destruction, and its handler appends to a list that the taker
 * empties.
 */
#pragma once
#include <memory>
#include <string>
#include <vector>

#include "framework/events/EventAggregator.h"

/// An entry of an event log.
struct IEventLog {
  virtual ~IEventLog() = default;
  virtual const std::string& EventName() const = 0;
};

/// Collects the entries that are announced on the bus, until someone takes them.
class EventsLogger : public engine::Lived {
 public:
  struct SaveLogRequestedEvent : IEvent {
    std::shared_ptr<const IEventLog> LogEvent;
  };

  explicit EventsLogger(EventAggregator& eventAggregator) : _eventAggregator(&eventAggregator) {
    eventAggregator.Register(engine::Bind<&EventsLogger::OnSaveLogRequested>(this));
  }
  ~EventsLogger() override {
    // The delegate made anew equals the registered one, as object and method are the same.
    if (_eventAggregator) _eventAggregator->Unregister(engine::Bind<&EventsLogger::OnSaveLogRequested>(this));
  }

  // Hands over the entries and leaves an empty list, so none is returned twice.
  std::vector<std::shared_ptr<const IEventLog>> ClearAndReturnLog() { return std::exchange(_eventLogs, {}); }

 private:
  void OnSaveLogRequested(const SaveLogRequestedEvent& evt) { _eventLogs.push_back(evt.LogEvent); }

  std::vector<std::shared_ptr<const IEventLog>> _eventLogs;
  engine::Ref<EventAggregator> _eventAggregator;
};
