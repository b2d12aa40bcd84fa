/*
 * Checks how train slots grow through a temporary dispatcher, hired for gems or a video, and
 * through permanent upgrades. Commands run through the world, which spends the articles and
 * updates the dispatcher model; the tests then read slots, expiry and events. The fixture begins
 * with 10 gems, and the clock moves just where a test sets it.
 */
#include <gmock/gmock.h>

#include "model/dispatchers/DispatcherCommands.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/support/GameWorld.h"
#include "model/trains/TrainRows.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

// Replaces the client's notification with a counter, so a test can tell how often the player would
// have been notified.
struct ClientWorld : GameWorld {
  using GameWorld::GameWorld;
  void ShowTemporaryDispatcherNotification() override { ++Notifications; }
  int Notifications = 0;
};

class DispatchersTest : public testing::Test {
 protected:
  bool Hire(std::int32_t offer) { return _world.Process(TemporaryDispatcherHireInput{.DefinitionId = offer}); }
  TimeSpan Remaining() const { return _dispatchers->GetTemporaryDispatcherExpireAt(1) - _world.Now; }

  // Must stay the first member: the two models below are fetched from it during construction.
  ClientWorld _world{TrainRows, R"({"warehouse": {"Level": 1, "Articles": [{"Id": 2, "Amount": 10}]}})"};
  engine::Ref<DispatcherModel> _dispatchers = _world.Get<DispatcherModel>();
  engine::Ref<WarehouseModel> _warehouse = _world.Get<WarehouseModel>();
};

TEST_F(DispatchersTest, AreHiredForAWhile) {
  EXPECT_EQ(_dispatchers->GetTrainSlots(_world.Now), 3) << "without a word from the server: the first level alone";
  EXPECT_TRUE(_dispatchers->CanBuyDispatcher(_world.Now));
  EXPECT_TRUE(Hire(11));
  EXPECT_EQ(_dispatchers->GetTrainSlots(_world.Now), 4);
  _world.Now = _world.Now.AddSeconds(3000);
  EXPECT_TRUE(Hire(11));
  // One hire lasts 3600 seconds: two make 7200, less the 3000 that have passed.
  EXPECT_EQ(Remaining(), TimeSpan::FromSeconds(4200)) << "added to what was left";
  EXPECT_FALSE(Hire(11)) << "no gems";
  // The refused third hire notifies nobody.
  EXPECT_EQ(_world.Notifications, 2);

  EXPECT_TRUE(Hire(12));
  EXPECT_FALSE(Hire(12)) << "the next video has to wait";
  // Offer 12 is paid with a video and has its own wait, over after 600 seconds.
  _world.Now = _world.Now.AddSeconds(600);
  EXPECT_TRUE(Hire(12));
  // The expiry instant is exclusive, so the fourth slot is already gone.
  _world.Now = _dispatchers->GetTemporaryDispatcherExpireAt(1);
  EXPECT_EQ(_dispatchers->GetTrainSlots(_world.Now), 3) << "over at the very instant";
}

TEST_F(DispatchersTest, ThePermanentOneGrows) {
  const auto upgrade = [&](std::int32_t article) {
    return _world.Process(PermanentDispatcherUpgradeInput{.UpgradeArticleId = article});
  };
  EventRecorder<DispatcherModel::OnDispatcherChangedEvent> changes(_world);
  _warehouse->Add({3, 50});
  EXPECT_FALSE(upgrade(3)) << "for gold from player level 2";
  EXPECT_FALSE(upgrade(2)) << "10 of 20 gems";
  EXPECT_FALSE(upgrade(16));
  Hire(11);
  // The temporary one is hired, yet the answer stays true because a permanent upgrade is still on
  // offer.
  EXPECT_TRUE(_dispatchers->CanBuyDispatcher(_world.Now)) << "for gems from level 1, which the player has";
  // 10 gems pay two hires but not three, so one costs at most 5, and 15 more reach the 20 needed.
  _warehouse->Add({2, 15});
  EXPECT_TRUE(upgrade(2));
  EXPECT_EQ(_dispatchers->GetTrainSlotsPermanent(), 5);
  // Takes the last event, as the hire before may have left one of its own.
  EXPECT_EQ(changes.Events.back().DispatcherType, Dispatcher::Permanent);
  EXPECT_FALSE(_dispatchers->GetNextDispatcherPermanent());
  EXPECT_FALSE(upgrade(3)) << "the highest level";
  // A temporary dispatcher is running and the permanent one is at its top, so nothing is left to
  // buy.
  EXPECT_FALSE(_dispatchers->CanBuyDispatcher(_world.Now));
}

TEST_F(DispatchersTest, DurationsAreShort) {
  // Days begin at 25 hours, not 24. 89999 seconds are cut down to 24 hours, while 90000 make 25
  // hours and are shown as one day; the rest is dropped.
  const std::vector<std::pair<std::int32_t, std::string>> texts{
      {7200, "2h"}, {89999, "24h"}, {90000, "1d"}, {172800, "2d"}};
  for (const auto& [seconds, text] : texts) EXPECT_EQ(DispatcherModel::GetFormattedTime(seconds), text);
}

}  // namespace
