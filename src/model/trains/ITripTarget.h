#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>

#include "model/trains/RouteVO.h"

class IGameModelContext;
struct TrainData;

/// What a train is on its way for; the world shows it accordingly.
enum class TrainPurposeEnum : std::int32_t { None, Cargo, People, Job, Event };
BOOST_DESCRIBE_ENUM(TrainPurposeEnum, None, Cargo, People, Job, Event)

/// A place to send trains to: a job or a destination.
class ITripTarget {
 public:
  virtual ~ITripTarget() = default;

  /// These two are how a train's route names the place.
  virtual ::RouteType RouteType() const = 0;
  virtual std::int32_t DefinitionId() const = 0;

  virtual TimeSpan TravelTime() const = 0;
  virtual std::int32_t LocationId() const = 0;
  virtual std::int32_t RegionId() const = 0;
  virtual const std::string& LocaKey() const = 0;
  /// A train's power times this is what it can carry for the place.
  virtual std::int32_t PowerMultiplier() const = 0;
  /// Before this instant it takes no train.
  virtual DateTime UnlockTime() const = 0;
  virtual DateTime ExpirationTime() const = 0;
  /// What a job asks for, or what a destination gives.
  virtual std::int32_t AssociatedArticleId() const = 0;
  virtual bool IsVisible(const IGameModelContext& context) const = 0;
  virtual TrainPurposeEnum GetTrainPurpose() const = 0;
  /// Whether region and requirements let this train serve the place.
  virtual bool IsTrainSuitable(const TrainData& train, const IGameModelContext& context) const = 0;
  /// It takes no more, for now or for good.
  virtual bool HasEnoughTrains(DateTime time) const = 0;
  /// Its reward waits for the player, and trains no longer matter.
  virtual bool IsCollectable(DateTime time) const = 0;
};
