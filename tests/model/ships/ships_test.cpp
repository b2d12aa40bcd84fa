/*
 * Follows ship offers from loading or a server push through arrival, activation and acceptance or
 * rejection. An acceptance names no ship: the first one in the model's list is meant, so removing
 * it brings the next one forward. Activation starts the time a ship stays, taken from its
 * ship_pool row, and gems can bring one in early. Events are seen at once, without a further
 * frame.
 */
#include <gmock/gmock.h>

#include "model/definitions/DefinitionExceptions.h"
#include "model/ships/ShipCommands.h"
#include "model/ships/ShipModel.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

constexpr std::int32_t Gems = 2, Gold = 3, Timber = 100;

constexpr const char* Rows = R"(
  INSERT INTO article (id, type_id) VALUES (2, 1), (3, 1), (100, 2);
  INSERT INTO warehouse_level (level, capacity) VALUES (1, 100);
  INSERT INTO player_level (level, xp) VALUES (1, 10);
  INSERT INTO game_settings (module, name, value) VALUES ('game', 'speed_up_free_limit', '30');
  INSERT INTO ship_pool (id, available_for) VALUES (1, 600), (2, 900), (3, 60);
)";

/// Ship 1 is at the dock, 2 comes in ten minutes, 3 in five.
class ShipsTest : public testing::Test {
 protected:
  void At(double seconds) { _world.Now = _start.AddSeconds(seconds); }
  bool Accept() { return _world.Process(ShipAcceptInput{.AcceptedAt = _world.Now}); }
  bool SpeedUp(std::int32_t ship) { return _world.Process(ShipSpeedUpInput{.ShipId = ship}); }
  std::vector<std::int32_t> Ids() const {
    std::vector<std::int32_t> ids;
    for (const auto& ship : _ships->GetShips()) ids.push_back(ship->SessionData->InstanceId());
    return ids;
  }

  GameWorld _world{Rows, R"({
    "warehouse": {"Level": 1, "Articles": [{"Id": 2, "Amount": 5}, {"Id": 100, "Amount": 25}]},
    "ship_offers": [
      {"DefinitionId": 1, "ArrivalAt": "2030-01-01T12:00:00Z", "Conditions": [{"Id": 100, "Amount": 20}],
       "Reward": {"Items": [{"Id": 8, "Value": 3, "Amount": 50}]}},
      {"DefinitionId": 2, "ArrivalAt": "2030-01-01T12:10:00Z", "Reward": {"Items": [{"Id": 1, "Value": 3, "Amount": 1}]}},
      {"DefinitionId": 3, "ArrivalAt": "2030-01-01T12:05:00Z"}]})"};
  engine::Ref<ShipModel> _ships = _world.Get<ShipModel>();
  engine::Ref<WarehouseModel> _warehouse = _world.Get<WarehouseModel>();
  DateTime _start = _world.Now;
};

TEST_F(ShipsTest, StayForAWhileOnceThePlayerHasSeenThem) {
  const Shared<ShipData> ship = _ships->GetShipByInstanceId(1);
  EXPECT_FALSE(_world.Process(ShipActivateInput{.ShipId = 2})) << "still under way";
  EXPECT_FALSE(_world.Process(ShipActivateInput{.ShipId = 9}));
  EXPECT_TRUE(_world.Process(ShipActivateInput{.ShipId = 1}));
  EXPECT_FALSE(_world.Process(ShipActivateInput{.ShipId = 1}));
  EXPECT_EQ(ship->RemainingPercents(_start), 1);
  // Ship 1 stays 600 seconds: after 450 there are 150 left, a quarter. The end itself still counts
  // as in time; one unit of TimeSpan later the ship has expired.
  EXPECT_EQ(ship->RemainingPercents(_start.AddSeconds(450)), 0.25f);
  EXPECT_EQ(ship->RemainingPercents(_start.AddSeconds(600)), 0);
  EXPECT_FALSE(ship->IsExpired(_start.AddSeconds(600)));
  EXPECT_TRUE(ship->IsExpired(_start.AddSeconds(600) + TimeSpan(1)));

  At(601);
  EXPECT_FALSE(Accept()) << "the first ship decides";
  // The command judges by AcceptedAt, not by the clock, which already stands one second past the
  // end.
  EXPECT_TRUE(_world.Process(ShipAcceptInput{.AcceptedAt = _start.AddSeconds(600)})) << "pressed in time";
  EXPECT_THAT(Ids(), ElementsAre(2, 3));
}

TEST_F(ShipsTest, PayForWhatTheyTakeAndLeave) {
  std::vector<std::string> notes;
  _world.Events.Register<ShipModel::OnShipAcceptedEvent>([&](const auto&) { notes.push_back("accepted"); });
  _world.Events.Register<ShipModel::OnShipRejectedEvent>([&](const auto&) { notes.push_back("left"); });
  _warehouse->Remove({Timber, 6});
  EXPECT_FALSE(Accept()) << "19 of 20 timber";
  _warehouse->Add({Timber, 1});
  EXPECT_TRUE(_world.Process(ShipAcceptWithVideoRewardInput{.AcceptedAt = _world.Now}));
  EXPECT_EQ(_warehouse->GetAmount(Timber), 0);
  EXPECT_EQ(_warehouse->GetAmount(Gold), 100) << "twice for the video";
  // Accepting also takes the ship away, so one command raises both events, in this order.
  EXPECT_THAT(notes, ElementsAre("accepted", "left"));

  // Ship 2 is first now, and its reward holds a kind that is refused with a fault in the log.
  EXPECT_FALSE(Accept());
  EXPECT_THAT(_world.Log.Faults(), ElementsAre(HasSubstr("Ship reward contains items")));
  // Ships can be sent off before they arrive; a second rejection of the same id finds nothing and
  // fails.
  EXPECT_TRUE(_world.Process(ShipRejectInput{.ShipId = 2}));
  EXPECT_TRUE(_world.Process(ShipRejectInput{.ShipId = 3}));
  EXPECT_FALSE(_world.Process(ShipRejectInput{.ShipId = 3}));
  EXPECT_FALSE(Accept()) << "no ship";
  EXPECT_EQ(_world.Saved("ship_offers"), "[]");
}

TEST_F(ShipsTest, ArriveAtOnceForGems) {
  // Ship 1 has the earliest date but is already here, so only ships under way are compared.
  EXPECT_EQ(_ships->GetShipWithEarliestArrival(), _ships->GetShipByInstanceId(3));
  EXPECT_TRUE(SpeedUp(2));
  EXPECT_EQ(_warehouse->GetAmount(Gems), 0) << "ten minutes are 5 gems";
  EXPECT_TRUE(_ships->GetShipByInstanceId(2)->Arrived(_world.Now));
  EXPECT_TRUE(SpeedUp(2)) << "here already, for nothing";
  // Ship 3 is still 300 seconds away and no gems are left.
  EXPECT_FALSE(SpeedUp(3));
  // Leaves 30 seconds until 12:05, exactly speed_up_free_limit, so the limit itself is still free.
  At(270);
  EXPECT_TRUE(SpeedUp(3)) << "the last seconds are free";
  EXPECT_FALSE(_ships->GetShipWithEarliestArrival());
}

TEST_F(ShipsTest, TheServerSendsOneOfAKind) {
  const std::string offer = R"({"Ship": {"DefinitionId": 3, "ArrivalAt": "2030-01-01T13:00:00Z"}})";
  _world.Push("Ship:Offer", offer);
  EXPECT_THAT(_world.Log.Faults(), ElementsAre("Ship with id 3 already exists! New ship was NOT added to model!"));
  EXPECT_EQ(_ships->GetShipByInstanceId(3)->ArrivalInTime(_start), TimeSpan::FromMinutes(5));
  _world.Process(ShipRejectInput{.ShipId = 3});
  EventRecorder<ShipModel::OnShipAddedEvent> added(_world);
  _world.Push("Ship:Offer", offer);
  // A message without a ship adds nothing, hence one event for two pushes.
  _world.Push("Ship:Offer", "{}");
  // Stops here if the count is wrong, because the next check reads element 0.
  ASSERT_EQ(added.Events.size(), 1u);
  EXPECT_EQ(added.Events[0].Ship->ArrivalInTime(_start), TimeSpan::FromHours(1));
  EXPECT_THROW(_world.Push("Ship:Offer", R"({"Ship": {"DefinitionId": 9}})"), DefinitionNotFoundException);
  EXPECT_THAT(Ids(), ElementsAre(1, 2, 3));
}

TEST(Ships, NeedToKnowFromWhichLevelTheyCome) {
  EXPECT_EQ(GameWorld(Rows).Get<ShipModel>()->MinLevel(), 3);
  std::string rows = Rows;
  rows += "DELETE FROM game_settings;";
  // The braces matter: GameWorld(rows) as a statement would declare a variable named rows instead
  // of building a world from the text.
  EXPECT_THROW(GameWorld{rows}, DefinitionNotFoundException);
}

TEST(Ships, OneThatDoesNotStayShowsAnEmptyBar) {
  GameWorld world(std::string(Rows) + "UPDATE ship_pool SET available_for = 0;",
                  R"({"ship_offers": [{"DefinitionId": 1, "ExpireAt": "2030-01-01T13:00:00Z"}]})");
  // The time left until 13:00 cannot be divided by a stay of zero seconds, so 0 is expected.
  EXPECT_EQ(world.Get<ShipModel>()->GetShips().at(0)->RemainingPercents(world.Now), 0);
}

}  // namespace
