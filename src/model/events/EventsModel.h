#pragma once
#include <vector>

#include "engine/core/Shared.h"
#include "model/core/ModelBase.h"
#include "model/values/Availability.h"

struct EventsSessionData {};
BOOST_DESCRIBE_STRUCT(EventsSessionData, (), ())

/// A live event.
struct EventData {
  std::int32_t EventId = 0;
  ::Availability Availability;
};

class IEventsModel : public IReadOnlyModel {
 public:
  /// Empty when there is none, or when the player's level is too low for it.
  virtual Shared<EventData> Get(std::int32_t eventId) const = 0;
  virtual std::vector<Shared<EventData>> GetEvents() const = 0;
  /// Whether the player has to choose a team first.
  virtual bool JoinRequired(std::int32_t eventId) const = 0;
};

class EventsModel : public ModelOf<EventsSessionData>, public IEventsModel {
 public:
  void Init() override {}
  Shared<EventData> Get(std::int32_t) const override { return {}; }
  std::vector<Shared<EventData>> GetEvents() const override { return {}; }
  bool JoinRequired(std::int32_t) const override { return false; }
};
