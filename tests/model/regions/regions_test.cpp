/*
 * Follows a region from its quests to its final reward: the server reports progress, milestones
 * are collected one at a time, and a region whose quests are done pays its own reward. Small
 * helpers build the JSON for the start state and for pushes, so the tests differ just in the
 * numbers they pass. Visible regions wait for commands from the player, while hidden ones collect
 * by themselves. The last tests check which regions are offered, in which order, and how an event
 * adds its own.
 */
#include <gtest/gtest.h>

#include "model/events/EventRows.h"
#include "model/regions/RegionModel.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

using testing::ElementsAre;

// The milestones of the story quest stand at 2, 5 and 10 and are inserted as 3, 1, 2, so a test
// passes only if the model puts them in order. The quest of type 1 in region 1 has no milestones
// on purpose, and region 2 is the hidden one.
const std::string Rows = EventRows + R"(
  INSERT INTO region_progression (region_id, visible, rewards) VALUES
    (1, 1, '{"Items": [{"Id": 8, "Value": 3, "Amount": 50}]}'), (2, 0, '{"Items": [{"Id": 8, "Value": 3, "Amount": 9}]}');
  INSERT INTO region_quest_v2 (region_id, type, job_location_id) VALUES (1, 2, 10), (1, 1, 20), (2, 1, 20);
  INSERT INTO region_quest_milestone_v2 (region_id, type, job_location_id, milestone, milestone_count, rewards) VALUES
    (1, 2, 10, 3, 10, ''), (1, 2, 10, 1, 2, '{"Items": [{"Id": 8, "Value": 2, "Amount": 1}]}'),
    (1, 2, 10, 2, 5, '{"Items": [{"Id": 8, "Value": 2, "Amount": 2}]}'),
    (2, 1, 20, 1, 1, '{"Items": [{"Id": 8, "Value": 2, "Amount": 4}]}'),
    (2, 1, 20, 2, 2, '{"Items": [{"Id": 8, "Value": 2, "Amount": 8}]}');
)";

// Names the quest that the helpers write as Quest(2, 10, ...) within region 1.
constexpr QuestId Story{1, RegionQuestType::StoryJob, 10};

// The quests are pasted in as they are, so several have to come joined by commas. An empty string
// gives a region without quests.
std::string Region(std::int32_t id, const std::string& quests) {
  return R"({"RegionId": )" + std::to_string(id) + R"(, "Quests": [)" + quests + "]}";
}

// The milestone counts those already collected, so 0 means that none has been. CompleteTime is one
// hour after the world's clock starts, and until then the last milestone stays closed.
std::string Quest(std::int32_t type, std::int32_t place, std::int32_t progress, std::int32_t milestone = 0) {
  return R"({"RegionQuestType": )" + std::to_string(type) + R"(, "JobLocationId": )" + std::to_string(place) +
         R"(, "Milestone": )" + std::to_string(milestone) + R"(, "Progress": )" + std::to_string(progress) +
         R"(, "CompleteTime": "2030-01-01T13:00:00Z"})";
}

// Builds a complete start state in which region 1 has been visited. The events and regions are
// lists of JSON objects, like the quests above.
std::string Player(const std::string& regions, const std::string& events = "", std::int32_t level = 1) {
  return R"({"warehouse": {"Level": 1}, "player": {"PlayerLevel": )" + std::to_string(level) +
         R"(}, "events": {"Events": [)" + events + R"(]}, "regions": {"VisitedRegions": [1], "RegionProgressions": [)" +
         regions + "]}}";
}

std::string Pushed(const std::string& region) { return R"({"RegionProgression": )" + region + "}"; }

TEST(Regions, QuestsPayMilestoneByMilestone) {
  // Progress 14 is past all three marks, so what can be collected depends on the time alone.
  GameWorld world(Rows, Player(Region(1, Quest(2, 10, 14))));
  const auto regions = world.Get<RegionModel>();
  const auto stock = world.Get<WarehouseModel>();
  EventRecorder<RegionModel::OnRegionQuestUpdated> updates(world);
  EventRecorder<RegionModel::OnRegionClaimed> claims(world);
  const CollectRegionQuestInput collect(Story);
  EXPECT_EQ(regions->GetClaimableMilestoneCount(Story, world.Now), 2) << "the last one waits";
  // CompleteTime itself counts as reached.
  EXPECT_EQ(regions->GetClaimableMilestoneCount(Story, DateTime(2030, 1, 1, 13)), 3);
  EXPECT_TRUE(world.Process(collect));
  EXPECT_EQ(stock->GetAmount(2), 1) << "one, although two can be collected";
  // The second milestone is what is left to collect. The third is still closed, and the region's
  // own reward needs a finished region.
  EXPECT_EQ(regions->GetClaimableProgressionRewards(1), 1);
  EXPECT_TRUE(world.Process(collect));
  // Two are collected, and the third is refused because it is not yet 13:00.
  EXPECT_FALSE(world.Process(collect));
  EXPECT_FALSE(regions->IsFinished(1));
  world.Now = DateTime(2030, 1, 1, 13);
  EXPECT_TRUE(world.Process(collect));
  EXPECT_FALSE(world.Process(collect));
  // The lines below index into the events, so the test has to stop here if there are too few.
  ASSERT_EQ(updates.Events.size(), 3u);
  EXPECT_EQ(updates.Events[1].Milestone, 2);
  EXPECT_EQ(updates.Events[1].Progress, 14) << "as the server counts";
  EXPECT_EQ(claims.Events[1].Progress, 10) << "at most the last mark";

  // The player's region holds the story quest alone. The other quest that the rows know for region
  // 1 does not keep it from being finished.
  EXPECT_TRUE(regions->IsFinished(1));
  // This time the one is the region's own reward, which is worth 50 of article 3.
  EXPECT_EQ(regions->GetClaimableProgressionRewards(1), 1);
  EXPECT_TRUE(world.Process(CollectRegionProgressionInput{.RegionId = 1}));
  EXPECT_FALSE(world.Process(CollectRegionProgressionInput{.RegionId = 1}));
  EXPECT_EQ(stock->GetAmount(3), 50);
  EXPECT_EQ(regions->GetClaimableProgressionRewards(1), 0);
  // A claim of the whole region is told apart from one of a quest by type None and place 0.
  EXPECT_EQ(claims.Events.back().QuestId, (QuestId{1, RegionQuestType::None, 0}));
}

TEST(Regions, FollowTheServer) {
  GameWorld world(Rows, Player(""));
  const auto regions = world.Get<RegionModel>();
  // Region 1 is not open for this player, so a change to it is dropped and does not create it.
  world.Push("RegionProgress:Change", Pushed(Region(1, Quest(2, 10, 5))));
  EXPECT_FALSE(regions->GetRegionById(1)) << "only what is open changes";
  // The three quests are one that is complete in the rows, one unknown, and one without
  // milestones. The unknown one is left out and the last one is kept, with a fault for each.
  world.Push("RegionProgress:Create",
             Pushed(Region(1, Quest(2, 10, 0) + "," + Quest(3, 99, 0) + "," + Quest(1, 20, 0))));
  EXPECT_EQ(regions->GetRegionById(1)->Quests.size(), 2u) << "the game data knows no quest at 99";
  EXPECT_EQ(world.Log.Faults().size(), 2u) << "and no milestones of the last one";
  EXPECT_THAT(regions->GetRegionIdsForProgression(), ElementsAre(1));
  world.Push("RegionProgress:Change", Pushed(Region(1, Quest(2, 10, 5, 1))));
  EXPECT_EQ(regions->GetQuestById(Story)->CurrentMilestone(), 1);
  // The story quest is at 5 of 10, a half, and the quest without milestones adds nothing. Over two
  // quests that makes 0.25.
  EXPECT_FLOAT_EQ(regions->GetRegionProgress(1), 0.25f);
  EXPECT_TRUE(world.Process(CollectRegionQuestInput(Story)));
  // The server still reports one milestone, but the player has collected the second. The higher
  // number is kept, or the same reward could be collected again.
  world.Push("RegionProgress:Change", Pushed(Region(1, Quest(2, 10, 5, 1))));
  EXPECT_EQ(regions->GetQuestById(Story)->CurrentMilestone(), 2) << "collected while the push was on its way";

  // A new world that starts from the saved section has to come to the same progress.
  GameWorld next(Rows, R"({"regions": )" + world.Saved("regions") + "}");
  EXPECT_EQ(next.Get<RegionModel>()->GetQuestById(Story)->CurrentProgress(), 5);
}

/// Sends nothing: it keeps the names of what the server is to learn.
struct SentCommands : INetworkCommandProcessor {
  void Process(const CommandInput&, const ICommandOutputData&, const CommandAttribute& attribute) override {
    // The name is enough to check which commands would go out and in which order.
    Names.push_back(attribute.CommandName);
  }
  std::vector<std::string> Names;
};

TEST(Regions, HiddenOnesCollectThemselves) {
  // Progress 1 reaches the first milestone of hidden region 2, so its 4 articles are paid while
  // the world starts.
  GameWorld world(Rows, Player(Region(2, Quest(1, 20, 1))));
  const auto regions = world.Get<RegionModel>();
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(2), 4) << "at the start";
  EXPECT_TRUE(regions->GetRegionIdsForProgression().empty());
  SentCommands sent;
  // Added after the start, so the milestone that was collected there is not in the list.
  world.Context.CommandProcessor().InjectNetworkProcessor(&sent);
  // The second milestone is the last one and opens with CompleteTime, so the clock has to move
  // before the push.
  world.Now = DateTime(2030, 1, 1, 13);
  world.Push("RegionProgress:Change", Pushed(Region(2, Quest(1, 20, 2, 1))));
  EXPECT_THAT(sent.Names, ElementsAre("Region:Quest:CollectMilestone", "Region:Progression:Collect"));
  // The second milestone adds 8 to the 4 from the start. It finishes the region, which is why the
  // region's own 9 of article 3 can follow.
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(2), 12);
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(3), 9);
  EXPECT_TRUE(regions->IsRewardClaimed(2));

  world.Push("RegionProgress:Create", Pushed(Region(2, "")));
  EXPECT_TRUE(regions->IsRewardClaimed(2)) << "without quests it is finished from the start";
}

// The world's clock starts between activation and start, so the event is known but has not begun.
constexpr const char* Festival = R"({"EventId": 1, "ActivatesAt": "2030-01-01T00:00:00Z",
  "StartsAt": "2030-01-02T00:00:00Z", "EndsAt": "2030-01-03T00:00:00Z", "ExpiresAt": "2030-01-04T00:00:00Z"})";

TEST(Regions, EventsBringTheirOwn) {
  GameWorld world(Rows, Player(Region(1, ""), Festival));
  const auto regions = world.Get<RegionModel>();
  // Keeps the order in which the model returns the regions, since that order is part of what is
  // checked.
  const auto available = [&](const AvailableRegionsOptions& options) {
    std::vector<std::int32_t> ids;
    for (const auto& region : regions->GetAvailableRegions(options)) ids.push_back(region->Id);
    return ids;
  };
  EXPECT_THAT(available({}), ElementsAre(1, 9, 2)) << "behind the last one that the player has reached";
  // Region 2 is still locked at level 1. The region of the event is not.
  EXPECT_THAT(available({.OnlyUnlocked = true}), ElementsAre(1, 9));
  EXPECT_THAT(available({.MaxLevel = 4, .OnlyStartedEvent = true}), ElementsAre(1));
  // Region 9 has not been visited either, but it does not count before the event has started.
  EXPECT_FALSE(regions->IsThereAnyNotVisitedRegion());
  EXPECT_THAT(regions->GetRegionIdsForProgression(), ElementsAre(1));

  world.Now = DateTime(2030, 1, 2);
  world.Events.Trigger(EventEvents::OnEventActivatedEvent{.EventId = 1});
  // The same event is triggered twice to show that region 9 is added once.
  world.Events.Trigger(EventEvents::OnEventActivatedEvent{.EventId = 1});
  EXPECT_THAT(regions->GetRegionIdsForProgression(), ElementsAre(1, 9));
  EXPECT_TRUE(regions->IsThereAnyNotVisitedRegion());
  EXPECT_TRUE(world.Process(VisitRegionInput{.RegionId = 9}));
  // A region can be visited for the first time just once.
  EXPECT_FALSE(world.Process(VisitRegionInput{.RegionId = 9}));
  EXPECT_FALSE(regions->IsThereAnyNotVisitedRegion());
  // The end is exclusive: at EndsAt itself the event no longer offers its region.
  world.Now = DateTime(2030, 1, 3);
  EXPECT_THAT(available({.OnlyUnlocked = true, .OnlyStartedEvent = true}), ElementsAre(1))
      << "over, and the player took no part";
}

TEST(Regions, RegularOnesGoByTheirOrder) {
  GameWorld world(Rows);
  EXPECT_EQ(world.Get<RegionModel>()->GetRegionByOrdering(2)->Id, 2);
  // The lookup gives an empty result here instead of throwing.
  EXPECT_FALSE(world.Get<RegionModel>()->GetRegionByOrdering(9)) << "an event's";
}

}  // namespace
