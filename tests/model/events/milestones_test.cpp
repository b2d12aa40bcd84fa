/*
 * Follows milestone tracks from progress to payout. Progress arrives as Milestone:Change messages
 * or from the session, MilestoneModel works out which rewards are reached and allowed, and collect
 * commands pay them into the warehouse and advance the last claimed level. That level is saved, so
 * later worlds carry on from it. Gold amounts in these tests are twice those in the rows because
 * of the region's bonus.
 */
#include <gtest/gtest.h>

#include "model/definitions/DefinitionExceptions.h"
#include "model/events/EventRows.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/shop/ContainerModel.h"
#include "model/shop/ShopModel.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

// The message carries a video time even when a test cares for progress alone, which matters in
// AFreeVideoComesAgain.
std::string Progress(std::int32_t id, std::int32_t progress, const char* nextVideo = "2030-01-05T00:00:00Z") {
  return R"({"MilestoneId": )" + std::to_string(id) + R"(, "MilestoneProgress": )" + std::to_string(progress) +
         R"(, "NextFreeVideoRewardAt": ")" + nextVideo + R"("})";
}

TEST(Milestones, CountWhatCanBeCollected) {
  GameWorld world(EventRows);
  const auto milestones = world.Get<MilestoneModel>();
  // Sets the progress to the given value, it does not add to it, and returns what can then be
  // claimed.
  const auto reach = [&](std::int32_t id, std::int32_t progress) {
    world.Push("Milestone:Change", Progress(id, progress));
    return milestones->GetUnclaimedMilestonesCount(id);
  };
  // An unknown id counts as nothing to collect here, whereas GetMilestoneById throws for one.
  EXPECT_EQ(milestones->GetUnclaimedMilestonesCount(-1), 0);
  EXPECT_EQ(reach(1, 9), 0);
  EXPECT_EQ(reach(1, 10), 1) << "at the mark";
  EXPECT_EQ(reach(1, 20), 2);

  // Progress is kept while the track is locked, so unlocking content 9 makes its one reward
  // claimable without another message.
  EXPECT_EQ(reach(2, 99), 0) << "locked";
  world.Get<UnlockedContentModel>()->UnlockContent({.DefinitionId = 9, .UnlockedAt = world.Now});
  EXPECT_EQ(milestones->GetUnclaimedMilestonesCount(2), 1);

  EXPECT_EQ(reach(3, 99), 1) << "the second reward wants 25 of the first track";
  std::int32_t required = 0;
  // Moves past the first reward, so that the second, with its condition on track 1, is the one
  // judged.
  milestones->GetMilestoneById(3)->IncrementMilestone();
  EXPECT_FALSE(milestones->IsMilestoneCollectAllowed(*milestones->GetMilestoneById(3), required));
  // The out parameter reports the progress wanted on the other track, even though the answer is
  // no.
  EXPECT_EQ(required, 25);
  reach(1, 25);
  EXPECT_TRUE(milestones->IsMilestoneCollectAllowed(*milestones->GetMilestoneById(3), required));
  EXPECT_THROW(milestones->GetMilestoneById(77), DefinitionNotFoundException);
}

TEST(Milestones, PayLevelByLevel) {
  GameWorld world(EventRows, R"({"warehouse": {"Level": 1}})");
  const auto stock = world.Get<WarehouseModel>();
  EventRecorder<MilestoneModel::OnMilestoneCollectedEvent> collected(world);
  EventRecorder<ContainerModel::OnContainerExpected> containers(world);
  EXPECT_TRUE(world.Process(CollectMilestoneDoubleCommandInput{{.MilestoneId = 1}}));
  // 5 from the row, times 2 for the region and times 2 for the double claim.
  EXPECT_EQ(stock->GetAmount(3), 20) << "twice 5, in a region that doubles gold";
  EXPECT_EQ(stock->GetAmount(2), 2);
  // Doubling applies to articles, while a container in the same reward is announced a single time.
  EXPECT_EQ(containers.Events.size(), 1u) << "once";
  // The same id now pays level 2, since the first claim has moved the track on.
  EXPECT_TRUE(world.Process(CollectMilestoneCommandInput{.MilestoneId = 1}));
  EXPECT_EQ(stock->GetAmount(2), 3);
  EXPECT_FALSE(world.Process(CollectMilestoneViaVideoCommandInput{{.MilestoneId = 1}})) << "all are collected";
  EXPECT_TRUE(world.Get<MilestoneModel>()->GetMilestoneById(1)->IsAllRewardsClaimed());
  ASSERT_EQ(collected.Events.size(), 2u);
  EXPECT_TRUE(collected.Events[0].DoubleReward);
  EXPECT_EQ(collected.Events[1].RewardDef->MilestoneLevel, 2);

  // Starts a new world from the saved state to prove that claimed levels survive a restart and
  // cannot be paid again.
  GameWorld next(EventRows, R"({"milestones": )" + world.Saved("milestones") + "}");
  EXPECT_EQ(next.Get<MilestoneModel>()->GetMilestoneById(1)->SessionData->LastClaimedMilestone, 2);
}

TEST(Milestones, AFreeVideoComesAgain) {
  GameWorld world(EventRows, R"({"warehouse": {"Level": 1}, "milestones": {"Milestones": [
    {"MilestoneId": 1, "MilestoneProgress": 5, "isFreeVideoRewardAvailable": true}]}})");
  const auto milestones = world.Get<MilestoneModel>();
  EventRecorder<MilestoneModel::OnMilestoneNewAvailableFromTimeReceivedEvent> times(world);
  EventRecorder<MilestoneModel::OnMilestoneProgressChangedEvent> changes(world);
  EXPECT_TRUE(world.Process(CollectMilestoneFreeVideoRewardCommandInput{{.MilestoneId = 1}}));
  // The free video pays the track's own reward, 1 gold doubled, and not that of a level.
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(3), 2);

  // A message that changes the progress, here from 5 to 6, leaves the video time alone. The same
  // message once more finds the progress unchanged and takes over the time.
  world.Push("Milestone:Change", Progress(1, 6));
  EXPECT_EQ(milestones->GetFreeRewardAvailableTime(1), DateTime()) << "only the progress";
  world.Push("Milestone:Change", Progress(1, 6));
  EXPECT_EQ(milestones->GetFreeRewardAvailableTime(1), DateTime(2030, 1, 5));
  // Track 2 has no video reward in its row, so its time is passed over.
  world.Push("Milestone:Change", Progress(2, 0));
  world.NextFrame();
  EXPECT_EQ(times.Events.size(), 1u) << "none for a track without videos";
  EXPECT_EQ(changes.Events.size(), 1u);
}

TEST(Milestones, LayOutTheirMarks) {
  GameWorld world(EventRows);
  const auto track = world.Get<MilestoneModel>()->GetMilestoneById(1);
  std::int32_t last = 0;
  // The spaces before a reward split the way to it evenly. One space before 10 gives 5; three
  // between 10 and 20 give 12.5, 15 and 17.5, rounded to 12, 15 and 18.
  EXPECT_EQ(track->GetMilestonesArray(last), (std::vector<std::int32_t>{5, 10, 12, 15, 18, 20})) << "halves to even";
  EXPECT_EQ(last, 0);
  // Runs parallel to the marks: index 1 is the reward at 10, index 4 the filler mark at 18, which
  // has none.
  const auto rewards = track->GetMilestoneRewardsArray(*world.Get<ShopModel>());
  ASSERT_EQ(rewards.size(), 6u);
  EXPECT_TRUE(rewards[4].IsEmpty());
  // 5 gold from the row, shown with the region's doubling already applied.
  EXPECT_EQ(rewards[1][0].Amount, 10);
}

}  // namespace
