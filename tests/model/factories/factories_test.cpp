/*
 * Exercises the production queue of a factory: ordering, waiting, finishing, collecting,
 * cancelling and speeding up. Orders run one after the other, and an order has a finish time only
 * while it lies within the number of slots; finished products keep their slot until collected.
 * Commands take articles from the warehouse and put them back, so stock and queue are checked
 * together. The tests place the clock in seconds from the start, and it may also go backwards.
 */
#include <gtest/gtest.h>

#include "model/definitions/Definitions.h"
#include "model/definitions/EventDefinition.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/factories/FactoryCommands.h"
#include "model/factories/FactoryModel.h"
#include "model/factories/FactoryProductsInfo.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

constexpr std::int32_t Gems = 2, Timber = 100, Salt = 101, A = 201, B = 202, C = 203;

// Costs and times are chosen so that results can be told apart. A needs 10 timber and 4 salt, B 6
// timber, C 1 timber. Timber has a gem price and salt has none, and the warehouse takes 100.
constexpr const char* Rows = R"(
  INSERT INTO article (id, type_id, gem_price) VALUES (2, 1, 0), (100, 2, 0.5), (101, 2, 0), (201, 3, 0), (202, 3, 0),
    (203, 3, 0);
  INSERT INTO warehouse_level (level, capacity) VALUES (1, 100);
  INSERT INTO player_level (level, xp) VALUES (1, 10), (2, 10);
  INSERT INTO game_settings (module, name, value) VALUES ('factory', 'slot_price_exponent', '2'),
    ('factory', 'slot_price_offset', '10'), ('game', 'speed_up_free_limit', '30');
  INSERT INTO video_reward (id, cool_down_duration) VALUES (7, 900);
  INSERT INTO event (id, content_factory_ids) VALUES (1, '4;9');
  INSERT INTO factory (id, level_req, starting_slot_count, max_slot_count, type_id) VALUES
    (1, 1, 2, 4, 1), (2, 2, 1, 1, 1), (3, 2, 3, 3, 1), (4, 1, 2, 2, 2);
  INSERT INTO product (article_id, article_amount, factory_id, craft_time, article_ids, article_amounts, level_req)
    VALUES (202, 3, 1, 120, '100', '6', 2), (201, 5, 1, 60, '100;101', '10;4', 1), (203, 1, 1, 30, '100', '1', 3);
)";

/// Factory 1 with two slots; A takes 60 s, B 120 s and C 30 s.
class FactoriesTest : public testing::Test {
 protected:
  // Gems take no room in the warehouse, so timber and salt fill 50 of 100 at the start.
  void SetUp() override { _warehouse->Add(std::vector<ArticleVO>{{Gems, 20}, {Timber, 40}, {Salt, 10}}); }

  // Seconds count from the start of the test, not from the last call.
  void At(double seconds) { _world.Now = _start.AddSeconds(seconds); }
  bool Order(std::int32_t article) { return _world.Process(OrderProductInput{.FactoryId = 1, .ArticleId = article}); }
  bool Collect(std::int32_t index) { return _world.Process(CollectProductInput{.FactoryId = 1, .Index = index}); }
  bool Cancel(std::int32_t index) { return _world.Process(CancelProductOrderInput{.FactoryId = 1, .Index = index}); }
  // Index 9 lies beyond the queue, which shows that speeding up picks the product in production by
  // itself.
  bool SpeedUp() { return _world.Process(SpeedUpFactoryProductInput{.FactoryId = 1, .Index = 9}); }
  /// The queue: product and second of its end, -1 while it waits.
  std::vector<std::pair<std::int32_t, double>> Queue() const {
    // Reads the live factory, so each call shows the state after the last command.
    std::vector<std::pair<std::int32_t, double>> queue;
    for (const Shared<ProductOrder>& order : _factory->Orders()) {
      queue.emplace_back(order->Product.Id, order->FinishTime ? (*order->FinishTime - _start).TotalSeconds() : -1);
    }
    return queue;
  }
  using Expected = std::vector<std::pair<std::int32_t, double>>;

  GameWorld _world{Rows,
                   R"({"warehouse": {"Level": 1}, "factories": {"Factories": [{"DefinitionId": 1, "SlotCount": 2}]}})"};
  engine::Ref<FactoryModel> _factories = _world.Get<FactoryModel>();
  engine::Ref<WarehouseModel> _warehouse = _world.Get<WarehouseModel>();
  Shared<FactoryData> _factory = _factories->GetFactory(1);
  // Taken during construction, before a test can move the clock. It must come after the world it
  // reads.
  DateTime _start = _world.Now;
};

TEST_F(FactoriesTest, OneOrderFollowsTheOther) {
  EXPECT_TRUE(Order(A));
  At(10);
  // B is ordered at 10 but starts when A ends at 60, hence 180.
  EXPECT_TRUE(Order(B));
  At(20);
  EXPECT_FALSE(Order(C)) << "both slots are busy";
  At(70);
  // A is finished, so only B counts as busy and the order is taken. A still holds its slot until
  // collected, so C gets no finish time yet.
  EXPECT_TRUE(Order(C));
  EXPECT_EQ(Queue(), (Expected{{A, 60}, {B, 180}, {C, -1}}));
  // C waits without a time and is left out of this answer.
  EXPECT_EQ(_factories->GetLastProductFinishedTime(), _start.AddSeconds(180));

  At(200);
  FactoryProductsInfo info;
  info.Update(*_factory, _world.Now);
  EXPECT_EQ(info.FinishedProducts.size(), 2u);
  // Two finished products fill both slots while C waits, so nothing is being made until one is
  // collected.
  EXPECT_TRUE(info.IsStuck());
  EXPECT_FALSE(info.IsInProduction());
  EXPECT_FALSE(_factory->GetCurrentProduct(_world.Now));

  EXPECT_TRUE(Collect(0));
  // C starts at the moment of collection, 200 plus 30 seconds, and not at B's end.
  EXPECT_EQ(Queue(), (Expected{{B, 180}, {C, 230}}));
  EXPECT_EQ(_warehouse->GetAmount(A), 5);
  info.Update(*_factory, _world.Now);
  EXPECT_EQ(info.GetProductRemainingTime(_start.AddSeconds(210)), TimeSpan::FromSeconds(20));
  // The end is strict: a product counts as finished from the second after its finish time, so a
  // refresh at 230 would be wasted.
  EXPECT_FALSE(info.ShouldUpdate(_start.AddSeconds(229)));
  EXPECT_FALSE(info.ShouldUpdate(_start.AddSeconds(230))) << "it would change nothing yet";
  EXPECT_TRUE(info.ShouldUpdate(_start.AddSeconds(231)));
}

TEST_F(FactoriesTest, AChangeTimesTheOrdersBehindItAnew) {
  // Sets the clock back to 0 so that both halves start from the same queue.
  const auto begin = [&] {
    At(0);
    EXPECT_TRUE(Order(A));
    EXPECT_TRUE(Order(B));
    At(30);
  };
  begin();
  EXPECT_TRUE(Cancel(0));
  // B starts anew at the moment of the change, 30 plus 120, instead of waiting for 60.
  EXPECT_EQ(Queue(), (Expected{{B, 150}}));
  // 40 less 10 for A and 6 for B leaves 24; cancelling A returns its 10.
  EXPECT_EQ(_warehouse->GetAmount(Timber), 34) << "all of A's timber is back";
  EXPECT_EQ(_warehouse->GetAmount(Salt), 10);
  EXPECT_TRUE(Cancel(0));

  begin();
  // A has 30 seconds left, which is just within the free limit. The product goes straight to the
  // warehouse and leaves the queue.
  EXPECT_TRUE(SpeedUp());
  EXPECT_EQ(Queue(), (Expected{{B, 150}}));
  EXPECT_EQ(_warehouse->GetAmount(A), 5);
  EXPECT_EQ(_warehouse->GetAmount(Gems), 20) << "the last 30 seconds are free";

  At(151);
  EXPECT_TRUE(Order(C));
  EXPECT_TRUE(Order(C));
  // B is finished but holds a slot, so the second C has to wait.
  EXPECT_EQ(Queue(), (Expected{{B, 150}, {C, 181}, {C, -1}}));
  // A third slot gives the waiting C a time at once: it follows the one ending at 181.
  EXPECT_TRUE(_world.Process(ExtendSlotsInput{.FactoryId = 1}));
  EXPECT_EQ(Queue(), (Expected{{B, 150}, {C, 181}, {C, 211}}));
  // The queue has three entries, so 3 is the first index past its end.
  EXPECT_FALSE(Cancel(3));
  EXPECT_FALSE(Cancel(-1));
}

TEST_F(FactoriesTest, TheInstantOfTheEndBelongsToNeitherSide) {
  // The fraction is dropped when an order starts, which is why A ends at 60 and not at 60.8.
  At(0.8);
  Order(A);
  Order(B);
  At(60);
  // At 60 A is neither finished nor current: the current index is already B's, and A cannot be
  // collected yet.
  EXPECT_EQ(_factory->GetFinishedProductsCount(_world.Now), 0);
  EXPECT_EQ(_factory->GetCurrentProductIndex(_world.Now), 1);
  EXPECT_FALSE(Collect(0));
  EXPECT_FALSE(SpeedUp()) << "A would be lost for B";
  // The refused commands leave the queue as it was.
  EXPECT_EQ(Queue(), (Expected{{A, 60}, {B, 180}}));
  // 60.9 is cut to 60, which is not past the end, so the earliest collection is at 61.
  At(60.9);
  EXPECT_FALSE(Collect(0)) << "the server knows whole seconds only";
  At(61);
  EXPECT_TRUE(Collect(0));
}

TEST_F(FactoriesTest, OrdersTakeExactlyWhatTheyNeed) {
  // Created after SetUp has filled the warehouse, so it records nothing but changes made by the
  // test.
  EventRecorder<WarehouseModel::OnArticleChanged> changes(_world);
  EXPECT_FALSE(Order(Timber)) << "no product";
  EXPECT_FALSE(_world.Process(OrderProductInput{.FactoryId = 2, .ArticleId = A})) << "not the player's";
  EXPECT_FALSE(_world.Process(OrderProductForGemsInput{.FactoryId = 1, .ArticleId = A})) << "nothing is missing";
  // Refusals must come before anything is taken, or a failed order would cost articles.
  EXPECT_TRUE(changes.Events.empty());

  _warehouse->Remove(std::vector<ArticleVO>{{Timber, 33}, {Salt, 6}});
  EXPECT_FALSE(Order(A)) << "7 of 10 timber";
  // Uses up the 7 timber and 4 salt in stock and buys just the missing 3. That is 1.5 gems,
  // rounded up to 2.
  EXPECT_TRUE(_world.Process(OrderProductForGemsInput{.FactoryId = 1, .ArticleId = A}));
  EXPECT_EQ(_warehouse->GetAmount(Gems), 18) << "3 timber at half a gem";
  EXPECT_EQ(_warehouse->GetAmount(Timber) + _warehouse->GetAmount(Salt), 0);
  // Salt is missing as well now, and having no gem price it blocks the order instead of being
  // free.
  EXPECT_FALSE(_world.Process(OrderProductForGemsInput{.FactoryId = 1, .ArticleId = A})) << "gems buy no salt";

  _warehouse->Add(std::vector<ArticleVO>{{Timber, 10}, {Salt, 4}});
  EXPECT_TRUE(Order(A));
  EXPECT_EQ(_warehouse->Occupancy(), 0);
  _warehouse->Add({Timber, 96});
  At(121);
  // 96 and 5 would make 101, over the capacity of 100. A collection is refused whole and not cut
  // to fit.
  EXPECT_FALSE(Collect(0)) << "room for 4 of 5";
  // A cancelled order gives back 10 timber and 4 salt even beyond the capacity: 96 plus 14 is 110.
  EXPECT_TRUE(Cancel(1)) << "room or not";
  EXPECT_EQ(_warehouse->Occupancy(), 110);
}

TEST_F(FactoriesTest, SlotsCostMoreAndMoreGems) {
  // The price depends on the slots already there. For two, three and four slots it is 5, 20 and
  // 45, which is 5 times the squares of 1, 2 and 3.
  EXPECT_EQ(_factories->GetSlotPrice(1), (ArticleVO{Gems, 5}));
  EXPECT_TRUE(_world.Process(ExtendSlotsInput{.FactoryId = 1}));
  _warehouse->Add({Gems, 4});
  // 20 less 5 plus 4 makes 19, one short of the second price.
  EXPECT_FALSE(_world.Process(ExtendSlotsInput{.FactoryId = 1})) << "19 of 20 gems";
  _warehouse->Add({Gems, 1});
  EXPECT_TRUE(_world.Process(ExtendSlotsInput{.FactoryId = 1}));
  EXPECT_EQ(_factories->GetSlotPrice(1).Amount, 45);
  _warehouse->Add({Gems, 100});
  EXPECT_FALSE(_world.Process(ExtendSlotsInput{.FactoryId = 1})) << "four are the most";
  // The refusal at the maximum takes nothing.
  EXPECT_EQ(_warehouse->GetAmount(Gems), 100);

  std::string rows = Rows;
  rows +=
      "UPDATE game_settings SET value = '1.5' WHERE name = 'slot_price_exponent';"
      "UPDATE game_settings SET value = '7' WHERE name = 'slot_price_offset';";
  GameWorld other(rows, R"({"factories": {"Factories": [{"DefinitionId": 1, "SlotCount": 3}]}})");
  // Both settings feed the price. Half of 7 times 2 to the power of 1.5 is about 9.9, which agrees
  // with 10.
  EXPECT_EQ(other.Get<FactoryModel>()->GetSlotPrice(1).Amount, 10);
}

TEST_F(FactoriesTest, VideosFinishAProductOnceInAWhile) {
  const auto watch = [&] { return _world.Process(SpeedUpFactoryProductWithVideoInput{.FactoryId = 1}); };
  // A refused try does not start the wait, since the next one succeeds at the same instant.
  EXPECT_FALSE(watch()) << "nothing in production";
  Order(B);
  EXPECT_TRUE(watch());
  EXPECT_EQ(_warehouse->GetAmount(B), 3);
  // The wait is 900 seconds from the last use, and its end is inclusive: 899 is refused, 900
  // accepted.
  At(899);
  Order(B);
  EXPECT_FALSE(watch());
  At(900);
  EXPECT_TRUE(watch());
  Order(B);
  EXPECT_TRUE(SpeedUp());
  // The full 120 seconds of B cost 2 gems. The videos before cost none.
  EXPECT_EQ(_warehouse->GetAmount(Gems), 18) << "two minutes";
}

TEST_F(FactoriesTest, MoreFactoriesComeWithLevelsAndEvents) {
  EventRecorder<FactoryModel::OnFactoryAcquiredEvent> acquired(_world);
  const auto acquire = [](GameWorld& world, std::int32_t id) {
    return world.Process(AcquireFactoryInput{.FactoryId = id});
  };
  EXPECT_FALSE(acquire(_world, 1)) << "the player's already";
  EXPECT_FALSE(acquire(_world, 2)) << "from level 2";
  EXPECT_FALSE(acquire(_world, 9));
  // Factory 4 needs only level 1 but is of another type, and is not offered as the next one.
  EXPECT_EQ(_factories->GetNextFactory()->Id, 2);
  // The event lists factories 4 and 9. 9 has no row, so 4 is the one that can arrive.
  _factories->ActivateEvent(*_world.Context.Definitions().Get<EventDefinition>(1));
  _factories->ActivateEvent(*_world.Context.Definitions().Get<EventDefinition>(1));
  ASSERT_EQ(acquired.Events.size(), 1u) << "a second season brings no second factory";
  EXPECT_EQ(acquired.Events[0].FactoryId, 4);

  // Carries the saved factories into a world at level 2, where the same request for factory 2 is
  // accepted.
  GameWorld later(Rows, R"({"player": {"PlayerLevel": 2}, "factories": )" + _world.Saved("factories") + "}");
  EXPECT_TRUE(acquire(later, 2));
  EXPECT_EQ(later.Get<FactoryModel>()->GetNextFactory()->Id, 3);
  EXPECT_TRUE(acquire(later, 3));
  EXPECT_FALSE(later.Get<FactoryModel>()->GetNextFactory());
  // A new factory opens with the starting slot count of its row.
  EXPECT_EQ(later.Get<FactoryModel>()->GetFactory(3)->Session->SlotCount, 3);
}

}  // namespace
