/*
 * Drives the scrolling shop in a played game: it opens the popup at a category, taps cards and
 * buttons by their object path, and compares what is shown and which commands went to the server.
 * Most tests enter through the fixture's Open, many after feeding their offers to Play as JSON;
 * tests of a single card put its template on a Stage and give it a SampleOffer, which needs no
 * server. Wait and Step let animations and videos run, while Skip moves the clock past expiry
 * times. Settings such as _isRich and changes to the game data are made before Play.
 */
#include "app/ads/AdSdkManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/settings/SettingsManager.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/values/SpecialArticles.h"
#include "support/game/GameData.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/shop/ShopPopupBehaviour.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/cards/ShopOfferBehaviour.h"
#include "ui/shop/packs/PackButtonModules.h"
#include "ui/shop/packs/SpecialOfferStagedModuleBehaviour.h"
#include "ui/shop/sections/ShopCategoryBehaviour.h"

using namespace testing;

namespace {

// An offer that lives in the test alone: by default free, five gold a time, two to be had. Its
// fields are public so that a test can change price, stock or start after the card has been given
// it.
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
  // Left falls before OnPurchased is called, so whoever listens reads the new count. Nothing stops
  // at zero here: a purchase too many shows as -1.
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

// Times after @ count from now. Offer 2 has three packs, sold in stages, and ends in three days;
// offer 3 has one pack and ends after a day.
constexpr const char* WithSpecialOffers = R"({"shop": {"SpecialOffers": [
  {"DefinitionId": 2, "AvailableFrom": "@-00:01:00", "ExpireAt": "@3.00:00:00", "Presented": true,
   "SpecialOfferPacks": [{"DefinitionId": 2}, {"DefinitionId": 3}, {"DefinitionId": 4}]},
  {"DefinitionId": 3, "AvailableFrom": "@-00:01:00", "ExpireAt": "@1.00:00:00", "Presented": true,
   "SpecialOfferPacks": [{"DefinitionId": 5}]}]}})";

class ScrollingShopTest : public GameTest {
 protected:
  // Gem payments are set to need no confirmation, so one tap on a price is a purchase. The wait
  // lets the shop open and settle at the category before anything is tapped.
  static void Open(Game& game, ShopCategoryOrder category) {
    game.Presentation().SettingsManager->SetPaymentGemConfirmationOn(false);
    game.Presentation().ScreenNavigatorManager->OpenShop(category, {}, 1);
    game.Wait(1.2);
  }

  // Collects the tab of each selected button instead of stopping at the first, so ElementsAre(5)
  // also proves that no second button is lit.
  static std::vector<std::int32_t> Highlighted(Game& game) {
    std::vector<std::int32_t> ids;
    for (const auto& button : game.Object("ScrollingShop").GetComponentsInChildren<ShopCategoryButtonBehaviour>()) {
      if (button->IsSelected()) ids.push_back(button->Category()->TabId);
    }
    return ids;
  }
};

TEST_F(ScrollingShopTest, ButtonsLeadToSectionsThatAreAsWideAsTheyWereMeasured) {
  Game& game = Play(R"({"player": {"PlayerLevel": 9}, "shop": {"SpecialOffers": []}})");
  Open(game, ShopCategoryOrder::Gold);
  EXPECT_THAT(Highlighted(game), ElementsAre(5));
  const auto buttons = game.FindAll("Categories/Rim");
  ASSERT_EQ(buttons.size(), 5U) << "there are no special offers";
  // Without special offers the buttons begin at category 2, so category 2 is at index 0 and
  // category 6 at index 4.
  for (std::int32_t category = 2; category <= 6; ++category) {
    game.Tap(*buttons[static_cast<std::size_t>(category - 2)]);
    game.Wait(0.8);
    game.Shot("shelf" + std::to_string(category));
    EXPECT_THAT(Highlighted(game), ElementsAre(category));
    for (const auto& section : game.Object("ScrollingShop").GetComponentsInChildren<ShopCategoryBehaviour>()) {
      // The size a section gives for its category has to equal the one CardParts finds for it.
      // This is compared for each section, not just for the one led to.
      EXPECT_EQ(section->GetSize(section->Category()), CardParts::SizeOf(*section)) << section->Object().Name;
    }
  }
  game.Tap(*buttons[3]);
  game.Wait(0.8);
  game.Tap(*game.Find<ShopPopupBehaviour>()->GetOffer(5, 2)->Find("Buttons/Buy"));
  EXPECT_THAT(SentCommands("Shop:"), ElementsAre(R"(Shop:BuyGoldPackage {"OfferId":2})"));
}

TEST_F(ScrollingShopTest, AShopThatClosesAsItMakesWayDoesNotComeBack) {
  Game& game = Play();
  Open(game, ShopCategoryOrder::Gems);
  game.Press(engine::Key::Escape);
  // Escape has already begun to close the shop when it is asked to step aside. The delegate
  // returned is the way back, and calling it must not bring up a shop the player has closed.
  const engine::Delegate<> comeBack = ShopPopupBehaviour::StepAside();
  game.Wait(0.5);
  comeBack();
  game.Wait(0.5);
  EXPECT_FALSE(game.Shows("ScrollingShop"));
}

TEST_F(ScrollingShopTest, TheDailyOfferIsAskedForOnceAndOnlyWhileTheShopIsOpen) {
  Game& game = Play(R"({"player": {"PlayerLevel": 30}, "shop": {"DailyOffer": {"ExpireAt": "@00:10:00", "OfferItems": [
    {"Slot": 1, "DefinitionId": 4, "Price": {"Id": 3, "Amount": 10}, "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 1}]}}]}}})");
  Open(game, ShopCategoryOrder::DailyOffer);
  game.Tap("Daily/Buy");
  EXPECT_THAT(game.Texts("Daily/Left"), ElementsAre(EndsWith(" 2x")));
  game.Tap("ScrollingShop/Close");
  game.Wait(1);
  // The offer ends after 600 seconds; 660 take the clock past it while the shop is closed, and no
  // refresh may be sent for that.
  game.Skip(660);
  game.Wait(1);
  EXPECT_THAT(SentCommands("Shop:DailyOffer:Refresh"), IsEmpty());

  Open(game, ShopCategoryOrder::DailyOffer);
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("Daily/Offer"); }));
  EXPECT_THAT(SentCommands("Shop:DailyOffer:Refresh"), SizeIs(1));
  EXPECT_GT(game.Get<IShopModel>()->GetDailyOffer()->ExpireAt, game.Presentation().ServerTime());
}

TEST_F(ScrollingShopTest, DailySlotsAreForSaleFromTheirLevelsOn) {
  Game& game = Play(R"({"player": {"PlayerLevel": 4}, "shop": {"DailyOffer": {"ExpireAt": "@05:00:00", "OfferItems": [
    {"Slot": 1, "DefinitionId": 1, "Price": {"Id": 3, "Amount": 1}, "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 1}]}},
    {"Slot": 2, "DefinitionId": 2, "Price": {"Id": 3, "Amount": 1}, "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 1}]}},
    {"Slot": 3, "DefinitionId": 3, "Price": {"Id": 16, "Amount": 1}, "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 1}]}},
    {"Slot": 4, "DefinitionId": 4, "Price": {"Id": 3, "Amount": 1}, "Reward": {"Items": [{"Id": 1, "Value": 1, "Amount": 1}]}}]}}})");
  Open(game, ShopCategoryOrder::DailyOffer);
  game.Shot("old-daily");
  EXPECT_THAT(game.FindAll("Daily/Locked"), SizeIs(2));
  EXPECT_THAT(game.Texts("Daily/Locked"), ElementsAre("From level 8"));
  // Each buy button found is tapped, yet at level 4 only slots 1 and 2 are open and may send a
  // command.
  for (const auto& button : game.FindAll("Daily/Buy")) game.Tap(*button);
  game.Tap("Daily/Show");
  game.Wait(4);
  EXPECT_TRUE(game.Shows("ScrollingShop"));
  EXPECT_THAT(SentCommands("Shop:DailyOffer"), ElementsAre(HasSubstr(R"("Slot":1)"), HasSubstr(R"("Slot":2)")));
}

TEST_F(ScrollingShopTest, ASoldOutOfferMakesRoomForTheNextWhenItsTimeIsOver) {
  Game& game = Play(R"({"player": {"PlayerLevel": 30}, "shop": {"DailyOffer": {"ExpireAt": "@00:10:00", "OfferItems": [
    {"Slot": 1, "DefinitionId": 4, "PurchaseCount": 9, "Price": {"Id": 3, "Amount": 10},
     "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 1}]}}]}}})");
  Open(game, ShopCategoryOrder::Gold);
  EXPECT_FALSE(game.Shows("ScrollingShop/Daily"));
  game.Tap("ScrollingShop/Close");
  // 900 seconds go past the end at 600; the next opening then asks for a new offer once.
  game.Skip(900);
  game.Wait(1);
  Open(game, ShopCategoryOrder::DailyOffer);
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("Daily/Offer"); }));
  EXPECT_THAT(SentCommands("Shop:DailyOffer:Refresh"), SizeIs(1));
}

TEST_F(ScrollingShopTest, SeveralContainersAreBoughtOnTheirCardAndOpenedInTheRoulette) {
  _isRich = true;
  // The data is changed before Play so that the game loads offer 3 with two containers. OpenNext
  // in the roulette then shows that another one follows the first.
  ChangeGameData(_folder, "UPDATE offer_container SET containers = '3;3' WHERE id = 3");
  Game& game = Play(R"({"player": {"PlayerLevel": 30}})");
  Open(game, ShopCategoryOrder::Train);
  game.Tap(*game.Find<ShopPopupBehaviour>()->GetOffer(3, 3)->Find("Buttons/Buy"));
  EXPECT_THAT(SentCommands("Shop:Buy"), ElementsAre(R"(Shop:BuyContainer {"OfferId":3,"Amount":1})"));
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("OpenNext"); }, 300));
}

TEST_F(ScrollingShopTest, StagesAreBoughtInTheirOrderAndGroupsKeepTheirTemplates) {
  using State = SpecialOfferStagedModuleBehaviour::State;
  _isRich = true;
  Game& game = Play(WithSpecialOffers);
  const auto states = [&] {
    std::vector<State> all;
    for (const auto& stage : game.FindAll("Stages/Stage")) {
      all.push_back(stage->GetComponent<SpecialOfferStagedModuleBehaviour>()->GetState());
    }
    return all;
  };
  Open(game, ShopCategoryOrder::SpecialOffer);
  // The second stage is still locked: the tap changes no state, and the list of commands below
  // shows that it sent none.
  game.Tap(*game.FindAll("Stage/Buy").at(1));
  EXPECT_THAT(states(), ElementsAre(State::Available, State::Locked, State::Locked));
  game.Tap(*game.FindAll("Stage/Buy").at(0));
  game.Wait(4.5);  // it is paid with a video
  EXPECT_THAT(states(), ElementsAre(State::Purchased, State::Available, State::Locked));
  game.Tap("ScrollingShop/Close");
  game.Wait(1);

  Open(game, ShopCategoryOrder::SpecialOffer);
  game.Shot("old-stages");
  EXPECT_THAT(game.Texts("Stage/Title"), ElementsAre("Stage 1"));
  // The bought stage has lost its buy button, two of three remain.
  EXPECT_THAT(game.FindAll("StagedGroup/Stage/Buy"), SizeIs(2));
  game.Tap("Group/Pack/Buy");
  EXPECT_THAT(SentCommands("Shop:"),
              ElementsAre(EndsWith(R"({"OfferId":2,"PackId":2})"), EndsWith(R"({"OfferId":3,"PackId":5})")));

  // Pack 5 is opened in a popup of its own and bought a second time, which makes three commands:
  // one for the stage, two for the pack.
  SpecialOfferOpenInEmulatorModuleBehaviour::OpenInEmulator(game.Get<IShopModel>()->GetSpecialOfferById(3)->GetPack(5));
  game.Wait(0.5);
  game.Shot("old-pack");
  game.Tap("PackPopup/Buy");
  EXPECT_THAT(SentCommands("Shop:"), SizeIs(3));
}

TEST_F(ScrollingShopTest, EverySpecialOfferOfTheGameDataHasItsCard) {
  boost::json::array groups;
  // The definitions are read straight from the data file, before a game runs, so an offer added
  // there joins the test without a change here.
  for (const auto& offer : Definitions::Open("1", GAME_DATA_FILE)->Get<OfferSpecialDefinition>()) {
    boost::json::array packs;
    for (const std::int32_t id : offer->OfferSpecialPackIds())
      packs.push_back(boost::json::object{{"DefinitionId", id}});
    groups.push_back(boost::json::object{{"DefinitionId", offer->Id},
                                         {"AvailableFrom", "@-00:01:00"},
                                         {"ExpireAt", "@1.00:00:00"},
                                         {"SpecialOfferPacks", packs}});
  }
  Game& game = Play(R"({"shop": {"SpecialOffers": )" + boost::json::serialize(groups) + "}}");
  const auto isPresented = [&](std::int32_t id) {
    return game.Get<IShopModel>()->GetSpecialOfferById(id)->HaveBeenPresented();
  };
  Open(game, ShopCategoryOrder::SpecialOffer);
  for (int page = 0; page < 5; ++page) {
    game.Shot("old-special" + std::to_string(page));
    game.Drag({1200, 490}, {100, 490});
    // Stops the scroll view's inertia so that each drag starts from rest.
    game.Find<ShopPopupBehaviour>()->Object().GetComponentInChildren<engine::ScrollView>()->StopMovement();
  }
  EXPECT_TRUE(isPresented(22));
  // Offer 24 belongs to the dispatchers' category 6; the five pages dragged through do not present
  // it, selecting that category does.
  EXPECT_FALSE(isPresented(24));
  game.Find<ShopPopupBehaviour>()->SelectCategory(6);
  game.Wait(0.6);
  game.Shot("old-crew");
  EXPECT_TRUE(game.Shows("Dispatchers/Pack") && game.Shows("Dispatchers/EventDispatcher"));
  EXPECT_TRUE(isPresented(24) && isPresented(21));
  EXPECT_FALSE(isPresented(25)) << "only its event shows it";
}

TEST_F(ScrollingShopTest, AVideoIsNotPlayedForWhatCannotBeBought) {
  Game& game = Play();
  const auto card =
      Stage(game, R"({"Name": "Card", "Template": "templates/shop/MarketOffer"})").GetComponent<ShopOfferBehaviour>();
  const auto offer = MakeShared<SampleOffer>();
  offer->Cost = {SpecialArticles::VideoReward, 1};
  card->Init(offer);
  // Emptied after Init, so the card has to notice by itself in the next step. If the video were
  // played and paid out, Left would end at -1.
  offer->Left = 0;
  game.Step();
  game.Tap("Card/Buy");
  game.Wait(4);
  EXPECT_EQ(offer->Left, 0);
}

TEST_F(ScrollingShopTest, EachDispatcherNeedsTheOneBefore) {
  Game& game = Play();
  Open(game, ShopCategoryOrder::Dispatcher);
  game.Shot("old-dispatchers");
  const auto hire = game.FindAll("Temporary/First");
  ASSERT_THAT(hire, SizeIs(5)) << "one for a video, then a chain of four";
  EXPECT_THAT(game.FindAll("Temporary/Unavailable"), SizeIs(3));
  // Card 2 is refused because 1 is not hired yet; 1 is hired and sends :10; 3 is refused for want
  // of 2; then 2 is open and sends :20.
  for (const std::size_t card : {2, 1, 3, 2}) game.Tap(*hire[card]);
  EXPECT_THAT(SentCommands("TemporaryDispatcher:Hire"), ElementsAre(HasSubstr(":10}"), HasSubstr(":20}")));
  EXPECT_THAT(*game.FindAll("Temporary/FirstText").at(1)->GetComponent<engine::Text>()->Value,
              StartsWith("Extend by 1d"));

  const ItemVO atWork{ItemType::TemporaryDispatcher, 1, 60};
  const ItemVO idle{ItemType::TemporaryDispatcher, 4, 3600};
  // Dispatcher 4 has not been hired, so there is nothing to warn of. Once dispatcher 1, hired
  // above, is in the reward too, the warning lists both, one extended and the other newly hired.
  EXPECT_EQ(SpecialOfferPaymentModuleBehaviour::DispatcherWarning(RewardVO(idle)), "");
  EXPECT_THAT(SpecialOfferPaymentModuleBehaviour::DispatcherWarning(RewardVO(std::vector{atWork, idle})),
              MatchesRegex(".*Pip.* Extended by 1h.*<br><br>.* for 1h.*"));
}

TEST_F(ScrollingShopTest, ThePermanentDispatcherIsSoldFromTheLevelOfEachPrice) {
  _isRich = true;
  Game& game = Play(R"({"player": {"PlayerLevel": 6}, "dispatcher": {"PermanentLevel": 2}})");
  Open(game, ShopCategoryOrder::Dispatcher);
  EXPECT_TRUE(game.Shows("Permanent/Bubble"));
  EXPECT_THAT(game.Texts("Permanent/SecondText"), ElementsAre("From level 8"));
  game.Tap("ScrollingShop/Close");
  game.Wait(1);

  Open(game, ShopCategoryOrder::Dispatcher);
  EXPECT_FALSE(game.Shows("Permanent/Bubble")) << "it has been seen";
  game.Tap("Permanent/Second");
  EXPECT_TRUE(game.Shows("Toast"));
  game.Tap("Permanent/First");
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("FlyingArticle"); }, 5));
  // After the upgrade the first price is for the next level up, which is locked until level 10.
  EXPECT_THAT(game.Texts("Permanent/FirstText"), ElementsAre("From level 10"));
  EXPECT_THAT(SentCommands("Permanent"), ElementsAre(R"(PermanentDispatcher:Upgrade {"UpgradeArticleId":2})"));
}

TEST_F(ScrollingShopTest, TheLastPermanentDispatcherLeavesNothingToBuy) {
  Game& game = Play(R"({"player": {"PlayerLevel": 30}, "dispatcher": {"PermanentLevel": 5},
                        "warehouse": {"Articles": [{"Id": 3, "Amount": 60000}]}})");
  Open(game, ShopCategoryOrder::Dispatcher);
  // Level 5 is one short of the last; the second button pays with article 3, of which the
  // warehouse has been given 60000.
  game.Tap("Permanent/Second");
  game.Step();
  EXPECT_TRUE(game.Shows("Permanent/AllHired"));
  EXPECT_FALSE(game.Shows("Permanent/First") || game.Shows("Permanent/Bubble"));
  EXPECT_THAT(SentCommands("Permanent"), ElementsAre(R"(PermanentDispatcher:Upgrade {"UpgradeArticleId":3})"));
}

TEST_F(ScrollingShopTest, AStageWithAContainerIsOpenedInTheRouletteWhichLeadsBackToTheShop) {
  _isRich = true;
  Game& game = Play(WithSpecialOffers);
  Open(game, ShopCategoryOrder::SpecialOffer);
  for (int stage = 0; stage < 3; ++stage) {
    // A bought stage loses its buy button, so the same path finds the next stage each time.
    game.Tap("Stage/Buy");
    game.Wait(stage == 0 ? 4.5 : 0.1);  // the first is paid with a video
  }
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("RoulettePopup/Collect"); }, 300));
  EXPECT_FALSE(game.Shows("ContainerPopup") || game.Shows("ScrollingShop"));
  EXPECT_FALSE(game.Presentation().ScreenNavigatorManager->IsStationScreenActive());
  game.Step(2);
  game.Tap("RoulettePopup/Collect");
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("ShopPopup"); }, 50));
}

TEST_F(ScrollingShopTest, ItWaitsBehindTheRouletteAndComesBack) {
  Game& game = Play();
  Open(game, ShopCategoryOrder::Train);
  const auto shop = game.Find<ShopPopupBehaviour>();
  game.Tap(*shop->GetOffer(3, 2)->Find("Buttons/Show"));
  game.Wait(1);
  EXPECT_FALSE(game.Shows("ScrollingShop"));
  ASSERT_TRUE(game.Presentation().PopupManager->CloseActual());
  game.Wait(1);
  game.Shot("old-back");
  // The popup found before is asked again: it was hidden and kept, not closed and built anew.
  EXPECT_TRUE(shop->GetOffer(3, 2)->IsActive());
  game.Tap("ScrollingShop/Close");
  game.Wait(1);
  EXPECT_TRUE(game.Presentation().ScreenNavigatorManager->IsStationScreenActive());
}

TEST_F(ScrollingShopTest, ACardSellsUntilItIsSoldOutAndLeadsContainersToTheRoulette) {
  Game& game = Play();
  const auto card =
      Stage(game, R"({"Name": "Card", "Template": "templates/shop/MarketOffer"})").GetComponent<ShopOfferBehaviour>();
  const auto gold = MakeShared<SampleOffer>();
  card->Init(gold);
  game.Step();
  game.Tap("Card/Buy");
  EXPECT_THAT(game.Texts("Card/Left"), ElementsAre("Left: 1x"));
  game.Tap("Card/Buy");
  EXPECT_TRUE(game.Shows("Card/SoldOut"));
  // Clicks the button directly, without a tap on the screen, to show that a sold-out card refuses
  // by itself and Left stays at 0.
  game.Object("Card/Buy").GetComponent<engine::Button>()->Click();
  EXPECT_EQ(gold->Left, 0);

  const auto crate = MakeShared<SampleOffer>();
  crate->Item = {ItemType::Container, 1, 1};
  crate->Cost = {SpecialArticles::Gems, 30};
  // Starts one second from now: the card first shows its cooldown and after 1.3 seconds the way to
  // the roulette. A container gets no buy button here; Show calls OnShowRoulette.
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
