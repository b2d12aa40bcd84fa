/*
 * Checks the warehouse against a small article table and a saved state: what takes room, what is
 * stored, what missing articles cost in gems, and how commands and rewards change the stock. Most
 * tests go through a GameWorld, which supplies definitions, runs commands and shows what would be
 * saved, while a recorder collects the change events. The stock starts at 500 of article 3 and 40
 * of article 100, with a capacity of 100, and the expected numbers follow from that.
 */
#include <gmock/gmock.h>

#include "model/articles/ArticleUtils.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/rewards/RewardUtils.h"
#include "model/shop/ContainerModel.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseCommands.h"
#include "model/warehouse/WarehouseData.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

using testing::ElementsAre;

// The numbers below depend on these rows. Articles 100 and 101 take room, 102 has no gem price,
// and 103 belongs to event 7. Level 2 costs 500 of article 3 and 20 of article 100.
constexpr const char* Rows = R"(
  INSERT INTO article (id, type_id, gem_price, max_gem_price, event_id) VALUES
    (1, 1, 0, 0, 0), (2, 1, 0, 0, 0), (3, 1, 0.01, 0, 0), (15, 1, 0, 0, 0), (16, 1, 0, 0, 0), (17, 1, 0, 0, 0),
    (100, 2, 0.5, 30, 0), (101, 2, 0.07, 0, 0), (102, 3, 0, 0, 0), (103, 2, 0, 0, 7);
  INSERT INTO warehouse_level (level, capacity, upgrade_article_ids, upgrade_article_amounts) VALUES
    (1, 100, '', ''), (2, 150, '3;100', '500;20');
  INSERT INTO player_level (level, xp) VALUES (1, 1000);
)";

class WarehouseTest : public testing::Test {
 protected:
  GameWorld _world{Rows,
                   R"({"warehouse": {"Level": 1, "Articles": [{"Id": 3, "Amount": 500}, {"Id": 100, "Amount": 40}]}})"};
  engine::Ref<WarehouseModel> _warehouse = _world.Get<WarehouseModel>();
  // Records from the start of each test, so a refused command or a dropped article can be shown to
  // raise no event.
  EventRecorder<WarehouseModel::OnArticleChanged> _changes{_world};
};

TEST_F(WarehouseTest, OnlyOrdinaryArticlesTakeRoom) {
  EXPECT_EQ(_warehouse->Occupancy(), 40);
  _warehouse->Add({2, 50});
  _warehouse->Add({101, 70});
  EXPECT_EQ(_warehouse->Occupancy(), 110) << "a reward may exceed the capacity";
  EXPECT_EQ(_world.Saved("warehouse"), R"({"Level":1,"Articles":[{"Id":3,"Amount":500},{"Id":100,"Amount":40},)"
                                       R"({"Id":2,"Amount":50},{"Id":101,"Amount":70}]})");
  // With 110 stored of 100, the remaining room is 0 and not -10. Articles that take no room report
  // INT32_MAX.
  EXPECT_EQ(_warehouse->GetRemainingCapacity(101), 0);
  EXPECT_EQ(_warehouse->GetRemainingCapacity(2), INT32_MAX);
  EXPECT_TRUE(_warehouse->SimulateChanges(std::vector<ArticleVO>{{2, 1000}}, {}));
  // The first list is added and the second removed before the total is compared: 110 + 1 - 10 =
  // 101 is too much, 110 + 1 - 11 = 100 just fits.
  EXPECT_FALSE(_warehouse->SimulateChanges(std::vector<ArticleVO>{{101, 1}}, std::vector<ArticleVO>{{100, 10}}));
  EXPECT_TRUE(_warehouse->SimulateChanges(std::vector<ArticleVO>{{101, 1}}, std::vector<ArticleVO>{{100, 11}}));
}

TEST_F(WarehouseTest, DropsWhatIsNeverStored) {
  // Two ids that are not kept, an amount of zero, an article whose event is not active and an id
  // without a definition are each ignored without an event.
  for (const ArticleVO article :
       {ArticleVO{16, 5}, ArticleVO{17, 5}, ArticleVO{100, 0}, ArticleVO{103, 5}, ArticleVO{0, 5}}) {
    _warehouse->Add(article);
  }
  EXPECT_TRUE(_changes.Events.empty());
  // Articles 16 and 17 count as available in any amount asked for here, although none was stored.
  EXPECT_TRUE(_warehouse->HasEnough({16, 100}) && _warehouse->HasEnough({17, 100}));
  _warehouse->ActivateEvent(7);
  _warehouse->Add({103, 5});
  EXPECT_EQ(_warehouse->Occupancy(), 45);
  _warehouse->DeactivateEvent(7);
  EXPECT_EQ(_warehouse->Occupancy(), 40);
  EXPECT_EQ(_warehouse->GetAmount(103), 5);
  EXPECT_FALSE(_warehouse->HasEnough({103, 1}) || _world.Process(SellArticleInput{.ArticleId = 103, .Amount = 1}))
      << "put aside until its event comes again";
  // While the event is inactive the 5 that are put aside do not help, so the whole amount is
  // missing.
  EXPECT_EQ(_warehouse->GetMissing(ArticleVO{103, 5}).Amount, 5);
}

TEST_F(WarehouseTest, PricesWhatIsMissingInGems) {
  const auto missing = [&](std::vector<ArticleVO> articles) { return _warehouse->GetMissing(articles); };
  EXPECT_FALSE(missing({{3, 500}, {100, 40}}));
  // All 100 would cost 50 gems, which the cap lowers to 30. The missing 60 are charged their
  // share: 30 * 60 / 100 = 18.
  EXPECT_EQ(missing({{100, 100}})->GemPrice, (ArticleVO{2, 18})) << "60 of 100 at the cap of 30";
  // In binary floating point 100 * 0.07 comes out slightly above 7, and rounding that up would
  // charge 8.
  EXPECT_EQ(missing({{101, 100}})->GemPrice, (ArticleVO{2, 7})) << "exact decimals";
  EXPECT_THAT(missing({{100, 41}, {3, 700}})->Articles, ElementsAre(ArticleVO{100, 1}, ArticleVO{3, 200}));
  EXPECT_FALSE(missing({{100, 100}, {102, 1}})->IsValid()) << "one that gems cannot buy";
}

TEST_F(WarehouseTest, CommandsCheckBeforeTheyChange) {
  EXPECT_FALSE(_world.Process(SellArticleInput{.ArticleId = 100, .Amount = 0}));
  EXPECT_FALSE(_world.Process(SellArticleInput{.ArticleId = 100, .Amount = 41}));
  EXPECT_TRUE(_world.Process(SellArticleInput{.ArticleId = 100, .Amount = 25}));
  // The sale left 40 - 25 = 15 of article 100, and the upgrade needs 20.
  EXPECT_FALSE(_world.Process(UpgradeWarehouseInput{}));
  EXPECT_FALSE(_world.Process(UpgradeWarehouseForGemsInput{})) << "no gems";
  // The sale alone raised an event, so the refused commands took nothing.
  EXPECT_EQ(_changes.Events.size(), 1u);

  _warehouse->Add({2, 10});
  EXPECT_TRUE(_world.Process(UpgradeWarehouseForGemsInput{}));
  EXPECT_EQ(_warehouse->Capacity(), 150);
  // The missing 5 cost 2.5 gems, rounded up to 3, and 10 - 3 = 7 remain. What was in stock is used
  // up too.
  EXPECT_EQ(_warehouse->GetAmount(2), 7) << "5 of 20 at 0.5 gems";
  EXPECT_EQ(_warehouse->GetAmount(3), 0);
  EXPECT_EQ(_warehouse->GetAmount(100), 0);
  EXPECT_FALSE(_world.Process(UpgradeWarehouseInput{})) << "the top level";
}

TEST_F(WarehouseTest, GrantsRewardsByKind) {
  EventRecorder<ContainerModel::OnContainerExpected> expected(_world);
  const RewardVO reward({{ItemType::Container, 12, 1}, {ItemType::Train, 3, 1}, {ItemType::Article, 3, 50}});
  // The result is a set of bits, 137 = 128 + 8 + 1. The video doubles the gold, so 500 + 2 * 50 =
  // 600.
  EXPECT_EQ(static_cast<int>(GameModelExtensions::AddReward(_world.Context, reward, WithVideo)), 137);
  EXPECT_EQ(_warehouse->GetAmount(3), 600);
  EXPECT_EQ(_changes.Events.size(), 2u);
  EXPECT_EQ(expected.Events.size(), 1u);
  EXPECT_EQ(static_cast<int>(
                RewardUtils::GetContent(RewardVO({{ItemType::Article, 3, 1}, {ItemType::FulfillMilestone, 1, 1}}))),
            128);
}

TEST_F(WarehouseTest, ARecordOfItsOwnCountsForOneEvent) {
  const auto article = [&](std::int32_t id) { return _world.Context.Definitions().Get<ArticleDefinition>(id); };
  // This record is filled by hand, so its occupancy means nothing until RecalculateOccupancy has
  // run for an event.
  WarehouseData data{.Level = 1, .Capacity = 100};
  for (const ArticleVO stock : {ArticleVO{3, 10}, ArticleVO{100, 40}, ArticleVO{103, 30}}) {
    data.Articles.push_back({stock.Id, article(stock.Id), stock.Amount});
  }
  data.RecalculateOccupancy(8);
  EXPECT_EQ(data.Occupancy, 50) << "gold counts, the articles of event 7 do not";
  data.RecalculateOccupancy(7);
  // With event 7 the occupancy is 10 + 40 + 30 = 80, which leaves 20 of 100.
  EXPECT_EQ(data.MaxAmountToAdd(*article(101)), 20);
  EXPECT_EQ(data.MaxAmountToAdd(*article(3)), INT32_MAX);
  EXPECT_EQ(data.GetArticleAmount(103), 30);
  EXPECT_EQ(data.GetArticleAmount(101), 0);
  EXPECT_THAT(data.GetArticles(), ElementsAre(ArticleVO{3, 10}, ArticleVO{100, 40}, ArticleVO{103, 30}));
}

TEST_F(WarehouseTest, SpeedUpPricesFollowTheServer) {
  // The price does not grow in proportion to time: an hour is 60 minutes long but costs 13 gems,
  // not 60 * 2.
  const std::vector<std::pair<double, int>> prices{{0, 0}, {60, 2}, {3600, 13}, {86400, 103}};
  for (const auto& [seconds, gems] : prices) {
    EXPECT_EQ(GameModelExtensions::GetSpeedUpPrice(_world.Context, seconds).Amount, gems) << seconds;
  }
}

}  // namespace
