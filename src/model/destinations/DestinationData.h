#pragma once
#include "engine/core/Shared.h"
#include "model/definitions/DefinitionBase.h"
#include "model/trains/ITripTarget.h"

struct DestinationDefinition;
struct LocationDefinition;

struct DestinationSessionData {
  std::int32_t DefinitionId = 0;
  std::int32_t LocationId = 0;
  DateTime UnlockTime;
  DateTime ExpirationTime;           ///< the smallest value: never
  std::int32_t TrainLimitCount = 0;  ///< trains that it still takes until it refreshes
  DateTime TrainLimitRefreshTime;
  std::int32_t Multiplier = 0;  ///< the player's own, on top of the definition's
};
BOOST_DESCRIBE_STRUCT(DestinationSessionData, (),
                      (DefinitionId, LocationId, UnlockTime, ExpirationTime, TrainLimitCount, TrainLimitRefreshTime,
                       Multiplier))

/// A place from which trains come back loaded with its article. Some take only so many trains until they refresh.
class DestinationData final : public ITripTarget {
 public:
  DestinationData(Shared<DestinationSessionData> session, Row<DestinationDefinition> definition,
                  Row<LocationDefinition> location);

  const Shared<DestinationSessionData> Session;
  const Row<DestinationDefinition> Definition;
  const Row<LocationDefinition> Location;

  std::int32_t ArticleId() const;
  bool HasRequirements() const;

  ::RouteType RouteType() const override { return ::RouteType::Destination; }
  std::int32_t DefinitionId() const override { return Session->DefinitionId; }
  TimeSpan TravelTime() const override;
  std::int32_t LocationId() const override { return Session->LocationId; }
  std::int32_t RegionId() const override;
  const std::string& LocaKey() const override;
  std::int32_t PowerMultiplier() const override;
  DateTime UnlockTime() const override { return Session->UnlockTime; }
  DateTime ExpirationTime() const override { return Session->ExpirationTime; }
  std::int32_t AssociatedArticleId() const override { return ArticleId(); }
  bool IsVisible(const IGameModelContext& context) const override;
  TrainPurposeEnum GetTrainPurpose() const override;
  /// Also before the destination is unlocked.
  bool IsTrainSuitable(const TrainData& train, const IGameModelContext& context) const override;
  bool HasEnoughTrains(DateTime time) const override { return IsTrainLimitReached(time); }
  bool IsCollectable(DateTime) const override { return false; }

  bool IsFinished(DateTime time) const;
  bool IsTrainLimitDestination() const;
  /// The trains that it still takes.
  std::int32_t GetTrainLimitCount(DateTime time) const;
  bool IsTrainLimitReached(DateTime time) const { return IsTrainLimitDestination() && GetTrainLimitCount(time) == 0; }
  DateTime GetTrainLimitRefreshTime() const { return Session->TrainLimitRefreshTime; }
  /// Negative once it has passed.
  TimeSpan GetTimeUntilTrainLimitRefresh(DateTime time) const { return Session->TrainLimitRefreshTime - time; }
  /// While it takes no train: 0 when the time to refresh began, 1 at its end. Otherwise 1.
  float GetTrainLimitNormalizedProgress(DateTime time) const;
  /// One train less until it refreshes; the first one starts that time.
  void CountTrain(DateTime time);
};
