#pragma once
#include "model/rewards/DailyRewardModel.h"
#include "model/rewards/MonthlyRewardsModel.h"
#include "world/spawners/SpecialTrainSpawnerBehaviour.h"

/// A train brings the reward of the day, and leaves when it has been claimed or the day is over.
class DailyRewardSpawnerBehaviour : public SpecialTrainSpawnerBehaviour {
 public:
  static constexpr std::int32_t DailyRewardTrainId = -100;

  void OnEnable() override;
  void OnDisable() override;
  /// If a reward waits and its train is not there yet.
  void SpawnTrain();

 private:
  bool IsRewardWaiting() const;
  void OnTrainWaiting(const AIEvents::OnVehicleWaitingForUnload& event);
  void OnTrainClicked(const AIEvents::OnVehicleClicked& event);
  void OnDailyRewardClaimed(const DailyRewardModel::OnDailyRewardClaimed&) { SendAway(DailyRewardTrainId); }
  void OnMonthlyRewardClaimed(const MonthlyRewardsModel::OnMonthlyRewardClaimed&) { SendAway(DailyRewardTrainId); }

  std::int32_t _vehicleId = 0;  ///< a train definition

  BOOST_DESCRIBE_CLASS(DailyRewardSpawnerBehaviour, (SpecialTrainSpawnerBehaviour), (), (), (_vehicleId))
};
