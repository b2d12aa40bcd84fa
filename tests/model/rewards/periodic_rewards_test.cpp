/*
 * Claims daily and monthly rewards with and without a video and checks amounts, deadlines and the
 * events for expected containers. The fixture starts at noon, the first instant of the daily
 * reward and one hour before the monthly one expires. Tests move the clock or push a new track to
 * get to the other cases.
 */
#include <gtest/gtest.h>

#include "model/rewards/DailyRewardModel.h"
#include "model/rewards/MonthlyRewardsModel.h"
#include "model/shop/ContainerModel.h"
#include "model/support/GameWorld.h"
#include "model/trains/TrainRows.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

// Day counts from 0, so Day 1 of the daily reward is the second entry, with 100 of article 3. The
// monthly track stands at its first entry.
constexpr const char* Player = R"({
  "warehouse": {"Level": 1},
  "daily_reward": {"AvailableFrom": "2030-01-01T12:00:00Z", "ExpireAt": "2030-01-02T12:00:00Z", "Day": 1, "Rewards": [
    {"Items": []}, {"Items": [{"Id": 8, "Value": 3, "Amount": 100}, {"Id": 1, "Value": 2, "Amount": 1}]}]},
  "monthly_reward": {"Claimable": false, "ExpireAt": "2030-01-01T13:00:00Z", "Day": 0, "Rewards": [
    {"Items": [{"Id": 8, "Value": 2, "Amount": 4}]}, {"Items": [{"Id": 1, "Value": 2, "Amount": 1}]}]}})";

class PeriodicRewardsTest : public testing::Test {
 protected:
  std::int32_t Amount(std::int32_t article) const { return _world.Get<WarehouseModel>()->GetAmount(article); }

  GameWorld _world{TrainRows, Player};
  // Listens from the start of each test, so its count covers the whole test.
  EventRecorder<ContainerModel::OnContainerExpected> _expected{_world};
};

TEST_F(PeriodicRewardsTest, TheDailyOneIsClaimedOnce) {
  EXPECT_TRUE(_world.Process(ClaimDailyRewardInput{})) << "at the first instant of its day";
  EXPECT_EQ(Amount(3), 100);
  EXPECT_EQ(_expected.Events.size(), 2u) << "by the reward, and by the claim";
  EXPECT_TRUE(_expected.Events.at(1).Reward.IsEmpty()) << "so that the server opens it once";
  EXPECT_FALSE(_world.Process(ClaimDailyRewardInput{}));
  // The video is no way around the first claim. Both refusals are logged as faults.
  EXPECT_FALSE(_world.Process(ClaimDailyRewardWithVideoInput{.VideoStartedAt = _world.Now}));
  EXPECT_EQ(_world.Log.Faults().size(), 2u);
  // The claim is part of the saved section, so a restart does not open the reward again.
  GameWorld next(TrainRows, R"({"daily_reward": )" + _world.Saved("daily_reward") + "}");
  EXPECT_FALSE(next.Process(ClaimDailyRewardInput{}));
}

TEST_F(PeriodicRewardsTest, AVideoDoublesTheArticles) {
  // One minute after ExpireAt. The plain claim goes by the clock and is refused, while the one
  // with a video goes by the time at which the video began.
  _world.Now = DateTime(2030, 1, 2, 12, 1);
  EXPECT_FALSE(_world.Process(ClaimDailyRewardInput{}));
  EXPECT_TRUE(_world.Process(ClaimDailyRewardWithVideoInput{.VideoStartedAt = DateTime(2030, 1, 2, 11, 59)}))
      << "the video began in time";
  EXPECT_EQ(Amount(3), 200);
  // One event here, where the plain claim raises two.
  EXPECT_EQ(_expected.Events.size(), 1u);
  EXPECT_TRUE(_world.Get<DailyRewardModel>()->GetData().WasClaimedInThisSession());
}

TEST_F(PeriodicRewardsTest, TheMonthlyTrackMovesWithTheServer) {
  const auto track = _world.Get<MonthlyRewardsModel>();
  // Accepted before ExpireAt although Claimable is false. The first entry pays 4, and the video
  // makes it 8.
  EXPECT_TRUE(_world.Process(ClaimMonthlyRewardWithVideoInput{}));
  EXPECT_EQ(Amount(2), 8);
  // At ExpireAt itself the plain claim is already too late.
  _world.Now = DateTime(2030, 1, 1, 13);
  EXPECT_FALSE(_world.Process(ClaimMonthlyRewardInput{})) << "days were missed";
  EXPECT_TRUE(_world.Process(ContinueMonthlyRewardInput{}));
  EXPECT_TRUE(_world.Process(ResetMonthlyRewardInput{}));
  EXPECT_EQ(track->GetCurrentDay(), 0);

  EventRecorder<MonthlyRewardsModel::OnMonthlyRewardsChanged> changes(_world);
  // The pushed track replaces the old one and stands at its second entry. Its 7 articles bring the
  // 8 in stock to 15.
  _world.Push("MonthlyReward:Change", R"({"Reward": {"Claimable": true, "Day": 1, "Rewards": [
    {"Items": []}, {"Items": [{"Id": 8, "Value": 2, "Amount": 7}, {"Id": 1, "Value": 2, "Amount": 1}]}]}})");
  _world.Push("MonthlyReward:Change", "{}");
  EXPECT_EQ(changes.Events.size(), 1u) << "a change without a track is none";
  EXPECT_TRUE(_world.Process(ClaimMonthlyRewardInput{})) << "whenever, as long as it is claimable";
  EXPECT_EQ(Amount(2), 15);
  EXPECT_EQ(_expected.Events.size(), 2u);
}

}  // namespace
