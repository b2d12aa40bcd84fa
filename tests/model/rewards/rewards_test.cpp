/*
 * Hands a RewardVO to GameModelExtensions::AddReward and checks both the returned RewardContent
 * flags and the traces left in the models. Events are caught by recorders that have to exist
 * before the reward is added. The second test mixes one known kind with numbers cast to ItemType
 * and expects the flag of the known kind alone.
 */
#include <gmock/gmock.h>

#include "model/city/CityModelEvents.h"
#include "model/destinations/DestinationModel.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/jobs/JobModel.h"
#include "model/rewards/RewardUtils.h"
#include "model/support/GameWorld.h"
#include "model/trains/TrainRows.h"

namespace {

using testing::SizeIs;

TEST(Rewards, ReachTheModelOfTheirKind) {
  GameWorld world(TrainRows);
  EventRecorder<JobModel::OnJobRewardedEvent> jobs(world);
  EventRecorder<CityModelEvents::OnCityBuildingExpectedToInventoryEvent> buildings(world);
  const RewardVO reward({{ItemType::CityBuilding, 1, 1},
                         {ItemType::CityBuilding, 2, 1},
                         {ItemType::TemporaryDispatcher, 2, 60},
                         {ItemType::DestinationMultiplier, 40, 4},
                         {ItemType::UnlockedContent, 8, 1},
                         {ItemType::GenerateJob, 1, 20},
                         {ItemType::FulfillMilestone, 3, 5}});
  // Seven items give five flags: the two buildings share one, and FulfillMilestone adds none to
  // the result.
  EXPECT_EQ(GameModelExtensions::AddReward(world.Context, reward),
            RewardContent::CityBuilding | RewardContent::TemporaryDispatcher | RewardContent::DestinationMultiplier |
                RewardContent::UnlockedContent | RewardContent::GenerateJob);
  // Two building items went in, yet one event is expected for the whole reward.
  EXPECT_THAT(buildings.Events, SizeIs(1)) << "the server brings them";
  EXPECT_EQ(world.Get<DispatcherModel>()->GetTemporaryDispatcherExpireAt(2), world.Now.AddSeconds(60));
  EXPECT_EQ(world.Get<DestinationModel>()->GetDestinationById(40)->PowerMultiplier(), 6);
  EXPECT_TRUE(world.Get<UnlockedContentModel>()->IsUnlocked(8));
  // For GenerateJob the third field carries the job location, here 20, not an amount.
  EXPECT_EQ(jobs.Events.at(0).JobLocationId, 20);
}

TEST(Rewards, KindsThatNobodyKnowsCountForNothing) {
  GameWorld world(TrainRows);
  for (const int kind : {-40, -1, 0, 11, 33, 1000}) {
    const RewardVO reward({{ItemType::Article, 3, 1}, {static_cast<ItemType>(kind), 1, 1}});
    EXPECT_EQ(RewardUtils::GetContent(reward), RewardContent::Article) << kind;
    EXPECT_EQ(GameModelExtensions::AddReward(world.Context, reward), RewardContent::Article) << kind;
  }
}

}  // namespace
