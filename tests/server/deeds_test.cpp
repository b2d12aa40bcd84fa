/*
 * Plays deeds through commands and checks that they are counted and settled alike in the game and
 * on the server. A Table holds the game's models and a server with models of its own; Do carries
 * out an input, Send follows where the server has to hear of it, and the clock moves only when a
 * test sets it. Goods handed out without a command therefore have to be added on both sides, or
 * the two would disagree. Sections gives the common starting state, and the fixture fails a test
 * that left faults in the log.
 */
#include <gmock/gmock.h>

#include "model/city/CityBuildingCommands.h"
#include "model/communities/CommunityModel.h"
#include "model/events/EventCommands.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/factories/FactoryCommands.h"
#include "model/goals/AchievementModel.h"
#include "model/goals/TaskListModel.h"
#include "model/jobs/JobCommands.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerModel.h"
#include "model/ships/ShipCommands.h"
#include "model/ships/ShipContractCommands.h"
#include "model/ships/ShipContractModel.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseCommands.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/rules/Boards.h"
#include "server/support/Table.h"
#include "support/LogCapture.h"

// What the player does, and all that counts it.
namespace {

constexpr std::int32_t Timber = 100, Herring = 101, Planks = 150, SmokedHerring = 152;
constexpr std::int32_t Sawmill = 1, Smokehouse = 2;
constexpr std::int32_t Regatta = 2, RegattaCommunity = 1;
// Bought with ShipContractPurchaseInput before the test below uses it, whereas slot {2, 1} is sped
// up as soon as the event runs.
constexpr ShipContractId PaidSlot{2, 3};
const char* const GrowingCity = "server/growing-city.json";

/// Somebody with goods, a task for each kind of deed, a job and a ship.
std::string Sections() {
  // The deed is both Id and Type of its task, which lets Counted look the task up by the deed.
  // Nine are required, so a single deed leaves the task unfinished and its progress readable.
  std::string tasks;
  for (const char* deed : {"train_dispatch", "train_collect", "train_upgrade", "job_collect", "factory_collect",
                           "ship_accept", "city_upgrade"}) {
    tasks += tasks.empty() ? "" : ",";
    tasks += std::string(R"({"Id": ")") + deed + R"(", "Type": ")" + deed +
             R"(", "RequiredProgress": 9, "LevelFrom": 1, "AvailableTo": "9999-12-31T23:59:59Z", "Reward": {}})";
  }
  // Stats starts empty, so an entry for a deed appears only after something has counted it. Both
  // events end on 8 January and expire on the 10th; the tests of late acts set the clock to the
  // 12th.
  return R"({"player": {"PlayerId": "1001", "PlayerLevel": 6, "Company": {"Rank": 1, "Value": 0, "Stats": []}},
    "task_lists": [{"TaskListId": "1", "Type": "competition", "Tasks": [)" +
         tasks + R"(]}],
    "warehouse": {"Level": 9, "Articles": [{"Id": 2, "Amount": 5000}, {"Id": 3, "Amount": 5000},
      {"Id": 6, "Amount": 500}, {"Id": 100, "Amount": 100}, {"Id": 101, "Amount": 100}]},
    "factories": {"Factories": [{"DefinitionId": 1, "SlotCount": 2}, {"DefinitionId": 2, "SlotCount": 2}]},
    "ship_offers": [{"DefinitionId": 1, "ArrivalAt": "2030-01-01T00:00:00Z", "ExpireAt": "2031-01-01T00:00:00Z",
      "Conditions": [{"Id": 100, "Amount": 5}], "Reward": {"Items": [{"Id": 8, "Value": 3, "Amount": 5}]}}],
    "events": {"Events": [
      {"EventId": 1, "StartsAt": "2030-01-01T00:00:00Z", "EndsAt": "2030-01-08T00:00:00Z",
       "ExpiresAt": "2030-01-10T00:00:00Z"},
      {"EventId": 2, "StartsAt": "2030-01-01T00:00:00Z", "EndsAt": "2030-01-08T00:00:00Z",
       "ExpiresAt": "2030-01-10T00:00:00Z"}]}})";
}

/// As the profile, the tasks and the company count it; the company does not count all.
std::vector<std::int32_t> Counted(const Table& table, const std::string& deed) {
  // The achievement has to exist and is read without a check, so the list is never empty and a
  // matcher over each element cannot pass for want of numbers. A missing task or company entry is
  // merely left out.
  std::vector<std::int32_t> counts{table.Get<AchievementModel>()->GetAchievementById(deed)->Progress()};
  if (const auto task = table.Get<TaskListModel>()->FindTaskList("1")->GetTask(deed)) counts.push_back(task->Progress);
  for (const CompanyStatSessionData& stat : table.Get<PlayerModel>()->GetPlayer().SessionData->Company->Stats) {
    if (stat.Type == deed) counts.push_back(stat.Progress);
  }
  return counts;
}

// Moves the clock and nothing else: no input is done and nothing is sent.
void Wait(Table& table, double minutes) { table.Now = table.Now.AddMinutes(minutes); }

void FetchTimber(Table& table) {
  // A failed ASSERT in a helper leaves the helper, not the test that called it. On success the
  // train stands loaded after five minutes, ready for UnloadTrainInput.
  ASSERT_TRUE(table.Do(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 1}));
  Wait(table, 5);
}

void FinishJob(Table& table) {
  ASSERT_TRUE(table.Do(DispatchTrainsToJobInput{.TrainId = 1, .JobLocationId = 1}));
  Wait(table, 5);
  // One load may be too little for the job, so the same train goes again until it is finished. A
  // refused dispatch returns above, which keeps the recursion from running on for ever.
  if (!table.Get<JobModel>()->GetJobByJobLocationId(1)->IsFinished()) FinishJob(table);
}

void OpenContract(Table& table) {
  // The contract belongs to the event, so the event is started and sent before the slot is sped
  // up.
  ASSERT_TRUE(table.Do(ActivateEventCommandInput{.EventId = 1}));
  table.Send();
  ASSERT_TRUE(table.Do(ShipContractSpeedUpInput{{2, 1}}));
}

class Deeds : public testing::Test {
 protected:
  // Runs after the test body, whose Table is gone by then, so faults logged while it was taken
  // down count too.
  void TearDown() override { EXPECT_THAT(_log.Faults(), testing::IsEmpty()); }
  const LogCapture _log;
};

// Each case gets a Table of its own, does one deed in one way and expects the count 1 wherever
// that deed is counted. A new way to do a deed belongs in this list, as a count that is forgotten
// or made twice shows here.
TEST_F(Deeds, CountAlikeWhicheverWayTheyAreDone) {
  using Act = std::function<bool(Table&)>;
  const struct {
    const char* Deed;
    const char* Way;
    Act Do;
    // Handed on to Table; just the two cases in the growing city set it.
    const char* City = "";
  } cases[]{
      {"train_dispatch", "to a place",
       [](Table& table) {
         return table.Do(DispatchTrainToDestinationInput{1, 1});
       }},
      {"train_dispatch", "to a job",
       [](Table& table) {
         return table.Do(DispatchTrainsToJobInput{1, 1});
       }},
      {"train_collect", "at once",
       [](Table& table) {
         FetchTimber(table);
         return table.Do(UnloadTrainInput{1});
       }},
      {"train_collect", "in parts",
       [](Table& table) {
         FetchTimber(table);
         const auto stock = table.Get<WarehouseModel>();
         const auto fillUpTo = [&](std::int32_t room) {
           // Fills the stock with planks until only the given room is left: with 300 places free
           // and a room of 1, 299 planks are added. They go to the server as well as to the game.
           const std::int32_t amount = stock->GetRemainingCapacity(Timber) - room;
           table.Server->Models().Get<WarehouseModel>()->Add(ArticleVO{Planks, amount});
           stock->Add(ArticleVO{Planks, amount});
         };
         fillUpTo(1);
         for (int part = 0; part < 3; ++part) {
           // With one place free an unloading can take one timber at most, and selling a plank
           // makes the next place. Three rounds thus bring in three timbers while the rest waits
           // on the train.
           if (!table.Do(UnloadTrainInput{1}) || !table.Do(SellArticleInput{Planks, 1})) return false;
         }
         // Fifty places are enough for the rest. This is the fourth unloading of one load, and
         // together they must count as one collection.
         return table.Do(SellArticleInput{Planks, 50}) && table.Do(UnloadTrainInput{1});
       }},
      {"train_upgrade", "for parts", [](Table& table) { return table.Do(UpgradeTrainInput{1}); }},
      {"job_collect", "by trains",
       [](Table& table) {
         FinishJob(table);
         return table.Do(CollectJobRewardInput{1});
       }},
      {"factory_collect", "when it is done",
       [](Table& table) {
         // The order has to be placed before the wait, so its result is kept and looked at
         // afterwards.
         const bool isOrdered = table.Do(OrderProductInput{Sawmill, Planks});
         Wait(table, 5);
         return isOrdered && table.Do(CollectProductInput{Sawmill, 0});
       }},
      {"factory_collect", "sped up",
       [](Table& table) {
         return table.Do(OrderProductInput{Sawmill, Planks}) && table.Do(SpeedUpFactoryProductInput{Sawmill, 0});
       }},
      {"factory_collect", "sped up for a video",
       [](Table& table) {
         return table.Do(OrderProductInput{Sawmill, Planks}) &&
                table.Do(SpeedUpFactoryProductWithVideoInput{Sawmill, 0, table.Now});
       }},
      {"ship_accept", "for goods", [](Table& table) { return table.Do(ShipAcceptInput{table.Now}); }},
      {"ship_accept", "with a video", [](Table& table) { return table.Do(ShipAcceptWithVideoRewardInput{table.Now}); }},
      {"ship_accept", "of an event",
       [](Table& table) {
         OpenContract(table);
         const auto stock = table.Get<WarehouseModel>();
         // Read from the contract, since Sections does not fix what it asks for. The goods are
         // then given to both sides, so that neither refuses for lack of them.
         const auto wanted = table.Get<ShipContractModel>()->TryGet({2, 1})->Session->Conditions;
         table.Server->Models().Get<WarehouseModel>()->Add(wanted);
         stock->Add(wanted);
         return table.Do(ShipContractAcceptInput{{2, 1}});
       }},
      {"city_upgrade", "for goods", [](Table& table) { return table.Do(CityBuildingUpgradeInput{{1}}); }},
      {"city_upgrade", "for gems",
       [](Table& table) {
         // Sells the whole 100 timber that Sections gives, so the upgrade has to do without it.
         return table.Do(SellArticleInput{Timber, 100}) && table.Do(CityBuildingUpgradeForGemsInput{{1}});
       }},
      {"city_upgrade", "for goods in the growing city", [](Table& table) { return table.Do(UpgradeBuildingData{{1}}); },
       GrowingCity},
      {"city_upgrade", "for gems in the growing city",
       [](Table& table) {
         return table.Do(SellArticleInput{Timber, 100}) && table.Do(UpgradeBuildingForGemsData{{1}});
       },
       GrowingCity},
  };
  for (const auto& given : cases) {
    const testing::ScopedTrace where(__FILE__, __LINE__, std::string(given.Deed) + " " + given.Way);
    Table table(Sections(), 1, given.City);
    // Ends the whole test, so the cases after a refused one do not run.
    ASSERT_TRUE(given.Do(table));
    table.Send();
    // Sent first, then counted: 0 would mean that this way was forgotten, 2 that it was counted
    // twice.
    EXPECT_THAT(Counted(table, given.Deed), testing::Each(1));
    table.ExpectAgreement({"milestones"});
  }
}

// An order takes herring from the stock and cancelling gives it back. That return must not raise
// the community's progress, which a real catch does raise.
TEST_F(Deeds, WhatComesBackIsNoCatch) {
  Table table(Sections());
  ASSERT_TRUE(table.Do(ActivateEventForTeamCommandInput{Regatta, RegattaCommunity, 2}));
  table.Send();
  const auto caught = [&] { return table.Get<CommunityModel>()->FindCommunity(RegattaCommunity)->Progress(); };
  const auto cancelAll = [&] {
    // The later slot goes first, so the index of the other holds even if the orders close up after
    // a cancellation.
    ASSERT_TRUE(table.Do(CancelProductOrderInput{Smokehouse, 1}));
    ASSERT_TRUE(table.Do(CancelProductOrderInput{Smokehouse, 0}));
    table.Send();
  };
  for (int i = 0; i < 2; ++i) ASSERT_TRUE(table.Do(OrderProductInput{Smokehouse, SmokedHerring}));
  cancelAll();
  // Takes 95 herring out of the stock, so that the orders for gems start with few at hand. What
  // was paid for with gems must not come back as a catch either.
  ASSERT_TRUE(table.Do(SellArticleInput{Herring, 95}));
  for (int i = 0; i < 2; ++i) ASSERT_TRUE(table.Do(OrderProductForGemsInput{Smokehouse, SmokedHerring}));
  cancelAll();
  EXPECT_EQ(caught(), 0);
  ASSERT_TRUE(table.Do(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 2}));
  Wait(table, 5);
  ASSERT_TRUE(table.Do(UnloadTrainInput{1}));
  table.Send();
  // Shows that the count does move for a catch; without it the 0 above would prove nothing.
  EXPECT_GT(caught(), 0);
}

/// The computer slept over it: the game learns of the end some frames after it wakes.
TEST_F(Deeds, NothingIsRefusedThatBothSidesKnowToBeOver) {
  const struct {
    const char* What;
    std::function<void(Table&)> Do;
    // Only rejecting takes the contract away. The other four are turned down by the game itself
    // and leave it in its slot, so they set this to false.
    bool IsGone = true;
  } cases[]{
      {"reject", [](Table& table) { table.Do(ShipContractRejectInput{PaidSlot}); }},
      {"accept", [](Table& table) { EXPECT_FALSE(table.Do(ShipContractAcceptInput{PaidSlot})); }, false},
      {"speed up", [](Table& table) { EXPECT_FALSE(table.Do(ShipContractSpeedUpInput{PaidSlot})); }, false},
      {"replace", [](Table& table) { EXPECT_FALSE(table.Do(ShipContractReplaceInput{PaidSlot})); }, false},
      {"charter", [](Table& table) { EXPECT_FALSE(table.Do(ShipContractPurchaseInput{PaidSlot})); }, false},
  };
  for (const auto& given : cases) {
    const testing::ScopedTrace where(__FILE__, __LINE__, given.What);
    Table table(Sections());
    ASSERT_TRUE(table.Do(ActivateEventCommandInput{.EventId = 1}));
    ASSERT_TRUE(table.Do(ShipContractPurchaseInput{PaidSlot}));
    table.Send();
    ASSERT_TRUE(table.Do(ShipContractSpeedUpInput{PaidSlot}));
    const auto wanted = table.Get<ShipContractModel>()->TryGet(PaidSlot)->Session->Conditions;
    // With the goods in stock on both sides, a refused accept can be due only to the time and not
    // to missing goods.
    table.Server->Models().Get<WarehouseModel>()->Add(wanted);
    table.Get<WarehouseModel>()->Add(wanted);
    table.Send();
    // Two days after the event has expired, but before it is deactivated: the act under test falls
    // into this gap. The deactivation follows it, and Send then shows whether the server objects.
    table.Now = DateTime(2030, 1, 12);
    table.Ask("Game:Heartbeat", "{}");
    given.Do(table);
    EXPECT_EQ(!table.Get<ShipContractModel>()->TryGet(PaidSlot), given.IsGone);
    table.Do(DeactivateEventCommandInput{1});
    table.Send();
  }
}

TEST_F(Deeds, GoodsOfAnEndedFestivalTakeNoRoomOnEitherSide) {
  constexpr std::int32_t LampOil = 201;
  Table table(Sections());
  ASSERT_TRUE(table.Do(ActivateEventCommandInput{.EventId = 1}));
  table.Send();
  const auto stock = table.Get<WarehouseModel>();
  const std::int32_t room = stock->GetRemainingCapacity(Timber);
  // Leaves a single free place as long as the lamp oil counts, which is too little for a load of
  // timber.
  table.Server->Models().Get<WarehouseModel>()->Add(ArticleVO{LampOil, room - 1});
  stock->Add(ArticleVO{LampOil, room - 1});
  FetchTimber(table);
  table.Now = DateTime(2030, 1, 12);
  // Done after the expiry but before the deactivation, so the room must come from the date alone
  // and on both sides.
  ASSERT_TRUE(table.Do(UnloadTrainInput{1}));
  table.Send();
  table.Do(DeactivateEventCommandInput{1});
  // One unloading has freed the train, which the single place left beside the oil would not have
  // allowed.
  EXPECT_TRUE(table.Get<TrainModel>()->GetById(1)->IsDispatchable(table.Now));
  table.ExpectAgreement({"milestones"});
}

TEST_F(Deeds, RivalsCollectUntilTheEnd) {
  Table table(Sections());
  const auto& session = *table.Get<CompetitionModel>()->FindCompetition("1")->SessionData;
  // Sets the server's clock and reads the board for that moment, in the order of the board.
  const auto stars = [&](DateTime time) {
    table.Server->SetTime(time);
    std::vector<float> progress;
    for (const auto& entry : server::Board(*table.Server, "competition", "1", 0).Progresses)
      progress.push_back(entry->Progress);
    return progress;
  };
  const auto first = stars(session.StartsAt);
  const auto middle = stars(session.StartsAt.AddHours(10));
  const auto last = stars(session.FinishesAt);
  EXPECT_THAT(first, testing::Each(0));
  // The last one on the board is compared, so that not just the leaders have to gain.
  EXPECT_GT(middle.back(), 0);
  EXPECT_GT(last.back(), middle.back());
  // Nothing is gained between the finish and the expiry.
  EXPECT_EQ(stars(session.ExpiresAt), last);

  const auto own = MakeShared<ProgressData>(ProgressData{.PlayerId = 1001, .Progress = 50});
  server::RankAmongRivals(own, session, session.StartsAt);
  EXPECT_EQ(own->Position, 1);
  server::RankAmongRivals(own, session, session.FinishesAt);
  // Whoever has as much as the player stands before them: rivals with 80, 50 and 20 would put a
  // player with 50 in place 3. At the start nobody has gained anything, hence place 1.
  EXPECT_EQ(own->Position, 1 + std::ranges::count_if(last, [](float progress) { return progress >= 50; }));
}

TEST_F(Deeds, AnotherTeamWinsTheNextRegatta) {
  Table table(Sections());
  std::vector<std::int32_t> winners;
  for (int regatta = 0; regatta < 3; ++regatta) {
    // Looks six days ahead on the server alone. The game's own clock then moves nine days and
    // restarts, so that each round meets a later regatta.
    table.Server->SetTime(table.Now.AddDays(6));
    const auto board = server::Board(*table.Server, CommunityData::TEAM_WINNER_CATEGORY, "1", 0);
    winners.push_back(board.Progresses.front()->TeamId());
    table.Now = table.Now.AddDays(9);
    table.Restart();
  }
  // Three different winners in three rounds; their order is left open.
  EXPECT_THAT(winners, testing::UnorderedElementsAre(1, 2, 3));
}

TEST_F(Deeds, AJourneyIsNotOverSoonerForHavingFewPassengers) {
  constexpr std::int32_t CapeStation = 10;
  const Table table(Sections(), 1, GrowingCity);
  const auto journey = table.Get<JobModel>()->GetJobByJobLocationId(CapeStation);
  ASSERT_TRUE(journey);
  // The journey is itself among the jobs, so an equal time has to pass.
  for (const auto& job : table.Get<JobModel>()->GetJobs()) EXPECT_GE(journey->TravelTime(), job->TravelTime());
  EXPECT_GE(journey->TravelTime().TotalMinutes(), 10);
}

}  // namespace
