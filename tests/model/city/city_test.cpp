/*
 * Plays player requests and backend pushes against a GameWorld built from SQL definition rows and
 * a JSON player state, then checks offers, stock, buildings, people and parcels. Process carries
 * out an input and tells whether it was accepted; Push brings in what the backend decides, such as
 * the next upgrade task. Tests that depend on time set world.Now themselves. The cases share Rows
 * and Stock, so a number changed there shifts results in several of them.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "model/city/CityBuildingCommands.h"
#include "model/city/CityBuildingModel.h"
#include "model/city/PopulationModel.h"
#include "model/definitions/Definitions.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

// The checks treat article 2 as gems, 3 as gold, 15 as people and 1 as experience. Lists inside a
// cell are split by semicolons and run in parallel: '3;15' with '20;50' asks for 20 of article 3
// and 50 of article 15. Building 2 is missing from city_building_unlock on purpose, since one test
// needs a building that no level unlocks.
constexpr const char* Rows = R"(
  INSERT INTO article (id, type_id, gem_price) VALUES (1, 1, 0), (2, 1, 0), (3, 1, 0.1), (15, 1, 0), (100, 2, 1);
  INSERT INTO warehouse_level (level, capacity) VALUES (1, 1000);
  INSERT INTO player_level (level, xp) VALUES (1, 100), (2, 100);
  INSERT INTO replacement (id, delay_after_replaced, replace_gem_amount) VALUES (2, 600, 5);
  INSERT INTO video_reward (id, cool_down_duration) VALUES (8, 3600);
  INSERT INTO city_building (id, type, asset_name, unlock_level, has_visual_upgrades) VALUES
    (1, 1, 'House', '1;1;1;4;5', 1), (2, 1, 'Tower', '', 0);
  INSERT INTO city_building_price (building_id, offer, price_article_ids, price_article_amounts) VALUES
    (1, 1, '3', '10'), (1, 2, '3;15', '20;50'), (1, 3, '3', '30'), (2, 1, '3', '99');
  INSERT INTO city_building_unlock (player_level, buildings_ids_unlocked) VALUES (1, '1;1'), (9, '1;3');
  INSERT INTO city_building_level_population (type_id, level, total_population) VALUES (1, 1, 100), (1, 2, 200);
  INSERT INTO city_loop_building (id, asset_name, has_visual_upgrade, max_level) VALUES (1, 'Mill', 1, 9);
  INSERT INTO city_loop_building_visual_upgrade (building_id, level, visual) VALUES (1, 3, 2);
  INSERT INTO city_loop_population_income (building_level, income_per_hour) VALUES (1, 10), (2, 15), (3, 20);
  INSERT INTO city_loop_building_shop (offer_id, building_id, region, availability_count, initial_level,
                                       price_article_ids, price_article_amounts) VALUES (5, 1, 1, 2, 1, '3', '10');
  INSERT INTO city_loop_parcel (parcel_number, wave, price_article_ids, price_article_amounts, level_from,
                                required_parcels_count) VALUES
    (1, 1, '3', '10', 1, 0), (2, 1, '3', '10', 1, 1), (3, 1, '3', '10', 1, 2), (4, 2, '3', '10', 1, 3),
    (5, 2, '3', '10', 2, 4), (6, 3, '3', '10', 1, 9);
  INSERT INTO game_settings (module, name, value) VALUES ('city_loop', 'population_max_hour_coefficient', '3');
)";

// Has no outer braces, so that each test can add its own sections after it.
constexpr const char* Stock = R"("warehouse": {"Level": 1, "Articles": [
  {"Id": 2, "Amount": 50}, {"Id": 3, "Amount": 500}, {"Id": 15, "Amount": 90}, {"Id": 100, "Amount": 5}]})";

TEST(City, OffersFollowPurchasesAndLevels) {
  GameWorld world(Rows, "{" + std::string(Stock) +
                            R"(, "city_building_shop": {"Shops": [{"DefinitionId": 1, "BoughtCount": 1}]}})");
  const auto city = world.Get<CityBuildingModel>();
  auto offers = city->CalculateBuildingShopOffers(1);
  ASSERT_EQ(offers.size(), 2u);
  EXPECT_EQ(offers[0].BuildingDefinitionId, 2) << "no level ever unlocks it: special";
  // The three price rows go with the last three of the five levels: 1, 4 and 5. One House is
  // bought already, so the next is the second, at level 4 and with 50 people asked for.
  EXPECT_EQ(offers[1].UnlockLevel, 4) << "the second of three purchases uses the fourth of five levels";
  EXPECT_EQ(offers[1].PopulationRequirement, 50);
  EXPECT_TRUE(world.Process(CityBuildingPurchaseInput{.BuildingDefinitionId = 1, .Parcel = 3}));
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(3), 480);
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(15), 90) << "people are asked for, not paid";
  EXPECT_TRUE(world.Process(CityBuildingPurchaseInput{.BuildingDefinitionId = 1}));
  EXPECT_FALSE(world.Process(CityBuildingPurchaseInput{.BuildingDefinitionId = 1})) << "all three are bought";
  EXPECT_FALSE(world.Process(CityBuildingPurchaseForGemsInput{{.BuildingDefinitionId = 2}})) << "nothing is missing";
}

TEST(City, BuildingsArriveMoveAndGrow) {
  GameWorld world(Rows, "{" + std::string(Stock) + "}");
  const auto city = world.Get<CityBuildingModel>();
  EventRecorder<CityModelEvents::OnCityBuildingLeveledUpEvent> levels(world);
  // The building brings its 90 people with it, so the 90 in stock become 180. It comes without a
  // parcel and so starts in the stash.
  world.Push("CityBuilding:Spawn", R"({"CityBuilding": {"InstanceId": 7, "DefinitionId": 1, "PopulationCount": 90}})");
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(15), 180);
  EXPECT_EQ(city->CountNewCityBuildingsInInventory(), 1);
  EXPECT_TRUE(world.Process(MoveFromStashCityBuildingInput{{.BuildingId = 7, .Parcel = 2}}));
  EXPECT_FALSE(world.Process(MoveFromStashCityBuildingInput{{.BuildingId = 7, .Parcel = 2}}));

  // Eight of article 100 are asked for and five are in stock. The reward brings 10 people, from 90
  // to exactly 100, which is the total for a level.
  world.Push("CityBuilding:UpgradeTask", R"({"BuildingId": 7, "UpgradeTask": {"AvailableFrom": "2030-01-01T12:01:00Z",
    "RequiredArticles": [{"Id": 100, "Amount": 8}], "Reward": {"Items": [{"Id": 8, "Value": 15, "Amount": 10}]}}})");
  EXPECT_FALSE(world.Process(MoveToStashCityBuildingInput{{.BuildingId = 7}}));
  EXPECT_FALSE(world.Process(CityBuildingUpgradeForGemsInput{{.BuildingId = 7}})) << "it still waits";
  EXPECT_TRUE(world.Process(UpgradeTaskSpeedUpCityBuildingInput{{.BuildingId = 7}}));
  EXPECT_FALSE(world.Process(CityBuildingUpgradeInput{{.BuildingId = 7}})) << "three are missing";
  EXPECT_TRUE(city->IsLevelUpAfterNextUpgrade(7)) << "exactly 100 people are the next level";
  EXPECT_TRUE(world.Process(CityBuildingUpgradeForGemsInput{{.BuildingId = 7}}));
  EXPECT_EQ(levels.Events.size(), 1u);
  // Five gems are gone in all: three for the missing articles at a gem_price of 1, the rest for
  // the speed-up.
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(2), 45);
  EXPECT_EQ(city->GetPrefabAddressablesPath(*city->GetBuildingByInstanceId(7)->Definition, 100),
            "CityBuildingPrefabs/House_02.prefab");

  EXPECT_FALSE(world.Process(MoveToStashCityBuildingInput{{.BuildingId = 7}})) << "its next task is on its way";
  world.Push("CityBuilding:UpgradeTask", R"({"BuildingId": 7, "UpgradeTask": {}})");
  EXPECT_FALSE(world.Process(UpgradeTaskReplaceInstantlyCityBuildingInput{{.BuildingId = 7, .ArticleId = 3}}));
  EXPECT_TRUE(world.Process(UpgradeTaskReplaceInstantlyCityBuildingInput{{.BuildingId = 7, .ArticleId = 16}}));
  world.Push("CityBuilding:UpgradeTask", R"({"BuildingId": 7, "UpgradeTask": {}})");
  EXPECT_FALSE(world.Process(UpgradeTaskReplaceInstantlyCityBuildingInput{{.BuildingId = 7, .ArticleId = 16}}));
  EXPECT_TRUE(world.Process(UpgradeTaskReplaceCityBuildingInput{{.BuildingId = 7}}));
  // The plain replacement rests for the 600 seconds in its definition row, and the limit itself
  // still counts as waiting: it takes one tick more.
  EXPECT_FALSE(city->CanReplaceUpgradeTask(world.Now.AddSeconds(600)));
  EXPECT_TRUE(city->CanReplaceUpgradeTask(world.Now.AddSeconds(600) + TimeSpan(1)));
  // An empty object is still a task. Null says that none will come, and that frees the building
  // for the stash.
  world.Push("CityBuilding:UpgradeTask", R"({"BuildingId": 7, "UpgradeTask": null})");
  EXPECT_TRUE(world.Process(MoveToStashCityBuildingInput{{.BuildingId = 7}})) << "none comes";
}

TEST(City, AFullyGrownBuildingHasNoTaskAndCanBeStored) {
  constexpr const char* Building = R"({{"InstanceId": {}, "DefinitionId": 1, "ParcelNumber": {}, "PopulationCount": {},
    "UpgradeTask": {{"Reward": {{"Items": [{{"Id": 8, "Value": 15, "Amount": 10}}]}}}}}})";
  // Each reward brings 10 people. Building 1 goes from 180 to 190 and still expects a task;
  // building 2 goes from 190 to the last total of 200 and is done. Building 3 is past it at 205,
  // so its task is dropped on loading.
  GameWorld world(Rows, fmt::format(R"({{{}, "city_building_shop": {{"Buildings": [{}, {}, {}]}}}})", Stock,
                                    fmt::format(Building, 1, 1, 180), fmt::format(Building, 2, 2, 190),
                                    fmt::format(Building, 3, 3, 205)));
  const auto city = world.Get<CityBuildingModel>();
  EXPECT_FALSE(city->IsLevelUpAfterNextUpgrade(2)) << "there is no third level";
  EXPECT_FALSE(city->GetBuildingByInstanceId(3)->UpgradeTask()) << "an older version has given it one";
  for (const std::int32_t id : {1, 2}) {
    EXPECT_TRUE(world.Process(CityBuildingUpgradeInput{{.BuildingId = id}}));
    EXPECT_EQ(world.Process(MoveToStashCityBuildingInput{{.BuildingId = id}}), id == 2);
  }
  EXPECT_TRUE(world.Process(MoveToStashCityBuildingInput{{.BuildingId = 3}}));
}

TEST(CityLoop, AFinishedBuildingCanBeStored) {
  // The lower limit puts building 2 one step from the end: level 2 becomes 3 and it can be stored.
  // Building 1 only reaches level 2 and has to stay.
  GameWorld world(std::string(Rows) + "UPDATE city_loop_building SET max_level = 3;",
                  "{" + std::string(Stock) + R"(, "city_loop": {"Parcels": [1, 2], "Buildings": [
    {"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "Level": 1, "UpgradeTask": {}},
    {"InstanceId": 2, "DefinitionId": 1, "ParcelNumber": 2, "Level": 2, "UpgradeTask": {}}]}})");
  for (const std::int32_t id : {1, 2}) {
    EXPECT_TRUE(world.Process(UpgradeBuildingData{{.BuildingId = id}}));
    EXPECT_EQ(world.Process(MoveBuildingToStashData{{.BuildingId = id}}), id == 2);
  }
}

TEST(CityLoop, PeopleComeByTheHourUpToTheCap) {
  // Building 1 stands on a parcel and brings 10 an hour; building 2 has an income of 15 but adds
  // nothing while stored. People start at the 5 given here, not at the 90 in Stock.
  GameWorld world(Rows, "{" + std::string(Stock) + R"(, "city_loop": {
    "Population": {"LastCalculatedCount": 5, "LastCalculatedAt": "2030-01-01T12:00:00Z"}, "Parcels": [1, 2, 3],
    "Buildings": [{"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "Level": 1},
                  {"InstanceId": 2, "DefinitionId": 1, "Level": 2}, {"InstanceId": 3, "DefinitionId": 44}]}})");
  const auto people = [&] { return world.Get<WarehouseModel>()->GetAmount(15); };
  const auto city = world.Get<CityLoopModel>();
  EXPECT_EQ(city->GetCityBuildings().size(), 2u) << "an unknown kind is left out";
  EXPECT_EQ(city->GetBuildingByInstanceId(2)->PopulationIncome(), 15);
  EXPECT_EQ(people(), 5);
  world.Now = world.Now.AddMinutes(90);
  EXPECT_EQ(people(), 20);
  world.Get<WarehouseModel>()->Remove({15, 10});
  EXPECT_EQ(people(), 10);
  // People earned so far must be settled before the rate changes, or the new rate would apply to
  // past hours. From here on it is 10 + 15 = 25 an hour.
  EXPECT_TRUE(world.Process(MoveBuildingFromStashData{{.Parcel = 2, .BuildingId = 2}}));
  EXPECT_EQ(people(), 10) << "the new rate counts from now on";
  EXPECT_EQ(reflect::WriteJson(MoveBuildingToParcelData{{.Parcel = 2, .BuildingId = 3}}),
            R"({"Parcel":2,"BuildingId":3})");
  world.Now = world.Now.AddHours(1);
  EXPECT_EQ(people(), 35);
  world.Now = world.Now.AddHours(10);
  // Ten hours would bring 250 more, but the cap is the hour coefficient of 3 times the rate of 25,
  // so 75.
  EXPECT_EQ(people(), 75);
  EXPECT_EQ(world.Get<PopulationModel>()->MaxCount(), 75);

  world.Get<WarehouseModel>()->Remove({15, 20});
  // The count of 70 dates from 00:29 and the 20 people left at 00:30, so they are taken off again.
  // The minute between adds less than one person.
  world.Push("Population:Update",
             R"({"Population": {"LastCalculatedCount": 70, "LastCalculatedAt": "2030-01-02T00:29:00Z"}})");
  EXPECT_EQ(people(), 50) << "who has set off since does not come back";
}

TEST(CityLoop, ParcelsAreSoldInWaves) {
  GameWorld world(Rows, "{" + std::string(Stock) + R"(, "city_loop": {"Parcels": [1, 2]}})");
  const auto city = world.Get<CityLoopModel>();
  EventRecorder<CityLoopModel::OnParcelWaveChangedEvent> waves(world);
  const auto forSale = [&] {
    std::vector<std::int32_t> numbers;
    for (const auto& parcel : city->ParcelsForSale()) numbers.push_back(parcel->Id);
    return numbers;
  };
  // Each parcel asks for a number of owned ones: two admit parcel 3 and three admit parcel 4,
  // while 5 wants four and 6 wants nine.
  EXPECT_EQ(forSale(), std::vector<std::int32_t>{3});
  EXPECT_FALSE(world.Process(ParcelPurchaseData{.Parcel = 2}));
  EXPECT_TRUE(world.Process(ParcelPurchaseData{.Parcel = 3}));
  EXPECT_EQ(forSale(), std::vector<std::int32_t>{4}) << "three owned parcels open the second wave";
  // The event is held back until the next frame, so a listener does not run inside the purchase.
  EXPECT_TRUE(waves.Events.empty());
  world.NextFrame();
  EXPECT_EQ(waves.Events.size(), 1u);
  EXPECT_TRUE(world.Process(PurchaseBuildingData{.OfferId = 5, .Parcel = 3}));
  EXPECT_EQ(city->GetOfferById(5)->AvailableCount(), 1);
  EXPECT_FALSE(world.Process(PurchaseBuildingData{.OfferId = 6}));
}

TEST(City, TheShopsBadgeRestsAfterAVisit) {
  // Answers true for one key only and ignores the default, so a test can turn on a single switch.
  struct Memory final : IPlayerMemory {
    bool GetBool(const std::string& key, bool) const override { return key == Switch; }
    bool HasSeenDailyOfferExpireTime(DateTime) const override { return false; }
    bool HasSeenNotification(const std::string&) const override { return false; }
    std::string Switch;
  } memory;
  GameWorld world(Rows, "{" + std::string(Stock) + "}");
  const auto city = world.Context.GetReadOnly<ICityBuildingModel>();
  EXPECT_EQ(city->CountCityBuildingsShopOffers(memory), 2);
  EXPECT_EQ(city->GetPrefabAddressablesPath(*world.Context.Definitions().Get<CityBuildingDefinition>(1), 99),
            "CityBuildingPrefabs/House_01.prefab");
  memory.Switch = "HAS_VISITED_CITY_BUILDIINGS_SHOP";
  EXPECT_EQ(city->CountCityBuildingsShopOffers(memory), 0);
}

TEST(CityLoop, WhatCannotBeFoundOrPaidChangesNothing) {
  GameWorld world(
      std::string(Rows) + "UPDATE city_loop_parcel SET price_article_ids = '3;1', price_article_amounts = '10;1';",
      R"({"warehouse": {"Level": 1}, "city_loop": {}})");
  // This copy shows what the return values alone cannot: that no refused request changed something
  // halfway.
  const boost::json::object before = world.State();
  EXPECT_FALSE(world.Process(ParcelPurchaseData{.Parcel = 99}));
  EXPECT_FALSE(world.Process(ChangeBuildingRotationData{{.BuildingId = 99}}));
  EXPECT_FALSE(world.Process(MoveBuildingToParcelData{{.BuildingId = 99}}));
  EXPECT_FALSE(world.Process(ChangeRotationCityBuildingInput{{.BuildingId = 99}}));
  EXPECT_FALSE(world.Process(MoveToParcelCityBuildingInput{{.BuildingId = 99}}));
  EXPECT_FALSE(world.Process(PurchaseBuildingForGemsData{{.OfferId = 5}}));
  EXPECT_EQ(world.State(), before);
  ASSERT_EQ(world.Log.Faults().size(), 1u);
  EXPECT_TRUE(world.Log.Faults()[0].ends_with("Not enough gems!"));

  world.Get<WarehouseModel>()->Add({2, 50});
  // The 10 of article 3 could be bought at 0.1 each, but article 1 has a gem_price of 0. The
  // purchase is refused as a whole and no gem is taken.
  EXPECT_FALSE(world.Process(ParcelPurchaseForGemsData{{.Parcel = 1}})) << "gems buy gold, but no experience";
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(2), 50);
}

}  // namespace
