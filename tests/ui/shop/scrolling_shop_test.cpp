#include "model/values/SpecialArticles.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/shop/cards/ShopOfferBehaviour.h"

using namespace testing;

namespace {

struct SampleOffer : IOffer {
  std::int32_t Id() const override { return 7; }
  std::string NameLocaKey() const override { return "DAILY_CATCH"; }
  std::int32_t Priority() const override { return 0; }
  std::int32_t LevelFrom() const override { return Level; }
  std::int32_t AvailableCount() const override { return Left; }
  std::string ShopElement() const override { return {}; }
  PriceVO Price() const override { return Cost; }
  RewardVO Reward() const override { return RewardVO(Item); }
  DateTime AvailableFrom() const override { return From; }
  DateTime AvailableTo() const override { return DateTime::MaxValue(); }
  std::string SpriteId() const override { return {}; }
  std::string BackgroundSpriteId() const override { return {}; }
  engine::Color BackgroundColor() const override { return {1, 1, 1, 1}; }
  void OnShowRoulette() override { ++Shown; }
  void OnPurchaseConfirmed(DateTime) override {
    --Left;
    OnPurchased.Call();
  }

  ArticleVO Cost{SpecialArticles::Free, 1};
  ItemVO Item{ItemType::Article, SpecialArticles::Gold, 5};
  std::int32_t Level = 0;
  std::int32_t Left = 2;
  DateTime From;
  int Shown = 0;
};

class ScrollingShopTest : public GameTest {};

TEST_F(ScrollingShopTest, ACardSellsUntilItIsSoldOutAndLeadsContainersToTheRoulette) {
  Game& game = Play();
  const auto card = Stage(game, R"({"Name": "Card", "Template": "templates/oldshop/MarketOffer"})")
                        .GetComponent<ShopOfferBehaviour>();
  const auto gold = MakeShared<SampleOffer>();
  card->Init(gold);
  game.Step();
  game.Tap("Card/Buy");
  EXPECT_THAT(game.Texts("Card/Left"), ElementsAre("Left: 1x"));
  game.Tap("Card/Buy");
  EXPECT_TRUE(game.Shows("Card/SoldOut"));
  game.Object("Card/Buy").GetComponent<engine::Button>()->Click();
  EXPECT_EQ(gold->Left, 0);

  const auto crate = MakeShared<SampleOffer>();
  crate->Item = {ItemType::Container, 1, 1};
  crate->Cost = {SpecialArticles::Gems, 30};
  crate->From = game.Presentation().ServerTime() + TimeSpan::FromSeconds(1);
  card->Init(crate);
  EXPECT_TRUE(game.Shows("Card/Cooldown"));
  EXPECT_FALSE(game.Shows("Card/Show"));
  game.Wait(1.3);
  EXPECT_FALSE(game.Shows("Card/Buy"));
  EXPECT_THAT(game.Texts("Card/Tag"), ElementsAre("30"));
  game.Tap("Card/Show");
  EXPECT_EQ(crate->Shown, 1);
}

}  // namespace
