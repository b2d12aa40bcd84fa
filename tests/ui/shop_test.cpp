/*
 * Tests the tabbed shop and the popups it leads to: details, offers, passes, turntable and
 * roulette. The fixture's Open builds a game state as JSON from a Player and Group strings, opens
 * the shop at a tab and counts in _timesLeft how often the way back is taken, which tells stepping
 * aside for another screen from leaving. Tests then tap by object path and check texts, the cards
 * of each row, the stock and the commands sent. A test that calls Play itself has to set _play
 * before it uses the fixture's helpers.
 */
#include <fmt/format.h>

#include "app/badges/NotificationManager.h"
#include "app/screens/ScreenManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/settings/SettingsManager.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/MilestoneRewardDefinition.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/rewards/GiftModel.h"
#include "model/shop/ShopModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/framework/game/badges/NotificationCountBehaviour.h"
#include "ui/popups/containers/TurntableContainerPopupBehaviour.h"
#include "ui/popups/events/EventPopupTab.h"
#include "ui/shop/offers/EventPassPopupBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"
#include "ui/shop2019/ShopDetailPopup2019Behaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"
#include "ui/shop2019/rewards/ShopRewardAmountsPanelBehaviour.h"
#include "utils/text/FormatExtensions.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;
using Tab = ShopCategoryOrder;

namespace {

/// Gold for gems, parts for gold, parts for a video, and a container.
constexpr const char* DailySlots = R"([
  {"Slot": 1, "DefinitionId": 1, "Price": {"Id": 2, "Amount": 15}, "Reward": {"Items": [{"Id": 8, "Value": 3, "Amount": 500}]}},
  {"Slot": 2, "DefinitionId": 2, "Price": {"Id": 3, "Amount": 300}, "Reward": {"Items": [{"Id": 8, "Value": 6, "Amount": 20}]}},
  {"Slot": 3, "DefinitionId": 3, "Price": {"Id": 16, "Amount": 1}, "Reward": {"Items": [{"Id": 8, "Value": 7, "Amount": 8}]}},
  {"Slot": 4, "DefinitionId": 4, "Price": {"Id": 2, "Amount": 10}, "Reward": {"Items": [{"Id": 1, "Value": 1, "Amount": 1}]}}])";

// Writes one special offer group as JSON, running since a minute ago and ending three days from
// now unless told otherwise. Group(3, {5}) gives offer 3 with pack 5. Doubled braces are how fmt
// prints a single one; a raw string does not change that.
std::string Group(int id, std::initializer_list<int> packs, bool isPresented = true,
                  std::string_view end = "3.00:00:00") {
  std::string list;
  // The comma goes before a pack, and is left out while the list is empty, so one pack gives no
  // stray comma and no packs give [].
  for (const int pack : packs) list += fmt::format(R"({}{{"DefinitionId": {}}})", list.empty() ? "" : ",", pack);
  return fmt::format(R"({{"DefinitionId": {}, "AvailableFrom": "@-00:01:00", "ExpireAt": "@{}",
                          "Presented": {}, "SpecialOfferPacks": [{}]}})",
                     id, end, isPresented, list);
}

class ShopTest : public GameTest {
 protected:
  // What a test wants different from the standard player. Offers is the inside of an array, so
  // groups are joined by commas without brackets. MoreShop and More are spliced in after a
  // finished member and therefore begin with a comma of their own.
  struct Player {
    int Level = 10;
    int Gems = 500;
    std::string Offers = {};
    std::string MoreShop = {};
    std::string More = {};
  };

  Game& Open(Tab tab, const Player& player) {
    // Set first, as Context and the other helpers go through _play.
    _play = &Play(fmt::format(
        R"({{"player": {{"PlayerLevel": {}}}, "shop": {{"SpecialOffers": [{}] {}}} {},
             "warehouse": {{"Articles": [{{"Id": 2, "Amount": {}}}, {{"Id": 3, "Amount": 5000}}, {{"Id": 4, "Amount": 100}}]}}}})",
        player.Level, player.Offers, player.MoreShop, player.More, player.Gems));
    Context().SettingsManager->SetPaymentGemConfirmationOn(false);
    Context().ScreenNavigatorManager->NavigateToShop(tab, [this] { ++_timesLeft; });
    _play->Wait(1);
    return *_play;
  }

  PresentationContext& Context() const { return _play->Presentation(); }
  ShopPopup2019Behaviour& Shop() const { return *Context().PopupManager->Get<ShopPopup2019Behaviour>(); }
  int Stock(int article) const { return _play->Get<IWarehouseModel>()->GetAmount(article); }
  /// On the n-th of those shown.
  void TapOn(const std::string& path, std::size_t place) {
    // at throws when too few objects are found, which fails the test at the missing button. The
    // pause afterwards gives popups time to open.
    _play->Tap(*_play->FindAll(path).at(place));
    _play->Wait(0.6);
  }
  void Tap(const std::string& path) { TapOn(path, 0); }
  // Reads the cards as laid out, row by row and each by its object name, so a test can check order
  // and grouping at once.
  std::vector<std::vector<std::string>> Rows() const {
    std::vector<std::vector<std::string>> rows;
    for (const engine::SceneObject* row : _play->Object("ShopPopup/Cards/Viewport/Content").Children()) {
      rows.emplace_back();
      for (const engine::SceneObject* card : row->Children()) rows.back().push_back(card->Name);
    }
    return rows;
  }

  Game* _play = nullptr;
  int _timesLeft = 0;
};

TEST_F(ShopTest, TheOlderBadgesCountEveryNewOfferGroup) {
  _isRich = true;
  Game& game =
      Play(fmt::format(R"({{"shop": {{"SpecialOffers": [{}, {}]}}}})", Group(24, {24}, false), Group(21, {21}, false)));
  Stage(game, R"({"Template": "templates/hud/CountBadge"})");
  // One badge serves all counts: its behaviour is switched and evaluated, then its text is parsed.
  // A text that is no number, such as an empty one, counts as 0.
  const auto count = [&](NotificationCountBehaviour::NotificationBehaviour kind) {
    const auto badge = game.Object("Screens/Badge").GetComponent<NotificationCountBehaviour>();
    badge->Behaviour = kind;
    badge->EvaluateBehaviour();
    return FormatExtensions::TryParseInt(*badge->Counter->Value).value_or(0);
  };
  using enum NotificationCountBehaviour::NotificationBehaviour;
  EXPECT_EQ(count(CountSpecialOfferGroups), 2) << "the factory's and the dispatcher's";
  EXPECT_EQ(count(CountTemporaryDispatchers), 1);
  const int offers = count(CountPurchasableOffers);
  // The 3 are the two offer groups and the one temporary dispatcher counted above.
  EXPECT_EQ(count(CountAllShopItems), offers + count(CountDailyOfferItems) + count(CountOfferWallPromotions) + 3);
  const std::string first = game.Get<IShopModel>()->GetPurchasableOffersId().at(0);
  // Offer ids come as strings, so the first is parsed to find its definition; once seen it leaves
  // the count.
  game.Presentation().NotificationManager->MarkOfferAsSeen(
      *game.Presentation().Definitions().Get<OfferContainerDefinition>(FormatExtensions::TryParseInt(first).value()));
  EXPECT_EQ(count(CountPurchasableOffers), offers - 1);
}

TEST_F(ShopTest, TheGiftOverTheStationTellsWhenTheFirstOfferBehindItEnds) {
  // These three must not set the gift's first time: 4 ends after one hour, yet the gift shows two.
  // 24 takes its turn later and leads to the dispatchers, and 25 is left to the event.
  const std::string elsewhere = fmt::format("{}, {}, {}", Group(4, {6}, true, "01:00:00"),
                                            Group(25, {25}, true, "08:00:00"), Group(24, {24}, true, "05:00:00"));
  // The extra 30 seconds keep the minutes from tipping over during the waits: 2:00:30 less a few
  // seconds still reads 2h 0m.
  Game& game = Play(fmt::format(R"({{"player": {{"PlayerLevel": 10}}, "shop": {{"SpecialOffers": [{}, {}, {}]}}}})",
                                elsewhere, Group(3, {5}, true, "04:00:30"), Group(1, {1}, true, "02:00:30")));
  const auto pass = [&](double hours) {
    game.Skip(hours * 3600);
    game.Wait(1.6);
  };
  pass(0);
  game.Shot("shop_gift");
  EXPECT_THAT(game.Texts("News/Offer"), ElementsAre("2h 0m"));
  // After 2.1 hours offer 1 is over and offer 3 is next: 4:00:30 less 2:06 leaves 1h 54m.
  pass(2.1);
  EXPECT_THAT(game.Texts("News/Offer"), ElementsAre("1h 54m"));
  game.Tap("News/Offer/Button");
  game.Wait(1);
  EXPECT_TRUE(game.Shows("ShopPopup/Cards/Timer"));
  game.Shot("gift-page");
  game.Presentation().PopupManager->CloseAll();

  // 4.1 hours have now gone and offer 3 with them. Offer 24 ends at 5 hours, 54 minutes away, and
  // the seconds waited so far bring that to 53m.
  pass(2);
  EXPECT_THAT(game.Texts("News/Offer"), ElementsAre(StartsWith("53m")));
  game.Tap("News/Offer/Button");
  game.Wait(1);
  game.Shot("gift-page-dispatchers");
  EXPECT_THAT(game.Texts("ShopPopup/Cards"), Contains(StartsWith("Pip & Mara")));
  game.Presentation().PopupManager->CloseAll();
  pass(1);
  EXPECT_FALSE(game.Shows("News/Offer/Button")) << "what is left is sold in the event";
}

TEST_F(ShopTest, ACratesOwnTrainTakesThePlaceOfItsAmounts) {
  Game& game = Open(Tab::Train, {});
  Stage(game, R"({"Name": "Crate", "Components": [{"Type": "ShopRewardAmountsPanelTrainBehaviour", "ToHide": ["#Lines"],
      "ToShow": ["#Train"], "TrainImage": "#Train", "CapacityText": "#Power"}], "Children": [
      {"Name": "Lines"}, {"Name": "Train", "Components": [{"Type": "Image"}]}, {"Name": "Power", "Components": [{"Type": "Text"}]}]})",
        "Canvas");
  const auto panel = game.Find<ShopRewardAmountsPanelTrainBehaviour>();
  const ItemVO crate{.Id = ItemType::Container, .Value = 1, .Amount = 1};
  const ItemVO heron{.Id = ItemType::Container, .Value = 31, .Amount = 1};
  // The train container comes before and after the plain one, so the panel has to switch both ways
  // and not just set itself once.
  for (const ItemVO& item : {heron, crate, heron}) {
    panel->Init(item);
    EXPECT_EQ(game.Shows("Crate/Train"), item.Value == 31);
    EXPECT_EQ(game.Shows("Crate/Lines"), item.Value == 1);
  }
  EXPECT_THAT(game.Texts("Crate/Power"), ElementsAre(HasSubstr("<size=150%>")));

  panel->OnInfoButtonOpenContainer(crate);
  game.Wait(0.5);
  EXPECT_TRUE(game.Shows("ShopDetailPopup"));
  panel->OnInfoButtonOpenContainer(heron);
  game.Wait(1);
  EXPECT_TRUE(game.Shows("TrainViewPopup"));
  game.Presentation().PopupManager->CloseActual();
  game.Wait(1);
  EXPECT_TRUE(game.Shows("ShopPopup"));
}

TEST(DropChances, AreCombinedOverContainersAndRoundedToEven) {
  // Each container's weights become shares, and the chance of a kind is that of getting it at
  // least once. Two containers at 50 of 100 give 1 - 0.5 * 0.5, so 75. Halves go to the even
  // number: 1 of 8 is 12.5 and becomes 12, 7 of 8 is 87.5 and becomes 88. Weights that add up to 0
  // give 0 and not a division by zero, and a container without weights leaves the others as they
  // are.
  const struct {
    std::vector<DropChances::Weights> Weights;
    DropChances::Percents Expected;
  } cases[] = {{{{1, 7, 0, 0}}, {12, 88, 0, 0}},
               {{{60, 30, 9, 1}}, {60, 30, 9, 1}},
               {{{50, 50, 0, 0}, {50, 50, 0, 0}}, {75, 75, 0, 0}},
               {{{0, 0, 0, 0}}, {0, 0, 0, 0}},
               {{{}, {1, 3}}, {25, 75, 0, 0}}};
  for (const auto& given : cases)
    EXPECT_EQ(DropChances::CalculateNormalizedProbabilities(given.Weights), given.Expected);
}

TEST_F(ShopTest, TheHudOpensItAndClosingLeadsBack) {
  Game& game = Play();
  game.Tap("Hud/Shop");
  game.Wait(1);
  EXPECT_EQ(game.FindAll("ContainerCard").size(), 8u);
  game.Tap("ShopPopup/Close");
  game.Wait(1);
  EXPECT_FALSE(game.Shows("ShopPopup"));
  EXPECT_TRUE(game.Shows("Hud/Shop"));
}

TEST_F(ShopTest, AHiddenTabFallsBackToTheContainersWhichShowTheirStates) {
  // No special offer is given, so the tab asked for is not there.
  Game& game = Open(Tab::SpecialOffer, {.Level = 11, .MoreShop = R"(, "OfferContainers": [
    {"DefinitionId": 4, "LastBoughtAt": "@-00:10:00", "Count": 1}])"});
  game.Shot("containers");
  EXPECT_FALSE(game.Shows("SpecialTab"));
  EXPECT_EQ(Shop().GetSelectedCategory(), Tab::Train);
  EXPECT_THAT(Rows(), ElementsAre(testing::SizeIs(3), testing::SizeIs(3), testing::SizeIs(2)));
  // The container was last bought ten minutes ago; 49 minutes remaining fits a wait of an hour,
  // less the second spent opening. The 3000 seconds skipped below complete that hour.
  EXPECT_THAT(game.Texts("ContainerCard/VideoWait"), ElementsAre(StartsWith("49")));
  EXPECT_THAT(game.Texts("ContainerCard/Locked"), ElementsAre("From level 12"));

  game.Tap(*Shop().FindShopElementById(5));
  game.Wait(0.5);
  EXPECT_TRUE(game.Shows("ShopPopup"));
  game.Skip(3000);
  game.Step();
  EXPECT_TRUE(game.Shows("ContainerCard/Video"));
}

TEST_F(ShopTest, AContainerIsBoughtInItsDetailsAndTheShopComesBackAfterTheTurntable) {
  Game& game = Open(Tab::Gold, {.Gems = 250});
  // Opens the details straight from the definition, without a card. Offer 5 costs more than the
  // 250 gems, offer 3 does not.
  const auto showOffer = [&](int id) {
    Context().PopupManager->Open<ShopDetailPopup2019Behaviour>()->Init(
        Context().Definitions().Get<OfferContainerDefinition>(id));
    game.Wait(0.6);
  };
  showOffer(5);
  Tap("ShopDetailPopup/Buy");
  EXPECT_THAT(game.Texts("Toast"), ElementsAre("Not enough gems"));
  showOffer(3);
  game.Shot("detail");
  Tap("ShopDetailPopup/Buy");
  EXPECT_THAT(SentCommands("Shop:"), ElementsAre(R"(Shop:BuyContainer {"OfferId":3,"Amount":1})"));
  EXPECT_EQ(Context().ScreenManager->ActiveScreen(), ScreenEnum::Turntable);

  Context().PopupManager->Close<TurntableContainerPopupBehaviour>();
  game.Wait(1);
  EXPECT_TRUE(game.Shows("ShopPopup/GoldCard"));
  // Going to the turntable and back does not count as leaving; closing the shop does.
  EXPECT_EQ(_timesLeft, 0);
  Shop().OnClosePopup();
  EXPECT_EQ(_timesLeft, 1);
}

TEST_F(ShopTest, ItStepsAsideForTheRouletteAndComesBackOnTheSameTab) {
  // Level 14 opens the fourth daily slot, the container. Slot 1 has the wide card and slot 3 a
  // video button, so among DailyCard/Buy place 0 is slot 2 and place 1 is the container that leads
  // to the roulette.
  Game& game =
      Open(Tab::Train,
           {.Level = 14,
            .Offers = Group(1, {1}) + "," + Group(23, {23}),
            .MoreShop = fmt::format(R"(, "DailyOffer": {{"ExpireAt": "@05:00:00", "OfferItems": {}}})", DailySlots)});
  const struct {
    Tab Category;
    std::string Button;
    std::size_t Place;
  } cases[] = {{Tab::Train, "ContainerCard", 1},
               {Tab::DailyOffer, "DailyCard/Buy", 1},
               {Tab::SpecialOffer, "OfferCard/Show", 0},
               {Tab::SpecialOffer, "TrainOfferCard/Show", 0}};
  for (const auto& given : cases) {
    SCOPED_TRACE(given.Button);
    Shop().SelectCategory(given.Category);
    game.Step();
    TapOn(given.Button, given.Place);
    game.Wait(1);
    EXPECT_FALSE(game.Shows("ShopPopup"));
    // given is a reference into cases, so the difference of the addresses is its index, 0 to 3; a
    // copy would not work here.
    game.Shot("roulette" + std::to_string(&given - cases));
    if (given.Button == "OfferCard/Show") {
      EXPECT_THAT(game.Texts("RoulettePopup/Also"), ElementsAre(AllOf(StartsWith("+ "), HasSubstr(" Gold\n+ "))));
    }
    Tap("RoulettePopup/Close");
    EXPECT_EQ(Shop().GetSelectedCategory(), given.Category);
    EXPECT_TRUE(game.Shows(given.Button));
  }
  game.Shot("shop_back");
  EXPECT_EQ(_timesLeft, 0);
  Tap("ShopPopup/Close");
  EXPECT_EQ(_timesLeft, 1);
}

TEST_F(ShopTest, APackWithAContainerGoesToTheTurntableWhichKeepsTheWayBack) {
  Game& game = Open(Tab::SpecialOffer, {.Offers = Group(2, {2, 3, 4})});
  Tap("PackCard/Chances");
  game.Shot("chance_list");
  Tap("ChanceInfoPopup/Close");
  // Bought stages stay in the list here, so the place equals the stage. The last stage holds the
  // container that opens the turntable.
  for (const std::size_t stage : {0, 1, 2}) {
    TapOn("PackCard/Buy", stage);
    if (stage == 0) game.Wait(4);  // it is paid with a video
  }
  EXPECT_EQ(Context().ScreenManager->ActiveScreen(), ScreenEnum::Turntable);
  EXPECT_FALSE(game.Shows("ShopPopup"));
  EXPECT_EQ(_timesLeft, 0);
  // The way back was handed on: here closing the turntable calls it at once, without the shop in
  // between.
  Context().PopupManager->Close<TurntableContainerPopupBehaviour>();
  EXPECT_EQ(_timesLeft, 1);
}

TEST_F(ShopTest, EachVisitBeginsAtTheTop) {
  Open(Tab::Gold, {});
  // 0 is the bottom of the content and 1 the top; a new visit must not keep the old position.
  Shop().ContentScrollbar->Value = 0;
  _play->Wait(0.6);
  Tap("ShopPopup/Close");
  Context().ScreenNavigatorManager->NavigateToShop(Tab::Train);
  _play->Wait(0.6);
  EXPECT_EQ(Shop().ContentScrollbar->Value, 1);
}

TEST_F(ShopTest, ASpecialOfferOpensItAtTheFirstStart) {
  Game& game = Play(R"({"player_feature": {"Features": []}})");
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("ShopPopup/OfferCard"); }, 50));
}

TEST_F(ShopTest, ABareContainerShowsOnlyItsChances) {
  Game& game = Open(Tab::Train, {});
  const struct {
    int Container;
    std::vector<std::string> Chances;
  } cases[] = {{2, {"60%", "30%", "9%", "1%"}}, {4, {"40%", "38%", "20%", "2%"}}, {7, {"0%", "0%", "0%", "100%"}}};
  for (const auto& given : cases) {
    Context().PopupManager->Open<ShopDetailPopup2019Behaviour>()->Init(
        Context().Definitions().Get<ContainerDefinition>(given.Container));
    game.Wait(0.6);
    game.Shot(fmt::format("chances{}", given.Container));
    std::vector<std::string> texts = game.Texts("ShopDetailPopup");
    // Keeps just the texts that end in %, in the order shown.
    std::erase_if(texts, [](const std::string& text) { return !text.ends_with('%'); });
    EXPECT_EQ(texts, given.Chances);
    EXPECT_FALSE(game.Shows("ShopDetailPopup/Buy"));
  }
  Shop().SelectCategory(Tab::Gems);
  game.Wait(0.6);
  game.Shot("gems");
  EXPECT_FALSE(game.Shows("ShopDetailPopup"));
  EXPECT_TRUE(game.Shows("OfferWallCard"));
}

TEST_F(ShopTest, GoldIsBoughtOnlyWithEnoughGems) {
  // 59 gems pay for the first pack, which costs 10 and leaves 49; that is too little for the
  // second, so a toast comes and no second command.
  Game& game = Open(Tab::Gold, {.Gems = 59});
  game.Shot("gold");
  TapOn("GoldCard/Buy", 0);
  TapOn("GoldCard/Buy", 1);
  EXPECT_THAT(game.Texts("Toast"), ElementsAre("Not enough gems"));
  EXPECT_THAT(SentCommands("Shop:"), ElementsAre(R"(Shop:BuyGoldPackage {"OfferId":1})"));
  EXPECT_EQ(Stock(2), 49);
}

TEST_F(ShopTest, DailySlotsAreBoughtForTheirPricesOrAVideo) {
  Game& game =
      Open(Tab::DailyOffer,
           {.Level = 8,
            .MoreShop = fmt::format(R"(, "DailyOffer": {{"ExpireAt": "@05:00:00", "OfferItems": {}}})", DailySlots)});
  game.Shot("daily");
  EXPECT_THAT(game.Texts("DailyCard/Locked"), ElementsAre("From level 14"));
  // Slot 1 is bought by Show on the wide card, slot 2 for gold and slot 3 with a video, which
  // needs the wait. Slot 4 stays locked at level 8.
  Tap("DailyWideCard/Show");
  Tap("DailyCard/Buy");
  Tap("DailyCard/Video");
  game.Wait(4);
  EXPECT_EQ(game.FindAll("SoldOut").size(), 3u);
  EXPECT_THAT(SentCommands("Shop:"),
              ElementsAre(HasSubstr(R"("Slot":1)"), HasSubstr(R"("Slot":2)"), HasSubstr(R"("Slot":3)")));
}

TEST_F(ShopTest, AChestOfOneRegionIsSoldByItsName) {
  Game& game = Open(Tab::DailyOffer, {.MoreShop = R"(, "DailyOffer": {"ExpireAt": "@05:00:00", "OfferItems": [
      {"Slot": 1, "DefinitionId": 5, "Price": {"Id": 20, "Amount": 1500}, "Reward": {"Items": [{"Id": 1, "Value": 9, "Amount": 1}]}}]})"});
  game.Shot("region-chest");
  EXPECT_THAT(game.Texts("DailyWideCard"), Contains(HasSubstr("Fernholt Chest")));
  EXPECT_THAT(game.Texts("DailyWideCard/Region"), ElementsAre("2"));
}

TEST_F(ShopTest, NoVideoBeginsThatWouldOutlastTheDailyOffer) {
  Game& game =
      Open(Tab::DailyOffer,
           {.MoreShop = fmt::format(R"(, "DailyOffer": {{"ExpireAt": "@00:02:00", "OfferItems": {}}})", DailySlots)});
  const auto video = game.Object("DailyCard/Video").GetComponent<engine::Button>();
  EXPECT_TRUE(video->IsInteractable());
  // Of 120 seconds fewer than 60 are left after the skip and the waits, and the video button has
  // to turn itself off.
  game.Skip(61);
  game.Wait(1);
  game.Shot("last-minute");
  EXPECT_FALSE(video->IsInteractable());
}

TEST_F(ShopTest, AnExpiredDailyOfferIsAskedForOnceAndShownWhenItComes) {
  Game& game =
      Open(Tab::DailyOffer,
           {.MoreShop = fmt::format(R"(, "DailyOffer": {{"ExpireAt": "@00:05:00", "OfferItems": {}}})", DailySlots)});
  game.Skip(301);
  // The old cards have to go before the new offer is there; the second StepUntil then waits for
  // the cards that replace them.
  ASSERT_TRUE(game.StepUntil([&] { return !game.Shows("DailyCard"); }, 14));
  EXPECT_FALSE(game.Shows("NextOffer"));
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("DailyCard"); }));
  EXPECT_EQ(game.FindAll("NextOffer").size(), 1u);
  EXPECT_THAT(SentCommands("Shop:"), ElementsAre("Shop:DailyOffer:Refresh {}"));
}

TEST_F(ShopTest, EachHiredDispatcherUnlocksTheNext) {
  Game& game = Open(Tab::Dispatcher, {.Level = 6, .More = R"(, "dispatcher": {"PermanentLevel": 2})"});
  game.Shot("dispatchers");
  EXPECT_THAT(Rows(), ElementsAre(ElementsAre("PermanentCard", "HireCard", "HireCard"), testing::SizeIs(3)));
  EXPECT_THAT(game.Texts("PermanentCard/ArticlesLevel"), ElementsAre("From level 8"));
  // At level 6 the article price, which needs level 8, sends nothing when tapped; the gem price
  // upgrades with article 2.
  Tap("PermanentCard/Articles");
  Tap("PermanentCard/Gems");
  TapOn("HireCard/Short", 1);  // Mara, who waits for Pip
  TapOn("HireCard/Short", 0);
  // With Pip hired, Mara is open: her long time is sent as :21 after Pip's :10, and the video
  // dispatcher follows as :50.
  TapOn("HireCard/Long", 1);
  Tap("HireCard/Video");
  game.Wait(4);
  game.Shot("hired");
  EXPECT_THAT(SentCommands("Permanent"), ElementsAre(R"(PermanentDispatcher:Upgrade {"UpgradeArticleId":2})"));
  EXPECT_THAT(SentCommands("Temporary"), ElementsAre(HasSubstr(":10}"), HasSubstr(":21}"), HasSubstr(":50}")));
  EXPECT_THAT(game.Texts("HireCard/ShortTime"), ElementsAre("Extend by 24h"));

  // The next level is out of reach now.
  Shop().SelectCategory(Tab::Dispatcher);
  game.Step();
  // Chosen again, the tab puts the card that cannot be used now at the end.
  EXPECT_EQ(Rows().back().back(), "PermanentCard");
}

TEST_F(ShopTest, MoreDispatchersAreToBeHadUntilAllAreAtWork) {
  Game& game = Play(fmt::format(R"({{"shop": {{"SpecialOffers": [{}]}}}})", Group(21, {21})));
  // Goes past the interface to set expiry times directly; the cast of a reference throws if the
  // model is of another class.
  auto& dispatchers = dynamic_cast<DispatcherModel&>(*game.Get<IDispatcherModel>());
  const DateTime now = game.Presentation().ServerTime();
  const auto canHire = [&] { return dispatchers.CanBuyTemporaryDispatcher(now); };
  for (const std::int32_t id : {1, 2, 3, 4, 5, 6}) {
    EXPECT_TRUE(canHire()) << id << " is free";
    dispatchers.SetTemporaryDispatcherExpirationDate(id, now.AddDays(1));
  }
  EXPECT_FALSE(canHire());
  // An expiry equal to now already counts as free, so 5 can be hired again until her video wait
  // begins.
  dispatchers.SetTemporaryDispatcherExpirationDate(5, now);
  EXPECT_TRUE(canHire());
  dispatchers.SetVideoRewardTimeFromNow(now);
  EXPECT_FALSE(canHire()) << "her next video has to wait";
}

TEST_F(ShopTest, APackOfDispatchersAsksFirstWhenOneOfThemIsAtWork) {
  // Dispatcher 1 has an hour of work left, so the pack of Pip and Mara must ask before it sends
  // anything.
  Game& game = Open(Tab::Dispatcher, {.Offers = Group(24, {24}) + "," + Group(21, {21}), .More = R"(, "dispatcher": {
    "TemporaryDispatchers": [{"DefinitionId": 1, "ExpiredAt": "@01:00:00"}]})"});
  game.Shot("crew");
  EXPECT_FALSE(game.Shows("PackCard/Chances"));
  Tap("PackCard/Buy");
  EXPECT_THAT(game.Texts("ConfirmationPopup"),
              Contains(testing::MatchesRegex(".*Pip.* 2 days.<br><br>.*Mara.* 2 days.*")));
  EXPECT_THAT(SentCommands("Shop:"), IsEmpty());
  Context().PopupManager->CloseActual();

  Tap("EventDispatcherCard/Show");
  EXPECT_THAT(game.Texts("SpecialOfferPopup/Title"), ElementsAre(StartsWith("Otto")));
}

TEST_F(ShopTest, AConfirmedPackOfDispatchersPutsThemToWork) {
  Game& game = Open(Tab::Dispatcher, {.Offers = Group(24, {24}), .More = R"(, "dispatcher": {
    "TemporaryDispatchers": [{"DefinitionId": 1, "ExpiredAt": "@01:30:00"}]})"});
  Tap("PackCard/Buy");
  Tap("ConfirmationPopup/Confirm");
  EXPECT_THAT(SentCommands("Shop:"), ElementsAre(R"(Shop:SpecialOffer:Purchase {"OfferId":24,"PackId":24})"));
  EXPECT_THAT(game.Texts("PackCard"), Contains("Left: 1"));
  // Two days are added to the hour and a half Pip had left: 2d 1h 30m less some seconds, shown as
  // 2d 1h. Mara starts from nothing, which makes two timers.
  EXPECT_THAT(game.Texts("HireCard/Timer"), ElementsAre("2d 1h"));
  EXPECT_THAT(game.FindAll("HireCard/Timer"), testing::SizeIs(2));
}

TEST_F(ShopTest, TheDispatcherOfAnEventWorksUntilItEnds) {
  // Set before Open, which starts the game.
  _eventsFollowTheClock = true;
  Game& game = Open(Tab::Dispatcher, {.Offers = Group(21, {21})});
  Tap("EventDispatcherCard/Show");
  Tap("SpecialOfferPopup/Buy");
  EXPECT_THAT(SentCommands("Shop:"), ElementsAre(R"(Shop:SpecialOffer:Purchase {"OfferId":21,"PackId":21})"));
  EXPECT_THAT(game.Texts("EventDispatcherCard/Working"), ElementsAre(testing::MatchesRegex("[0-9]+d.*")));
  EXPECT_FALSE(game.Object("EventDispatcherCard/Show").GetComponent<engine::Button>()->Interactable);
}

TEST_F(ShopTest, WhoCannotBeHiredAgainLeavesTheOpenShopWithTheirTime) {
  constexpr double Hour = 3600;
  Game& game = Open(Tab::Dispatcher, {.Level = 6, .More = R"(, "dispatcher": {
    "TemporaryDispatchers": [{"DefinitionId": 6, "ExpiredAt": "@01:00:00"}]})"});
  const auto isOttoShown = [&] {
    const std::vector<std::string> texts = game.Texts("ShopPopup");
    return std::ranges::any_of(texts, [](const std::string& text) { return text.starts_with("Otto"); });
  };
  ASSERT_TRUE(isOttoShown());
  const std::size_t cards = game.FindAll("HireCard").size();
  // The hour takes dispatcher 6 to the end of the work; no offer sells that one here, so exactly
  // one card goes.
  game.Skip(Hour);
  game.Wait(1);
  EXPECT_FALSE(isOttoShown());
  EXPECT_EQ(game.FindAll("HireCard").size(), cards - 1);
}

TEST_F(ShopTest, APackForMoneyIsNotGivenAway) {
  Game& game = Open(Tab::Gold, {.Offers = Group(3, {5})});
  // A copy of the pack, so that the swapped definition does not reach the shop model's own.
  const auto offer = MakeShared<SpecialOffer>(*game.Get<IShopModel>()->GetSpecialOfferById(3)->GetPack(5));
  const auto forMoney = MakeShared<OfferSpecialPackDefinition>();
  forMoney->Id = offer->DefinitionId();
  forMoney->AvailableCount = 1;
  // An in-app purchase id marks the pack as sold for money. The popup then shows a text in place
  // of a price, and Send refuses by itself even when called past the button.
  forMoney->InAppPurchaseId = 1;
  offer->Definition = forMoney;
  Context().PopupManager->Open<SpecialOfferPopup>()->Init(offer);
  game.Wait(0.6);
  Tap("SpecialOfferPopup/Buy");
  EXPECT_THAT(game.Texts("SpecialOfferPopup/Buy"), ElementsAre("Earned, not sold"));
  EXPECT_FALSE(SpecialOfferPurchase::Send(*offer, Context()));
  EXPECT_THAT(SentCommands("Shop:"), IsEmpty());
}

TEST_F(ShopTest, AReducedPriceStandsBesideTheOneBefore) {
  Game& game = Open(Tab::SpecialOffer, {.Offers = Group(1, {1})});
  const std::int32_t now = Context().Definitions().Get<OfferSpecialPackDefinition>(1)->Price().Amount;
  // The old price is twice the present one, as at a reduction of 50%: now / (1 - 0.5).
  const std::string before = fmt::format("<s>{}</s>", now * 2);
  EXPECT_THAT(game.Texts("OfferCard/Price"), ElementsAre(AllOf(StartsWith(std::to_string(now)), HasSubstr(before))));
  Tap("OfferCard/Show");
  EXPECT_THAT(game.Texts("RoulettePopup/Buy"), ElementsAre(HasSubstr(before)));

  // 40 at -20% was 40 / 0.8 = 50 before. Without a modifier or at 0% there is no other earlier
  // price, at -100% it would be a division by zero and at -120% negative; in these cases the price
  // stands alone.
  const std::pair<const char*, const char*> cases[]{
      {"-20%", "<s>50</s>"}, {"", "40"}, {"0%", "40"}, {"-100%", "40"}, {"-120%", "40"}};
  for (const auto& [modifier, text] : cases) {
    OfferSpecialPackDefinition pack;
    pack.ArticlePrice.Raw = R"({"Id": 2, "Amount": 40})";
    pack.PriceModifier = modifier;
    EXPECT_THAT(OfferDisplay::Price(pack), AllOf(StartsWith("40"), HasSubstr(text))) << modifier;
    // HasSubstr("40") would also accept a crossed-out price beside it; this checks that the text
    // is 40 and nothing more.
    EXPECT_EQ(OfferDisplay::Price(pack) == "40", std::string_view(text) == "40") << modifier;
  }
}

TEST_F(ShopTest, NewSpecialOffersComeFirstAndArePresentedOnce) {
  Game& game = Open(Tab::SpecialOffer, {.Offers = Group(1, {1}) + "," + Group(22, {22}, false) + "," +
                                                  Group(23, {23}, false) + "," + Group(4, {6}, false)});
  game.Shot("special");
  EXPECT_THAT(Rows(), ElementsAre(ElementsAre("TrainOfferCard"), ElementsAre("LuckyCard"), ElementsAre("OfferCard")));
  EXPECT_THAT(game.Texts("LuckyCard/Subtitle"), ElementsAre(StartsWith("One of 4 ")));
  Tap("LuckyCard/Help");
  EXPECT_THAT(game.Texts("GenericInfoPopup/Title"), Contains("Lucky chests"));
  Context().PopupManager->CloseActual();
  game.Wait(0.6);
  // Once presented, the two new ones are no longer new: chosen again, the tab starts with offer 1.
  // Still there is one command for each, not two.
  Tap("SpecialTab");
  game.Shot("special2");
  EXPECT_EQ(Rows().front().front(), "OfferCard");
  EXPECT_THAT(SentCommands("SpecialOffer:"), ElementsAre(HasSubstr(":23}"), HasSubstr(":22}")));
}

TEST_F(ShopTest, AnOfferThatEndsLeavesTheOpenShop) {
  Game& game = Open(Tab::SpecialOffer, {.Offers = Group(22, {22})});
  EXPECT_TRUE(game.Shows("SpecialTab"));
  game.Skip(3 * 86400);
  game.Wait(1);
  EXPECT_FALSE(game.Shows("SpecialTab"));
  EXPECT_EQ(Shop().GetSelectedCategory(), Tab::Train);
}

TEST_F(ShopTest, AnOfferThatEndsTakesOnlyItsOwnCardAway) {
  Game& game = Open(Tab::Dispatcher, {.Level = 6, .Offers = Group(24, {24}) + "," + Group(22, {22})});
  const std::size_t cards = game.FindAll("HireCard").size();
  // Leaves under four seconds, so that both offers end while the video started below is running.
  game.Skip(3 * 86400 - 4);
  game.Step();
  Tap("HireCard/Video");
  EXPECT_TRUE(game.Shows("PackCard"));
  ASSERT_TRUE(game.StepUntil([&] { return !game.Shows("PackCard"); }, 30));
  EXPECT_TRUE(game.Shows("Advertisement")) << "both offers end while it plays";
  game.Wait(3);
  game.Shot("offer_ended");
  // The shop loses the pack's card during the video, yet the hire paid with it still has to reach
  // the server.
  EXPECT_EQ(game.FindAll("HireCard").size(), cards);
  EXPECT_THAT(SentCommands("Temporary"), ElementsAre(HasSubstr(":50}")));
}

TEST_F(ShopTest, StagesAreBoughtInOrderAndAnUnlimitedPackAgainAndAgain) {
  Game& game = Open(Tab::SpecialOffer, {.Offers = Group(2, {2, 3, 4}) + "," + Group(3, {5})});
  const auto priceOf = [&](std::size_t stage) {
    return *game.FindAll("PackCard/Buy").at(stage)->GetComponentInChildren<engine::Text>()->Value;
  };
  EXPECT_EQ(priceOf(1), "After First Stop");
  // Stage 1 is locked until 0 is bought, so its tap does nothing.
  for (const std::size_t stage : {1, 0}) TapOn("PackCard/Buy", stage);
  game.Wait(4);  // the first is paid with a video
  // 0 is already bought and 2 waits for 1, so of these taps only the last buys, for 60 gems. Stage
  // 2 then shows its own price.
  for (const std::size_t stage : {0, 2, 1}) TapOn("PackCard/Buy", stage);
  EXPECT_EQ(priceOf(2), "150");
  game.Wait(2);
  game.Shot("stages");
  Tap("OfferCard/Show");
  game.Shot("offer");
  Tap("SpecialOfferPopup/Buy");
  Tap("SpecialOfferPopup/Buy");
  EXPECT_THAT(game.Texts("SpecialOfferPopup/Count"), ElementsAre("Unlimited"));

  game.Skip(3 * 86400);
  game.Step();
  EXPECT_THAT(game.Texts("SpecialOfferPopup/Timer"), ElementsAre("Expired"));
  EXPECT_FALSE(SpecialOfferPurchase::CanBuy(*game.Get<IShopModel>()->GetSpecialOfferById(3)->GetPack(5), Context()));
  // 60 for the second stage and 15 for each of two purchases of pack 5.
  EXPECT_EQ(Stock(2), 500 - 60 - 15 - 15);
}

TEST_F(ShopTest, EachKindOfSpecialOfferHasItsCardAndLeadsToItsPurchase) {
  const struct {
    int Offer;
    int Pack;
    std::string Card;
    std::string Seller;
  } cases[] = {{5, 7, "FlashCard", "SpecialOfferPopup"},
               {1, 1, "OfferCard", "RoulettePopup"},
               {20, 20, "VisitorCard", "RoulettePopup"},
               {22, 22, "LuckyCard", "RoulettePopup"},
               {23, 23, "TrainOfferCard", "RoulettePopup"}};
  std::string offers;
  for (const auto& given : cases) offers += (offers.empty() ? "" : ",") + Group(given.Offer, {given.Pack});
  Game& game = Open(Tab::SpecialOffer, {.Offers = offers});
  for (const auto& given : cases) {
    SCOPED_TRACE(given.Card);
    game.Object(given.Card).Parent()->SetAsFirstSibling();  // into view
    game.Step();
    game.Shot(given.Card);
    Tap(given.Card + "/Show");
    Tap(given.Seller + "/Close");
    EXPECT_TRUE(game.Shows("ShopPopup"));
  }
}

TEST_F(ShopTest, AFlashOfferIsSoldOutOnItsCardOnceItsPopupHasSoldIt) {
  Game& game = Open(Tab::SpecialOffer, {.Offers = Group(5, {7})});
  Tap("FlashCard/Show");
  EXPECT_THAT(game.Texts("SpecialOfferPopup/Badge"), ElementsAre("Once"));
  Tap("SpecialOfferPopup/Buy");
  // The popup closes itself once the single piece is sold, and the card behind it has to learn of
  // the sale. The gold falls from 5000 to 2500.
  EXPECT_FALSE(game.Shows("SpecialOfferPopup"));
  EXPECT_TRUE(game.Shows("FlashCard/SoldOut"));
  EXPECT_EQ(Stock(3), 2500);
  EXPECT_THAT(SentCommands("Shop:"), ElementsAre(R"(Shop:SpecialOffer:Purchase {"OfferId":5,"PackId":7})"));
}

TEST_F(ShopTest, NearTheEndOfATrackTheServerOffersTheRestOfIt) {
  _isRich = true;
  _eventsFollowTheClock = true;
  // Both tracks stand at 290. The gift adds 30, which makes 320, and 80 are missing to 400.
  Game& game = Play(R"({"player": {"PlayerLevel": 6}, "milestones": {"Milestones": [
    {"MilestoneId": 1, "MilestoneProgress": 290}, {"MilestoneId": 2, "MilestoneProgress": 290}]},
    "gifts": [{"Id": "g", "Reward": {"Items": [{"Id": 8, "Value": 33, "Amount": 30}]}}]})");
  // Play was called directly, so the pointer for Context and Tap is set by hand.
  _play = &game;
  Context().SettingsManager->SetPaymentGemConfirmationOn(false);
  Context().ProcessCommand(GiftClaimInput{"g"});
  // Offer 25 is not in the starting state; it comes from the server after the gift has been
  // claimed.
  ASSERT_TRUE(game.StepUntil([&] { return static_cast<bool>(game.Get<IShopModel>()->GetSpecialOfferById(25)); }));
  Context().PopupManager->CloseAll();
  Context().ScreenNavigatorManager->NavigateToEvent(game.Get<IEventsModel>()->Get(1), EventPopupTabs::RewardsWithPass);
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("EPOfferPopup"); }, 100));
  game.Wait(0.6);
  game.Shot("rest_of_track");
  EXPECT_THAT(game.Texts("EPOfferPopup/Missing"), ElementsAre("80"));

  Tap("EPOfferPopup/Buy");
  EXPECT_FALSE(game.Shows("EPOfferPopup"));
  EXPECT_THAT(SentCommands("SpecialOffer:Present"), ElementsAre(HasSubstr(":25}")));
  EXPECT_THAT(SentCommands("Shop:"), ElementsAre(R"(Shop:SpecialOffer:Purchase {"OfferId":25,"PackId":25})"));
  const auto tracks = game.Get<IMilestoneModel>();
  EXPECT_TRUE(game.StepUntil([&] { return tracks->GetMilestoneById(1)->RemainingProgress() == 0; }, 100));
  EXPECT_EQ(tracks->GetMilestoneById(2)->RemainingProgress(), 0);
}

TEST_F(ShopTest, APassPromisesWhatItsTrackPaysKindByKindAndClosesWhenBought) {
  Game& game = Open(Tab::Gold, {.Offers = Group(4, {6})});
  const std::map<std::int32_t, std::string> chips{{2, "Gems"},      {3, "Gold"},      {6, "CommonParts"},
                                                  {7, "RareParts"}, {8, "EpicParts"}, {9, "LegendaryParts"}};
  for (const std::int32_t trackId : {22, 2}) {
    const auto track = game.Get<IMilestoneModel>()->GetMilestoneById(trackId);
    // Adds up what the track pays, kind by kind, from the rewards scaled to the player's region,
    // which is what the popup has to show.
    std::map<std::int32_t, std::int32_t> paid;
    for (const auto& step : track->RewardDefinitions) {
      for (const ItemVO& item : game.Get<IShopModel>()->ScaleRewardArticlesByPlayerRegion(step->Reward()))
        if (item.Id == ItemType::Article) paid[item.Value] += item.Amount;
    }
    // The popup of the track before is closed, so that its texts are not found in place of the new
    // ones.
    Context().PopupManager->CloseAll();
    Context().PopupManager->Open<EventPassPopupBehaviour>()->Init(
        game.Get<IShopModel>()->GetSpecialOfferById(4)->GetPack(6), track);
    game.Wait(0.6);
    game.Shot(fmt::format("pass-{}", trackId));
    for (const auto& [article, chip] : chips) {
      // paid[article] adds a 0 for a kind the track does not pay; such a kind is not checked.
      if (paid[article] == 0) continue;
      EXPECT_THAT(game.Texts("EventPassPopup/" + chip), ElementsAre(fmt::format("x{}", paid[article]))) << chip;
    }
  }
  Tap("EventPassPopup/Buy");
  EXPECT_FALSE(game.Shows("EventPassPopup"));
  EXPECT_THAT(SentCommands("Shop:"), ElementsAre(R"(Shop:SpecialOffer:Purchase {"OfferId":4,"PackId":6})"));
}

}  // namespace
