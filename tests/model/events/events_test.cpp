/*
 * Runs timed events through their life: found by their content, hidden by level, joined, sold
 * from, and expired. The definitions come from EventRows and the session from the helpers below,
 * which give all three events the same four dates. EventsModel finds events and holds their
 * session data, while EventModel answers what one event has waiting by asking the milestone,
 * contract and warehouse side. Commands change state at once, but the activation event arrives
 * with the next frame, so a test has to call NextFrame before it looks.
 */
#include <gtest/gtest.h>

#include "model/communities/CommunityModel.h"
#include "model/definitions/EventShopItemDefinition.h"
#include "model/events/EventCommands.h"
#include "model/events/EventRows.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/factories/FactoryModel.h"
#include "model/ships/ShipContractModel.h"
#include "model/shop/ContainerModel.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

using testing::ElementsAre;
using testing::IsSupersetOf;

// One session record whose dates lie a day apart: activation on the 1st, start on the 2nd, end on
// the 3rd and expiry on the 4th, each at noon. The gaps let a test stand between two of them.
std::string Event(std::int32_t id) {
  return R"({"EventId": )" + std::to_string(id) + R"(, "ActivatesAt": "2030-01-01T12:00:00Z",
    "StartsAt": "2030-01-02T12:00:00Z", "EndsAt": "2030-01-03T12:00:00Z", "ExpiresAt": "2030-01-04T12:00:00Z"})";
}

// Gives 7 units of article 2 for prices and 3 of article 200, which belongs to event 1 and so
// shows whether that event is active.
std::string Player(std::int32_t level) {
  return R"({"player": {"PlayerLevel": )" + std::to_string(level) +
         R"(}, "warehouse": {"Level": 1, "Articles": [{"Id": 2, "Amount": 7}, {"Id": 200, "Amount": 3}]},
         "events": {"Events": [)" +
         Event(1) + ", " + Event(2) + ", " + Event(3) + "]}}";
}

// Keeps the order of the list, so ElementsAre also checks how events are sorted.
std::vector<std::int32_t> Ids(const EventList& events) {
  std::vector<std::int32_t> ids;
  for (const auto& event : events) ids.push_back(event->Id());
  return ids;
}

TEST(LiveEvents, OwnTheirContent) {
  GameWorld world(EventRows, Player(2));
  const auto events = world.Get<EventsModel>();
  // Turns a missing event into 0, which keeps a failed lookup from dereferencing null and makes it
  // comparable with an id.
  const auto idOf = [](const Shared<EventData>& event) { return event ? event->Id() : 0; };
  EXPECT_EQ(idOf(events->GetByContractListId(4)), 1);
  EXPECT_EQ(idOf(events->GetByContractListId(6)), 0) << "that is the list of its ships";
  EXPECT_EQ(idOf(events->GetByMilestoneId(2)), 1);
  // Track 1 is listed by events 1 and 2.
  EXPECT_EQ(idOf(events->GetByMilestoneId(1)), 2) << "the later of two";
  EXPECT_EQ(idOf(events->GetByVoucherId(1)), 2);
  EXPECT_EQ(idOf(events->GetByCommunityId(5)), 3);
  // Events 1 and 2 both carry community 0 in their rows. Zero stands for no community, so it must
  // not match them.
  EXPECT_EQ(idOf(events->GetByCommunityId(0)), 0);
  EXPECT_EQ(idOf(events->GetByFactoryId(8)), 1);
  EXPECT_EQ(idOf(events->GetByRegionId(9)), 1);
}

TEST(LiveEvents, AreHiddenFromLowLevels) {
  GameWorld world(EventRows, Player(1));
  const auto events = world.Get<EventsModel>();
  EXPECT_THAT(Ids(events->FindEvents()), ElementsAre(1, 3));
  // Of the two visible events, the one tied to community 5 is the global one.
  EXPECT_THAT(Ids(events->FindEvents([](const EventData& event) { return event.IsGlobal(); })), ElementsAre(3));
  EXPECT_FALSE(events->Get(2));
  // Event 1 has voucher 1 as well, but the lookup settles on event 2 and, finding it hidden,
  // returns nothing rather than falling back.
  EXPECT_FALSE(events->GetByVoucherId(1));
  // Hiding also has to hold for commands, or a low level could join or leave by sending the id.
  EXPECT_FALSE(world.Process(ActivateEventCommandInput{.EventId = 2}));
  EXPECT_FALSE(world.Process(ActivateEventForTeamCommandInput{.EventId = 2, .CommunityId = 5, .CommunityTeamId = 1}));
  EXPECT_FALSE(world.Process(DeactivateEventCommandInput{.EventId = 2}));
  // The count works for an event that is still hidden: event 2 lists track 1, whose first mark is
  // 10.
  world.Get<MilestoneModel>()->UpdateMilestoneProgress(1, 10);
  EXPECT_EQ(events->GetUnclaimedMilestonesCount(2), 1);

  EXPECT_TRUE(events->IsValid(1));
  // This is the expiry instant itself, which no longer counts as valid.
  world.Now = DateTime(2030, 1, 4, 12);
  EXPECT_FALSE(events->IsValid(1));
}

TEST(LiveEvents, LeaveOutBrokenRecords) {
  // A null and a zero id stand before the good record, so the test would notice if loading gave up
  // at the first bad one.
  GameWorld world(EventRows, R"({"events": {"Events": [null, {"EventId": 0}, )" + Event(1) + "]}}");
  EXPECT_THAT(Ids(world.Get<EventsModel>()->FindEvents()), ElementsAre(1));
  // A superset is enough here, since other faults may be logged beside these two.
  EXPECT_THAT(world.Log.Faults(), IsSupersetOf({testing::HasSubstr("'EventSessionData' argument was null."),
                                                testing::HasSubstr("'Id of the event is 0 in 'EventSessionData'.")}));
}

TEST(LiveEvents, AreJoinedAndLeft) {
  GameWorld world(EventRows, Player(1));
  const auto events = world.Get<EventsModel>();
  const auto stock = world.Get<WarehouseModel>();
  EventRecorder<EventEvents::OnEventActivatedEvent> activated(world);
  // The warehouse holds 3 of article 200 already, but articles of an event that is not joined take
  // no room. The 7 of article 2 take none either.
  EXPECT_EQ(stock->Occupancy(), 0);
  EXPECT_TRUE(world.Process(ActivateEventCommandInput{.EventId = 1}));
  EXPECT_EQ(events->Get(1)->SessionData->ActivatedAt, world.Now);
  EXPECT_EQ(stock->Occupancy(), 3) << "its articles count now";
  EXPECT_TRUE(world.Get<FactoryModel>()->GetFactory(7));
  // Ship list 6 names slot 1 as introductory, so joining brings one ship without a message from
  // the server.
  EXPECT_EQ(world.Get<ShipContractModel>()->GetContracts().size(), 1u);
  EXPECT_TRUE(activated.Events.empty());
  world.NextFrame();
  EXPECT_EQ(activated.Events.size(), 1u);
  EXPECT_TRUE(stock->HasEnough({200, 3}));
  // Moves the clock to the expiry and keeps the old time, to be put back before the event is left.
  const DateTime now = std::exchange(world.Now, events->Get(1)->Availability().ExpiresAt);
  EXPECT_FALSE(stock->HasEnough({200, 3})) << "from this instant on, for client and server";
  world.Now = now;
  EXPECT_TRUE(world.Process(DeactivateEventCommandInput{.EventId = 1}));
  EXPECT_EQ(stock->Occupancy(), 0);
  EXPECT_TRUE(world.Get<ShipContractModel>()->GetContracts().empty());
  // Leaving hides the content but keeps the time of joining.
  EXPECT_TRUE(events->Get(1)->SessionData->ActivatedAt);

  // A team event asks for a team first; choosing one both answers that and activates the event.
  EXPECT_TRUE(events->JoinRequired(3));
  EXPECT_TRUE(world.Process(ActivateEventForTeamCommandInput{.EventId = 3, .CommunityId = 5, .CommunityTeamId = 1}));
  EXPECT_FALSE(events->JoinRequired(3));
  EXPECT_TRUE(events->Get(3)->SessionData->ActivatedAt);
}

TEST(LiveEvents, SellFromTheirStartOn) {
  GameWorld world(EventRows, Player(1));
  const auto event = world.Get<EventsModel>()->Get(1);
  EventRecorder<ContainerModel::OnContainerExpected> containers(world);
  EventRecorder<EventEvents::OnEventShopPurchaseEvent> purchases(world);
  // The command is built once and sent three times, so the outcomes differ by clock and gems
  // alone.
  const EventShopPurchaseCommandInput container(*event, 2);
  world.Now = event->Availability().StartsAt.AddSeconds(-1);
  EXPECT_FALSE(world.Process(container));
  world.Now = event->Availability().StartsAt;
  EXPECT_TRUE(world.Process(container));
  // 7 less the price of 5. The next try fails because 2 are left.
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(2), 2);
  EXPECT_EQ(containers.Events.size(), 2u);
  EXPECT_FALSE(world.Process(container)) << "too expensive";
  world.Now = event->Availability().ExpiresAt;
  EXPECT_TRUE(world.Process(EventShopPurchaseCommandInput(*event, 1))) << "free, and after the end";
  // The row promises 5, and the amount arrives doubled.
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(3), 10);
  EXPECT_FALSE(world.Process(EventShopPurchaseCommandInput(*event, 7))) << "there is no such slot";
  // Refused purchases raise no event: of five tries, two went through.
  EXPECT_EQ(purchases.Events.size(), 2u);
  // The failed tries for slot 2 are not counted.
  EXPECT_EQ(event->GetShopItemData(2)->Count, 1);
  // A slot the player has not reached yet has data too, with a count of zero.
  EXPECT_EQ(event->GetShopItemData(3)->Count, 0);
}

TEST(LiveEvents, TellWhatWaits) {
  GameWorld world(EventRows, Player(1));
  const auto events = world.Get<EventsModel>();
  const auto isFirst = [](const EventData& event) { return event.Id() == 1; };
  const auto event = events->GetEventModels(isFirst).at(0);
  // Equal pointers show that the models are kept between calls, with or without a filter.
  EXPECT_EQ(event, events->GetEventModels().at(0)) << "made once";
  world.Get<MilestoneModel>()->UpdateMilestoneProgress(1, 20);
  world.Get<MilestoneModel>()->UpdateMilestoneProgress(3, 20);
  // Progress 20 reaches both marks of track 1, at 10 and 20.
  EXPECT_EQ(event->GetUnclaimedEventMilestoneRewards(), 2);
  // Track 3 has marks at 10 and 20 as well, but the second also wants 25 on track 1, which stands
  // at 20.
  EXPECT_EQ(event->GetUnclaimedEventCommunityMilestoneRewards(), 1);
  EXPECT_EQ(event->GetFilteredUnclaimedMilestonesCount(2, false), 0) << "of another event";
  EXPECT_TRUE(events->HasClaimableMilestone(*events->Get(1)));
  EXPECT_TRUE(event->CanPurchaseTreasure());
  const auto items = event->GetShopItemDefinitions(1);
  // Slot 3 begins at level 2 and drops out. The rows list slot 2 before slot 1, so the next check
  // shows that the result is sorted by slot.
  ASSERT_EQ(items.size(), 2u) << "for this level";
  EXPECT_EQ(items[0]->Slot, 1);

  // The contract wants 1 of article 2 and the player has 7, so it counts as completed as soon as
  // it arrives.
  world.Push("ContractList:NewTask", R"({"ContractListId": 4, "ContractData": {"ContractId": 1, "ContractListId": 4,
    "Conditions": {"Id": 2, "Amount": 1}}})");
  EXPECT_EQ(event->CountCompletedContracts(), 1);
  // Sends a ship for the same slot with another amount wanted, then asks again. The boundary is
  // the 7 in stock: 8 is too much, 7 is enough.
  const auto receiveShip = [&](const char* wanted) {
    world.Push("ShipContract:NewContract", R"({"Contract": {"ContractListId": 6, "Slot": 1,
      "ArrivalAt": "2030-01-01T12:00:00Z", "ExpireAt": "2030-01-01T13:00:00Z", "AvailableFrom": "2030-01-01T12:00:00Z",
      "AvailableTo": "2030-01-02T12:00:00Z", "Conditions": [{"Id": 2, "Amount": )" +
                                               std::string(wanted) + "}]}}");
    return event->CanActivateOrCompleteContract();
  };
  EXPECT_FALSE(receiveShip("8")) << "open, and too much is wanted";
  EXPECT_TRUE(receiveShip("7"));
  world.Now = DateTime(2030, 1, 4, 12);
  EXPECT_EQ(event->CountCompletedContracts(), 0) << "expired";
  // A model without an event must answer 0 instead of dereferencing null.
  EXPECT_EQ(EventModel(world.Context, nullptr).GetUnclaimedEventMilestoneRewards(), 0);
}

}  // namespace
