/*
 * Plays one long session of a live event in a single simulated game and then checks the books.
 * Commands spend and earn articles, while pushed messages stand for the server's answers: they
 * bring the buildings, upgrade prices and container contents that later commands rely on, so the
 * steps can't be reordered freely. The amounts all meet in one warehouse, whose totals are
 * compared at the end. Last, the state is written as text and loaded into a second world, which
 * has to give the same sections.
 */
#include <gtest/gtest.h>

#include "model/city/CityBuildingCommands.h"
#include "model/competitions/CompetitionModel.h"
#include "model/events/EventCommands.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/shop/ShopCommands.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

constexpr std::int32_t Gems = 2, Gold = 3, Keys = 4, Parts = 6, Lanterns = 33, Hammers = 50;

// The stock is chosen to last the day: 60 keys cover the container at 50, and the 2 of article 10
// are the plans for one building. Article 6 isn't listed, so the parts counted at the end come
// from rewards alone.
constexpr const char* Morning = R"({
  "player": {"PlayerId": "7", "PlayerLevel": 6, "PlayerName": "Harbour master", "AvatarId": 1},
  "warehouse": {"Level": 1, "Articles": [{"Id": 2, "Amount": 50}, {"Id": 3, "Amount": 1000}, {"Id": 4, "Amount": 60},
                                         {"Id": 10, "Amount": 2}, {"Id": 33, "Amount": 100}, {"Id": 50, "Amount": 5}]},
  "city_loop": {},
  "events": {"Events": [{"UniqueId": "lanterns-1", "EventId": 1, "ActivatesAt": "2030-01-01T00:00:00Z",
                         "StartsAt": "2030-01-01T00:00:00Z", "EndsAt": "2030-01-08T00:00:00Z",
                         "ExpiresAt": "2030-01-10T00:00:00Z"}]},
  "competitions": [{"CompetitionId": "1", "PresentationDataId": 4, "LevelFrom": 1, "Type": 1,
                    "StartsAt": "2030-01-01T00:00:00Z", "EnrolmentAvailableTo": "2030-01-01T20:00:00Z",
                    "FinishesAt": "2030-01-02T00:00:00Z", "ExpiresAt": "2030-01-03T00:00:00Z"}]
})";

/// A day of a live event: its shop and rewards, a container, both cities and a competition.
TEST(FestivalDay, PaysForWhatThePlayerDoes) {
  GameWorld world(GameWorld::RealData(), Morning);
  const auto event = world.Get<EventsModel>()->Get(1);
  ASSERT_TRUE(world.Process(ActivateEventCommandInput{.EventId = 1}));
  EXPECT_TRUE(world.Process(EventShopPurchaseCommandInput(*event, 2)));  // 25 lanterns for 300 gold

  // The three collections below draw on this one progress of 45 and each pays a different reward,
  // so swapping them would change which reward is doubled and with it the expected totals.
  world.Push("Milestone:Change", R"({"MilestoneId": 1, "MilestoneProgress": 45})");
  EXPECT_TRUE(world.Process(CollectMilestoneDoubleCommandInput{{.MilestoneId = 1}}));    // 2 x 100 gold
  EXPECT_TRUE(world.Process(CollectMilestoneViaVideoCommandInput{{.MilestoneId = 1}}));  // 2 x 10 keys
  EXPECT_TRUE(world.Process(CollectMilestoneCommandInput{.MilestoneId = 1}));            // 20 parts

  EXPECT_TRUE(world.Process(BuyContainerInput{.OfferId = 2, .Amount = 1}));  // 50 keys
  world.Push("Container:ShowContent",
             R"({"Containers": [{"ContainerId": 2, "Reward": {"Items": [{"Id": 8, "Value": 6, "Amount": 5}]}}]})");

  EXPECT_TRUE(world.Process(CityBuildingPurchaseInput{.BuildingDefinitionId = 1, .Parcel = 1}));  // 50 gold
  world.Push("CityBuilding:Spawn", R"({"CityBuilding": {"InstanceId": 7, "DefinitionId": 1, "ParcelNumber": 1}})");
  world.Push("CityBuilding:UpgradeTask",
             R"({"BuildingId": 7, "UpgradeTask": {"RequiredArticles": [{"Id": 3, "Amount": 30}],
                 "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 1}]}}})");
  EXPECT_TRUE(world.Process(CityBuildingUpgradeInput{{.BuildingId = 7}}));

  EXPECT_TRUE(world.Process(ParcelPurchaseData{.Parcel = 1}));                  // 100 gold
  EXPECT_TRUE(world.Process(PurchaseBuildingData{.OfferId = 1, .Parcel = 1}));  // 150 gold, 2 plans
  world.Push("CityLoop:Building:Spawn",
             R"({"CityBuilding": {"InstanceId": 8, "DefinitionId": 1, "ParcelNumber": 1, "Level": 1}})");
  // Sets the upgrade price to 1 hammer for instance 8, which the push before this one has spawned.
  world.Push("CityLoop:Building:UpgradeTask",
             R"({"BuildingId": 8, "UpgradeTask": {"RequiredArticles": [{"Id": 50, "Amount": 1}]}})");
  EXPECT_TRUE(world.Process(UpgradeBuildingData{{.BuildingId = 8}}));

  world.Push("LeaderBoard:UpdatePlayerProgress", R"({"LeaderBoardId": "1", "ProgressData": {"PlayerId": 7}})");
  // This is exactly the competition's FinishesAt and a day before its ExpiresAt, so the reward can
  // be claimed.
  world.Now = DateTime(2030, 1, 2);
  world.Get<CompetitionModel>()->RequestLeaderBoardUpdate("1");
  // Player 7 stands first on the board, and the single entry in Rewards pays the 40 gems of the
  // sum 50 + 1 + 40.
  world.Boards().Answer(R"({"LeaderboardId": "1", "Progresses": [{"PlayerId": 7, "Progress": 9}, {"PlayerId": 8}],
    "Rewards": [{"Items": [{"Id": 8, "Value": 2, "Amount": 40}]}]})");
  EXPECT_TRUE(world.Process(ClaimCompetitionRewardInput{.CompetitionId = "1"}));

  const auto stock = world.Get<WarehouseModel>();
  EXPECT_EQ(stock->GetAmount(Gold), 1000 + 300 + 200 - 50 - 30 - 100 - 150);
  EXPECT_EQ(stock->GetAmount(Gems), 50 + 1 + 40);
  EXPECT_EQ(stock->GetAmount(Keys), 60 + 20 - 50);
  EXPECT_EQ(stock->GetAmount(Parts), 20 + 5);
  EXPECT_EQ(stock->GetAmount(Lanterns), 100 - 25);
  EXPECT_EQ(stock->GetAmount(Hammers), 5 - 1);
  EXPECT_EQ(world.Log.Faults(), std::vector<std::string>());

  GameWorld next(GameWorld::RealData(), reflect::ToText(world.State()));
  next.Now = world.Now;
  // Indexing a JSON object by an absent name gives null, so a section that the second world lacks
  // shows up as a difference.
  for (const auto& [name, section] : world.State()) EXPECT_EQ(next.State()[name], section) << name;
}

}  // namespace
