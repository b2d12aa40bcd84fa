/*
 * Plays the game at length, on a clock moved by hand, and checks that it stays playable and that
 * client and server keep the same state. A test sets up a Table from JSON with parts of a player's
 * state, or from nothing for a new player. Do carries out a command, Ask issues one by name, and
 * Send exchanges what has gathered for the server's answers, so what the server decided reaches
 * the client only then. Restart begins anew from what is stored, and ExpectAgreement compares both
 * sides. Where chance plays a part, tests go through many seeds or rounds.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <set>

#include "engine/files/Files.h"
#include "model/city/CityBuildingCommands.h"
#include "model/city/CityBuildingModel.h"
#include "model/communities/CommunityModel.h"
#include "model/competitions/CompetitionModel.h"
#include "model/competitions/PlacementsModel.h"
#include "model/definitions/CityBuildingPrice.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobLineDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/destinations/DestinationModel.h"
#include "model/events/EventCommands.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/AchievementModel.h"
#include "model/goals/ContractListModel.h"
#include "model/goals/PrestigeModel.h"
#include "model/goals/TaskListModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerCommands.h"
#include "model/player/PlayerModel.h"
#include "model/regions/RegionModel.h"
#include "model/rewards/GiftModel.h"
#include "model/rewards/MessageBoardModel.h"
#include "model/ships/ShipCommands.h"
#include "model/ships/ShipModel.h"
#include "model/ships/TicketCommands.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "model/shop/ShopUtils.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "model/whistles/WhistleCommands.h"
#include "model/whistles/WhistleModel.h"
#include "reflect/Json.h"
#include "server/rules/Boards.h"
#include "server/rules/Cargo.h"
#include "server/rules/Progress.h"
#include "server/rules/Stories.h"
#include "server/support/DiligentPlayer.h"
#include "support/LogCapture.h"
#include "support/TestSeed.h"
#include "support/TimeZone.h"

namespace {

using testing::Contains;
using testing::IsEmpty;

constexpr std::int32_t Herring = 101;

// The time zone is held at UTC, so that days and periods change at the same moment wherever the
// tests run.
class LongPlay : public testing::Test {
 protected:
  // A fault in the log fails a test whose own checks all passed. The tables of the test body are
  // already destroyed here, so faults from their end count too.
  void TearDown() override { EXPECT_THAT(_log.Faults(), IsEmpty()); }
  const LogCapture _log;
  const TimeZone _zone{"UTC"};
};

TEST_F(LongPlay, ANewPlayerGetsOnForHoursAndTheServerAgrees) {
  Table table;
  DiligentPlayer player(table);
  std::map<std::string, DateTime> offered;
  // 200 looks at the game, four minutes apart, make 13 hours and 20 minutes. The loop stops at the
  // first failure, since later rounds would only repeat it.
  for (int round = 1; round <= 200 && !HasFailure(); ++round) {
    table.Now = table.Now.AddMinutes(4);
    player.LookIn();
    for (const auto& job : table.Get<JobModel>()->GetVisibleJobs()) {
      // try_emplace keeps an entry that is already there, so this is the time at which the job was
      // first seen. A job still visible five hours later counts as stuck.
      const DateTime since = offered.try_emplace(job->UniqueId(), table.Now).first->second;
      EXPECT_LT(table.Now - since, TimeSpan::FromHours(5)) << "stands still: " << reflect::WriteJson(*job->Session());
    }
    // Every 40th round, after 160 minutes of play, the two sides are compared and the game is
    // started anew.
    if (round % 40 != 0) continue;
    table.ExpectAgreement();
    table.Restart();
  }
  EXPECT_GE(table.Get<PlayerModel>()->Level(), 11);
  for (const auto& type : table.Models->Definitions().Get<JobTypeDefinition>()) {
    if (type->IsSingleExpedition) continue;  // journeys are for the people of the growing city
    EXPECT_GT(player.JobsDone[type->Id], 0) << "jobs of type " << type->Id;
  }
  EXPECT_GT(player.ShipsServed, 0);
  EXPECT_GT(player.ContractsServed, 0) << "the event's first slot gets its ships";
  EXPECT_GT(table.Get<RegionModel>()->GetRegionProgress(1), 0.75f);
}

TEST_F(LongPlay, FourHoursADayLeadToTheLastLevel) {
  Table table("{}", TestSeed());
  DiligentPlayer player(table);
  // Level 40 alone is not enough: the stories of both regions have to be complete too.
  const auto isThrough = [&] {
    const auto regions = table.Get<RegionModel>();
    return table.Get<PlayerModel>()->Level() == 40 && regions->GetRegionProgress(1) == 1 &&
           regions->GetRegionProgress(2) == 1;
  };
  // It takes 40 to 75 days, as chance falls: the last level about 40, the stories the rest.
  for (int day = 1; day <= 90 && !isThrough() && !HasFailure(); ++day) {
    // 40 visits, six minutes apart, are the four hours of play; the 20 hours added below complete
    // the day.
    for (int round = 0; round < 40; ++round) {
      table.Now = table.Now.AddMinutes(6);
      player.LookIn();
    }
    table.ExpectAgreement();
    // The clock moves before the restart, so that the new start has to catch up with the 20 hours
    // away.
    table.Now = table.Now.AddHours(20);
    table.Restart();
  }
  // Checked again, because the loop also ends when the 90 days are over.
  EXPECT_EQ(table.Get<PlayerModel>()->Level(), 40);
  for (const std::int32_t region : {1, 2}) EXPECT_EQ(table.Get<RegionModel>()->GetRegionProgress(region), 1) << region;
  for (const auto& line : table.Models->Definitions().Get<JobLineDefinition>())
    EXPECT_TRUE(player.ChaptersDone.contains({line->JobLocationId, line->Level})) << line->TitleLocaKey;
}

TEST_F(LongPlay, NothingIsAskedForThatThePlayerCannotReach) {
  // Wool is known from level 8 on, but only the trains of its own region fetch it.
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 9}})");
  std::set<std::int32_t> asked;
  for (int i = 0; i < 40; ++i) {
    asked.insert(server::RandomCargo(*table.Server).Id);
    asked.insert(server::RandomCargo(*table.Server, ArticleType::Product).Id);
  }
  // Equality checks both directions: nothing out of reach was asked for, and each of the eight
  // goods within reach came up at least once in 80 draws.
  EXPECT_EQ(asked, (std::set{100, 101, 102, 103, 150, 151, 152, 153}));
}

// A player's state with an empty list of jobs, so that the jobs a test then sees were made by the
// server for this level. Further sections go in before the last brace and have to begin with a
// comma. The doubled braces are fmt's way to write single ones.
std::string AtLevel(int level, std::string_view more = "") {
  return fmt::format(R"({{"player": {{"PlayerId": "1001", "PlayerLevel": {}}}, "jobs": {{"Jobs": []}} {}}})", level,
                     more);
}

// The warehouse is filled with all four goods, so that whichever order comes up can be paid.
TEST_F(LongPlay, EachOrderOfTheFestivalWantsSomethingElse) {
  Table table(AtLevel(9, R"(, "warehouse": {"Level": 9, "Articles": [{"Id": 100, "Amount": 90000},
      {"Id": 101, "Amount": 90000}, {"Id": 102, "Amount": 90000}, {"Id": 103, "Amount": 90000}]})"));
  for (std::size_t turn = 0; turn < 20; ++turn) {
    // A copy of the list, as collecting an order replaces it.
    const ContractList orders = *table.Get<ContractListModel>()->TryGetContractList(1);
    std::set<std::int32_t> wanted;
    for (const auto& order : orders) wanted.insert(order->Conditions.Id);
    ASSERT_EQ(wanted.size(), 3u);
    // Takes the orders in turn, so turn 4 collects the one at index 1. Each place has to be
    // refilled with something the other two do not want.
    ASSERT_TRUE(table.Do(CollectContractInput{1, orders.at(turn % 3)->ContractId}));
    table.Send();
  }
}

// For items of type Article, Value holds the article's id. The first match counts, and a reward
// without the article gives 0.
std::int32_t AmountIn(const RewardVO& reward, std::int32_t articleId) {
  for (const ItemVO& item : reward) {
    if (item.Id == ItemType::Article && item.Value == articleId) return item.Amount;
  }
  return 0;
}

TEST_F(LongPlay, ErrandsPayForTheEffortAndAskOnlyForTrainsThatThePlayerHas) {
  const std::string fleet = R"(, "trains": [{"InstanceId": 1, "DefinitionId": 1, "Level": 1},
    {"InstanceId": 2, "DefinitionId": 6, "Level": 4}, {"InstanceId": 3, "DefinitionId": 13, "Level": 1}])";
  // Ordered by the worth of the cargo, so going through it shows whether gold rises along with it.
  // Errands of equal worth share an entry, which keeps the last one's gold.
  std::map<std::int32_t, std::int32_t> goldByWorth;
  std::set<std::string> wishes;
  for (std::uint32_t seed = 1; seed <= 40; ++seed) {
    Table table(AtLevel(20, fleet), seed);
    for (const auto& job : table.Get<JobModel>()->GetVisibleJobs()) {
      // Only jobs of type 1 are compared; others would mix their own rewards into the map.
      if (job->JobType->Id != 1) continue;
      const RewardVO& reward = job->Session()->Reward;
      goldByWorth[server::WorthOf(*table.Server, {job->RequiredArticle()})] = AmountIn(reward, SpecialArticles::Gold);
      // A single requirement is an errand without a special wish. With more, the last one is the
      // wish, and it has to be paid for in train parts.
      if (job->Requirements().size() == 1) continue;
      wishes.insert(job->Requirements().back().ToString());
      EXPECT_GT(AmountIn(reward, SpecialArticles::CommonTrainPart) + AmountIn(reward, SpecialArticles::RareTrainPart),
                0);
    }
  }
  // The wishes must match exactly: trains 1 and 6 are asked for by id, and no train that is
  // missing from the fleet.
  EXPECT_EQ(wishes, (std::set<std::string>{"era=1", "era=2", "power=40", "rarity=2", "specific_train_id=1",
                                           "specific_train_id=6"}));
  // Gold may stay level between two worths but never fall as worth rises; the next check asks for
  // more than double between the ends.
  EXPECT_TRUE(std::ranges::is_sorted(goldByWorth, {}, [](const auto& pair) { return pair.second; }));
  EXPECT_GT(goldByWorth.rbegin()->second, 2 * goldByWorth.begin()->second);
}

TEST_F(LongPlay, NeighboursAskForDifferentGoods) {
  for (std::uint32_t seed = 1; seed <= 20; ++seed) {
    Table table(AtLevel(6), seed);
    std::multiset<std::int32_t> asked;
    for (const auto& job : table.Get<JobModel>()->GetVisibleJobs()) asked.insert(job->AssociatedArticleId());
    // With too few jobs the comparison below would pass without saying anything.
    ASSERT_GE(asked.size(), 4u);
    for (const std::int32_t article : asked) EXPECT_EQ(asked.count(article), 1u) << article << ", seed " << seed;
  }
}

TEST_F(LongPlay, TheFirstErrandsLeaveTheHerringToTheStoryOfTheFishMarket) {
  constexpr std::int32_t Timber = 100;
  // Several seeds, because one lucky draw could give timber throughout.
  for (std::uint32_t seed = 1; seed <= 10; ++seed) {
    const Table table(AtLevel(1), seed);
    for (const auto& job : table.Get<JobModel>()->GetVisibleJobs()) EXPECT_EQ(job->AssociatedArticleId(), Timber);
  }
}

TEST_F(LongPlay, StoriesEndWithTheirGreatestDeed) {
  const std::string fleet = R"(, "trains": [{"InstanceId": 1, "DefinitionId": 1, "Level": 1},
    {"InstanceId": 2, "DefinitionId": 13, "Level": 10}], "unlocked_contents": {"UnlockedContents": [{"DefinitionId": 41}]})";
  // Level, place and number of chapters. The level has to be high enough for the place's story to
  // have its cargo.
  for (const auto& [level, place, chapters] :
       {std::tuple(1, 1, 3), {3, 2, 3}, {7, 3, 3}, {40, 4, 6}, {40, 5, 6}, {40, 6, 6}, {40, 7, 6}, {40, 8, 6}}) {
    const Table table(AtLevel(level, fleet));
    std::vector<std::int32_t> worth;
    for (std::int32_t told = 0; told < chapters; ++told) {
      // The third argument is the number of chapters already told, so 0 asks for the cargo of the
      // first.
      const auto cargo = server::CargoOfChapter(*table.Server, place, told);
      ASSERT_TRUE(cargo) << place << ", chapter " << told + 1;
      worth.push_back(server::WorthOf(*table.Server, {*cargo}));
    }
    // max_element returns the first of equal values, so an earlier chapter worth as much as the
    // last fails too.
    EXPECT_EQ(std::ranges::max_element(worth) - worth.begin(), chapters - 1) << place;
    // Whole numbers: if the first chapter is worth 90, the last has to be worth more than 120.
    EXPECT_GT(worth.back(), worth.front() * 4 / 3) << place;
  }
}

TEST_F(LongPlay, AnErrandForATrainThatIsGoneTakesOthers) {
  // Pairs of cargo delivered and demands left once the wished-for train is dismantled. With
  // nothing delivered both demands remain; with 5 of 20 delivered only one does, so what was
  // brought is not stuck behind a train that is gone.
  for (const auto& [delivered, demands] : {std::pair(0, 2u), {5, 1u}}) {
    Table table(fmt::format(R"({{"trains": [{{"InstanceId": 1, "DefinitionId": 1, "Level": 1}},
        {{"InstanceId": 2, "DefinitionId": 6, "Level": 1}}], "jobs": {{"Jobs": [{{"Id": "wish", "JobLocationId": 1, "Slot": 1,
        "JobLevel": 1, "RequiredArticle": {{"Id": 100, "Amount": 20}}, "CurrentArticleAmount": {}, "TravelTime": "00:00:30",
        "UnlockTime": "2020-01-01T00:00:00Z", "Requirements": [{{"Type": "region", "Value": 1}},
        {{"Type": "specific_train_id", "Value": 6}}]}}]}}}})",
                            delivered));
    ASSERT_TRUE(table.Do(DismantleTrainInput{2}));
    table.Send();
    const auto job = table.Get<JobModel>()->GetJobByJobLocationId(1);
    EXPECT_EQ(job->Requirements().size(), demands) << "what is not begun can be replaced";
    table.ExpectAgreement();
  }
}

TEST_F(LongPlay, TheLastStepOfAQuestRaisesTheBankForGood) {
  constexpr std::int32_t HarbourBank = 5;
  // A pattern for the milestone reached. It is not a compile-time constant, hence fmt::runtime
  // where it is used.
  const std::string quest = R"({{"regions": {{"VisitedRegions": [1], "RegionProgressions": [{{"RegionId": 1, "Quests": [
      {{"RegionQuestType": 3, "JobLocationId": 9, "Milestone": {}, "Progress": 15, "CompleteTime": "2020-01-01T00:00:00Z"}}]}}]}}}})";
  const auto rateAt = [](const Table& table) {
    return table.Get<DestinationModel>()->GetDestinationById(HarbourBank)->PowerMultiplier();
  };
  // Stored at milestone 2 with a completion time long past, so that the last step can be collected
  // at once.
  Table table(fmt::format(fmt::runtime(quest), 2));
  const std::int32_t before = rateAt(table);
  ASSERT_TRUE(table.Do(CollectRegionQuestInput(QuestId{1, RegionQuestType::FactoryJob, 9})));
  table.Send();
  EXPECT_EQ(rateAt(table), before + 1);
  table.Restart();
  // The higher rate has to come back from the stored state, and not be added a second time.
  EXPECT_EQ(rateAt(table), before + 1);
  EXPECT_EQ(rateAt(Table(fmt::format(fmt::runtime(quest), 3))), before + 1) << "who took it before it was raised";
}

TEST_F(LongPlay, ShipsBringAllThatBuildingsCost) {
  // Population counts as paid from the beginning, so no ship has to bring it even if a building's
  // price names it.
  std::set<std::int32_t> paid{SpecialArticles::Population};
  Table table(AtLevel(14));
  for (int call = 0; call < 60; ++call) {
    table.Now = table.Now.AddHours(1);
    ASSERT_TRUE(table.Do(UseTicketData{"harbour", 1}));
    table.Send();
    const auto ship = table.Get<ShipModel>()->GetShips().at(0)->SessionData;
    for (const ItemVO& item : ship->Reward) paid.insert(item.Value);
    // The ship is sent away once its reward is noted, so that the next ticket's ship is again the
    // first in the list.
    ASSERT_TRUE(table.Do(ShipRejectInput{ship->DefinitionId}));
  }
  for (const auto& price : table.Models->Definitions().Get<CityBuildingPrice>()) {
    for (const ArticleVO& article : price->PriceArticles()) EXPECT_THAT(paid, Contains(article.Id));
  }
}

TEST_F(LongPlay, WhistlesRewardAFewVideosADay) {
  Table table;
  const auto gems = [&] { return table.Get<WarehouseModel>()->GetAmount(SpecialArticles::Gems); };
  for (int day = 1; day <= 2; ++day) {
    const std::int32_t before = gems();
    // Two hours, one minute at a time; the rewards of these whistles must be limited rather than
    // grow with the time played.
    for (int minute = 0; minute < 120; ++minute) {
      table.Now = table.Now.AddMinutes(1);
      table.Ask("Game:Heartbeat", "{}");
      table.Send();
      // Goes through a copy, because collecting a whistle changes the list of active ones.
      for (const auto& whistle : std::vector(table.Get<WhistleModel>()->GetActiveWhistles())) {
        if (whistle->SessionData->IsForVideoReward)
          table.Do(CollectWhistleInput{whistle->Category(), whistle->PositionId()});
      }
      // Restarts within the day, at minutes 0, 20, 40 and so on, must not begin the day's
      // allowance anew.
      if (minute % 20 == 0) table.Restart();
    }
    EXPECT_GE(gems() - before, 12) << day;
    EXPECT_LE(gems() - before, 16) << day;
    table.Now = table.Now.AddDays(1);
  }
}

// The clock is not moved between the start and the dispatch, so the first job must be open at the
// server's very first moment, whatever the seed.
TEST_F(LongPlay, TheFirstJobTakesATrainInTheSecondItAppears) {
  for (std::uint32_t seed = 1; seed <= 12; ++seed) {
    Table table("{}", seed);
    const auto jobs = table.Get<JobModel>()->GetVisibleJobs();
    ASSERT_FALSE(jobs.empty());
    EXPECT_TRUE(table.Do(DispatchTrainsToJobInput{.TrainId = 1, .JobLocationId = jobs.front()->JobLocationId()}))
        << seed;
    table.Send();
  }
}

TEST_F(LongPlay, WhatAPassedLevelUnlocksIsOpen) {
  constexpr std::int32_t ClayPit = 41, ClockTower = 8;
  // The stored state names no unlocked contents, so what levels up to 20 open has to be worked out
  // from the level.
  const Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 20}})");
  EXPECT_TRUE(table.Get<UnlockedContentModel>()->IsUnlocked(ClayPit));
  EXPECT_FALSE(table.Get<UnlockedContentModel>()->IsUnlocked(ClockTower));
}

TEST_F(LongPlay, TrainsThatPassedLevelsAndQuestsGiveTodayComeAsAGiftOnce) {
  constexpr std::int32_t Jay = 13, Harrier = 15, GoldenEagle = 17;
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 21}, "gifts": [],
    "regions": {"VisitedRegions": [1, 2], "RegionProgressions": [{"RegionId": 2, "Quests": [
      {"RegionQuestType": 2, "JobLocationId": 7, "Milestone": 3, "Progress": 6, "CompleteTime": "2020-01-01T00:00:00Z"}]}]},
    "trains": [{"InstanceId": 1, "DefinitionId": 1, "Level": 1}, {"InstanceId": 2, "DefinitionId": 6, "Level": 3}]})");
  const auto gifts = [&] { return table.Get<GiftModel>()->GetGifts(); };
  EXPECT_THAT(gifts(), IsEmpty()) << "nobody who begins has passed a level";
  // Notes of 0 make the state look like one stored before they were kept, so the next start has to
  // make up for it. Train 6 is among them, but the player has it already, and so the gift brings
  // only the other three.
  for (const int train : {6, Jay, Harrier, GoldenEagle})
    table.Server->Memory("train of levels " + std::to_string(train)) = 0;
  table.Restart();
  ASSERT_EQ(gifts().size(), 1u) << "in the state of an earlier version";
  ASSERT_TRUE(table.Do(GiftClaimInput{gifts().front()->Id}));
  table.Send();
  std::vector<std::int32_t> kinds;
  for (const auto& train : table.Get<TrainModel>()->GetTrains()) kinds.push_back(train->Definition->Id);
  EXPECT_THAT(kinds, testing::ElementsAre(1, 6, Jay, Harrier, GoldenEagle));
  // The gift has been claimed and noted, so another start must not bring it again.
  table.Restart();
  EXPECT_THAT(gifts(), IsEmpty());
}

TEST_F(LongPlay, WhoHasJoinedAnEventStaysInItBelowItsLevel) {
  // Both runs differ only in ActivatedAt, which is what marks the event as joined.
  for (const bool hasJoined : {false, true}) {
    Table table(fmt::format(R"({{"player": {{"PlayerId": "1001", "PlayerLevel": 3}},
      "milestones": {{"Milestones": [{{"MilestoneId": 1, "MilestoneProgress": 30, "LastClaimedMilestone": 1}}]}},
      "events": {{"Events": [{{"UniqueId": "1", "EventId": 1, "StartsAt": "2030-01-01T00:00:00Z",
        "EndsAt": "2030-01-08T00:00:00Z", "ExpiresAt": "2030-01-10T00:00:00Z" {}}}]}}}})",
                            hasJoined ? R"(, "ActivatedAt": "2030-01-01T10:00:00Z")" : ""));
    // Counted on the server's side without a Send, so the progress is read from the server's
    // models below. Five points turn 30 into 35 only for the player who joined.
    server::CountArticle(*table.Server, SpecialArticles::EventPoint, 5);
    EXPECT_EQ(bool(table.Get<EventsModel>()->Get(1)), hasJoined);
    EXPECT_EQ(table.Server->Models().Get<MilestoneModel>()->GetMilestoneById(1)->Progress(), hasJoined ? 35 : 30);
    EXPECT_EQ(table.Do(CollectMilestoneCommandInput{.MilestoneId = 1}), true) << "what was reached stays";
  }
}

TEST_F(LongPlay, WhatIsWonHasAnIdOfItsOwn) {
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 2},
    "warehouse": {"Level": 1, "Articles": [{"Id": 2, "Amount": 1600}, {"Id": 3, "Amount": 5000}, {"Id": 10, "Amount": 4}]}})");
  ASSERT_TRUE(table.Do(BuyContainerInput{.OfferId = 5, .Amount = 4}));
  // Train crate and building are bought before a single Send, so the ids of both have to come out
  // right within one batch.
  ASSERT_TRUE(table.Do(CityBuildingPurchaseInput{.BuildingDefinitionId = 1, .Parcel = 2}));
  table.Send();
  std::set<std::int32_t> kinds;
  for (const auto& train : table.Get<TrainModel>()->GetTrains()) {
    // If two trains shared an instance id, the lookup could return only one of them, and this
    // would fail for the other.
    EXPECT_EQ(table.Get<TrainModel>()->GetById(train->Session->InstanceId), train);
    kinds.insert(train->Definition->Id);
  }
  EXPECT_EQ(kinds.size(), 7u) << "a lucky crate gives each of its four trains once";
  const auto city = table.Get<CityBuildingModel>();
  EXPECT_NE(city->GetBuildingInstanceIdByParcelNumber(1), city->GetBuildingInstanceIdByParcelNumber(2));
  EXPECT_TRUE(city->GetCityBuildings().at(1)->UpgradeTask());
}

TEST_F(LongPlay, LevelsBringTheirContainersAndTheDailyOffer) {
  // The 67 of article 1 are enough for both level-ups below.
  Table table(R"({"warehouse": {"Level": 1, "Articles": [{"Id": 1, "Amount": 67}]}})");
  const auto offer = [&] { return table.Get<ShopModel>()->GetDailyOffer(); };
  EXPECT_TRUE(offer()->IsValid()) << "the shop says when it opens";
  EXPECT_THAT(*offer()->OfferItems, testing::IsEmpty());
  EXPECT_TRUE(offer()->SeenByPlayer) << "which is no news";
  ASSERT_TRUE(table.Do(PlayerLevelUpInput{}));
  table.Send();
  // Items are there from level 2 on; before that the offer is valid but empty.
  EXPECT_THAT(*offer()->OfferItems, testing::SizeIs(4));
  ASSERT_TRUE(table.Do(PlayerLevelUpInput{}));
  EXPECT_THAT(table.Send(), Contains("Container:ShowContent"));
}

TEST_F(LongPlay, ADailyOfferThatHasRunOutIsRenewedOnceAtTheLevelUpToo) {
  Table table(
      R"({"player": {"PlayerLevel": 4}, "warehouse": {"Level": 1, "Articles": [{"Id": 1, "Amount": 500000}]}})");
  table.Now = table.Now.AddDays(2);
  // Level-up and refresh are both carried out before anything is sent. Each could renew the
  // expired offer, but the server may push it only once.
  ASSERT_TRUE(table.Do(PlayerLevelUpInput{}));
  ASSERT_TRUE(table.Do(RefreshDailyOfferInput{})) << "the answer to the level is still on its way";
  EXPECT_THAT(table.Send(), Contains("Shop:DailyOffer:Refresh").Times(1));
}

TEST_F(LongPlay, LettersComeOneAtATimeWithWordsAndAPicture) {
  const std::string texts = engine::ReadTextFile("content/resources/Localization/EN/game.json");
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 8}})");
  std::map<std::string, int> met;
  for (int day = 1; day <= 40; ++day) {
    table.Now = table.Now.AddDays(1);
    table.Restart();
    int ofToday = 0;
    for (const auto& letter : table.Get<MessageBoardModel>()->GetMessages()) {
      // Older letters stay on the board. Only those made within the last hour belong to this day's
      // start.
      if (letter->CreatedAt < table.Now.AddHours(-1)) continue;
      ++ofToday;
      ++met[letter->Id];
      // Each key is searched for together with its quotes, so that part of a longer key does not
      // pass for it.
      for (const std::string& key : {letter->Subject, letter->Title, letter->Body})
        EXPECT_THAT(texts, testing::HasSubstr('"' + key + '"'));
      // The first character of the asset name is not part of the file's path.
      EXPECT_TRUE(std::filesystem::exists("content/resources/Sprites/" + letter->HeaderAssetName.substr(1) + ".png"));
    }
    EXPECT_LE(ofToday, 1) << "day " << day;
  }
  EXPECT_EQ(met.size(), 8u);
  EXPECT_GE(met["regatta"], 3) << "each regatta is announced";
  EXPECT_EQ(met["wren"], 1);
}

TEST_F(LongPlay, LevelsBringOffers) {
  Table table(R"({"warehouse": {"Level": 1, "Articles": [{"Id": 1, "Amount": 50000000}]}})");
  std::vector<int> met;
  // Play begins at level 1, so the variable is the level just reached. The stored amount of
  // article 1 is large enough for every step up to 30.
  for (int level = 2; level <= 30; ++level) {
    ASSERT_TRUE(table.Do(PlayerLevelUpInput{}));
    for (const std::string& push : table.Send()) {
      if (push == "Shop:OfferSpecial") met.push_back(level);
      EXPECT_NE(push, "RateBox:Open") << "no store knows this game";
    }
  }
  EXPECT_THAT(met, testing::ElementsAre(6, 7, 8, 9, 10, 11, 12, 13, 15));
  EXPECT_EQ(table.Get<ShopModel>()->GetSpecialOfferById(2)->SpecialOffers.size(), 3u);
  EXPECT_TRUE(table.Get<ShopModel>()->GetSpecialOfferById(2)->IsGroupAvailableForPurchase(table.Now));
  table.ExpectAgreement();
}

TEST_F(LongPlay, AnEventOffersItsPassUntilItEndsAndPaysItsTrain) {
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 6},
    "milestones": {"Milestones": [{"MilestoneId": 1, "MilestoneProgress": 400, "LastClaimedMilestone": 9}]}})");
  const auto hasOffer = [&] { return bool(table.Get<ShopModel>()->GetSpecialOfferById(4)); };
  ASSERT_TRUE(table.Do(ActivateEventCommandInput{.EventId = 1}));
  // Collects the step after the ninth, whose prize is train 30. It arrives as the last of the
  // list.
  ASSERT_TRUE(table.Do(CollectMilestoneCommandInput{.MilestoneId = 1}));
  table.Send();
  EXPECT_TRUE(hasOffer());
  EXPECT_EQ(table.Get<TrainModel>()->GetTrains().back()->Definition->Id, 30);
  // Eight days on the season's offer has to be gone. After two more the event can be joined again,
  // and its pass is offered anew.
  table.Now = table.Now.AddDays(8);
  table.Restart();
  EXPECT_FALSE(hasOffer());
  table.Now = table.Now.AddDays(2);
  table.Restart();
  ASSERT_TRUE(table.Do(ActivateEventCommandInput{.EventId = 1}));
  table.Send();
  EXPECT_TRUE(hasOffer()) << "the next season";
}

TEST_F(LongPlay, OfEquallyRareTrainsABoxGivesThoseFirstThatThePlayerLacks) {
  constexpr std::int32_t KeyChest = 2;
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 10}, "warehouse": {"Level": 9, "Articles": [
    {"Id": 4, "Amount": 2000}]}})");
  // One box and then thirty at once, so that a single purchase and a large one keep the same rule.
  for (const std::int32_t amount : {1, 30}) {
    ASSERT_TRUE(table.Do(BuyContainerInput{.OfferId = KeyChest, .Amount = amount}));
    table.Send();
  }
  const auto offer = table.Models->Definitions().Get<OfferContainerDefinition>(KeyChest);
  // The kinds the chest can give, by rarity, from which the loop strikes out each train the player
  // got.
  std::map<Rarity, std::set<std::int32_t>> missing;
  for (const std::int32_t id : ShopUtils::GetPossibleTrainIds(*offer, *table.Models))
    missing[table.Models->Definitions().Get<TrainDefinition>(id)->Rarity].insert(id);
  for (const auto& train : table.Get<TrainModel>()->GetTrains()) {
    std::set<std::int32_t>& kinds = missing[train->Definition->Rarity];
    // Nothing erased means the kind was already struck out. That is allowed only once no other of
    // its rarity is missing: if 3 and 5 are missing, the order 3, 5, 3 passes, but 3, 3, 5 fails
    // at the second 3.
    const bool isTwin = kinds.erase(train->Definition->Id) == 0;
    EXPECT_TRUE(!isTwin || kinds.empty()) << train->Definition->AssetName << " came again";
  }
  EXPECT_THAT(missing[Rarity::Common], IsEmpty());
}

TEST_F(LongPlay, AFestivalsLastPrizesComeOnceThoughItsTrackHadAStepMore) {
  // Free and OfPass are the last claimed steps of milestones 1 and 2, which share one progress.
  // Left names the two in the same order.
  struct Case {
    int Progress, Free, OfPass;  ///< as stored
    const char* Unlocked;
    std::vector<int> Left;  ///< steps of both rows that can be claimed at the end of the track
  };
  constexpr const char* Heron = R"({"DefinitionId": 1})";
  constexpr const char* Pass = R"({"DefinitionId": 4}, {"DefinitionId": 7})";
  constexpr const char* Both = R"({"DefinitionId": 1}, {"DefinitionId": 4}, {"DefinitionId": 7})";
  // The counters alone do not tell whether the last prize was given. At 400 with 10 and 11
  // claimed, nothing is left if content 1 is unlocked, but one step in each row if it is not.
  const Case cases[] = {
      {400, 9, 10, Pass, {1, 1}},  {400, 10, 11, Both, {0, 0}}, {400, 10, 0, Heron, {0, 0}},
      {400, 11, 12, Both, {0, 0}}, {400, 11, 0, Heron, {0, 0}},  // all of the longer track
      {370, 10, 11, Pass, {1, 1}}, {370, 10, 0, "", {1, 0}},     // all but its last step
      {400, 10, 12, Pass, {1, 0}}, {400, 10, 11, Pass, {1, 1}}, {400, 11, 11, Both, {0, 1}},
  };
  for (const Case& stored : cases) {
    SCOPED_TRACE(fmt::format("{} and {} claimed at {}", stored.Free, stored.OfPass, stored.Progress));
    Table table(fmt::format(R"({{"player": {{"PlayerId": "1001", "PlayerLevel": 6}}, "milestones": {{"Milestones": [
      {{"MilestoneId": 1, "MilestoneProgress": {0}, "LastClaimedMilestone": {1}}},
      {{"MilestoneId": 2, "MilestoneProgress": {0}, "LastClaimedMilestone": {2}}}]}},
      "unlocked_contents": {{"UnlockedContents": [{3}]}}}})",
                            stored.Progress, stored.Free, stored.OfPass, stored.Unlocked));
    ASSERT_TRUE(table.Do(ActivateEventCommandInput{.EventId = 1}));
    table.Send();
    // Brings each case to the end of the track: 370 gets the missing 30, and 400 gets nothing.
    server::CountArticle(*table.Server, SpecialArticles::EventPoint, 400 - stored.Progress);
    table.Ask("Game:Heartbeat", "{}");
    table.Send();
    std::vector<int> left;
    for (const int track : {1, 2}) {
      left.push_back(table.Get<MilestoneModel>()->GetUnclaimedMilestonesCount(track));
      // Claims exactly as many steps as are counted as open, and each of them has to succeed.
      for (int i = 0; i < left.back(); ++i) EXPECT_TRUE(table.Do(CollectMilestoneCommandInput{.MilestoneId = track}));
    }
    table.Send();
    EXPECT_EQ(left, stored.Left);
    // Train 30 is the last prize of the free row, so it comes once where that step was open and
    // not at all where it had been taken.
    EXPECT_EQ(table.Get<TrainModel>()->GetByDefinitionId(30).size(), stored.Left[0]);
  }
}

TEST_F(LongPlay, StarsCountForPrestigeFromItsLevelOn) {
  for (const int level : {39, 40}) {
    Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": )" + std::to_string(level) + "}}");
    table.Now = table.Now.AddDays(10);  // the second period
    table.Restart();
    server::CountArticle(*table.Server, SpecialArticles::Star, 25);
    table.Ask("Game:Heartbeat", "{}");
    table.Send();
    // Gives 0 at level 39 and 1 at level 40: the same 25 stars count only for the player who has
    // reached the level.
    EXPECT_EQ(table.Get<MilestoneModel>()->GetUnclaimedMilestonesCount(4), level - 39);
    EXPECT_EQ(bool(table.Get<PrestigeModel>()->Get(PrestigeTypes::LAST_LEVEL)), level == 40);
  }
}

TEST_F(LongPlay, AnAnswerDoesNotTakeBackWhatItsBatchCollected) {
  Table table(R"({"achievements": [{"AchievementId": "train_dispatch", "Progress": 10}]})");
  // All three commands are carried out before the Send, so the answers arrive at a client that is
  // already ahead of the first command. State in them must not undo the reward or the replaced
  // task.
  ASSERT_TRUE(table.Do(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 1}));
  ASSERT_TRUE(table.Do(CollectAchievementRewardInput{"train_dispatch"}));
  ASSERT_TRUE(table.Do(ReplaceTaskInput{"tutorial", "first-trips"}));
  table.Send();
  table.ExpectAgreement();
  // The 10 that were stored and the one dispatch.
  EXPECT_EQ(table.Get<AchievementModel>()->GetAchievementById("train_dispatch")->Progress(), 11);
}

TEST_F(LongPlay, BothSidesPayForTheSameRank) {
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 5},
    "events": {"Events": [{"EventId": 2, "EndsAt": "2034-01-01T00:00:00Z", "ExpiresAt": "2035-01-01T00:00:00Z"}]}})");
  // The amount at the start is captured once, so each call gives the gems won since then.
  const auto gems = [&, before = table.Get<WarehouseModel>()->GetAmount(SpecialArticles::Gems)] {
    return table.Get<WarehouseModel>()->GetAmount(SpecialArticles::Gems) - before;
  };
  // Reads a board straight from the server's rules. The client's models are given the same
  // standings below, so both sides judge by one rank.
  const auto board = [&](const char* category, std::int32_t round) {
    return server::Board(*table.Server, category, "1", round);
  };
  table.Ask("Competition:StartPlaying", R"({"CompetitionId": "1"})");
  ASSERT_TRUE(table.Do(ActivateEventForTeamCommandInput{.EventId = 2, .CommunityId = 1, .CommunityTeamId = 2}));
  table.Send();
  for (int trip = 0; trip < 3; ++trip) {
    ASSERT_TRUE(table.Do(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 2}));
    // The train has to be back before it can be unloaded.
    table.Now = table.Now.AddMinutes(1);
    ASSERT_TRUE(table.Do(UnloadTrainInput{1}));
  }
  table.Send();
  const auto communities = table.Get<CommunityModel>();
  const auto round = communities->FindCommunity(1)->GetTeamContestLeaderBoardHandler(2);
  // Only cargo unloaded in the event counts for the community, so the 20 herring that did not come
  // from these trips are taken off.
  EXPECT_EQ(communities->FindCommunity(1)->Progress(), table.Get<WarehouseModel>()->GetAmount(Herring) - 20);
  round->UpdateLeaderboard(board(CommunityData::TEAM_CATEGORY, 2));
  EXPECT_FALSE(round->IsRewardClaimable()) << "it still runs";

  // The very moment at which the event ends. The heartbeat lets the server act on it before the
  // boards are read again.
  table.Now = DateTime(2034, 1, 1);
  table.Ask("Game:Heartbeat", "{}");
  table.Send();
  for (const auto& entry : board("competition", 0).Progresses)
    table.Get<CompetitionModel>()->UpdatePlayerProgress("1", entry);
  round->UpdateLeaderboard(board(CommunityData::TEAM_CATEGORY, 2));
  communities->ContributionLeaderBoard()->OnLeaderBoardUpdateResponse(board("community-contribution", 0));
  ASSERT_TRUE(round->IsRewardClaimable() && communities->IsContributionRewardClaimable(1));
  EXPECT_TRUE(table.Do(ClaimCompetitionRewardInput{"1"}));
  // The checks follow the running total: nothing for the competition, then 30 for the team.
  EXPECT_EQ(gems(), 0) << "the last of ten";
  EXPECT_TRUE(table.Do(ClaimCommunityTeamRewardInput{1, CommunityData::TEAM_CATEGORY, 2}));
  EXPECT_EQ(gems(), 30) << "the second team";
  EXPECT_TRUE(table.Do(ClaimCommunityContributionRewardInput{1}));
  table.Send();
  table.ExpectAgreement();
  EXPECT_EQ(table.Get<PlacementsModel>()->GetCompetitionPlacements().at(0).Count, 1);

  table.Restart();
  // The mark has to be stored, or the contribution could be claimed again after a restart.
  EXPECT_TRUE(board("community-contribution", 0).Progresses.front()->RewardClaimed);
}

}  // namespace
