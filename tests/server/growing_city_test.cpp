/*
 * Plays a city from nothing to its last upgrade, then looks at single rules from prepared states:
 * where won buildings go, which tasks are given and how chests are paid for. The long test lets a
 * DiligentPlayer act on the table at short intervals and moves the clock between its visits. The
 * others carry out a few commands and read the models.
 */
#include <gmock/gmock.h>

#include "model/city/CityBuildingModel.h"
#include "model/city/CityLoopModel.h"
#include "model/definitions/Definitions.h"
#include "model/goals/TaskListModel.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "server/rules/City.h"
#include "server/support/DiligentPlayer.h"
#include "support/LogCapture.h"
#include "support/TestSeed.h"

// The life of a city that grows plot by plot, by the models and the server's rules alone.
namespace {

class GrowingCity : public testing::Test {
 protected:
  void TearDown() override { EXPECT_THAT(_log.Faults(), testing::IsEmpty()); }

  // Complete means a building on every plot, each at its highest level. The sizes have to be
  // compared as well, since all_of is also true for a city without buildings.
  bool IsComplete() const {
    const auto city = _table.Get<CityLoopModel>();
    const std::size_t plots = _table.Models->Definitions().Get<CityLoopParcelDefinition>().size();
    return city->Parcels().size() == plots && city->GetCityBuildings().size() == plots &&
           std::ranges::all_of(city->GetCityBuildings(), [](const auto& building) {
             return building->Level() == building->Definition->MaxLevel;
           });
  }

  const LogCapture _log;
  Table _table{"{}", TestSeed(), "server/growing-city.json"};
};

TEST_F(GrowingCity, AnHourADayCompletesItInWeeks) {
  constexpr std::int32_t Journey = 4;
  DiligentPlayer player(_table);
  int day = 0;
  // It takes 50 to 90 days, as chance falls.
  for (; day < 110 && !IsComplete() && !HasFailure(); ++day) {
    // Fifteen rounds of 4 minutes make the hour, and the 23 hours below fill up the day.
    for (int round = 0; round < 15; ++round) {
      _table.Now = _table.Now.AddMinutes(4);
      player.LookIn();
    }
    // Compared before the night, while the hour's changes are fresh, and again on each day.
    _table.ExpectAgreement();
    _table.Now = _table.Now.AddHours(23);
    _table.Restart();
  }
  RecordProperty("days", day);
  // Finishing too early is a failure too. A city that is never completed leaves the loop at 110
  // and fails the next line.
  EXPECT_GT(day, 20);
  EXPECT_LT(day, 110);
  // More than one journey a day on average: 60 days need at least 61.
  EXPECT_GT(player.JobsDone[Journey], day) << "its people travel";
}

TEST_F(GrowingCity, ABuildingThatIsWonIsStoredThere) {
  constexpr std::int32_t ClockTower = 8;  // which only the other city knows
  for (const std::int32_t kind : {1, ClockTower}) server::DeliverBuilding(*_table.Server, kind);
  _table.Ask("Game:Heartbeat", "{}");
  _table.Send();
  const auto stored = _table.Get<CityLoopModel>()->GetBuildingsInInventory();
  ASSERT_EQ(stored.size(), 2u);
  EXPECT_EQ(stored.front()->Definition->Id, 1);
  // The other city's model must stay empty; a won building belongs in the inventory of this one.
  EXPECT_THAT(_table.Get<CityBuildingModel>()->GetCityBuildings(), testing::IsEmpty());
}

TEST_F(GrowingCity, ABuildingThatMayGrowFurtherThanBeforeGetsItsNextTask) {
  // The building is saved at level 5 and without a task, so the task must come from loading the
  // state.
  const Table table(
      R"({"city_loop": {"Parcels": [1], "Buildings": [{"InstanceId": 1, "DefinitionId": 3, "ParcelNumber": 1,
    "Level": 5}]}})");
  EXPECT_TRUE(table.Get<CityLoopModel>()->GetCityBuildings().front()->UpgradeTask());
}

TEST_F(GrowingCity, WhoHasCompletedItIsAskedForOtherThingsThanUpgrades) {
  Table table(R"({"city_loop": {"Parcels": [1], "Buildings": [{"DefinitionId": 1, "ParcelNumber": 1, "Level": 10}]}})");
  // One look could miss an upgrade task by chance, so the task is replaced and looked at sixty
  // times.
  for (int i = 0; i < 60; ++i) {
    const auto task = TaskRelationData::GetTasks(table.Get<TaskListModel>()->FindTaskList("tutorial")).front().Task;
    ASSERT_NE(task->Type, "city_upgrade");
    ASSERT_TRUE(table.Do(ReplaceTaskInput{"tutorial", task->Id}));
    table.Send();
  }
}

TEST_F(GrowingCity, FareTokensBuyAsManyChestsAsTheyPayFor) {
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 10},
                  "warehouse": {"Level": 3, "Articles": [{"Id": 20, "Amount": 42000}]}})",
              TestSeed(), "server/growing-city.json");
  const auto& offers = *table.Get<ShopModel>()->GetDailyOffer()->OfferItems;
  // Found by its currency rather than by a fixed slot.
  const auto chest =
      std::ranges::find_if(offers, [](const auto& offer) { return offer->Price.Id == SpecialArticles::TrainBucks; });
  ASSERT_NE(chest, offers.end());
  // Buys until it is refused. What is left must then be less than one price, so that nothing but
  // the lack of tokens ended it. At a price of 5000, 42000 would buy eight chests and leave 2000.
  while (table.Do(BuyDailyOfferInput{(*chest)->Slot, 1}))
    EXPECT_THAT(table.Send(), testing::Contains("Container:ShowContent"));
  EXPECT_LT(table.Get<WarehouseModel>()->GetAmount(SpecialArticles::TrainBucks), (*chest)->Price.Amount);
}

}  // namespace
