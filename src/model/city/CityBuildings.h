#pragma once
#include <map>
#include <vector>

#include "framework/logging/Log.h"
#include "model/city/CityModelEvents.h"
#include "model/core/GameModelContext.h"
#include "model/definitions/ReplacementDefinition.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "model/values/ArticleVO.h"

/// What a building wants for its next step. The server sends one at a time.
struct CityBuildingUpgradeTask {
  DateTime AvailableFrom;
  std::vector<ArticleVO> RequiredArticles;
  RewardVO Reward;

  /// The population that the reward brings.
  std::int32_t GetPopulationIncrement() const;
};
BOOST_DESCRIBE_STRUCT(CityBuildingUpgradeTask, (), (AvailableFrom, RequiredArticles, Reward))

/// Stands for a building's parcel while it lies in the inventory.
constexpr std::int32_t InInventory = -1;
/// Holds a parcel for a building that is paid for, until the server sends it.
constexpr std::int32_t BuildingOnItsWay = 0;

/// What the buildings of both cities have in common.
class IBuildingData {
 public:
  virtual ~IBuildingData() = default;
  virtual std::int32_t InstanceId() const = 0;
  virtual std::int32_t ParcelNumber() const = 0;
  virtual std::int32_t Rotation() const = 0;
  virtual const Shared<CityBuildingUpgradeTask>& UpgradeTask() const = 0;
  /// The next one is on its way.
  virtual bool IsAwaitingTask() const = 0;

  bool IsInInventory() const { return ParcelNumber() == InInventory; }
  bool IsBuilt() const { return !IsInInventory(); }
  /// Only a building without a task goes to the inventory.
  bool CanBeStored() const { return !UpgradeTask() && !IsAwaitingTask(); }
  bool IsUpgradeTaskAvailable(DateTime serverTime) const {
    return UpgradeTask() && UpgradeTask()->AvailableFrom <= serverTime;
  }
};

/// A building over its session record, which the section holds too.
template <class TSession>
class BuildingOf : public IBuildingData {
 public:
  explicit BuildingOf(Shared<TSession> session) : Session(std::move(session)) {}

  std::int32_t InstanceId() const override { return Session->InstanceId; }
  std::int32_t ParcelNumber() const override { return Session->ParcelNumber; }
  std::int32_t Rotation() const override { return Session->Rotation; }
  const Shared<CityBuildingUpgradeTask>& UpgradeTask() const override { return Session->UpgradeTask; }
  bool IsAwaitingTask() const override { return AwaitsTask; }

  /// Its task need not wait any longer.
  void SpeedUpUpgradeTask(DateTime serverTime) { Session->UpgradeTask->AvailableFrom = serverTime; }

  const Shared<TSession> Session;
  bool IsNew = false;       ///< came from the server and has not been in the inventory yet
  bool AwaitsTask = false;  ///< has lost its task, and the server has not answered yet
};

/// The address of a building's model; those with visual upgrades have one for each level.
std::string GetBuildingAssetPath(const std::string& assetName, bool hasVisualUpgrades, std::int32_t level);
Row<ReplacementDefinition> CityReplacement(const GameModelContext& context);
Row<VideoRewardDefinition> CityVideo(const GameModelContext& context);

/// When the next upgrade task may be replaced.
struct TaskReplacementTimes {
  DateTime& Free;
  DateTime& ForVideo;
};

/// What both cities do with their buildings.
template <class TSection, class TBuilding>
class CityModelOf : public ModelOf<TSection> {
 public:
  using Building = TBuilding;
  using BuildingList = std::vector<Shared<TBuilding>>;

  const BuildingList& Buildings() const { return _buildings; }
  /// Empty for an unknown one.
  Shared<TBuilding> FindBuilding(std::int32_t instanceId) const {
    for (const auto& building : _buildings) {
      if (building->InstanceId() == instanceId) return building;
    }
    return {};
  }
  /// -1 when the parcel is free.
  std::int32_t FindBuildingOnParcel(std::int32_t parcelNumber) const {
    for (const auto& building : _buildings) {
      if (building->ParcelNumber() == parcelNumber) return building->InstanceId();
    }
    return _awaitingParcels.contains(parcelNumber) ? BuildingOnItsWay : -1;
  }
  /// It is paid, so its people come from now on: so many an hour.
  void AwaitBuilding(std::int32_t parcelNumber, std::int32_t income = 0) { _awaitingParcels[parcelNumber] = income; }

  BuildingList FindBuildingsInInventory() const {
    BuildingList found;
    std::ranges::copy_if(_buildings, std::back_inserter(found), [](const auto& item) { return item->IsInInventory(); });
    return found;
  }

  void ChangeBuildingPosition(TBuilding& building, std::int32_t parcelNumber) {
    const std::int32_t previous = std::exchange(building.Session->ParcelNumber, parcelNumber);
    this->Context().Trigger(CityModelEvents::OnCityBuildingChangedPositionRotationEvent{
        .BuildingInstanceId = building.InstanceId(), .PreviousParcelNumber = previous});
  }
  void ChangeBuildingRotation(TBuilding& building, std::int32_t rotation) {
    building.Session->Rotation = rotation;
    this->Context().Trigger(CityModelEvents::OnCityBuildingChangedPositionRotationEvent{
        .BuildingInstanceId = building.InstanceId(), .PreviousParcelNumber = building.ParcelNumber()});
  }
  void MoveToInventory(TBuilding& building) {
    const std::int32_t previous = std::exchange(building.Session->ParcelNumber, InInventory);
    building.IsNew = false;
    this->Context().Trigger(CityModelEvents::OnCityBuildingMovedToInventoryEvent{
        .BuildingInstanceId = building.InstanceId(), .PreviousParcelNumber = previous});
  }
  void MoveBuildingFromInventoryToParcel(TBuilding& building, std::int32_t parcelNumber) {
    building.Session->ParcelNumber = parcelNumber;
    this->Context().Trigger(
        CityModelEvents::OnCityBuildingMovedFromInventoryEvent{.BuildingInstanceId = building.InstanceId()});
  }

  /// As the server says.
  void SetUpgradeTask(TBuilding& building, Shared<CityBuildingUpgradeTask> task) {
    if (task && building.UpgradeTask()) {
      Log::Warning("City building " + std::to_string(building.InstanceId()) +
                   " already has an upgrade task but it was replaced by new.");
    }
    ChangeUpgradeTask(building, std::move(task), false);
  }
  void RemoveUpgradeTask(TBuilding& building) { ChangeUpgradeTask(building, {}, true); }
  /// The server sends another one; the next free replacement has to wait.
  void ReplaceUpgradeTask(TBuilding& building) {
    NextReplaceAt() = this->Context().ServerTime().AddSeconds(CityReplacement(this->Context())->DelayAfterReplaced);
    RemoveUpgradeTask(building);
  }
  /// For gems or a video; after a video the next one has to wait.
  void ReplaceUpgradeTaskInstantly(TBuilding& building, std::int32_t replaceForArticle) {
    if (replaceForArticle == SpecialArticles::VideoReward) {
      NextVideoReplaceAt() = this->Context().ServerTime().AddSeconds(CityVideo(this->Context())->CoolDownDuration);
    }
    RemoveUpgradeTask(building);
  }
  virtual void CompleteUpgradeTask(TBuilding& building) = 0;
  /// The buildings that stand in the city, or their levels, have changed.
  virtual void OnCityChanged() {}

  bool CanReplaceTaskAt(DateTime serverTime) const { return serverTime > NextReplaceAt(); }
  TimeSpan RemainingTimeToReplaceTask(DateTime serverTime) const {
    return std::max(TimeSpan::Zero(), NextReplaceAt() - serverTime);
  }
  DateTime& NextReplaceAt() const { return ReplacementTimes().Free; }
  DateTime& NextVideoReplaceAt() const { return ReplacementTimes().ForVideo; }

 protected:
  virtual TaskReplacementTimes ReplacementTimes() const = 0;

  BuildingList _buildings;
  std::map<std::int32_t, std::int32_t> _awaitingParcels;  ///< with the income of the buildings

 private:
  void ChangeUpgradeTask(TBuilding& building, Shared<CityBuildingUpgradeTask> task, bool awaitsNext) {
    building.Session->UpgradeTask = std::move(task);
    building.AwaitsTask = awaitsNext;
    this->Context().Trigger(
        CityModelEvents::OnCityBuildingUpgradeTaskChangedEvent{.BuildingInstanceId = building.InstanceId()});
  }
};
