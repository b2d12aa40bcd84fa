/*
 * Plays the train roulette from an offer's preview to the collected prize. A test navigates there
 * with an offer, buys, awaits the spin's end by the button that appears, collects, and then checks
 * the sent commands and which screen is left. Bought or received containers stay pending until
 * they are collected, and that count ties the steps together. Some tests hand containers straight
 * to the model to do without a purchase, and others start from a market or the intro. The last two
 * leave the shop aside and drive the strip itself, checking where it stops.
 */
#include <fmt/format.h>

#include "app/presentation/TurntablePresenter.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/ui/TextInput.h"
#include "model/definitions/DailyOfferDefinition.h"
#include "model/definitions/EventShopItemDefinition.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/events/EventsModel.h"
#include "model/shop/ShopModel.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/framework/game/story/IntroPopup.h"
#include "ui/framework/lists/snap/RouletteInfiniteScrollBehaviour.h"
#include "ui/hud/containers/TrainRoulettePanelBehaviour.h"
#include "ui/popups/containers/MarketPopupBehaviour.h"
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"
#include "utils/text/StringExtensions.h"

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;
using testing::StartsWith;

namespace {

// Ids of offer definitions, as Preview takes them. One key chest costs 50, which the prices
// expected below build on.
constexpr int FreeCrateOffer = 1, KeyChestOffer = 2;
// The container id that ReceiveParts puts on its boxes, not the id of an offer.
constexpr int PartsBox = 4;

// The market ends 30 seconds after the start, so tests have to reach its offers quickly. Slot 1 is
// received directly from the card and can be bought twice; slot 2 goes through the roulette and
// can be bought once.
constexpr std::string_view MarketWithACrate = R"({
  "vouchers": {"Vouchers": [{"DefinitionId": 1, "MarketId": "night"}]}, "markets": {"Markets": [{"Id": "night", "DefinitionId": 1,
  "AvailableFrom": "@00:00:00", "AvailableTo": "@00:00:30", "ExpiresAt": "@00:00:30", "Offers": [
    {"Slot": 1, "PresentationId": 1, "Price": {"Id": 3, "Amount": 200}, "AvailabilityCount": 2, "Reward": {"Items": [{"Id": 8, "Value": 10, "Amount": 3}]}},
    {"Slot": 2, "PresentationId": 2, "Price": {"Id": 3, "Amount": 300}, "AvailabilityCount": 1, "Reward": {"Items": [{"Id": 1, "Value": 5, "Amount": 1}]}}]}]}})";

class RouletteTest : public GameTest {
 protected:
  static ScreenNavigatorManager& Navigator(Game& game) { return *game.Presentation().ScreenNavigatorManager; }
  // Looks up the offer's definition by id and waits until the screen has come in, so callers can
  // tap at once.
  static void Preview(Game& game, int offerId) {
    Navigator(game).NavigateToTrainRoulette(game.Presentation().Definitions().Get<OfferContainerDefinition>(offerId));
    game.Wait(0.8);
  }
  // Adds the popup's name to the path, so it reaches only objects of the roulette. Confirmations,
  // summaries and market cards are tapped through the game itself.
  static void Tap(Game& game, std::string_view path) {
    game.Tap(fmt::format("RoulettePopup/{}", path));
    game.Wait(0.2);
  }
  // Returns the result instead of asserting, so that the test can stop itself with ASSERT_TRUE.
  // The two further steps come after the object first shows.
  static bool Await(Game& game, std::string_view path) {
    const bool isShown = game.StepUntil([&] { return game.Shows(path); }, 300);
    game.Step(2);
    return isShown;
  }
  /// The card that is nearest to the middle of the screen, and how far from it.
  static std::pair<std::string, float> UnderPointer(Game& game) {
    // Without any cards the result is an empty name at a distance of 1e9, which fails both the
    // name and the distance checks.
    std::pair<std::string, float> nearest{"", 1e9f};
    for (const auto& card : game.FindAll("Strip/Cards/TrainCard")) {
      const float distance = std::abs(card->GetTransform().Position().x - 640);
      if (distance < nearest.second) nearest = {card->Find("Name")->GetComponent<engine::Text>()->Value, distance};
    }
    return nearest;
  }
  // Skips the shop, so no purchase command is sent. The cast reaches ReceiveContainers on the
  // concrete model and throws if the game uses another one.
  static void ReceiveParts(Game& game, std::vector<ArticleVO> parts) {
    dynamic_cast<ContainerModel&>(*game.Get<IContainerModel>())
        .ReceiveContainers({ContainerVO(PartsBox, nullptr, parts)});
  }
  // Counts the containers that are not yet collected, including one whose prize is already on
  // show.
  static std::size_t Pending(Game& game) { return game.Presentation().TurntablePresenter->PendingContainers().size(); }
};

TEST_F(RouletteTest, TwoBoughtChestsStopOnTheirPrizesAndLeadBackToTheOffer) {
  _isRich = true;
  Game& game = Play();
  Preview(game, KeyChestOffer);
  ASSERT_TRUE(Await(game, "TrainPlace/Engine"));
  game.Shot("preview");
  game.Wait(2.6);
  // Nothing has been tapped yet; the preview has set this target by itself.
  EXPECT_EQ(game.Find<RouletteInfiniteScrollBehaviour>()->TargetIndex(), 1);
  EXPECT_THAT(game.Texts("Offer/Trains"), ElementsAre("60%", "30%", "9%", "1%"));

  // Raises the number from 1 to 2, so the price becomes 2 * 50 = 100.
  Tap(game, "Amount/More");
  EXPECT_THAT(game.Texts("Offer/Buy"), ElementsAre("100"));
  Tap(game, "Buy");
  // After the purchase the way out is hidden until the chests are dealt with.
  EXPECT_FALSE(game.Shows("RoulettePopup/Close"));
  ASSERT_TRUE(Await(game, "QuickSpin"));
  game.Wait(0.5);
  game.Shot("spin");
  // This button appears once the first chest has stopped while another is waiting, hence the count
  // of 1 and no Collect yet.
  ASSERT_TRUE(Await(game, "OpenNext"));
  game.Shot("won");
  // The card's name may go on after the train's name, so only its beginning is compared. The card
  // has to lie within 1.5 of the middle.
  EXPECT_THAT(UnderPointer(game).first, StartsWith(game.Texts("RoulettePopup/TrainInfo/Name").at(0)));
  EXPECT_LE(UnderPointer(game).second, 1.5f);
  EXPECT_THAT(game.Texts("OpenNext"), ElementsAre("Open next (1)"));
  EXPECT_TRUE(game.Shows("RevealAll"));
  EXPECT_FALSE(game.Shows("RoulettePopup/Collect"));

  Tap(game, "OpenNext");
  ASSERT_TRUE(Await(game, "QuickSpin"));
  // Cuts the second spin short. The strip must still end on the card of the train that was won.
  Tap(game, "QuickSpin");
  EXPECT_TRUE(game.Shows("ContainerPlace/TrainContainer"));
  ASSERT_TRUE(Await(game, "RoulettePopup/Collect"));
  EXPECT_THAT(UnderPointer(game).first, StartsWith(game.Texts("RoulettePopup/TrainInfo/Name").at(0)));
  Tap(game, "Collect");
  EXPECT_EQ(Pending(game), 0u);
  // Back at the offer the number has returned to 1, so the price is 50 again, and both chests were
  // bought with a single command.
  EXPECT_THAT(game.Texts("Offer/Buy"), ElementsAre("50"));
  EXPECT_THAT(SentCommands(), ElementsAre(R"(Shop:BuyContainer {"OfferId":2,"Amount":2})"));
  Tap(game, "Close");
  EXPECT_TRUE(Navigator(game).IsStationScreenActive());
}

TEST_F(RouletteTest, TheNumberOfChestsThatOneTypesIsWhatIsPricedAndBought) {
  // 5000 of article 4 would pay for 100 chests, so the limit of 50 seen below doesn't come from a
  // lack of keys.
  Game& game = Play(R"({"warehouse": {"Articles": [{"Id": 4, "Amount": 5000}]}})");
  Preview(game, KeyChestOffer);
  const auto field = game.Object("Offer/Amount/Field").GetComponent<engine::TextInput>();
  // Empties the field the way a player does, with focus, selection and Backspace, so that the
  // field's own handling of input runs.
  const auto clear = [&] {
    Tap(game, "Offer/Amount/Field");
    field->SelectAll();
    game.Press(engine::Key::Backspace);
  };
  // Each string in Typed arrives in a frame of its own. 99 is cut to 50, leading zeros are
  // dropped, and signs or letters are ignored one by one, but "-4" arriving as one piece is
  // refused as a whole. An empty field is still priced as one chest and becomes 1 on Enter.
  const struct {
    std::vector<std::string> Typed;
    std::string Shown;
    std::string Price;
    std::string Left;  ///< in the field, after Enter
  } cases[] = {{{"2"}, "2", "100", "2"},
               {{"1", "2"}, "12", "600", "12"},
               {{"9", "9"}, "50", "2500", "50"},
               {{}, "", "50", "1"},
               {{"0"}, "", "50", "1"},
               {{"0", "0", "7"}, "7", "350", "7"},
               {{"-", "3", "x"}, "3", "150", "3"},
               {{"-4"}, "", "50", "1"}};
  for (const auto& [typed, shown, price, left] : cases) {
    SCOPED_TRACE(testing::PrintToString(typed));
    clear();
    for (const std::string& letters : typed) {
      engine::Input::Get().Typed = letters;
      game.Step();
    }
    EXPECT_EQ(*field->Text, shown);
    EXPECT_THAT(game.Texts("Offer/Buy"), ElementsAre(price));
    // Without a number the button is off, although a price is shown.
    EXPECT_EQ(game.Object("Offer/Buy").GetComponent<engine::Button>()->IsInteractable(), !shown.empty());
    game.Press(engine::Key::Enter);
    EXPECT_EQ(*field->Text, left);
  }

  clear();
  game.Shot("no-number");
  // From an empty field More gives 1, not 2.
  Tap(game, "Offer/Amount/More");
  EXPECT_EQ(*field->Text, "1");
  clear();
  // With an empty field the first tap only puts the 1 back and buys nothing. The second one buys,
  // so nobody pays for a number they haven't seen.
  Tap(game, "Buy");
  EXPECT_EQ(*field->Text, "1");
  EXPECT_THAT(SentCommands(), IsEmpty());
  Tap(game, "Buy");
  EXPECT_THAT(SentCommands(), ElementsAre(R"(Shop:BuyContainer {"OfferId":2,"Amount":1})"));
}

TEST_F(RouletteTest, AFullDepotHasNoRoomForAnotherTrain) {
  std::string trains;
  // 200 trains fill the depot. The doubled braces are how fmt writes plain ones, and the comma is
  // left out before the first train.
  for (int id = 1; id <= 200; ++id)
    trains += fmt::format(R"({}{{"InstanceId": {}, "DefinitionId": 1, "Level": 1}})", id > 1 ? "," : "", id);
  Game& game = Play(R"({"trains": [)" + trains + "]}");
  Preview(game, KeyChestOffer);
  // The purchase is stopped before anything is sent, and confirming the message leads to the depot
  // instead.
  Tap(game, "Buy");
  game.Shot("full");
  EXPECT_THAT(game.Texts("ConfirmationPopup"), Contains("The depot is full"));
  EXPECT_THAT(SentCommands(), IsEmpty());
  game.Tap("ConfirmationPopup/Confirm");
  game.Wait(0.8);
  game.Shot("roulette_depot");
  EXPECT_TRUE(game.Shows("DepotPopup"));
}

TEST_F(RouletteTest, AContainerThatRestsIsOfferedAsSoonAsItIsBack) {
  // The crate was taken three and a half hours ago. The 30 minutes skipped below complete four
  // hours, after which it is free again.
  Game& game =
      Play(R"({"shop": {"OfferContainers": [{"DefinitionId": 1, "LastBoughtAt": "@-03:30:00", "Count": 1}]}})");
  Preview(game, FreeCrateOffer);
  EXPECT_TRUE(game.Shows("Offer/BackIn"));
  SentCommands();  // no answer is on its way when the clocks jump
  game.Skip(1800);
  // The offer has to notice by itself, without being navigated to again.
  EXPECT_TRUE(game.StepUntil([&] { return !game.Shows("Offer/BackIn"); }, 60));
  EXPECT_TRUE(game.Object("Offer/Buy").GetComponent<engine::Button>()->Interactable);
}

TEST_F(RouletteTest, TheSummarySumsAllContainersAndEndsARouletteWithoutOffer) {
  Game& game = Play();
  // With no offer given there is nothing to return to, so the roulette has to close after the last
  // collect.
  Navigator(game).NavigateToTrainRoulette();
  ReceiveParts(game, {{7, 3}, {6, 1}});
  ASSERT_TRUE(Await(game, "RoulettePopup/Collect"));
  game.Wait(0.5);  // for the strip to be gone
  game.Shot("roulette-parts");
  // One that comes late is offered next, in place of collecting.
  ReceiveParts(game, {{7, 4}});
  // Collect gives way at once, before the next frame, so the late box can't be passed over.
  EXPECT_FALSE(game.Shows("RoulettePopup/Collect"));
  game.Step();
  Tap(game, "RevealAll");
  game.Wait(1);
  game.Shot("summary");
  // The summary covers the box already opened and the late one. Article 7 adds up to 3 + 4 = 7,
  // while the single piece of article 6 gets no number, which leaves one footer for two items.
  EXPECT_EQ(game.FindAll("SummaryPopup/Items/Item").size(), 2u);
  ASSERT_EQ(game.FindAll("SummaryPopup/Item/Footer/Text").size(), 1u);
  EXPECT_THAT(game.Texts("SummaryPopup/Item/Footer/Text"), ElementsAre("7"));

  EXPECT_FALSE(game.Shows("SummaryPopup/Close"));
  // There is no close button, so Escape must do nothing. The tap on Collect below relies on the
  // summary still being there.
  game.Press(engine::Key::Escape);
  game.Wait(1);
  game.Tap("SummaryPopup/Collect");
  game.Wait(1.5);
  EXPECT_FALSE(game.Shows("RoulettePopup"));
  EXPECT_EQ(Pending(game), 0u);
}

TEST_F(RouletteTest, PartsAreCollectedAfterTheirFlightAndNoKeyGetsAroundThat) {
  Game& game = Play();
  Preview(game, KeyChestOffer);
  ReceiveParts(game, {{6, 5}});
  ASSERT_TRUE(Await(game, "RoulettePopup/Collect"));
  // Escape before collecting must not leave the roulette, or the tap on Collect would find
  // nothing.
  game.Press(engine::Key::Escape);
  game.Wait(0.6);
  Tap(game, "Collect");
  game.Wait(1);
  // The parts are still flying 1.2 after the tap, so their box counts as pending. It is released
  // once they have landed.
  EXPECT_EQ(Pending(game), 1u);
  // Pressed during the flight, this must not end the roulette early. Only the next Escape, after
  // the box is gone, leaves it.
  game.Press(engine::Key::Escape);
  game.Wait(0.7);
  EXPECT_EQ(Pending(game), 0u);
  game.Press(engine::Key::Escape);
  game.Wait(0.6);
  EXPECT_FALSE(game.Shows("RoulettePopup")) << "its close button is back";
}

TEST_F(RouletteTest, ALuckyPackMarksTheTrainsThatItHasGiven) {
  _isRich = true;
  // Of the pack's four trains only number 6 remains, so three of the cards are marked as
  // collected.
  Game& game = Play(R"({"containers": {"Containers": [{"Id": 10, "RemainingTrains": [6]}]}, "shop": {"SpecialOffers": [
    {"DefinitionId": 41, "ExpireAt": "@01:00:00", "Presented": true, "SpecialOfferPacks": [{"DefinitionId": 41}]}]}})");
  Navigator(game).NavigateToTrainRoulette(game.Get<IShopModel>()->GetSpecialOfferById(41)->SpecialOffers.front());
  game.Wait(1.2);
  game.Shot("lucky");
  EXPECT_EQ(game.FindAll("Lucky/TrainCard").size(), 4u);
  EXPECT_EQ(game.FindAll("Lucky/Collected").size(), 3u);
  EXPECT_THAT(game.Texts("Offer/Caption"), ElementsAre("One of 4 trains"));

  // Flung past its end, it comes to rest on the last card and stays there.
  game.Drag({1100, 80}, {200, 80}, 4);
  game.Wait(3);
  EXPECT_THAT(UnderPointer(game).first, StartsWith(LocalizationProvider::Translate("TRAIN_OSPREY")));
  EXPECT_TRUE(game.Shows("TrainPlace/osprey"));

  // The preview rests on another train, but the prize is the only one that was left, and the strip
  // has to go back to it.
  Tap(game, "Buy");
  game.Wait(0.3);
  game.Tap("ConfirmationPopup/Gems");
  ASSERT_TRUE(Await(game, "RoulettePopup/Collect"));
  EXPECT_THAT(UnderPointer(game).first, StartsWith(LocalizationProvider::Translate("TRAIN_AVOCET")));
}

TEST_F(RouletteTest, APackIsBoughtAfterItsGemsAreConfirmedAndThenSoldOut) {
  _isRich = true;
  Game& game = Play();
  Navigator(game).NavigateToTrainRoulette(game.Get<IShopModel>()->GetSpecialOfferById(1)->SpecialOffers.front());
  game.Wait(0.4);
  Tap(game, "Buy");
  game.Wait(0.3);
  // The tap on Buy only asks for confirmation. The command is sent after the gems are confirmed.
  EXPECT_THAT(SentCommands(), IsEmpty());
  game.Tap("ConfirmationPopup/Gems");
  ASSERT_TRUE(Await(game, "RoulettePopup/Collect"));
  Tap(game, "Collect");
  EXPECT_THAT(SentCommands(), Contains(StartsWith("Shop:SpecialOffer:Purchase")));
  // The pack could be bought once, so its button stays off when the offer returns.
  EXPECT_FALSE(game.Object("Offer/Buy").GetComponent<engine::Button>()->Interactable);
}

TEST_F(RouletteTest, AnOfferThatEndsOnTheTurntableSaysSo) {
  // The offers end one hour apart. Each call below skips an hour, so the daily offer is still on
  // sale when the special one is done and ends during its own turn.
  Game& game = Play(R"({"player": {"PlayerLevel": 8}, "shop": {
    "SpecialOffers": [{"DefinitionId": 1, "ExpireAt": "@01:00:00", "Presented": true, "SpecialOfferPacks": [{"DefinitionId": 1}]}],
    "DailyOffer": {"ExpireAt": "@02:00:00", "OfferItems": [{"Slot": 1, "DefinitionId": 1, "Price": {"Id": 3, "Amount": 100},
      "Reward": {"Items": [{"Id": 1, "Value": 1, "Amount": 1}]}}]}}})");
  const auto shop = game.Get<IShopModel>();
  // Takes any kind of offer, since the two have different types. The button must work first, then
  // go off while the offer stays on screen.
  const auto expectToExpire = [&](const auto& offer) {
    Navigator(game).NavigateToTrainRoulette(offer);
    game.Wait(0.4);
    EXPECT_TRUE(game.Object("Offer/Buy").GetComponent<engine::Button>()->Interactable);
    game.Skip(3600);
    game.Wait(0.4);
    game.Shot("ended_on_turntable");
    EXPECT_FALSE(game.Object("Offer/Buy").GetComponent<engine::Button>()->Interactable);
    EXPECT_THAT(game.Texts("Offer/Buy"), Contains("Expired"));
  };
  expectToExpire(shop->GetSpecialOfferById(1)->SpecialOffers.front());
  expectToExpire(shop->GetDailyOffer()->GetDailyOfferItemBySlot(1));
}

TEST_F(RouletteTest, AnEventItemThatIsNotOnSaleYetLeavesThePreviewAsItIs) {
  Game& game = Play(R"({"player": {"PlayerLevel": 6}})");
  // Built by hand because its start has to lie in an unreachable future. Five are available and
  // two already bought, so 3 are left.
  const auto item = MakeShared<EventShopItemDefinition>();
  item->EventId = item->Slot = 1;
  item->PriceArticleId = 3;
  item->PriceArticleAmount = 40;
  item->AvailabilityCount = 5;
  item->Reward.Raw = R"({"Items": [{"Id": 1, "Value": 1, "Amount": 1}]})";
  item->AvailableFrom = DateTime::MaxValue();
  Navigator(game).NavigateToTrainRoulette(item, MakeShared<EventShopData>(EventShopData{1, 2}));
  game.Wait(0.4);
  EXPECT_THAT(game.Texts("Offer/Left"), ElementsAre(testing::EndsWith(" 3")));
  Tap(game, "Buy");
  EXPECT_THAT(game.Texts("Toast"), Contains(LocalizationProvider::Translate("GUI773")));
  // The refusal leaves the preview untouched: the close button would be hidden if a purchase had
  // begun.
  EXPECT_TRUE(game.Shows("RoulettePopup/Close"));
  EXPECT_THAT(SentCommands(), Not(Contains(StartsWith("Shop:Event"))));
}

TEST_F(RouletteTest, AMarketSellsFromItsCardsAndItsRouletteEndsWithIt) {
  Game& game = Play(MarketWithACrate);
  const Shared<MarketData> market = game.Get<IMarketModel>()->GetById("night");
  game.Presentation().PopupManager->Open<MarketPopupBehaviour>()->Init({market, "MARKET_NIGHT_TITLE", "MARKET_NIGHT"});
  game.Wait(0.4);
  game.Shot("market");
  // A purchase from the card closes the market and shows the reward directly, without the
  // roulette.
  game.Tap("MarketPopup/Offer/Buy");
  game.Wait(0.5);
  EXPECT_FALSE(game.Shows("MarketPopup"));
  EXPECT_THAT(game.Texts("RewardReceivedPopup"), Contains(LocalizationProvider::Translate("GUI880")));
  EXPECT_THAT(SentCommands(), ElementsAre(R"(Market:Offer:Purchase {"MarketId":"night","Slot":1})"));

  bool hasLeft = false;
  Navigator(game).NavigateToTrainRoulette(market->GetOffer(2), [&] { hasLeft = true; });
  game.Wait(1);
  EXPECT_FALSE(hasLeft);
  // Measured from the server's time because the waits above have used up part of the 30 seconds.
  // Three seconds remain; one more passes with the roulette still open, and then it has to leave
  // by itself.
  game.Skip((market->ExpiresAt() - game.Presentation().ServerTime()).TotalSeconds() - 3);
  game.Wait(1);
  EXPECT_FALSE(hasLeft);
  EXPECT_TRUE(game.StepUntil([&] { return hasLeft; }, 40)) << "with the server's clock, while the game slept";
}

TEST_F(RouletteTest, AMarketThatWasLeftDoesNotAnnounceWhatIsBoughtInItsRoulette) {
  Game& game = Play(MarketWithACrate);
  const Shared<MarketData> market = game.Get<IMarketModel>()->GetById("night");
  // Opens the market twice without closing it. Once the roulette has taken over, neither opening
  // may answer the purchase with a reward popup of its own.
  for (int opening = 0; opening < 2; ++opening)
    game.Presentation().PopupManager->Open<MarketPopupBehaviour>()->Init(
        {market, "MARKET_NIGHT_TITLE", "MARKET_NIGHT"});
  Navigator(game).NavigateToTrainRoulette(market->GetOffer(2));
  game.Wait(0.4);
  Tap(game, "Buy");
  EXPECT_FALSE(game.Shows("RewardReceivedPopup"));
  ASSERT_TRUE(Await(game, "RoulettePopup/Collect"));
  Tap(game, "Collect");
  EXPECT_FALSE(game.Object("Offer/Buy").GetComponent<engine::Button>()->Interactable) << "it was the only one";
  EXPECT_THAT(SentCommands(), ElementsAre(R"(Market:Offer:Purchase {"MarketId":"night","Slot":2})"));
}

TEST_F(RouletteTest, AMarketSlotCanBePaidWithAVideo) {
  // A price of one article 16 is paid by watching a video, so the same button leads to another
  // command, and the reward has to be awaited.
  Game& game = Play(R"({
  "vouchers": {"Vouchers": [{"DefinitionId": 1, "MarketId": "night"}]}, "markets": {"Markets": [{"Id": "night", "DefinitionId": 1, "AvailableTo": "@01:00:00",
    "ExpiresAt": "@01:00:00", "Offers": [{"Slot": 1, "PresentationId": 1, "Price": {"Id": 16, "Amount": 1},
    "AvailabilityCount": 1, "Reward": {"Items": [{"Id": 8, "Value": 10, "Amount": 3}]}}]}]}})");
  game.Presentation().PopupManager->Open<MarketPopupBehaviour>()->Init(
      {game.Get<IMarketModel>()->GetById("night"), "MARKET_NIGHT_TITLE", "MARKET_NIGHT"});
  game.Wait(0.4);
  game.Tap("MarketPopup/Offer/Buy");
  ASSERT_TRUE(Await(game, "RewardReceivedPopup"));
  EXPECT_THAT(SentCommands(), ElementsAre(StartsWith("Market:Offer:PurchaseWithVideoReward")));
}

TEST_F(RouletteTest, AnEventItemIsBoughtAndShownAgainWithOneLess) {
  Game& game = Play(R"({"player": {"PlayerLevel": 6}, "warehouse": {"Articles": [{"Id": 33, "Amount": 100}]}})");
  // Event items are found by event and slot together, and the event's own data for the slot is
  // passed along with the definition.
  const auto item = game.Presentation().Definitions().Find<EventShopItemDefinition>(
      [](const EventShopItemDefinition& row) { return row.EventId == 1 && row.Slot == 1; });
  Navigator(game).NavigateToTrainRoulette(item, game.Get<IEventsModel>()->Get(1)->GetShopItemData(1));
  game.Wait(0.4);
  Tap(game, "Buy");
  ASSERT_TRUE(Await(game, "RoulettePopup/Collect"));
  Tap(game, "Collect");
  // Some of the item are left, so the offer comes back with its number lowered to 4 instead of
  // closing.
  ASSERT_TRUE(Await(game, "Offer/Left"));
  EXPECT_THAT(game.Texts("Offer/Left"), ElementsAre(testing::EndsWith(" 4")));
  EXPECT_THAT(SentCommands(), Contains(StartsWith("Shop:Event:PurchaseItem")));
}

TEST_F(RouletteTest, TheSummaryShowsEveryTrainOfALargePurchase) {
  Game& game = Play(R"({"warehouse": {"Articles": [{"Id": 4, "Amount": 500}]}})");
  Preview(game, KeyChestOffer);
  // Nine taps raise 1 to 10 chests, which use up exactly the 500 keys.
  for (int more = 0; more < 9; ++more) Tap(game, "Amount/More");
  Tap(game, "Buy");
  ASSERT_TRUE(Await(game, "RevealAll"));
  Tap(game, "RevealAll");
  game.Wait(1.5);
  game.Shot("summary-trains");
  // Equal trains share one card with a number. The card itself already counts as one, so a card
  // marked 3 adds 2 more, and the sum must be the 10 chests bought.
  std::size_t shown = game.FindAll("SummaryPopup/TrainCard").size();
  for (const auto& count : game.FindAll("SummaryPopup/Duplicates/Text"))
    shown += StringExtensions::ExtractInteger(*count->GetComponent<engine::Text>()->Value, 0) - 1;
  EXPECT_EQ(shown, 10u);
  game.Tap("SummaryPopup/Collect");
  game.Wait(1);
  EXPECT_EQ(Pending(game), 0u);
  EXPECT_TRUE(game.Shows("Offer/Buy"));
}

TEST_F(RouletteTest, AnEmptyContainerIsDroppedWithoutASpin) {
  Game& game = Play();
  Preview(game, KeyChestOffer);
  // A box with nothing in it has no card to stop on. It must still get as far as Collect instead
  // of holding up the turntable.
  ReceiveParts(game, {});
  EXPECT_TRUE(Await(game, "RoulettePopup/Collect"));
}

TEST_F(RouletteTest, ADailyOfferThatIsSoldOutLeadsBackToTheShop) {
  Game& game = Play(R"({"player": {"PlayerLevel": 8}, "shop": {"DailyOffer": {"ExpireAt": "@01:00:00", "OfferItems": [
    {"Slot": 1, "DefinitionId": 1, "Price": {"Id": 3, "Amount": 100}, "Reward": {"Items": [{"Id": 1, "Value": 1, "Amount": 1}]}}]}}})");
  const auto offer = game.Get<IShopModel>()->GetDailyOffer()->GetDailyOfferItemBySlot(1);
  // Leaves exactly one to buy, so this purchase sells the offer out. It has to be set before the
  // roulette reads the offer.
  offer->PurchaseCount = game.Presentation().Definitions().Get<DailyOfferDefinition>(1)->AvailabilityCount - 1;
  Navigator(game).NavigateToTrainRoulette(offer);
  game.Wait(0.4);
  Tap(game, "Buy");
  ASSERT_TRUE(Await(game, "RoulettePopup/Collect"));
  Tap(game, "Collect");
  // With nothing left to sell, Collect opens the shop instead of returning to the offer.
  EXPECT_TRUE(game.Presentation().PopupManager->IsVisible<ShopPopup2019Behaviour>());
  EXPECT_THAT(SentCommands(), Contains(R"(Shop:DailyOffer:PurchaseItem {"Slot":1,"Amount":1})"));
}

TEST_F(RouletteTest, TheIntroEndsWithTheFirstTrainComingOutOfItsBox) {
  Game& game = Play();
  // Ends the intro at once by calling its closing handler. The first train is then shown without
  // any strip to spin.
  game.Presentation().PopupManager->Open<IntroPopup>()->OnClosePopup();
  ASSERT_TRUE(Await(game, "RoulettePopup/Collect"));
  EXPECT_THAT(game.Texts("RoulettePopup/TrainInfo/Name"), ElementsAre(LocalizationProvider::Translate("TRAIN_TERN")));
  EXPECT_FALSE(game.Shows("Strip"));
  Tap(game, "Collect");
  EXPECT_TRUE(Navigator(game).IsStationScreenActive());
  EXPECT_EQ(Pending(game), 0u);
}

TEST_F(RouletteTest, OfTwoCardsOfOneArticleTheStripStopsOnThatOfTheAmountWon) {
  Game& game = Play();
  Preview(game, KeyChestOffer);
  const auto roulette = game.Find<TrainRoulettePanelBehaviour>();
  // The same article in two amounts, so the id alone can't tell the cards apart.
  const std::vector<ItemVO> rewards{ItemVO::FromArticle({6, 10}), ItemVO::FromArticle({6, 50})};
  roulette->Init(rewards, {}, 0);
  EXPECT_EQ(game.FindAll("Strip/Cards/ArticleCard").size(), 24u);

  for (const ItemVO& won : rewards) {
    bool hasStopped = false;
    roulette->StopAllAndSelectItem(won, [&] { hasStopped = true; });
    ASSERT_TRUE(game.StepUntil([&] { return hasStopped; }, 200));
    // The strip reports its stop before it has settled, so the card nearest to the middle is read
    // only after the glide.
    game.Wait(1.2);
    const auto nearest = std::ranges::min(game.FindAll("Strip/Cards/ArticleCard"), {}, [](const auto& card) {
      return std::abs(card->GetTransform().Position().x - 640);
    });
    EXPECT_EQ(nearest->GetComponentInChildren<engine::Text>()->Value, std::to_string(won.Amount));
  }
}

TEST_F(RouletteTest, TheStripBrakesBesideItsItemAndGlidesOntoIt) {
  Game& game = Play();
  // 21 units of width 100 hold seven items three times over, which makes one round 700 wide.
  Stage(game, R"({"Name": "It", "Rect": {}, "Children": [{"Name": "Units"}], "Components": [
    {"Type": "ScrollView", "Content": "#Units", "MovementType": "Unrestricted", "Inertia": false},
    {"Type": "RouletteInfiniteScrollBehaviour", "UnitWidth": 100, "UnitCount": 21, "InfiniteScrollSpeed": 1200}]})");
  const auto strip = game.Find<RouletteInfiniteScrollBehaviour>();
  const auto position = [&] { return game.Object("It/Units").GetTransform().AsRect()->AnchoredPosition().x; };
  std::vector<int> reported;
  strip->OnSnapPositionChanged.Add([&](int index) { reported.push_back(index); });

  // Indices outside the range are held to its ends: -1 stops at 0 and 13 at 6.
  for (const auto& [asked, item] : {std::pair{3, 3}, {-1, 0}, {13, 6}}) {
    // Both the flag that the strip has braked and the place where it did. The callback refers to
    // it, so the loop below waits for it within the same round.
    std::optional<float> haltedAt;
    strip->StopInfiniteScrollingAtTargetIndex(asked, [&] { haltedAt = position(); });
    for (int frame = 0; frame < 400 && !haltedAt; ++frame) game.Step(1, 1.0 / 30);
    ASSERT_TRUE(haltedAt);
    // Rest lies in the middle one of the three rounds. For item 3 that is -100 * (7 + 3) = -1000.
    const float rest = -100.f * static_cast<float>(7 + item);
    // The strip may brake in any round, so whole rounds of 700 are taken off first. A halt at -265
    // is 735 from -1000, which leaves 35, the distance expected beside the item.
    EXPECT_NEAR(std::abs(std::remainder(*haltedAt - rest, 700.f)), 35, 8) << asked;
    game.Wait(1.2);
    // After the glide the position itself is compared, so the strip must also have come back to
    // the middle round.
    EXPECT_NEAR(position(), rest, 0.5f);
  }
  // One report for each stop; the units that ran past during the scrolling are not reported.
  EXPECT_THAT(reported, ElementsAre(3, 0, 6));
}

}  // namespace
