/*
 * Covers containers from two sides: ContainerModel, which takes containers from the server and
 * hands out their content, and ShopUtils, which works out beforehand what a container can give.
 * Received containers stay in the model until commands remove them by instance id or all together.
 * The preview reads the definitions and the player's region, and lists parts when no train is
 * possible.
 */
#include <gtest/gtest.h>

#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/shop/ContainerModel.h"
#include "model/shop/ShopModel.h"
#include "model/shop/ShopRows.h"
#include "model/shop/ShopUtils.h"
#include "model/support/GameWorld.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

// Takes any range whose elements have an InstanceId: the containers inside one event as well as a
// list of recorded events.
std::vector<std::int32_t> InstanceIds(const auto& events) {
  std::vector<std::int32_t> ids;
  for (const auto& event : events) ids.push_back(event.InstanceId);
  return ids;
}

TEST(Containers, BringTrainsAndArticles) {
  GameWorld world(ShopRows, R"({"warehouse": {"Level": 1}, "trains": []})");
  EventRecorder<ContainerModel::OnContainerReceived> received(world);
  EventRecorder<ContainerModel::OnContainerRemoved> removed(world);
  world.Push("Container:ShowContent", R"({"Containers": []})");
  EXPECT_TRUE(received.Events.empty());
  world.Push("Container:ShowContent", R"({"Containers": [
    {"ContainerId": 2, "Train": {"InstanceId": 1, "DefinitionId": 3, "Level": 1}, "InstanceId": 77},
    {"ContainerId": 2, "Train": {"InstanceId": 2, "DefinitionId": 3, "Level": 1},
     "Reward": {"Items": [{"Id": 8, "Value": 6, "Amount": 5}]}},
    {"ContainerId": 1}]})");
  // The model numbers containers itself from 1; the 77 in the message is not used.
  EXPECT_EQ(InstanceIds(received.Events.at(0).Containers), (std::vector{1, 2, 3}));
  EXPECT_TRUE(world.Get<TrainModel>()->GetById(1)->IsNew);
  EXPECT_FALSE(world.Get<TrainModel>()->GetById(2)->IsNew) << "the first one came with the same push";
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(6), 5);

  world.Process(RemoveContainerInput{.InstanceId = 2});
  world.Process(RemoveContainerInput{.InstanceId = 2});
  world.Process(RemoveAllContainersInput{});
  EXPECT_TRUE(removed.Events.empty()) << "they come with the next frame";
  world.NextFrame();
  // The second removal of 2 raises no event, and removing the rest gives 1 and 3 in their old
  // order.
  EXPECT_EQ(InstanceIds(removed.Events), (std::vector{2, 1, 3}));
}

TEST(Containers, KnowTheTrainsThatAreLeft) {
  GameWorld world(ShopRows, R"({"containers": {"Containers": [{"Id": 2, "RemainingTrains": [1, 2]}]}})");
  const auto containers = world.Get<ContainerModel>();
  EXPECT_EQ(containers->GetRemainingTrains(2), (std::vector{1, 2}));
  // Container 4 has no saved entry, so its train_specific list '5;1' is returned in the order
  // written.
  EXPECT_EQ(containers->GetRemainingTrains(4), (std::vector{5, 1})) << "nobody counts them";
  world.Push("Container:Update", R"({"Container": {"Id": 2, "RemainingTrains": [2]}})");
  world.Push("Container:Update", R"({"Container": {"Id": 4, "RemainingTrains": []}})");
  EXPECT_EQ(world.Saved("containers"),
            R"({"Containers":[{"Id":2,"RemainingTrains":[2]},{"Id":4,"RemainingTrains":[]}]})");
}

TEST(Containers, TellWhatTheyCanGive) {
  GameWorld world(ShopRows + "UPDATE train SET reward = 1 WHERE id = 3; UPDATE train SET region = 2 WHERE id = 2;");
  const auto trains = [&](std::int32_t container) {
    return ShopUtils::GetPossibleTrainIds(*world.Context.Definitions().Get<ContainerDefinition>(container),
                                          world.Context);
  };
  using Ids = std::vector<std::int32_t>;
  EXPECT_EQ(trains(1), Ids{}) << "parts only";
  // Train 2 now lies in region 2, which counts because offer_region_probability gives a player of
  // region 1 both 1 and 2.
  EXPECT_EQ(trains(2), Ids{2}) << "rare or epic, from the regions of the player's; train 3 is a reward";
  EXPECT_EQ(trains(3), Ids{4}) << "common, from a region of its own";
  EXPECT_EQ(trains(4), (Ids{5, 1})) << "these and no others";

  const auto offer = world.Context.Definitions().Get<OfferContainerDefinition>(3);
  EXPECT_EQ(ShopUtils::GetPossibleTrainIds(*offer, world.Context), (Ids{2, 4}));
  const RewardVO parts(ItemVO{ItemType::Container, 1, 1});
  // The sum of 100 is divided by each rarity amount and multiplied by 1.5 for region 1: 100 / 4 *
  // 1.5 = 37.5 becomes 38, and 100 / 20 * 1.5 = 7.5 becomes 8.
  EXPECT_EQ(ShopUtils::GetPossibleRewards(parts, world.Context), (std::vector<ItemVO>{{ItemType::Article, 6, 150},
                                                                                      {ItemType::Article, 7, 38},
                                                                                      {ItemType::Article, 8, 8},
                                                                                      {ItemType::Article, 9, 2}}));
  const RewardVO both({{ItemType::Container, 1, 1}, {ItemType::Container, 3, 1}, {ItemType::Container, 3, 1}});
  // With a train possible the parts of container 1 are left out, and container 3 listed twice
  // gives train 4 twice.
  EXPECT_EQ(ShopUtils::GetPossibleRewards(both, world.Context),
            (std::vector<ItemVO>{{ItemType::Train, 4, 1}, {ItemType::Train, 4, 1}}));
}

}  // namespace
