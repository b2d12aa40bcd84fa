/*
 * Plays the game through a Table and checks that what the definitions and models show matches what
 * the server gives. A test starts from a JSON state, gives commands with Do or Ask, passes them on
 * with Send, and then reads the models or the server's boards again. Time is moved by hand through
 * table.Now. Tests that depend on luck repeat a draw or run over several seeds.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <numeric>
#include <set>

#include "model/city/CityBuildingCommands.h"
#include "model/city/CityBuildingModel.h"
#include "model/city/CityLoopModel.h"
#include "model/communities/CommunityData.h"
#include "model/communities/CommunityModel.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobSlotDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/OfferGoldDefinition.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/events/EventCommands.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/TaskListModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/jobs/JobCommands.h"
#include "model/jobs/JobModel.h"
#include "model/rewards/MonthlyRewardsModel.h"
#include "model/ships/ShipContractCommands.h"
#include "model/ships/ShipContractModel.h"
#include "model/shop/ContainerModel.h"
#include "model/shop/MarketModel.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "model/shop/ShopUtils.h"
#include "model/shop/VoucherModel.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/rules/Boards.h"
#include "server/rules/Containers.h"
#include "server/rules/Progress.h"
#include "server/support/Table.h"
#include "support/LogCapture.h"

// What the screens say, and what the server then does.
namespace {

// A test fails if a fault was logged, even when its own expectations held. TearDown runs after the
// body's tables are destroyed, so faults from that are seen too.
class Promises : public testing::Test {
 protected:
  void TearDown() override { EXPECT_THAT(_log.Faults(), testing::IsEmpty()); }
  const LogCapture _log;
};

// Builds a start state. The second argument must be empty or begin with a comma, because it
// follows the closed player object. It is an argument and not part of the format, so its own
// braces are not doubled.
std::string AtLevel(int level, const std::string& more = "") {
  return fmt::format(R"({{"player": {{"PlayerId": "1001", "PlayerLevel": {}}} {}}})", level, more);
}

// Opens containers on the server directly, without a purchase, and reads the result from the
// pushes instead of from the models. Pushes of other commands are passed over.
std::vector<ContainerVO> Open(Table& table, std::int32_t containerId, std::int32_t count) {
  server::OpenContainers(*table.Server, containerId, count);
  std::vector<ContainerVO> opened;
  for (const CommandDataEnvelope& push : table.Server->TakePushes()) {
    if (push.Command != "Container:ShowContent") continue;
    for (const auto& container : push.Data.Get().at("Containers").as_array())
      opened.push_back(reflect::FromJson<ContainerVO>(reflect::ToText(container)));
  }
  return opened;
}

// Index 0 stands for rarity 1. The weights count by their share of the sum, which must not be
// zero: weights 3 and 1 expect 0.75 and 0.25 of the draws. The map is a copy because drawn[i]
// inserts a zero for a rarity that never came.
void ExpectChances(const std::vector<std::int32_t>& published, std::map<std::size_t, int> drawn, int count) {
  const double sum = std::accumulate(published.begin(), published.end(), 0);
  for (std::size_t i = 0; i < published.size(); ++i) {
    EXPECT_NEAR(drawn[i] / static_cast<double>(count), published[i] / sum, 0.05) << "rarity " << i + 1;
    // The tolerance of 0.05 alone would accept a rarity published at 3 percent that is never
    // drawn, or one published at zero that is drawn now and then.
    EXPECT_EQ(drawn[i] > 0, published[i] > 0) << "rarity " << i + 1;
  }
}

TEST_F(Promises, ContainersGiveWhatTheyShowAsOftenAsTheySay) {
  // With 1000 draws a share of one half has a standard deviation of about 0.016, so the tolerance
  // in ExpectChances is about three of them. Fewer draws would fail by chance more often.
  constexpr std::int32_t Count = 1000;
  for (const int level : {6, 20}) {  // at home in the first region, and in the second
    const auto containers = Table().Models->Definitions().Get<ContainerDefinition>();
    for (const auto& container : containers) {
      Table table(AtLevel(level));
      SCOPED_TRACE(fmt::format("container {} at level {}", container->Id, level));
      const std::vector<std::int32_t> trains = ShopUtils::GetPossibleTrainIds(*container, *table.Models);
      const std::vector<ItemVO> parts = ShopUtils::GetPossibleParts(*container, *table.Models);
      std::set<std::int32_t> given;
      std::map<std::size_t, int> rarities;
      for (const ContainerVO& opened : Open(table, container->Id, Count)) {
        // A train is counted under the rarity of its definition, which starts at 1 while the index
        // starts at 0.
        if (opened.Train) {
          const auto train = table.Models->Definitions().Get<TrainDefinition>(opened.Train->DefinitionId);
          given.insert(train->Id);
          ++rarities[static_cast<std::size_t>(train->Rarity) - 1];
        } else {
          // Stops before the search below, which would count an unknown part under an index past
          // the last one. The position in parts serves as rarity, so their order must be that of
          // TrainPartRarityChance.
          ASSERT_THAT(parts, testing::Contains(opened.Reward[0]));
          ++rarities[static_cast<std::size_t>(std::ranges::find(parts, opened.Reward[0]) - parts.begin())];
        }
      }
      // Equality works both ways: no train outside the list was given, and each listed one came at
      // least once.
      EXPECT_EQ(given, std::set(trains.begin(), trains.end()));
      ExpectChances(trains.empty() ? container->TrainPartRarityChance() : container->TrainRarityChance(), rarities,
                    Count);
    }
  }
}

TEST_F(Promises, ALuckyDrawGivesNoTrainTwiceWhateverElseIsOpened) {
  constexpr std::int32_t ShopOffer = 5, LuckyDraw = 41;
  Table table(R"({"warehouse": {"Level": 1, "Articles": [{"Id": 2, "Amount": 9000}]}, "shop": {"SpecialOffers": [
    {"DefinitionId": 41, "AvailableFrom": "2029-01-01T00:00:00Z", "ExpireAt": "2031-01-01T00:00:00Z",
     "SpecialOfferPacks": [{"DefinitionId": 41}]}]}})");
  std::set<std::int32_t> drawn;
  for (int i = 0; i < 4; ++i) {
    ASSERT_TRUE(table.Do(BuyContainerInput{.OfferId = ShopOffer, .Amount = 1}));
    ASSERT_TRUE(table.Do(BuySpecialOfferCommandInput{.OfferId = LuckyDraw, .PackId = LuckyDraw}));
    table.Send();
    // The lucky draw was bought second, so its train is the last in the list. What the ordinary
    // container gave is left out of the set.
    drawn.insert(table.Get<TrainModel>()->GetTrains().back()->Definition->Id);
  }
  EXPECT_EQ(drawn.size(), 4u);
}

TEST_F(Promises, GoldIsABargainBesideTheShopsOwnInEveryRegion) {
  const std::string kept = R"(, "shop": {"DailyOffer": {"ExpireAt": "2030-01-02T00:00:00Z", "OfferItems": [
    {"Slot": 1, "DefinitionId": 2, "Price": {"Id": 2, "Amount": 15}, "Reward": {"Items": [{"Id": 8, "Value": 3, "Amount": 500}]}}]}},
    "warehouse": {"Level": 9, "Articles": [{"Id": 33, "Amount": 500}]})";
  for (const int level : {6, 8, 20}) {
    int bargains = 0;
    for (std::uint32_t seed = 1; seed <= 10; ++seed) {
      Table table(AtLevel(level, kept), seed);
      const auto shop = table.Get<ShopModel>();
      const auto purse = table.Models->Definitions().Get<OfferGoldDefinition>(1);
      const auto look = [&](const ArticleVO& price, const RewardVO& reward) {
        if (price.Id != SpecialArticles::Gems || reward[0].ToArticle().Id != SpecialArticles::Gold) return;
        ++bargains;
        // Compares gold per gem by cross multiplication, which needs no division. If the purse
        // gave 1000 gold for 10, an offer of 600 for 5 passes, as 600 * 10 is more than 1000 * 5.
        // Equal value fails.
        EXPECT_GT(reward[0].Amount * purse->PriceArticleAmount, shop->CalculateGoldFromOffer(*purse) * price.Amount)
            << "at level " << level;
      };
      const auto lookAtToday = [&] {
        for (const auto& item : *shop->GetDailyOffer()->OfferItems) look(item->Price, item->Reward);
      };
      lookAtToday();
      table.Now = table.Now.AddDays(1);
      ASSERT_TRUE(table.Do(RefreshDailyOfferInput{}) && table.Do(ActivateEventCommandInput{.EventId = 1}));
      ASSERT_TRUE(table.Do(PurchaseVoucherInput{1}));
      table.Send();
      lookAtToday();
      // The market comes with the server's answer to the purchase, so the voucher's MarketId is
      // followed only after Send.
      for (const auto& offer : table.Get<MarketModel>()->GetById(table.Get<VoucherModel>()->Get(1)->MarketId)->Offers)
        look(offer->Price(), offer->Reward());
    }
    // One bargain per seed would make ten and fail, so there must be more than that at each level.
    EXPECT_GT(bargains, 10);
  }
}

TEST_F(Promises, AVoucherHalvesThePricesOfTheShop) {
  int known = 0;
  for (std::uint32_t seed = 1; seed <= 20; ++seed) {
    Table table(AtLevel(8, R"(, "warehouse": {"Level": 9, "Articles": [{"Id": 33, "Amount": 500}]})"), seed);
    ASSERT_TRUE(table.Do(ActivateEventCommandInput{.EventId = 1}) && table.Do(PurchaseVoucherInput{1}));
    table.Send();
    const auto market = table.Get<MarketModel>()->GetById(table.Get<VoucherModel>()->Get(1)->MarketId);
    for (const auto& item : *table.Get<ShopModel>()->GetDailyOffer()->OfferItems) {
      for (const auto& offer : market->Offers) {
        if (offer->Reward() != item->Reward || offer->Price().Id != item->Price.Id) continue;
        ++known;
        // Doubling the voucher price avoids halving an odd one: where the shop asks 15 the voucher
        // may ask 7, as 14 is not above 15, but not 8.
        EXPECT_LE(2 * offer->Price().Amount, item->Price.Amount);
      }
    }
  }
  // Without this the test would pass when no offer matched at all.
  EXPECT_GT(known, 5);
}

TEST_F(Promises, AMonthHasADayForEachOfItsRewardsFromTheFirstClaimOn) {
  for (const double hoursBefore : {0.0, 11.0, 23.0}) {
    Table table;
    const auto month = [&] { return table.Get<MonthlyRewardsModel>()->GetMonthlyRewardData(); };
    table.Now = table.Now.AddHours(hoursBefore);
    for (std::int32_t day = 0; day < month().GetAllDaysInMonth(); ++day) {
      EXPECT_EQ(month().CurrentDayProgress(), day) << hoursBefore;
      ASSERT_TRUE(table.Do(ClaimMonthlyRewardInput{})) << "day " << day;
      table.Send();
      // Claims after the first alternate between 23 and 1 o'clock on successive days, so the gap
      // swings between 2 and 46 hours. A rule that waited 24 hours after a claim would fail here.
      table.Now = table.Now.LocalDate(1).AddHours(day % 2 == 0 ? 23 : 1);
      table.Restart();
    }
    EXPECT_EQ(month().CurrentDayProgress(), 0) << "the next one begins";
  }
}

TEST_F(Promises, ASharePaysWhoeverBringsWhatItAsksFor) {
  constexpr std::int32_t Regatta = 2, Herring = 101;
  Table table(AtLevel(5));
  ASSERT_TRUE(table.Do(ActivateEventForTeamCommandInput{.EventId = Regatta, .CommunityId = 1, .CommunityTeamId = 2}));
  table.Send();
  // A smaller position is a better place. The group must be on the board, since the result of the
  // search is used without a check.
  const auto placeOf = [&](const std::string& group) {
    const ProgressList board = server::Board(*table.Server, "community-contribution", "1", 0).GetSortedProgress();
    return (*std::ranges::find(board, group, &ProgressData::LeaderboardGroupId))->Position;
  };
  const auto prize = [&] {
    return server::Board(*table.Server, "community-contribution", "1", 0)
        .GetRewardForRank(placeOf(CommunityModel::PlayerContributionId));
  };
  EXPECT_TRUE(prize().IsEmpty()) << "without a share there is no rank";
  std::int32_t brought = 0;
  for (const auto& [share, amount] :
       {std::pair("contribution-top-3", 50), {"contribution-top-2", 75}, {"contribution-top-1", 150}}) {
    // CountArticle adds, so only the difference is brought. For 75 after 50 that is 75 - 1 - 50 =
    // 24, which makes 74 and ranks behind; one more makes 75, and drawing level is enough to pass.
    server::CountArticle(*table.Server, Herring, amount - 1 - brought);
    EXPECT_GT(placeOf(CommunityModel::PlayerContributionId), placeOf(share));
    server::CountArticle(*table.Server, Herring, 1);
    EXPECT_LT(placeOf(CommunityModel::PlayerContributionId), placeOf(share));
    EXPECT_FALSE(prize().IsEmpty());
    brought = amount;
  }
}

TEST_F(Promises, ATeamsProgressGrowsWithThePlayersCatchUpToTheFull) {
  constexpr std::int32_t Regatta = 2, Herring = 101;
  Table table(AtLevel(5));
  ASSERT_TRUE(table.Do(ActivateEventForTeamCommandInput{.EventId = Regatta, .CommunityId = 1, .CommunityTeamId = 2}));
  table.Send();
  // The catches add up to 0, 150 and 5150. The team has 54 without the player, and 150 herring
  // bring 10 points. At that rate the last total would go far past 100, so it shows the limit.
  for (const auto& [caught, percent] : {std::pair(0, 54), {150, 64}, {5000, 100}}) {
    server::CountArticle(*table.Server, Herring, caught);
    EXPECT_EQ(server::Board(*table.Server, "community", "1", 0).GetPlayerTeam("2")->Progress, percent) << caught;
  }
}

TEST_F(Promises, WhatIsReplacedForGemsMakesWayForSomethingElse) {
  constexpr ShipContractId Ship{2, 1};
  const char* const upgraded = R"(, "city_loop": {"Parcels": [1], "Buildings": [{"InstanceId": 1, "DefinitionId": 1,
    "ParcelNumber": 1, "Level": 4, "UpgradeTask": {"RequiredArticles": [{"Id": 100, "Amount": 10}, {"Id": 57, "Amount": 1}]}}]})";
  for (const char* city : {"", "server/growing-city.json"}) {
    for (const int level : {6, 8, 20}) {
      Table table(
          AtLevel(level, std::string(R"(, "warehouse": {"Level": 9, "Articles": [{"Id": 2, "Amount": 9000}]})") +
                             (*city != 0 ? upgraded : "")),
          1, city);
      ASSERT_TRUE(table.Do(ActivateEventCommandInput{.EventId = 1}));
      table.Send();
      // These helpers look the object up at each call, since a replacement may put a new one in
      // its place.
      const auto errand = [&] {
        const auto jobs = table.Get<JobModel>()->GetVisibleJobs();
        return *std::ranges::find_if(jobs, [](const auto& job) { return job->Slot->Id == 1; });
      };
      const auto building = [&]() -> Shared<IBuildingData> {
        if (*city != 0) return table.Get<CityLoopModel>()->FindBuilding(1);
        return table.Get<CityBuildingModel>()->GetBuildingByInstanceId(1);
      };
      const auto goals = [&] { return table.Get<TaskListModel>()->FindTaskList("1")->SessionData->Tasks; };
      // One command replaces the task, so it serves the cases of both the first and the second
      // wish, and either must change.
      const auto replaceUpgrade = [&] {
        return *city != 0 ? table.Do(ReplaceUpgradeTaskInstantlyData{{1, SpecialArticles::Gems}})
                          : table.Do(UpgradeTaskReplaceInstantlyCityBuildingInput{{1, SpecialArticles::Gems}});
      };
      const struct {
        const char* Work;
        std::function<std::string()> Wanted;
        std::function<bool()> Replace;
      } cases[]{
          {"an errand", [&] { return std::to_string(errand()->RequiredArticle().Id); },
           [&] {
             return table.Do(ReplaceJobInstantlyInput{errand()->JobLocationId(), SpecialArticles::Gems});
           }},
          {"a building's wish", [&] { return std::to_string(building()->UpgradeTask()->RequiredArticles[0].Id); },
           replaceUpgrade},
          {"a building's second wish",
           [&] { return std::to_string(building()->UpgradeTask()->RequiredArticles.back().Id); }, replaceUpgrade},
          {"a ship's wish",
           [&] { return std::to_string(table.Get<ShipContractModel>()->TryGet(Ship)->Session->Conditions[0].Id); },
           [&] {
             return table.Do(ShipContractReplaceInstantlyInput{Ship, SpecialArticles::Gems});
           }},
          {"a goal", [&] { return goals().back()->Type; },
           [&] {
             // The id is read again for each replacement, but the comparison is by Type: another
             // goal of the same type counts as no change.
             return table.Do(ReplaceTaskInstantlyInput{"1", goals().back()->Id, SpecialArticles::Gems});
           }}};
      for (const auto& given : cases) {
        // A new wish must differ from the one directly before it; an earlier one may return.
        // Twenty rounds give a repeat the chance to show up.
        for (int i = 0; i < 20; ++i) {
          const std::string before = given.Wanted();
          ASSERT_TRUE(given.Replace());
          table.Send();
          EXPECT_NE(given.Wanted(), before) << given.Work << " at level " << level << ' ' << city;
        }
      }
    }
  }
}

// The packs are bought one after another in the same table, so each reward item is measured just
// before and after its own purchase.
TEST_F(Promises, APackHoldsWhatItsCardShows) {
  for (const char* city : {"", "server/growing-city.json"}) {
    for (const int level : {6, 20}) {
      Table table(AtLevel(level, R"(, "warehouse": {"Level": 9, "Articles": [
        {"Id": 2, "Amount": 9000}, {"Id": 3, "Amount": 9000}]})"),
                  1, city);
      ASSERT_TRUE(table.Do(ActivateEventCommandInput{.EventId = 1}));
      table.Send();
      const Definitions& definitions = table.Models->Definitions();
      // Turns each kind of item into a number: an amount for articles, the number of trains for
      // containers, and 0 or 1 for the rest. Counting trains relies on each container holding one.
      const auto has = [&](const ItemVO& item) -> std::int64_t {
        switch (item.Id) {
          case ItemType::Article: return table.Get<WarehouseModel>()->GetAmount(item.Value);
          case ItemType::Container: return std::ssize(table.Get<TrainModel>()->GetTrains());
          case ItemType::UnlockedContent: return table.Get<UnlockedContentModel>()->IsUnlocked(item.Value);
          case ItemType::FulfillMilestone:
            return table.Get<MilestoneModel>()->GetMilestoneById(item.Value)->RemainingProgress() == 0;
          default: return table.Get<DispatcherModel>()->IsTemporaryDispatcherActive(item.Value);
        }
      };
      for (const auto& offer : definitions.Get<OfferSpecialDefinition>()) {
        // An offer that the shop does not hold yet is pushed from the server first, so that its
        // packs can be bought like the others.
        if (!table.Get<ShopModel>()->GetSpecialOfferById(offer->Id)) {
          ShopSpecialOfferGroupSessionData group{.DefinitionId = offer->Id, .ExpireAt = table.Now.AddDays(1)};
          for (const std::int32_t pack : offer->OfferSpecialPackIds())
            group.SpecialOfferPacks.push_back(MakeShared<SpecialOfferVO>(SpecialOfferVO{.DefinitionId = pack}));
          const boost::json::object push{{"SpecialOffer", reflect::ParseJson(reflect::WriteJson(group))}};
          table.Server->Push("Shop:OfferSpecial", push);
          table.Ask("Game:Heartbeat", "{}");
          table.Send();
        }
        for (const std::int32_t id : offer->OfferSpecialPackIds()) {
          const auto pack = definitions.Get<OfferSpecialPackDefinition>(id);
          const RewardVO reward = table.Get<ShopModel>()->ScaleRewardArticlesByPlayerRegion(pack->Reward());
          std::vector<std::int64_t> before;
          for (const ItemVO& item : reward) before.push_back(has(item));
          ASSERT_TRUE(table.Do(BuySpecialOfferCommandInput{.OfferId = offer->Id, .PackId = id})) << "pack " << id;
          table.Send();
          for (std::size_t i = 0; i < before.size(); ++i) {
            // With 100 in stock and 500 in the pack, 600 is expected; items that are not counted
            // must be 1 afterwards, whatever they were before. The same article listed twice in
            // one pack would fail, since each entry expects its own amount alone.
            const bool isCounted = reward[i].Id == ItemType::Article || reward[i].Id == ItemType::Container;
            EXPECT_EQ(has(reward[i]), isCounted ? before[i] + reward[i].Amount : 1)
                << "item " << i << " of pack " << id;
          }
        }
      }
      table.ExpectAgreement();
    }
  }
}

TEST_F(Promises, AllTeamsTogetherHaveWhatEachOfThemHas) {
  constexpr std::int32_t Regatta = 2, RegattaTrack = 3, Herring = 101;
  Table table(AtLevel(5, R"(, "events": {"Events": [
    {"EventId": 2, "EndsAt": "2034-01-01T00:00:00Z", "ExpiresAt": "2035-01-01T00:00:00Z"}]})"));
  ASSERT_TRUE(table.Do(ActivateEventForTeamCommandInput{.EventId = Regatta, .CommunityId = 1, .CommunityTeamId = 2}));
  table.Send();
  const auto together = [&] { return table.Get<MilestoneModel>()->GetMilestoneById(RegattaTrack)->Progress(); };
  // Adds up the teams on the server's board, while the helper above reads the milestone from the
  // models, so comparing them also compares the two sides.
  const auto standings = [&] {
    std::int32_t sum = 0;
    for (const auto& team : server::Board(*table.Server, CommunityData::TEAM_WINNER_CATEGORY, "1", 0).Progresses)
      sum += static_cast<std::int32_t>(team->Progress);
    return sum;
  };
  const std::int32_t before = together();
  EXPECT_GT(before, 0);
  EXPECT_EQ(before, standings());
  table.Now = table.Now.AddDays(300);
  table.Ask("Game:Heartbeat", "{}");
  table.Send();
  EXPECT_GT(together(), before) << "the others go on in an open game";
  // This changes the server alone, so another Heartbeat and Send follow before the models are
  // compared with the board.
  server::CountArticle(*table.Server, Herring, 50);
  table.Ask("Game:Heartbeat", "{}");
  table.Send();
  EXPECT_EQ(together(), standings());
  table.ExpectAgreement();
}

TEST_F(Promises, TasksAskForShipsOnceThereIsADock) {
  for (const int level : {2, 3}) {
    Table table(AtLevel(level));
    std::set<std::string> asked;
    // Sixty replacements collect the types seen, since a single list would show too few to tell.
    // Level 2 must not ask for a ship even once, level 3 must do so at least once.
    for (int i = 0; i < 60; ++i) {
      const auto tasks = table.Get<TaskListModel>()->FindTaskList("1")->SessionData->Tasks;
      ASSERT_FALSE(tasks.empty());
      table.Now = table.Now.AddHours(1);
      ASSERT_TRUE(table.Do(ReplaceTaskInput{"1", tasks.front()->Id}));
      table.Send();
      for (const auto& task : table.Get<TaskListModel>()->FindTaskList("1")->SessionData->Tasks)
        asked.insert(task->Type);
    }
    EXPECT_EQ(asked.contains("ship_accept"), level == 3);
  }
}

/// The minutes until the building's next task.
double MinutesToTask(const Table& table, const IBuildingData& building) {
  // The building must have a task. The result is 0 for a task that opens now and negative for one
  // that is already open.
  return (building.UpgradeTask()->AvailableFrom - table.Now).TotalMinutes();
}

TEST_F(Promises, BuildersRestLongerAfterEachLevelAndNeverBeforeTheFirst) {
  const std::string stock = R"(, "warehouse": {"Level": 20, "Articles": [{"Id": 2, "Amount": 100000}]})";
  const auto buildings = [](int population) {
    return fmt::format(
        R"(, "city_building_shop": {{"Buildings": [{{"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1,
        "PopulationCount": {}, "UpgradeTask": {{"Reward": {{"Items": [{{"Id": 8, "Value": 15, "Amount": 10}}]}}}}}}]}})",
        population);
  };
  for (const auto& [population, rest] : {std::pair(1, 1), {40, 2}, {315, 4}}) {
    Table table(AtLevel(20, stock + buildings(population)));
    // The pointer is used again after Send, so the building has to be updated in place and not
    // exchanged.
    const auto house = table.Get<CityBuildingModel>()->GetBuildingByInstanceId(1);
    EXPECT_TRUE(table.Do(CityBuildingUpgradeInput{{1}}));
    table.Send();
    EXPECT_EQ(MinutesToTask(table, *house), rest) << population;
    EXPECT_LE(house->Session->PopulationCount + house->UpgradeTask()->GetPopulationIncrement(), house->FullPopulation);
    // Both commands go out in one Send. The task that replaces the old one must be open at once,
    // with no wait of its own.
    EXPECT_TRUE(table.Do(UpgradeTaskSpeedUpCityBuildingInput{{1}}));
    EXPECT_TRUE(table.Do(UpgradeTaskReplaceInstantlyCityBuildingInput{{1, SpecialArticles::Gems}}));
    table.Send();
    EXPECT_EQ(MinutesToTask(table, *house), 0) << "a replacement comes at once";
  }

  // At 320 people the upgrade is the last one, so there is no next task and MinutesToTask may not
  // be called on this building. The one bought afterwards is the last in the list.
  Table grown(AtLevel(20, stock + buildings(320)));
  EXPECT_TRUE(grown.Do(CityBuildingUpgradeInput{{1}}));
  EXPECT_TRUE(grown.Do(MoveToStashCityBuildingInput{{1}}));
  grown.Send();
  EXPECT_FALSE(grown.Get<CityBuildingModel>()->GetBuildingByInstanceId(1)->UpgradeTask());
  EXPECT_TRUE(grown.Do(CityBuildingPurchaseForGemsInput{{.BuildingDefinitionId = 1, .Parcel = 2}}));
  grown.Send();
  EXPECT_EQ(MinutesToTask(grown, *grown.Get<CityBuildingModel>()->GetCityBuildings().back()), 0);

  Table growing(AtLevel(20, stock), 1, "server/growing-city.json");
  const auto house = growing.Get<CityLoopModel>()->FindBuilding(1);
  // The speed-up has no Send of its own; it goes out with the next round, ahead of that round's
  // upgrade.
  for (const int rest : {1, 2}) {
    EXPECT_TRUE(growing.Do(UpgradeBuildingForGemsData{{1}}));
    growing.Send();
    EXPECT_EQ(MinutesToTask(growing, *house), rest);
    EXPECT_TRUE(growing.Do(SpeedUpUpgradeTaskData{{1}}));
  }
}

TEST_F(Promises, NobodyTravelsWithoutTheCityWhosePeopleDo) {
  // The same saved job is loaded with and without the growing city's section. Only with that
  // section may an expedition be among the jobs.
  const std::string old = R"(, "jobs": {"Jobs": [{"Id": "job-9", "JobLocationId": 10, "Slot": 7, "JobLevel": 1,
    "RequiredArticle": {"Id": 100, "Amount": 20}, "TravelTime": "00:10:00", "Multiplier": 1, "Requirements": []}]})";
  for (const bool isGrowing : {false, true}) {
    const Table table(AtLevel(12, old + (isGrowing ? R"(, "city_loop": {"Parcels": [1]})" : "")));
    const auto& jobs = table.Get<JobModel>()->GetJobs();
    EXPECT_EQ(std::ranges::any_of(jobs, [](const auto& job) { return job->JobType->IsSingleExpedition; }), isGrowing);
  }
}

}  // namespace
