#pragma once
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/trains/TrainData.h"
#include "model/trains/TrainStatCalculator.h"

using TrainList = std::vector<Shared<TrainData>>;

struct SuitableTrainsOptions {
  bool FilterDispatchable = false;  ///< leaves out those that are free to go
  /// Those waiting for being unloaded first, then the free ones by what they carry, then by arrival.
  bool Ordered = false;
};

/// The player's trains, for the screens. Lists keep the order in which the trains came, unless it says otherwise;
/// operations without a time ask the server's clock.
class ITrainModel : public IReadOnlyModel {
 public:
  /// Why no train can be sent to a place.
  enum class DispatchErrorState : std::int32_t {
    None,
    TripTargetIsNull,
    TrainSlotsFull,
    NotEnoughArticles,
    NoTrainsToDispatch,
    LimitReachedInDestination,
    TripTargetIsLocked,
  };
  enum class DismantleErrorState : std::int32_t { None, EventTrain, LastOfKind, TrainEnRoute };

  virtual const TrainStatCalculator& StatCalculator() const = 0;
  /// As many trains are busy as the dispatchers can handle.
  virtual bool AreSlotsFull(DateTime serverTime) const = 0;
  /// The trains to offer for a place: the busy ones only when none can be sent now, none for a job that can be
  /// collected.
  virtual TrainList GetTrainsOnTripOrUnloadForTripTarget(DateTime serverTime, const Shared<ITripTarget>& tripTarget,
                                                         bool ordered) const = 0;
  /// The trains that can carry something for a place.
  virtual TrainList GetSuitableTrainsForTripTarget(const Shared<ITripTarget>& tripTarget,
                                                   const SuitableTrainsOptions& options) const = 0;
  /// The trains on their way to its location.
  virtual TrainList GetOperatingTrainsByTripTarget(const Shared<ITripTarget>& tripTarget) const = 0;
  virtual TrainList GetTrainsOnTrip() const = 0;
  virtual TrainList GetTrainsOnTripSortedByShortestArrival() const = 0;
  virtual TrainList GetTrainsWaitingForUnload() const = 0;
  virtual Shared<TrainData> GetById(std::int32_t id) const = 0;
  virtual TrainList GetByDefinitionId(std::int32_t definitionId) const = 0;
  virtual bool Contains(std::int32_t definitionId) const = 0;
  /// Those that were assigned to the region.
  virtual TrainList GetEventTrainsByRegion(std::int32_t region) const = 0;
  virtual bool IsDismantlable(const TrainData& train) const = 0;
  virtual bool IsLastOfKind(std::int32_t trainDefinitionId) const = 0;
  virtual Shared<TrainData> GetTrainWithEarliestArrival() const = 0;
  /// There is a next level, and the stock pays for it.
  virtual bool IsUpgradeable(const TrainData& train) const = 0;
  /// What the train can carry for the place.
  virtual std::int32_t GetArticleAmountByTripTarget(const TrainData& train, const ITripTarget& tripTarget) const = 0;
  virtual std::int32_t GetActiveTrainCount() const = 0;
  virtual const TrainList& GetTrains() const = 0;
  virtual std::int32_t GetTrainsWaitingForUnloadCount() const = 0;
  virtual std::int32_t GetOccupiedTrainsCount() const = 0;
  /// What a mass dismantle takes: free trains of level 1 and low rarity. The best train of each kind stays.
  virtual TrainList GetAllTrainsToDismantle() const = 0;
  virtual std::vector<ArticleVO> PredictArticlesFromMassDismantle() const = 0;
  virtual bool IsAnyTrainCapacityEnoughForTripTarget(const ITripTarget& tripTarget) const = 0;
  virtual DispatchErrorState GetTripTargetDispatchErrorState(DateTime serverTime,
                                                             const Shared<ITripTarget>& tripTarget) const = 0;
  virtual bool IsDepotLimitReached() const = 0;
  /// The smallest instant without trains.
  virtual DateTime GetLastTrainArrivalTime() const = 0;
  virtual std::int32_t TUTORIAL_GetLastTrainDispatchedId() const = 0;
  /// The trains of the player's region that can be upgraded.
  virtual std::int32_t CountUpgradableShips() const = 0;
  virtual TrainList GetTrainsByRegion(std::int32_t region) const = 0;
  virtual Shared<TrainData> GetOperatingTrainByTripTarget(const Shared<ITripTarget>& tripTarget) const = 0;
  virtual DismantleErrorState CanBeDismantled(const TrainData& train) const = 0;
};

class TrainModel : public ModelOf<std::vector<Shared<TrainSessionData>>>, public ITrainModel {
 public:
  /// The region of event trains.
  static constexpr std::int32_t EVENT_TRAIN_REGION = 1000;

  struct ITrainEvent : IEvent {
    using Groups = EventGroup<ITrainEvent, IEvent>;
    std::int32_t TrainId = 0;
  };
  /// The fleet or a level has changed.
  struct ITrainChangedEvent : ITrainEvent {
    using Groups = EventGroup<ITrainChangedEvent, ITrainEvent>;
  };
  struct OnTrainAdded : ITrainChangedEvent {};
  struct OnTrainRemoved : ITrainChangedEvent {};
  struct OnTrainUpgraded : ITrainChangedEvent {};
  struct OnTrainDispatchedEvent : ITrainEvent {};
  struct OnTrainUnloadEvent : ITrainEvent {
    ArticleVO ArticleVo;  ///< what was taken off
  };
  /// The train is free again.
  struct OnTrainSentToDepotEvent : ITrainEvent {};

  void Init() override;

  void AddTrain(const Shared<TrainSessionData>& session, bool markAsNew = false);
  void RemoveTrain(std::int32_t trainInstanceId);
  /// Checks nothing, like the other changes: the commands do.
  void SetOnTrip(TrainData& train, const ITripTarget& tripTarget, ArticleVO load);
  void SpeedUpTrain(TrainData& train);
  void UnloadTrain(TrainData& train, std::int32_t amount);
  /// Announces a train that has become free; false when it has not.
  bool TrySendTrainToDepo(const TrainData& train);
  bool UnloadAndTrySendTrainToDepo(TrainData& train, std::int32_t amount);
  void LevelUp(TrainData& train);

  /// False without train or target. A train on its way counts only where it is heading.
  bool IsTrainSuitableForTripTarget(const Shared<TrainData>& train, const Shared<ITripTarget>& tripTarget) const;
  std::int32_t GetDispatchableTrainsCount() const;
  /// Those waiting for being unloaded, then the free ones by what they carry to the target, then those on a trip.
  /// Without a target the free ones are left out. Nobody comes twice.
  TrainList OrderTrainList(TrainList trains, const Shared<ITripTarget>& tripTarget) const;

  const TrainStatCalculator& StatCalculator() const override { return *_statCalculator; }
  bool AreSlotsFull(DateTime serverTime) const override;
  TrainList GetTrainsOnTripOrUnloadForTripTarget(DateTime serverTime, const Shared<ITripTarget>& tripTarget,
                                                 bool ordered) const override;
  TrainList GetSuitableTrainsForTripTarget(const Shared<ITripTarget>& tripTarget,
                                           const SuitableTrainsOptions& options) const override;
  TrainList GetOperatingTrainsByTripTarget(const Shared<ITripTarget>& tripTarget) const override;
  TrainList GetTrainsOnTrip() const override;
  TrainList GetTrainsOnTripSortedByShortestArrival() const override;
  TrainList GetTrainsWaitingForUnload() const override;
  Shared<TrainData> GetById(std::int32_t id) const override;
  TrainList GetByDefinitionId(std::int32_t definitionId) const override;
  bool Contains(std::int32_t definitionId) const override { return !GetByDefinitionId(definitionId).empty(); }
  TrainList GetEventTrainsByRegion(std::int32_t region) const override;
  bool IsDismantlable(const TrainData& train) const override;
  bool IsLastOfKind(std::int32_t trainDefinitionId) const override;
  Shared<TrainData> GetTrainWithEarliestArrival() const override;
  bool IsUpgradeable(const TrainData& train) const override;
  std::int32_t GetArticleAmountByTripTarget(const TrainData& train, const ITripTarget& tripTarget) const override;
  std::int32_t GetActiveTrainCount() const override;
  const TrainList& GetTrains() const override { return _trains; }
  std::int32_t GetTrainsWaitingForUnloadCount() const override;
  std::int32_t GetOccupiedTrainsCount() const override;
  TrainList GetAllTrainsToDismantle() const override;
  std::vector<ArticleVO> PredictArticlesFromMassDismantle() const override;
  bool IsAnyTrainCapacityEnoughForTripTarget(const ITripTarget& tripTarget) const override;
  DispatchErrorState GetTripTargetDispatchErrorState(DateTime serverTime,
                                                     const Shared<ITripTarget>& tripTarget) const override;
  bool IsDepotLimitReached() const override;
  DateTime GetLastTrainArrivalTime() const override;
  std::int32_t TUTORIAL_GetLastTrainDispatchedId() const override { return _lastTrainDispatchedId; }
  std::int32_t CountUpgradableShips() const override;
  TrainList GetTrainsByRegion(std::int32_t region) const override;
  Shared<TrainData> GetOperatingTrainByTripTarget(const Shared<ITripTarget>& tripTarget) const override;
  DismantleErrorState CanBeDismantled(const TrainData& train) const override;

 private:
  TrainList _trains;
  std::optional<TrainStatCalculator> _statCalculator;
  std::int32_t _lastTrainDispatchedId = 0;
};
