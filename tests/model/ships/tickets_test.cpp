/*
 * Checks tickets that refill with time, are used by category and are bought or added by article.
 * The model stores a count and the moment of the next ticket; what has come since is worked out
 * from the time a caller passes in. A use locks its category for a short while or until the server
 * answers, and its event waits for NextFrame. Purchases go to the warehouse instead, leaving the
 * count to the server.
 */
#include <gtest/gtest.h>

#include "model/ships/TicketCommands.h"
#include "model/ships/TicketModel.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

constexpr std::int32_t Gems = 2, Ticket = 35, Pass = 36;

constexpr const char* Rows = R"(
  INSERT INTO article (id, type_id, gem_price) VALUES (2, 1, 0), (35, 1, 4.7), (36, 1, 0);
  INSERT INTO warehouse_level (level, capacity) VALUES (1, 100);
  INSERT INTO player_level (level, xp) VALUES (1, 10);
  INSERT INTO game_settings (module, name, value) VALUES ('ship_loop', 'are_ship_loop_tickets_enabled', '1');
  INSERT INTO ticket (category, article_id, max_tickets, generates_in) VALUES ('harbour', 35, 3, 600), ('pass', 36, 1, 60);
)";
/// One of three tickets; the next one comes at noon.
constexpr const char* Tickets = R"({
  "warehouse": {"Level": 1, "Articles": [{"Id": 2, "Amount": 7}]},
  "tickets": {"Tickets": [{"Category": "harbour", "CurrentCount": 1, "NextAvailableAt": "2030-01-01T12:00:00Z"},
                          {"Category": "balloon", "CurrentCount": 1}]}})";

TEST(Tickets, ComeBackWithTime) {
  struct Case {
    int Minutes;
    std::int32_t Count;
    std::optional<TimeSpan> NextIn;
  };
  // The second ticket comes at 12:00 and the third ten minutes later. From then on the count stays
  // at max_tickets, 3, and there is no next one, so 25 minutes bring no fourth.
  const std::vector<Case> cases{{-5, 1, TimeSpan::FromMinutes(5)},
                                {0, 2, TimeSpan::FromMinutes(10)},
                                {5, 2, TimeSpan::FromMinutes(5)},
                                {15, 3, std::nullopt},
                                {25, 3, std::nullopt}};
  for (const Case& test : cases) {
    GameWorld world(Rows, Tickets);
    const auto tickets = world.Get<TicketModel>();
    const DateTime time = world.Now.AddMinutes(test.Minutes);
    EXPECT_EQ(tickets->GetCount(Ticket, time), test.Count) << test.Minutes;
    EXPECT_EQ(tickets->NextIn(Ticket, time), test.NextIn) << test.Minutes;
    EXPECT_FALSE(tickets->NextIn(Pass, time));
  }
}

TEST(Tickets, LookingAtThemChangesNothing) {
  const auto countAfterGift = [](bool isWatched) {
    GameWorld world(Rows, Tickets);
    const auto tickets = world.Get<TicketModel>();
    if (isWatched) tickets->GetCount(Ticket, world.Now.AddMinutes(60));
    // An hour brings the stored 1 to 3 before the gift is added, giving 5. Adding to the stored
    // count first would make 3, already full, and lose the refill unless someone had looked
    // before.
    tickets->Add({Ticket, 2}, world.Now.AddMinutes(60));
    return tickets->GetCount(Ticket, world.Now.AddMinutes(60));
  };
  EXPECT_EQ(countAfterGift(true), 5);
  EXPECT_EQ(countAfterGift(false), 5);
}

TEST(Tickets, AUseLocksThemForAMoment) {
  GameWorld world(Rows, Tickets);
  const auto tickets = world.Get<TicketModel>();
  EventRecorder<TicketModel::OnTicketRemoved> removed(world);
  const auto use = [&](const std::string& category) {
    return world.Process(UseTicketData{.Category = category, .Count = 2});
  };
  world.Now = world.Now.AddMinutes(-5);
  EXPECT_FALSE(use("balloon"));
  EXPECT_FALSE(use("pass")) << "the player has none of them";
  // One ticket is there and two are asked for: the use succeeds and the count stops at zero.
  EXPECT_TRUE(use("harbour"));
  EXPECT_EQ(tickets->GetCount(Ticket, world.Now), 0);
  EXPECT_TRUE(removed.Events.empty());
  world.NextFrame();
  EXPECT_EQ(removed.Events.size(), 1u);

  // The lock lasts 30 seconds: a use is refused after 29 and, at the end of this test, accepted
  // after 30.
  world.Now = world.Now.AddSeconds(29);
  EXPECT_FALSE(use("harbour"));
  world.Push("Ticket:Change", R"({"Ticket": {"Category": "harbour", "CurrentCount": 0,
                                             "NextAvailableAt": "2030-01-01T12:05:00Z"}})");
  EXPECT_TRUE(use("harbour")) << "the server lifts the lock; an empty category can be used";
  // The category without a ticket row is dropped, and the lock is not saved.
  EXPECT_EQ(world.Saved("tickets"), R"({"Tickets":[{"Category":"harbour","CurrentCount":0,)"
                                    R"("NextAvailableAt":"2030-01-01T12:05:00Z"}]})");
  world.Now = world.Now.AddSeconds(30);
  EXPECT_TRUE(use("harbour"));
}

TEST(Tickets, AreUsedWithThoseThatHaveComeSince) {
  GameWorld world(Rows, Tickets);
  world.Now = world.Now.AddMinutes(5);
  EXPECT_TRUE(world.Process(UseTicketData{.Category = "harbour", .Count = 2}));
  EXPECT_EQ(world.Get<TicketModel>()->GetCount(Ticket, world.Now), 0);
  // The third ticket keeps its time of 12:10; using the others does not restart the ten minutes.
  EXPECT_EQ(world.Get<TicketModel>()->NextIn(Ticket, world.Now), TimeSpan::FromMinutes(5));
}

TEST(Tickets, CostWholeGems) {
  GameWorld world(Rows, Tickets);
  const auto warehouse = world.Get<WarehouseModel>();
  const auto purchase = [&](GameWorld& in, const std::string& category) {
    return in.Process(PurchaseTicketData{.Category = category});
  };
  EXPECT_TRUE(purchase(world, "harbour"));
  EXPECT_EQ(warehouse->GetAmount(Gems), 3) << "4 of 4.7";
  EXPECT_FALSE(purchase(world, "harbour"));
  EXPECT_TRUE(purchase(world, "pass")) << "free";
  EXPECT_EQ(warehouse->GetAmount(Ticket) + warehouse->GetAmount(Pass), 2);
  // DateTime() lies before any refill, so this reads the stored count alone.
  EXPECT_EQ(world.Get<TicketModel>()->GetCount(Ticket, DateTime()), 1) << "the server counts them";

  std::string rows = Rows;
  rows += "DELETE FROM game_settings WHERE name = 'are_ship_loop_tickets_enabled';";
  GameWorld without(rows, Tickets);
  // The price of zero would allow this; the missing setting refuses both commands.
  EXPECT_FALSE(purchase(without, "pass"));
  EXPECT_FALSE(without.Process(UseTicketData{.Category = "harbour", .Count = 1}));
}

TEST(Tickets, CanBeAddedByTheirArticle) {
  GameWorld world(Rows, Tickets);
  const auto tickets = world.Get<TicketModel>();
  const DateTime before = world.Now.AddMinutes(-5);
  tickets->Add({Ticket, 4}, before);
  EXPECT_EQ(tickets->GetCount(Ticket, before), 5) << "more than come by themselves";
  tickets->Add({Pass, 2}, before);
  // The player gets a category not held before, above its maximum of 1, and five refill periods
  // add nothing.
  EXPECT_EQ(tickets->GetCount(Pass, before.AddMinutes(5)), 2);
  tickets->Add({Gems, 1}, before);
  // No ticket row names gems, so adding them is ignored.
  EXPECT_FALSE(tickets->Exists(Gems));
}

}  // namespace
