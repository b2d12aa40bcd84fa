/*
 * Follows whistles from a server push to their end: a pushed whistle replaces the one in its
 * place, and is then either collected, if the warehouse has room for its reward, or cancelled once
 * it has expired. The steps share one world and one clock, so their order matters.
 */
#include <gmock/gmock.h>

#include "model/support/GameWorld.h"
#include "model/trains/TrainRows.h"
#include "model/warehouse/WarehouseModel.h"
#include "model/whistles/WhistleCommands.h"
#include "model/whistles/WhistleModel.h"

namespace {

using testing::SizeIs;

TEST(Whistles, ComeAndGo) {
  // Categories are compared as text: "01" is another whistle than "1", and it is the one left at
  // the end.
  GameWorld world(TrainRows, R"({"warehouse": {"Level": 1, "Articles": [{"Id": 100, "Amount": 80}]},
    "whistle": {"Whistles": [{"Category": "1", "Position": 4}, {"Category": "01", "Position": 4}]}})");
  const auto whistles = world.Get<WhistleModel>();
  const auto warehouse = world.Get<WarehouseModel>();
  EventRecorder<WhistleModel::OnWhistleAddedEvent> added(world);
  const auto spawn = [&](const std::string& item) {
    world.Push("Whistle:Spawn", R"({"Whistle": {"Category": "1", "Position": 4, "Reward": {"Items": [)" + item +
                                    R"(]}, "CollectableFrom": "2030-01-01T12:00:00Z",
                                           "ExpiresAt": "2030-01-01T12:00:01Z"}})");
  };
  const auto collect = [&] { return world.Process(CollectWhistleInput{.Category = "1", .Position = 4}); };
  const auto cancel = [&] { return world.Process(CancelWhistleInput{.Category = "1", .Position = 4}); };

  spawn(R"({"Id": 8, "Value": 100, "Amount": 30})");
  EXPECT_THAT(added.Events, SizeIs(1));
  EXPECT_THAT(whistles->GetWhistlesByCategory(1), SizeIs(1)) << "in the place of the old one";
  const Shared<WhistleData> whistle = added.Events[0].WhistleData;
  EXPECT_FALSE(whistle->IsCollectable(world.Now));
  EXPECT_TRUE(whistle->IsCollectable(world.Now + TimeSpan(1)));
  // 80 + 30 = 110 exceeds the capacity of 100. After 10 are removed, 70 + 30 fills it exactly.
  EXPECT_FALSE(collect()) << "room for 20";
  warehouse->Remove({100, 10});
  EXPECT_TRUE(collect());
  EXPECT_EQ(warehouse->GetAmount(100), 100);
  EXPECT_FALSE(collect());

  spawn(R"({"Id": 1, "Value": 12, "Amount": 1})");
  EXPECT_FALSE(cancel());
  // Cancelling is refused until the whistle expires, one second after it became collectable.
  world.Now = world.Now.AddSeconds(1);
  EXPECT_TRUE(cancel());
  EXPECT_THAT(whistles->GetActiveWhistles(), SizeIs(1));
  EXPECT_THAT(whistles->Data->Whistles, SizeIs(1));
}

}  // namespace
