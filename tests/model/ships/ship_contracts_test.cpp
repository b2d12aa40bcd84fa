/*
 * Drives ship contracts from the server's push to acceptance, replacement or removal, with a
 * GameWorld as database, clock and message channel. A push fills a slot with a contract; commands
 * go through Process, which answers whether they were carried out, and the models then show what
 * was paid and what became of the slot. The tests move the clock by hand, since arrival, expiry
 * and cool-downs depend on it. A slot that is away waits for the next push.
 */
#include <gmock/gmock.h>

#include "model/definitions/Definitions.h"
#include "model/definitions/EventDefinition.h"
#include "model/definitions/ShipContractListDefinition.h"
#include "model/ships/ShipContractCommands.h"
#include "model/ships/ShipContractModel.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr std::int32_t Gems = 2, Gold = 3, Video = 16, Timber = 100;

// The warehouse holds 100 at level 1, and articles of type 1, such as gems and gold, take none of
// that room. List 5 triples the speed-up price and overlaps in time with list 6. A contract stays
// open for 600 seconds in each slot.
constexpr const char* Rows = R"(
  INSERT INTO article (id, type_id) VALUES (2, 1), (3, 1), (16, 1), (17, 1), (100, 2), (101, 2);
  INSERT INTO warehouse_level (level, capacity) VALUES (1, 100);
  INSERT INTO player_level (level, xp) VALUES (1, 10);
  INSERT INTO game_settings (module, name, value) VALUES ('game', 'speed_up_free_limit', '30');
  INSERT INTO replacement (id, delay_after_replaced, replace_gem_amount) VALUES (4, 3600, 10);
  INSERT INTO video_reward (id, cool_down_duration) VALUES (15, 1800), (16, 7200);
  INSERT INTO event (id, ship_contract_list_id) VALUES (1, 5), (2, 0);
  INSERT INTO ship_contract_list (id, speed_up_price_coefficient, introductory_slots, start_date, end_date) VALUES
    (4, 1, '', '2029-01-01', '2030-01-01'), (5, 3, '1;3', '2030-01-01', '2030-02-01'),
    (6, 1, '', '2030-01-01', '2031-01-01');
  INSERT INTO ship_contract_slot (contract_list_id, slot, price_article_id, price_article_amount, available_for,
                                  one_contract_purchase) VALUES
    (5, 1, 17, 0, 600, 0), (5, 2, 2, 20, 600, 0), (5, 3, 16, 1, 600, 1);
)";

/// Slot 1 of list 5 waits with a contract; slot 2 costs 20 gems, slot 3 a video for each contract.
class ShipContractsTest : public testing::Test {
 protected:
  void SetUp() override { _world.Push("ShipContract:NewContract", Contract(1)); }

  // Counts from the start of the test, not from the current time: At(600) followed by At(1500) is
  // 25 minutes after noon.
  void At(double seconds) { _world.Now = _start.AddSeconds(seconds); }
  /// Arrives at 12:10, can stay until 12:30; pays 50 gold and 80 of article 101 for 20 timber.
  static std::string Contract(std::int32_t slot) {
    return R"({"Contract": {"ContractListId": 5, "Slot": )" + std::to_string(slot) +
           R"(, "Conditions": [{"Id": 100, "Amount": 20}], "ArrivalAt": "2030-01-01T12:10:00Z",
               "Reward": {"Items": [{"Id": 8, "Value": 3, "Amount": 50}, {"Id": 8, "Value": 101, "Amount": 80}]},
               "AvailableFrom": "2030-01-01T12:00:00Z", "AvailableTo": "2030-01-01T12:30:00Z"}})";
  }
  template <class Input>
  bool Do(std::int32_t slot) {
    return _world.Process(Input{{5, slot}});
  }
  bool ReplaceFor(std::int32_t article) { return _world.Process(ShipContractReplaceInstantlyInput{{5, 1}, article}); }
  // Null when the player has no record of the slot, which differs from a record whose IsAway is
  // true.
  Shared<ShipContractSlotData> Slot(std::int32_t slot) const { return _contracts->TryGet({5, slot}); }

  // Declared first because the members below are initialised from it, in order of declaration.
  GameWorld _world{Rows,
                   R"({"warehouse": {"Level": 1, "Articles": [{"Id": 2, "Amount": 25}, {"Id": 100, "Amount": 30}]}})"};
  engine::Ref<ShipContractModel> _contracts = _world.Get<ShipContractModel>();
  engine::Ref<WarehouseModel> _warehouse = _world.Get<WarehouseModel>();
  DateTime _start = _world.Now;
};

TEST_F(ShipContractsTest, StayWithinTheWindowOfTheirSlot) {
  // The pointer is kept across the commands, so the later checks rely on the model changing this
  // record in place.
  const Shared<ShipContractSlotData> slot = Slot(1);
  EXPECT_FALSE(slot->CanActivate(_world.Now));
  At(600);
  EXPECT_TRUE(_contracts->IsAnyContractCompleted(5));
  EXPECT_TRUE(Do<ShipContractActivateInput>(1));
  EXPECT_EQ(slot->RemainingTime(_world.Now), TimeSpan::FromMinutes(10));
  At(1500);
  EXPECT_TRUE(slot->IsExpired(_world.Now));
  EXPECT_FALSE(_contracts->IsAnyContractCompletedOrCanBeActivated(5));
  // A reactivation gets the smaller of 600 seconds and what is left until AvailableTo: at 1500
  // that is 1800 - 1500 = 300 seconds, at 1800 it is zero and still accepted.
  EXPECT_TRUE(Do<ShipContractActivateInput>(1)) << "again from now";
  EXPECT_EQ(slot->RemainingTime(_world.Now), TimeSpan::FromMinutes(5)) << "the slot closes";
  At(1800);
  EXPECT_TRUE(Do<ShipContractActivateInput>(1));
  EXPECT_EQ(slot->Session->ExpireAt, _world.Now);
  At(1801);
  EXPECT_FALSE(Do<ShipContractActivateInput>(1));
  EXPECT_FALSE(Do<ShipContractActivateInput>(2)) << "not the player's";
}

TEST_F(ShipContractsTest, TheRewardHasToFit) {
  EventRecorder<ShipContractModel::IShipContractEvent> events(_world);
  At(600);
  EXPECT_FALSE(Do<ShipContractAcceptInput>(1)) << "not opened yet";
  Do<ShipContractActivateInput>(1);
  // The contract opened at 600 ran out at 1200, so accepting it at 1400 shows that having been
  // opened counts, not the time left.
  At(1400);
  _warehouse->Add({Timber, 11});
  EXPECT_FALSE(Do<ShipContractAcceptInput>(1)) << "41 - 20 + 80";
  EXPECT_EQ(_warehouse->GetAmount(Gold), 0);
  _warehouse->Remove({Timber, 1});
  EXPECT_TRUE(Do<ShipContractAcceptInput>(1)) << "late, but opened";
  EXPECT_EQ(_warehouse->Occupancy(), 100);
  EXPECT_EQ(_warehouse->GetAmount(Gold), 50);
  EXPECT_EQ(events.Events.size(), 3u) << "activated, accepted, removed";
  EXPECT_EQ(events.Events.back().ShipContractId, (ShipContractId{5, 1}));
  EXPECT_TRUE(Slot(1)->IsAway()) << "the slot stays";
}

TEST_F(ShipContractsTest, SlotsArePaidFor) {
  EXPECT_FALSE(Do<ShipContractPurchaseInput>(1)) << "the player's already";
  EXPECT_FALSE(Do<ShipContractPurchaseInput>(9));
  EXPECT_TRUE(Do<ShipContractPurchaseInput>(2));
  EXPECT_EQ(_warehouse->GetAmount(Gems), 5);
  EXPECT_TRUE(Slot(2)->IsAway());
  EXPECT_FALSE(Slot(2)->IsValid(_world.Now));

  EXPECT_TRUE(Do<ShipContractPurchaseInput>(3));
  _world.Push("ShipContract:NewContract", Contract(3));
  EXPECT_TRUE(Do<ShipContractRejectInput>(3));
  EXPECT_FALSE(Slot(3)) << "a slot for one contract";
  // 7200 is the cool-down of row 16 in video_reward; replacing by video uses row 15 with 1800.
  EXPECT_EQ(_contracts->NextVideoRentAt(), _world.Now.AddSeconds(7200));

  GameWorld gratis(std::string(Rows) + "UPDATE ship_contract_slot SET price_article_id = 0, price_article_amount = 0;");
  EXPECT_TRUE(gratis.Process(ShipContractPurchaseInput{{5, 2}})) << "a slot without a price";

  GameWorld poor(Rows, R"({"warehouse": {"Level": 1, "Articles": [{"Id": 2, "Amount": 19}]}})");
  EXPECT_FALSE(poor.Process(ShipContractPurchaseInput{{5, 2}}));
  // With 19 of 20 gems the refused purchase must leave no slot record behind.
  EXPECT_THAT(poor.Get<ShipContractModel>()->GetContracts(), IsEmpty());
}

TEST_F(ShipContractsTest, AListHasItsOwnPriceForHaste) {
  EXPECT_FALSE(Do<ShipContractSpeedUpInput>(2));
  EXPECT_TRUE(Do<ShipContractSpeedUpInput>(1));
  EXPECT_EQ(_warehouse->GetAmount(Gems), 10) << "three times 5 gems for ten minutes";
  EXPECT_EQ(Slot(1)->RemainingTime(_world.Now), TimeSpan::FromMinutes(10)) << "open at once";
  At(60);
  // The ship is already here, so this charges nothing, but it starts the ten minutes again.
  EXPECT_TRUE(Do<ShipContractSpeedUpInput>(1));
  EXPECT_EQ(_warehouse->GetAmount(Gems), 10);
  EXPECT_EQ(Slot(1)->RemainingTime(_world.Now), TimeSpan::FromMinutes(10)) << "from now";
  _contracts->RemoveShipContracts(5, _world.Now);
  EXPECT_FALSE(Do<ShipContractSpeedUpInput>(1)) << "no ship is coming";
}

TEST_F(ShipContractsTest, CanBeReplaced) {
  EXPECT_FALSE(ReplaceFor(Gold)) << "only gems and videos replace a contract at once";
  EXPECT_TRUE(ReplaceFor(Gems));
  EXPECT_EQ(_warehouse->GetAmount(Gems), 15);
  EXPECT_TRUE(Slot(1)->IsAway());
  _world.Push("ShipContract:NewContract", Contract(1));
  _warehouse->Remove({Gems, 6});
  EXPECT_FALSE(ReplaceFor(Gems)) << "9 of 10";
  EXPECT_FALSE(Slot(1)->IsAway());
  // The lack of gems does not matter for a video, which starts a cool-down of 1800 seconds:
  // refused at 1799, allowed again at 1800.
  EXPECT_TRUE(ReplaceFor(Video));
  At(1799);
  EXPECT_FALSE(ReplaceFor(Video));
  At(1800);
  EXPECT_TRUE(ReplaceFor(Video));
  EXPECT_EQ(_contracts->NextVideoReplaceAt(), _world.Now.AddSeconds(1800));

  // Replacing at once has not touched the delay of the ordinary replacement, which is 3600 seconds
  // and begins with the next command.
  EXPECT_TRUE(_contracts->CanReplaceContract(_world.Now));
  EXPECT_TRUE(Do<ShipContractReplaceInput>(1));
  EXPECT_EQ(_contracts->GetTimeUntilNextContractReplacement(_world.Now.AddSeconds(600)), TimeSpan::FromMinutes(50));
  At(1900);
  // The command does not check the delay and starts it anew, so the two checks below count from
  // 1900, not from 1800.
  EXPECT_TRUE(Do<ShipContractReplaceInput>(1)) << "the screen keeps the player from it";
  EXPECT_FALSE(_contracts->CanReplaceContract(_world.Now.AddSeconds(3599)));
  EXPECT_TRUE(_contracts->CanReplaceContract(_world.Now.AddSeconds(3600)));
}

TEST_F(ShipContractsTest, EventsBringTheirFirstSlots) {
  const Definitions& definitions = _world.Context.Definitions();
  // On this day lists 5 and 6 both run and 5 is chosen; the end date is exclusive, so on 1
  // February only 6 is left.
  EXPECT_EQ(_contracts->GetActiveList(_world.Now)->Id, 5);
  EXPECT_EQ(_contracts->GetActiveList(DateTime(2030, 2, 1))->Id, 6);
  // Event 2 names list 0, so nothing is added to the slot from SetUp; event 1 brings the
  // introductory slots 1 and 3.
  _contracts->ActivateEvent(*definitions.Get<EventDefinition>(2));
  EXPECT_EQ(_contracts->GetContracts().size(), 1u);
  _contracts->ActivateEvent(*definitions.Get<EventDefinition>(1));
  EXPECT_EQ(_contracts->GetContracts().size(), 2u);
  EXPECT_TRUE(Slot(1)->IsAway()) << "a new record takes the place of the old one";
  _world.Push("ShipContract:NewContract", Contract(3));

  const std::string saved = _world.Saved("ship_contracts");
  GameWorld later(Rows, R"({"ship_contracts": )" + saved + "}");
  EXPECT_EQ(later.Saved("ship_contracts"), saved);
  later.Get<ShipContractModel>()->RemoveShipContracts(5, later.Now);
  EXPECT_EQ(later.Get<ShipContractModel>()->GetContracts().size(), 1u);

  _world.Push("ShipContract:NewContract", R"({"Contract": {"ContractListId": 5, "Slot": 9}})");
  EXPECT_THAT(_world.Log.Faults(),
              ElementsAre("Ship contract slot definition for contractListId=5 and slot=9 not found!"));
  // The push for slot 9 was logged as a fault, yet the slot can be rejected afterwards, though not
  // activated.
  EXPECT_FALSE(Do<ShipContractActivateInput>(9));
  EXPECT_TRUE(Do<ShipContractRejectInput>(9));
}

}  // namespace
