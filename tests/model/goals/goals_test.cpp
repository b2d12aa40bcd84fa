/*
 * Checks the goals a player works towards: task lists, contracts, achievements and seasons. Each
 * test builds its own world from a few database rows and a small saved state, pushes server
 * messages to create goals or move their progress, and then collects the rewards by command. The
 * results are read from the models' counters and from the warehouse, where prices and rewards both
 * land. Refused commands are tried alongside the accepted ones, since nothing may be paid twice or
 * without cover.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "model/goals/AchievementModel.h"
#include "model/goals/ContractListModel.h"
#include "model/goals/PrestigeModel.h"
#include "model/goals/TaskListModel.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

// The lists in an achievement row run in parallel: the first level of 'trips' is reached at 10 and
// pays 5 of article 3, the second at 50 pays 10, the third at 100 pays 20. The replacement row
// gives the wait of 600 seconds and the price of 5 gems that the task test expects, the video row
// its cool-down of 60 seconds.
constexpr const char* Rows = R"(
  INSERT INTO article (id, type_id) VALUES (1, 1), (2, 1), (3, 1), (100, 2);
  INSERT INTO warehouse_level (level, capacity) VALUES (1, 1000);
  INSERT INTO player_level (level, xp) VALUES (1, 100);
  INSERT INTO replacement (id, delay_after_replaced, replace_gem_amount) VALUES (3, 600, 5);
  INSERT INTO video_reward (id, cool_down_duration) VALUES (13, 60);
  INSERT INTO task_list (type, cancelable) VALUES ('daily', 1);
  INSERT INTO achievement (id, levels, reward_article_id, reward_amount, show_level) VALUES
    ('trips', '10;50;100', '3;3;3', '5;10;20', 1), ('hidden', '1', '3', '1', 0), ('late', '4', '3', '1', 9);
)";

// 7 gems pay for one instant replacement at 5 but not for two, and 8 of article 100 are exactly
// what the list reward and the contract ask for.
constexpr const char* Stock =
    R"({"warehouse": {"Level": 1, "Articles": [{"Id": 2, "Amount": 7}, {"Id": 100, "Amount": 8}]}})";

TEST(TaskLists, TasksAreCollectedAndReplaced) {
  GameWorld world(Rows, Stock);
  const auto lists = world.Get<TaskListModel>();
  EventRecorder<TaskListEvents::ITaskListChangeEvent> events(world);
  // The first raw string stops just after the opening quote of the id and the second begins with
  // the closing one, so the id is spliced in between as JSON text.
  const auto newTask = [&](const char* id) {
    world.Push("TaskList:NewTask", R"({"TaskListId": "a", "TaskListType": "daily", "Task": {"Id": ")" +
                                       std::string(id) +
                                       R"(", "RequiredProgress": 2, "AvailableTo": "2030-01-02T00:00:00Z",
      "Reward": {"Items": [{"Id": 8, "Value": 3, "Amount": 9}]}}})");
  };
  newTask("1");
  world.Push("Task:Update", R"({"Progress": {"TaskListId": "a", "Id": "1", "Progress": 2}})");
  EXPECT_EQ(lists->CountFinishedTasks("daily"), 1);
  EXPECT_TRUE(world.Process(CollectTaskInput{.TaskListId = "a", .Id = "1"}));
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(3), 9);
  EXPECT_FALSE(world.Process(CollectTaskInput{.TaskListId = "a", .Id = "1"})) << "paid once";
  // Progress for a task that has already been collected is dropped without a fault in the log, as
  // the message may have been under way during the collection.
  world.Push("Task:Update", R"({"Progress": {"TaskListId": "a", "Id": "1", "Progress": 1}})");
  EXPECT_TRUE(world.Log.Faults().empty()) << "it came late";

  EXPECT_TRUE(lists->CanReplaceTask("a", world.Now));
  newTask("2");
  EXPECT_TRUE(world.Process(ReplaceTaskInput{.TaskListId = "a", .Id = "2"}));
  EXPECT_EQ(lists->GetRemainingTimeToNextTaskReplacement("a", world.Now), TimeSpan::FromSeconds(600));
  // The 7 gems would be enough here; it is the absence of task 3 from the list that refuses the
  // command.
  EXPECT_FALSE(world.Process(ReplaceTaskInstantlyInput{.TaskListId = "a", .Id = "3", .ArticleId = 2}))
      << "not there yet";
  newTask("3");
  // The 600 seconds from the plain replacement are still running, yet the instant one goes through
  // and takes 7 - 5 = 2 gems as the remainder.
  EXPECT_TRUE(world.Process(ReplaceTaskInstantlyInput{.TaskListId = "a", .Id = "3", .ArticleId = 2}));
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(2), 2) << "gems are paid here as on the server";
  newTask("4");
  EXPECT_FALSE(world.Process(ReplaceTaskInstantlyInput{.TaskListId = "a", .Id = "4", .ArticleId = 2}));
  // With only 2 gems left the gem price can't be met, while article 16 selects the video, which
  // needs no gems and starts its own cool-down.
  EXPECT_TRUE(world.Process(ReplaceTaskInstantlyInput{.TaskListId = "a", .Id = "4", .ArticleId = 16}));
  EXPECT_EQ(lists->GetNextVideoReplaceAt("a"), world.Now.AddSeconds(60));
  // Nine matches four new tasks, one progress update, one collection and three replacements, so
  // the refused commands and the late update raise no event.
  EXPECT_EQ(events.Events.size(), 9u);
  // An unknown list is an error in the call and throws, unlike an unmet condition, which makes
  // Process return false.
  EXPECT_THROW(world.Process(ReplaceTaskInput{.TaskListId = "b"}), std::invalid_argument);
}

TEST(TaskLists, TheListItselfPaysForAnItem) {
  GameWorld world(Rows, Stock);
  world.Push("TaskList:NewReward", R"({"TaskListId": "a", "TaskListType": "daily", "TaskListReward": {
    "RequiredItem": {"Id": 8, "Value": 100, "Amount": 8}, "Reward": {"Items": [{"Id": 8, "Value": 3, "Amount": 1}]}}})");
  // The list has no tasks; it counts as finished because the stock of 8 covers its required item.
  EXPECT_EQ(world.Get<TaskListModel>()->CountFinishedTasks("daily"), 1);
  EXPECT_TRUE(world.Process(ClaimTaskListRewardInput{.TaskListId = "a"}));
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(100), 0);
  EXPECT_FALSE(world.Process(ClaimTaskListRewardInput{.TaskListId = "a"}));
}

TEST(TaskLists, ThereIsASampleToTryTheScreensWith) {
  // Rows has neither article 4 nor 34, so they are added for the sample list, whose task 003 pays
  // 3 of article 4.
  GameWorld world(std::string(Rows) + "INSERT INTO article (id, type_id) VALUES (4, 1), (34, 1);",
                  R"({"warehouse": {"Level": 1, "Articles": [{"Id": 34, "Amount": 7}]}})");
  world.Get<TaskListModel>()->CreateDebugTaskList();
  EXPECT_EQ(world.Get<TaskListModel>()->CountFinishedTasks("tutorial"), 2) << "one task, and the list itself";
  EXPECT_TRUE(world.Process(CollectTaskInput{.TaskListId = "tutorial", .Id = "003"}));
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(4), 3);
}

TEST(ContractLists, AContractWantsExactlyItsAmount) {
  GameWorld world(Rows, Stock);
  const std::string contract = R"({"ContractListId": 4, "ContractData": {"ContractId": 1, "ContractListId": 4,
    "Conditions": {"Id": 100, "Amount": 8}, "Reward": {"Items": [{"Id": 8, "Value": 3, "Amount": 1}]}}})";
  world.Push("ContractList:NewTask", contract);
  world.Push("ContractList:NewTask", contract);
  // Both copies count as completed against the same 8 in stock, because counting reserves nothing.
  // Collecting takes the 8 once and removes both entries.
  EXPECT_EQ(world.Get<ContractListModel>()->CountCompletedContracts(4), 2);
  EXPECT_TRUE(world.Process(CollectContractInput{.ContractListId = 4, .ContractId = 1}));
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(100), 0);
  EXPECT_TRUE(world.Get<ContractListModel>()->TryGetContractList(4)->empty()) << "both of this id";
  EXPECT_FALSE(world.Process(CollectContractInput{.ContractListId = 5, .ContractId = 1}));
}

TEST(Achievements, OneLevelAtATime) {
  GameWorld world(Rows, Stock);
  const auto achievements = world.Get<AchievementModel>();
  EXPECT_EQ(achievements->GetSortedAchievements(9).size(), 2u) << "without the hidden one";
  EXPECT_FALSE(world.Process(CollectAchievementRewardInput{.AchievementId = "trips"}));
  EXPECT_FALSE(world.Process(CollectAchievementRewardInput{.AchievementId = "none"}));
  // Progress 100 reaches all three levels, but the achievement counts once and each collection
  // pays a single level: 5, then 10 doubled by the video, 25 together.
  world.Push("Achievement:Change", R"({"Achievement": {"AchievementId": "trips", "Progress": 100}})");
  EXPECT_EQ(achievements->CountFinishedAchievements(), 1);
  EXPECT_TRUE(world.Process(CollectAchievementRewardInput{.AchievementId = "trips"}));
  EXPECT_TRUE(world.Process(CollectAchievementRewardWithVideoInput{.AchievementId = "trips"}));
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(3), 25);
  // The push carries newer progress but an older level. The progress is taken over and the level
  // stays at 2, otherwise the second reward could be collected again.
  world.Push("Achievement:Change", R"({"Achievement": {"AchievementId": "trips", "Level": 1, "Progress": 101}})");
  EXPECT_EQ(achievements->GetAchievementById("trips")->Progress(), 101);
  EXPECT_EQ(achievements->GetAchievementById("trips")->Level(), 2) << "the push set off before the last collection";
  EXPECT_TRUE(world.Process(CollectAchievementRewardInput{.AchievementId = "trips"}));
  EXPECT_FALSE(world.Process(CollectAchievementRewardInput{.AchievementId = "trips"}));
  EXPECT_TRUE(achievements->GetAchievementById("trips")->IsCompleted());
}

// Takes the place of the network and keeps just the names of the commands, in the order they would
// be sent.
struct SentCommands final : INetworkCommandProcessor {
  void Process(const CommandInput&, const ICommandOutputData&, const CommandAttribute& attribute) override {
    Names.push_back(attribute.CommandName);
  }
  std::vector<std::string> Names;
};

/// The competition of a season, as it comes with the start: one gem for the first rank only.
std::string SeasonRankedAt(int position) {
  // Doubled braces come out of fmt as single ones; the one plain pair is where the position goes.
  return fmt::format(
      R"({{"CompetitionId": "p", "PresentationDataId": 4, "Type": 2, "FinishesAt": "2030-01-02T00:00:00Z",
                      "ExpiresAt": "2030-01-03T00:00:00Z", "Rewards": [{{"Items": [{{"Id": 8, "Value": 2, "Amount": 5}}]}}],
                      "Progress": {{"PlayerId": 7, "LeaderboardGroupId": "g", "Position": {}}}}})",
      position);
}

TEST(Prestige, TheBadgeGoesByTheRankThatTheServerTells) {
  // The first pair fixes the element type for the braced ones after it. Rank 9 lies beyond the
  // single reward entry, and position 0 earns nothing either.
  for (const auto& [position, rewards] : {std::pair(1, 1), {9, 0}, {0, 0}}) {
    GameWorld world(std::string(Rows) + "INSERT INTO presentation_data (id) VALUES (4);",
                    R"({"player": {"PlayerId": "7"}, "competitions": [)" + SeasonRankedAt(position) + "]}");
    // Exactly FinishesAt, so the competition is over, and a day before ExpiresAt, so its reward is
    // still there.
    world.Now = DateTime(2030, 1, 2);
    EXPECT_EQ(world.Get<PrestigeModel>()->CountClaimablePrestigeLeaderBoardRewards(), rewards) << position;
  }
}

TEST(Prestige, TheRunningSeasonIsJoinedOnceAndCountsItsRewards) {
  // Declared before the world, so it is destroyed after it: the command processor gets a plain
  // pointer to it.
  SentCommands sent;
  GameWorld world(std::string(Rows) + R"(
    INSERT INTO prestige_setup (id, level_from, milestone_ids, type) VALUES (1, 1, '4', 'last_level'), (2, 2, '', 'ad_hoc');
    INSERT INTO milestone (id) VALUES (4);
    INSERT INTO milestone_reward (milestone_id, milestone_level, milestone_count) VALUES (4, 1, 10), (4, 2, 20);
    INSERT INTO presentation_data (id) VALUES (4);)",
                  R"({
    "player": {"PlayerId": "7"},
    "milestones": {"Milestones": [{"MilestoneId": 4, "MilestoneProgress": 20}]},
    "prestige": [{"DefinitionId": 1, "StartDate": "2029-12-01T00:00:00Z", "EndDate": "2029-12-20T00:00:00Z"},
                 {"DefinitionId": 1, "StartDate": "2030-01-01T00:00:00Z", "EndDate": "2030-01-02T00:00:00Z"},
                 {"DefinitionId": 2, "StartDate": "2030-01-01T00:00:00Z", "EndDate": "2030-01-02T00:00:00Z"}],
    "competitions": [)" +
                      SeasonRankedAt(1) + "]}");
  // The recorder has to be in place before the prestige model is fetched and asked, or a command
  // sent on the way would go unnoticed.
  world.Context.CommandProcessor().InjectNetworkProcessor(&sent);
  const auto prestige = world.Get<PrestigeModel>();
  EXPECT_FALSE(prestige->Get(PrestigeTypes::AD_HOC)) << "from level 2";
  EXPECT_EQ(prestige->CountAllRewards(PrestigeTypes::LAST_LEVEL), 2);
  // Two entries share definition 1. The one that ended in December is passed over for the one
  // running now.
  const Shared<PrestigeData> season = prestige->Get(PrestigeTypes::LAST_LEVEL);
  EXPECT_TRUE(season->HasJoined());
  // Comparing the whole list also shows that repeated queries don't join again and that the ad hoc
  // season, closed to this player, sends nothing.
  EXPECT_EQ(sent.Names, std::vector<std::string>{"Prestige:Activate"});

  // The moment of EndsAt itself no longer belongs to the season, so the milestone rewards drop out
  // of the count.
  world.Now = static_cast<const IScheduled&>(*season).Availability().EndsAt;
  EXPECT_EQ(prestige->CountAllRewards(PrestigeTypes::LAST_LEVEL), 1) << "after the end only the competition pays";
}

}  // namespace
