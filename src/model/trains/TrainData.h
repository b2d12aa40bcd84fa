#pragma once
#include <optional>
#include <string>

#include "engine/core/Shared.h"
#include "model/definitions/DefinitionBase.h"
#include "model/trains/ITripTarget.h"
#include "model/trains/RouteVO.h"
#include "model/values/ArticleVO.h"

class Definitions;
struct TrainDefinition;
struct TrainUpgradeDefinition;

struct TrainSessionData {
  std::int32_t InstanceId = 0;
  std::int32_t DefinitionId = 0;
  std::int32_t Level = 1;
  std::optional<std::int32_t> Region;  ///< replaces the region of its definition
  RouteVO Route;                       ///< the current or the last trip
  ArticleVO TrainLoad;

  TrainPurposeEnum Purpose() const;
  std::string ToString() const;
};
BOOST_DESCRIBE_STRUCT(TrainSessionData, (), (InstanceId, DefinitionId, Level, Region, Route, TrainLoad))

/// A train that the player owns. At any time it is on a trip, waits for being unloaded, or is free to go.
struct TrainData {
  Shared<TrainSessionData> Session;
  Row<TrainDefinition> Definition;
  bool IsNew = false;  ///< the first of its kind, until the depot has shown it

  TrainData(Shared<TrainSessionData> session, Row<TrainDefinition> definition, bool isNew = false);

  const ArticleVO& TrainLoad() const { return Session->TrainLoad; }
  const RouteVO& Route() const { return Session->Route; }
  std::int32_t InstanceLevel() const { return Session->Level; }
  std::int32_t Region() const;
  std::int32_t GetLocationId(const IGameModelContext& context) const;

  bool IsArrived(DateTime time) const { return Route().IsArrived(time); }
  bool IsOnTrip(DateTime time) const { return !IsArrived(time); }
  bool IsDispatchable(DateTime time) const { return IsArrived(time) && IsEmpty(); }
  bool IsWaitingForUnload(DateTime time) const { return IsArrived(time) && !IsEmpty(); }
  bool IsEmpty() const { return TrainLoad().Amount == 0; }
  DateTime GetArrivalTime() const { return Route().ArrivalTime; }

  /// What the next level costs; none when there is no such row.
  Row<TrainUpgradeDefinition> GetValidUpgradeDefinition(const Definitions& definitions) const;

 private:
  mutable Row<TrainUpgradeDefinition> _upgradeDefCache;
};

/// A train with the place that it serves or could serve.
struct TrainToTripVo {
  Shared<::TrainData> TrainData;
  Shared<ITripTarget> TripTarget;

  /// The same objects, not equal ones.
  friend bool operator==(const TrainToTripVo&, const TrainToTripVo&) = default;
};
