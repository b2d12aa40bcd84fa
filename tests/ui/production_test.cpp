/*
 * Plays through the factory and warehouse popups of a running game, from saved state to taps, and
 * checks both what is shown and which commands are sent. The helpers build pieces of a save as
 * JSON, Play starts the game from them, and the tests then tap by object path. Time moves in two
 * ways: Wait lets animations run, while Skip jumps ahead so that orders finish. SentCommands
 * gathers what was sent since the start of the test, so later checks list earlier commands too.
 * Tests that change the game data do so before Play.
 */
#include "app/presentation/CityManager.h"
#include "app/screens/PopupManager.h"
#include "model/factories/FactoryCommands.h"
#include "model/factories/FactoryModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "support/game/GameData.h"
#include "support/game/GameTest.h"
#include "ui/popups/production/factory/FactoryPopupBehaviour.h"
#include "world/camera/CameraBehaviour.h"
#include "world/station/FactoriesManagerBehaviour.h"
#include "world/station/StationWorldScreenBehaviour.h"
#include "world/station/premises/StationDockBehaviour.h"
#include "world/station/premises/StationWarehouseBuildingBehaviour.h"

using namespace testing;

namespace {

// Article ids of the game data. The JSON texts below write 150 out as a plain number.
constexpr int Timber = 100;
constexpr int Planks = 150;

class ProductionTest : public GameTest {
 protected:
  // Gives the "warehouse" member without the braces of the whole save, which the callers put round
  // it. The articles are one or more results of Of, joined by commas, and may not be empty because
  // a comma stands before them. Articles 2 and 3 are always in stock; 2 is what gems are counted
  // in, and neither takes up room in the warehouse.
  static std::string Stock(const std::string& articles, int level = 1) {
    return fmt::format(
        R"("warehouse": {{"Level": {}, "Articles": [{{"Id": 2, "Amount": 500}}, {{"Id": 3, "Amount": 5000}}, {}]}})",
        level, articles);
  }
  // Of(100, 40) gives {"Id": 100, "Amount": 40}; the doubled braces are how fmt writes a single
  // one.
  static std::string Of(int article, int amount) {
    return fmt::format(R"({{"Id": {}, "Amount": {}}})", article, amount);
  }
  // The wait gives popups time to open or close before the next look. Tests pass a shorter one to
  // catch a state that soon passes.
  static void Tap(Game& game, std::string_view path, double seconds = 0.6) {
    game.Tap(path);
    game.Wait(seconds);
  }
};

class FactoryPopupTest : public ProductionTest {
 protected:
  /// A sawmill with three slots, whose orders of planks finish at these times.
  Game& OpenSawmill(const std::vector<std::string>& finishTimes, const std::string& stock = Of(Timber, 40)) {
    std::string orders;
    for (const std::string& time : finishTimes) {
      // An "@" time counts from the start of the game, and a negative one is already over. An
      // order takes ten minutes, so the times of orders in a row lie ten minutes apart, as in -1,
      // 9 and 19 minutes: one finished, one in the furnace, one waiting.
      orders += fmt::format(R"({}{{"Product": {}, "CraftTime": "00:10:00", "FinishTime": "@{}"}})",
                            orders.empty() ? "" : ",", Of(Planks, 5), time);
    }
    return Open(Play("{" + Stock(stock) +
                     R"(, "factories": {"Factories": [{"DefinitionId": 1, "SlotCount": 3, "ProductOrders": [)" +
                     orders + "]}]}}"));
  }
  static Game& Open(Game& game, int factoryId = 1) {
    // Init chooses the factory to show and comes after Open, which returns the popup.
    game.Presentation().PopupManager->Open<FactoryPopupBehaviour>()->Init(factoryId);
    game.Wait(0.6);
    return game;
  }
  // Takes about half a second in all, so a new order still lies in its waiting place when this
  // returns and has not yet fallen into the furnace.
  static void OrderPlanks(Game& game) {
    Tap(game, "Products/Product/Select", 0.1);
    Tap(game, "Products/Product/Confirm", 0.4);
  }
  /// Waiting, in the furnace, finished: "x" for an order and "-" for an empty place, from the left.
  static std::string Line(Game& game) {
    const auto row = [&](std::string_view path) {
      auto slots = game.FindAll(path);
      // Sorted by position on screen, so that the line reads from left to right whatever order the
      // search returns. A place counts as taken when it holds a text.
      std::ranges::sort(slots, {}, [](const auto& slot) { return slot->GetTransform().Position().x; });
      std::string places;
      for (const auto& slot : slots)
        places += slot->template GetComponentsInChildren<engine::Text>().empty() ? '-' : 'x';
      return places;
    };
    // A factory with three slots has two waiting places, the furnace and three finished places, so
    // "x- x x--" is one order in each stage.
    return row("OrderSlot") + (game.Shows("Furnace/Holder") ? " x " : " - ") + row("FinishedSlot");
  }
};

TEST_F(FactoryPopupTest, OrdersFallIntoTheFurnaceAndComeOutToBeCollected) {
  Game& game = OpenSawmill({});
  EXPECT_EQ(Line(game), "-- - ---");
  Tap(game, "Products/Product/Select");
  game.Shot("factory-info");
  EXPECT_THAT(game.Texts("ProductInfo/Ingredients"), ElementsAre("40/10"));
  Tap(game, "Products/Product/Confirm", 0.4);
  EXPECT_EQ(Line(game), "x- - ---");
  EXPECT_FALSE(game.Shows("Furnace/Idle")) << "something is about to be made";
  OrderPlanks(game);
  // Two orders wait because the first has not had time to fall; two seconds later it lies in the
  // furnace and has freed a place.
  EXPECT_EQ(Line(game), "xx - ---");
  game.Wait(2);
  EXPECT_EQ(Line(game), "x- x ---");
  OrderPlanks(game);
  // The third order fills the last place and this one is refused. Of 40 timber three orders took
  // 10 each, which leaves 10.
  OrderPlanks(game);
  EXPECT_EQ(game.Get<IWarehouseModel>()->GetAmount(Timber), 10) << "a fourth order has no place";

  // Planks take 45 seconds, so 46 finish the first order and let the second fall into the furnace.
  game.Skip(46);
  game.Wait(1.5);
  EXPECT_EQ(Line(game), "x- x x--");
  game.Shot("factory");
  Tap(game, "FinishedSlot/Collect", 1.5);
  EXPECT_EQ(Line(game), "x- x ---");
  EXPECT_EQ(game.Get<IWarehouseModel>()->GetAmount(Planks), 5);
  // Three orders and one collection; the refused order sent nothing.
  EXPECT_THAT(SentCommands("Factory"), SizeIs(4));
}

TEST_F(FactoryPopupTest, SlotsWithoutMeasureDoNotFreezeTheGame) {
  // The number fits a signed 32-bit integer, but a place built for each slot would never be done.
  // The popup has to stay usable, which the order placed below shows.
  Game& game = Play(R"({"factories": {"Factories": [{"DefinitionId": 1, "SlotCount": 2000000000}]}})");
  game.Presentation().PopupManager->Open<FactoryPopupBehaviour>()->Init(1);
  game.Step(2, 0.3);  // a thousand slots are still slow to draw
  game.Tap("Products/Product/Select");
  game.Tap("Products/Product/Confirm");
  EXPECT_EQ(game.Get<IFactoryModel>()->GetFactories().front()->Session->ProductOrders.size(), 1u);
}

TEST_F(FactoryPopupTest, TheWorkshopOfAFestivalClosesWithItAndSellsNothingAfterwards) {
  constexpr int LanternWorkshop = 10, Lanterns = 200;
  constexpr double NineDays = 9 * 24 * 3600;
  Game& game = Open(Play(R"({"player": {"PlayerLevel": 6}, "factories": {"Factories": [
      {"DefinitionId": 10, "SlotCount": 2, "ProductOrders": []}]}})"),
                    LanternWorkshop);
  const OrderProductForGemsInput order{LanternWorkshop, Lanterns};
  EXPECT_TRUE(game.Presentation().ProcessCommand(order));
  // The same command is accepted before this jump and refused after it, as the festival is over by
  // then. The popup then closes without a tap.
  game.Skip(NineDays);
  game.Step();
  EXPECT_FALSE(game.Presentation().ProcessCommand(order));
  game.Wait(1);
  EXPECT_FALSE(game.Shows("FactoryPopup"));
}

TEST_F(FactoryPopupTest, TheArrowsRestBehindAQuestion) {
  Game& game = Open(Play(R"({"factories": {"Factories": [{"DefinitionId": 1, "SlotCount": 2, "ProductOrders": []},
                                                         {"DefinitionId": 2, "SlotCount": 6, "ProductOrders": []}]}})"));
  const std::vector<std::string> sawmill = game.Texts("FactoryPopup/Title");
  Tap(game, "Orders/AddSlot");
  ASSERT_TRUE(game.Shows("ConfirmationPopup"));
  // The question lies above the factory popup, so the arrow key must not change the factory
  // beneath it. Once Escape has closed the question, the same key does.
  game.Press(engine::Key::Right);
  EXPECT_EQ(game.Texts("FactoryPopup/Title"), sawmill);
  game.Press(engine::Key::Escape);
  game.Wait(0.6);
  game.Press(engine::Key::Right);
  EXPECT_NE(game.Texts("FactoryPopup/Title"), sawmill);
}

TEST_F(FactoryPopupTest, CancelsSpeedsUpAndGrows) {
  Game& game = OpenSawmill({"-00:01:00", "00:09:00", "00:19:00"});
  EXPECT_EQ(Line(game), "x- x x--");
  Tap(game, "OrderSlot/Cancel");
  Tap(game, "ConfirmationPopup/Confirm", 1.2);
  EXPECT_EQ(Line(game), "-- x x--");
  // Cancelling gives the 10 timber of the order back, 40 to 50.
  EXPECT_EQ(game.Get<IWarehouseModel>()->GetAmount(Timber), 50);

  Tap(game, "FactoryPopup/SpeedUp");
  Tap(game, "ConfirmationPopup/Gems", 1.2);
  // The hastened order does not join the finished ones but goes straight to the warehouse, which
  // now has 5 planks. The product finished earlier still lies in its place.
  EXPECT_EQ(Line(game), "-- - x--");
  EXPECT_EQ(game.Get<IWarehouseModel>()->GetAmount(Planks), 5);

  Tap(game, "FactoryPopup/AddSlot");
  Tap(game, "ConfirmationPopup/Gems");
  EXPECT_EQ(Line(game), "--- - x---");
  // The index counts from the oldest order and includes finished ones: the waiting order was 2
  // behind the finished one and the one in the furnace, which itself was 1.
  EXPECT_THAT(SentCommands("Factory"), ElementsAre(HasSubstr(R"("Index":2)"), HasSubstr(R"("Index":1)"), _));
}

TEST_F(FactoryPopupTest, AFullWarehouseTakesNeitherProductsNorIngredients) {
  // The first level has room for 200. With 196 taken, neither the 5 planks nor the 10 timber that
  // cancelling would return fit, so both taps end without a command.
  Game& game = OpenSawmill({"-00:01:00", "00:09:00", "00:19:00"}, Of(Timber, 196));
  Tap(game, "FinishedSlot/Collect", 0.1);
  EXPECT_TRUE(game.Object("FinishedSlot/Collect").GetComponentInParent<engine::Animator>()->IsInState("WarehouseFull"));
  Tap(game, "OrderSlot/Cancel");
  EXPECT_FALSE(game.Shows("ConfirmationPopup"));
  EXPECT_THAT(SentCommands("Factory"), IsEmpty());
}

TEST_F(FactoryPopupTest, ASlotOfTheFactoryShownBeforeCollectsNothing) {
  Game& game = Open(Play(R"({"player": {"PlayerLevel": 2}, "factories": {"Factories": [
      {"DefinitionId": 2, "SlotCount": 2}, {"DefinitionId": 1, "SlotCount": 2, "ProductOrders": [
        {"Product": {"Id": 150, "Amount": 5}, "CraftTime": "00:10:00", "FinishTime": "@-00:01:00"}]}]}})"));
  const auto collect = game.Object("FinishedSlot/Collect").GetComponent<engine::Button>();
  game.Find<FactoryPopupBehaviour>()->Init(2);
  // Invoked directly, with no step after the switch to factory 2, so the button still stems from
  // the slot of factory 1. It must neither log a fault nor collect anything.
  collect->OnClick.Invoke();
  EXPECT_THAT(_log.Faults(), IsEmpty());
  EXPECT_THAT(SentCommands("Factory"), IsEmpty());
}

TEST_F(FactoryPopupTest, AnAnswerIsForTheFactoryThatWasShown) {
  Game& game = Open(Play(R"({"player": {"PlayerLevel": 2}, "factories": {"Factories": [
      {"DefinitionId": 2, "SlotCount": 6}, {"DefinitionId": 1, "SlotCount": 2, "ProductOrders": [
        {"Product": {"Id": 150, "Amount": 5}, "CraftTime": "00:10:00", "FinishTime": "@00:09:00"}]}]}})"));
  const auto popup = game.Find<FactoryPopupBehaviour>();
  // Asks in factory 1, switches the popup to factory 2 and answers only then. The command must
  // still carry the factory that was shown when the question was asked. An empty answer is for the
  // video, which has no question.
  const auto answerAtAnother = [&](std::string_view ask, std::string_view answer, double seconds) {
    popup->Init(1);
    game.Wait(0.1);
    Tap(game, ask);
    popup->Init(2);
    if (!answer.empty()) game.Tap(answer);
    game.Wait(seconds);
  };
  // Gems and price are read before the purchase, so that the difference afterwards can be checked.
  const std::int32_t gems = game.Get<IWarehouseModel>()->GetAmount(2);
  const std::int32_t price = game.Get<IFactoryModel>()->GetSlotPrice(1).Amount;
  answerAtAnother("FactoryPopup/AddSlot", "ConfirmationPopup/Gems", 1);
  EXPECT_EQ(game.Get<IWarehouseModel>()->GetAmount(2), gems - price);
  answerAtAnother("FactoryPopup/Video", "", 5);
  EXPECT_EQ(popup->FactoryData()->Id(), 2);
  EXPECT_THAT(SentCommands("Factory"),
              ElementsAre(R"(Factory:ExtendSlots {"FactoryId":1})",
                          StartsWith(R"(Factory:SpeedUpProductWithVideoReward {"FactoryId":1)")));
}

TEST_F(FactoryPopupTest, OnlyTheTappedOrderIsCancelledAndNeverTheOneInTheFurnace) {
  Game& game =
      Open(Play("{" + Stock(Of(Timber, 40)) + R"(, "factories": {"Factories": [{"DefinitionId": 1, "SlotCount": 5,
      "ProductOrders": [{"Product": {"Id": 150, "Amount": 5}, "CraftTime": "00:01:00", "FinishTime": "@00:01:00"},
                        {"Product": {"Id": 150, "Amount": 5}, "CraftTime": "00:01:00", "FinishTime": "@00:02:00"},
                        {"Product": {"Id": 150, "Amount": 5}, "CraftTime": "00:01:00", "FinishTime": "@00:03:00"},
                        {"Product": {"Id": 150, "Amount": 5}, "CraftTime": "00:01:00", "FinishTime": "@00:04:00"},
                        {"Product": {"Id": 150, "Amount": 5}, "CraftTime": "00:01:00", "FinishTime": "@00:05:00"}]}]}})"));
  const auto orders = [&] { return game.Get<IFactoryModel>()->GetFactory(1)->Orders(); };
  const Shared<ProductOrder> fourth = orders()[3];
  auto slots = game.FindAll("OrderSlot/Cancel");
  ASSERT_THAT(slots, SizeIs(4));
  // With the waiting places from left to right, the one at index 2 holds the fourth order, since
  // the first of all lies in the furnace.
  std::ranges::sort(slots, {}, [](const auto& slot) { return slot->GetTransform().Position().x; });
  game.Tap(*slots[2]);
  game.Wait(0.6);
  // Two orders finish while the question is open, so the queue moves up by two places. The answer
  // must still cancel the fourth order and not whatever now lies in the tapped place: two are
  // finished, the third is in the furnace and the fifth waits.
  game.Skip(122);
  Tap(game, "ConfirmationPopup/Confirm", 1.2);
  EXPECT_THAT(orders(), AllOf(SizeIs(4), Not(Contains(fourth))));
  EXPECT_EQ(Line(game), "x--- x xx---");

  // The next one is about to fall into the furnace when it is tapped.
  game.Skip(300);
  game.Wait(1);
  OrderPlanks(game);
  // The tap comes about half a second after the order was placed, so it still shows in a waiting
  // place, yet no question appears. The list of cancel commands below holds just the earlier one.
  Tap(game, "OrderSlot/Cancel", 0.3);
  EXPECT_FALSE(game.Shows("ConfirmationPopup"));
  EXPECT_THAT(SentCommands("Factory:Cancel"), ElementsAre(R"(Factory:CancelProductOrder {"FactoryId":1,"Index":3})"));
}

TEST_F(FactoryPopupTest, AVideoFinishesOnlyWhatOutlastsIt) {
  Game& game = OpenSawmill({"00:00:25", "00:10:25"});
  // The order in the furnace has 25 seconds left, too few for a video, so the button shows its
  // waiting state. After the jump the next order lies there with about ten minutes to go, and the
  // video finishes it.
  EXPECT_TRUE(game.Shows("FactoryPopup/Video/Wait"));
  game.Skip(30);
  game.Wait(1);
  Tap(game, "FactoryPopup/Video", 5);
  EXPECT_EQ(Line(game), "-- - x--");
  EXPECT_THAT(SentCommands("Factory"), ElementsAre(HasSubstr("VideoStartedAt")));
}

TEST_F(FactoryPopupTest, MissingIngredientsAreBoughtForGems) {
  Game& game = OpenSawmill({}, Of(Timber, 3));
  Tap(game, "Products/Product/Select");
  // 3 of the 10 timber needed are in stock, and the amount that falls short is coloured.
  EXPECT_THAT(game.Texts("ProductInfo/Ingredients"), ElementsAre("<color=#B53F28>3</color>/10"));
  Tap(game, "Products/Product/Confirm");
  Tap(game, "ConfirmArticlesPopup/Gems");
  EXPECT_THAT(SentCommands("Factory"), ElementsAre(HasSubstr("ForGems")));

  Tap(game, "Products/Product/Select");
  Tap(game, "Products/Product/Confirm");
  // The factory popup closes while the question about the gems is still open; the answer must send
  // the order regardless.
  game.Presentation().PopupManager->Close<FactoryPopupBehaviour>();
  Tap(game, "ConfirmArticlesPopup/Gems");
  EXPECT_THAT(SentCommands("Factory"), ElementsAre(_, HasSubstr("ForGems"))) << "also when the window has gone";
}

TEST_F(FactoryPopupTest, ShowsOneProductAheadAndStepsRoundTheFactories) {
  Game& game =
      Open(Play(R"({"player": {"PlayerLevel": 2}, "factories": {"Factories": [{"DefinitionId": 4, "SlotCount": 8},
      {"DefinitionId": 1, "SlotCount": 2}, {"DefinitionId": 2, "SlotCount": 2}, {"DefinitionId": 10, "SlotCount": 2}]}})"));
  // The first product shows its yield and time. The next one is still locked for a player of level
  // 2 and shows just the level it needs, and nothing beyond it is listed.
  EXPECT_THAT(game.Texts("FactoryPopup/Products"), ElementsAre("5x", "45s", "Level\n3"));
  // Stepping back from the first factory goes round to the end, where 10 is passed over and 4
  // comes up.
  Tap(game, "FactoryPopup/Previous");
  EXPECT_EQ(game.Find<FactoryPopupBehaviour>()->FactoryData()->Id(), 4) << "10 belongs to an event that is not played";
  EXPECT_THAT(game.Texts("FactoryPopup/Products"), IsEmpty());
  // With eight slots no further one is for sale. The line below shows seven waiting places and
  // eight finished ones.
  EXPECT_FALSE(game.Shows("FactoryPopup/AddSlot"));
  EXPECT_EQ(Line(game), "------- - --------");
  game.Shot("factory-large");
}

TEST_F(FactoryPopupTest, ScrollsToItsLastProductAndKeepsWhatGoesIntoItInTheWindow) {
  // Puts all products into the sawmill at level 1, so that the row is too long for the window and
  // has to be scrolled.
  ChangeGameData(_folder, "UPDATE product SET factory_id = 1, level_req = 1;");
  Game& game = Open(Play("{" + Stock(Of(Timber, 40)) + "}"));
  const auto middle = [&](std::string_view path) {
    return engine::Vector2(game.FindAll(path).back()->GetTransform().Position());
  };
  const float end = game.Object("FactoryPopup/Products").GetTransform().AsRect()->WorldCorners()[3].x;
  // Drags the row to the left until the middle of its last product lies inside the right edge. The
  // limit of 20 lets the test fail rather than hang if the row does not move.
  for (int i = 0; i < 20 && middle("Products/Product").x > end; ++i) {
    const engine::Vector2 from(end - 20, middle("Products/Product").y);
    game.Drag(from, from - engine::Vector2(600, 0));
    game.Wait(0.5);
  }
  game.Tap(*game.FindAll("Products/Product/Select").back());
  game.Wait(0.3);
  game.Shot("factory-many");
  EXPECT_THAT(game.Texts("ProductInfo/Name"), ElementsAre("Paper Lanterns"));
  const auto right = [&](std::string_view path) {
    return game.Object(path).GetTransform().AsRect()->WorldCorners()[3].x;
  };
  // The card opens for the product furthest to the right, where it would be the first to stick out
  // of the window.
  EXPECT_LE(right("ProductInfo/Card"), right("FactoryPopup/Window"));
}

// A save in which factory 10 exists but its content is not unlocked, and special offer 4 is
// running for another hour. The next two tests share it and differ in the game data.
constexpr std::string_view WithoutTheLanternWorks =
    R"({"player": {"PlayerLevel": 3}, "unlocked_contents": {"UnlockedContents": []},
    "factories": {"Factories": [{"DefinitionId": 10, "SlotCount": 2}]},
    "shop": {"SpecialOffers": [{"DefinitionId": 4, "ExpireAt": "@01:00:00", "Presented": true, "SpecialOfferPacks": [{"DefinitionId": 6}]}]}})";

TEST_F(FactoryPopupTest, ALockedFactoryNamesWhatItLacksAndTakesNoOrders) {
  Game& game = Open(Play(WithoutTheLanternWorks), 10);
  game.Shot("factory-locked");
  EXPECT_THAT(game.Texts("FactoryPopup/Unavailable"), Contains("The Lantern Workshop"));
  Tap(game, "Products/Product/Select");
  // Choosing a product opens no information while the factory is locked, but the popup can still
  // be closed.
  EXPECT_FALSE(game.Shows("ProductInfo"));
  Tap(game, "FactoryPopup/Close");
  EXPECT_FALSE(game.Shows("FactoryPopup"));
}

TEST_F(FactoryPopupTest, ALockedFactoryThatIsOnOfferShowsTheOfferAndClosesWithIt) {
  // Ties the factory to content 4 and gives the offer the element that shows a factory. With both
  // set, the offer takes the place of the notice about what is missing.
  ChangeGameData(_folder,
                 "UPDATE factory SET unlocked_by = 4 WHERE id = 10;"  // it comes with the event's pass
                 "UPDATE offer_special SET shop_element = 'special_offer_factory' WHERE id = 4");
  Game& game = Open(Play(WithoutTheLanternWorks), 10);
  game.Shot("factory-offer");
  EXPECT_THAT(game.Texts("SpecialOfferPopup/Rewards"), ElementsAre("The Lantern Pass"));
  EXPECT_FALSE(game.Shows("FactoryPopup/Unavailable"));
  game.Presentation().PopupManager->CloseActual();
  game.Wait(0.6);
  // One call closes the offer, and the factory popup must go with it and not stay behind empty.
  EXPECT_FALSE(game.Presentation().PopupManager->IsAnyVisibleInstance());
}

TEST_F(FactoryPopupTest, AnOrderWaitsInTheFurnaceUntilAProductIsCollected) {
  // All three finished places are taken, so what is made next has nowhere to go. The new order
  // still falls into the furnace but does not run until a collection frees a place.
  Game& game = OpenSawmill({"-00:03:00", "-00:02:00", "-00:01:00"});
  EXPECT_TRUE(game.Shows("Furnace/Idle"));
  OrderPlanks(game);
  game.Wait(2);
  game.Shot("factory-blocked");
  EXPECT_EQ(Line(game), "-- x xxx");
  EXPECT_TRUE(game.Shows("Furnace/Blocked") && !game.Shows("Furnace/Running"));
  Tap(game, "FinishedSlot/Collect", 1.5);
  EXPECT_TRUE(game.Shows("Furnace/Running") && !game.Shows("Furnace/Blocked"));
}

TEST_F(ProductionTest, TheBuildingsOfTheStationOpenTheirPopups) {
  Game& game = Play(R"({"player": {"PlayerLevel": 3}, "events": {"Events": []}})");
  // Popups that open by themselves at the start would cover the buildings.
  game.Presentation().PopupManager->CloseAll();
  game.Wait(2);
  const auto station = game.Find<StationWorldScreenBehaviour>();
  const std::pair<engine::Ref<engine::Transform>, std::string> cases[] = {
      {station->FactoriesManager()->GetTransform(1), "FactoryPopup"},
      {&game.Find<StationWarehouseBuildingBehaviour>()->GetTransform(), "WarehousePopup"},
      {&station->DockBuilding()->GetTransform(), "ShipPopup"}};
  for (const auto& [building, popup] : cases) {
    // Brings the building into view, as it can be tapped only where the camera shows it. The three
    // seconds leave time for the movement to end.
    station->MainCamera()->StartFollowing(building.get(), {.AutoDisableIfObjectLeavesScreen = true});
    game.Wait(3);
    game.Tap(building->Object());
    game.Wait(0.6);
    Tap(game, popup + "/Close");
    EXPECT_FALSE(game.Shows(popup));
  }
}

using WarehousePopupTest = ProductionTest;

TEST_F(WarehousePopupTest, ListsTheStockAndFollowsAnUpgrade) {
  Game& game = Play("{" + Stock(Of(Planks, 20) + "," + Of(Timber, 180)) + "}");
  EXPECT_TRUE(game.Shows("Hud/Warehouse/Badge/Number"));
  Tap(game, "Hud/Warehouse");
  game.Shot("warehouse");
  // Timber comes first although the save names planks first. Together they make 200, the whole
  // room of the first level, so the number of used places is not white.
  EXPECT_THAT(game.Texts("WarehousePopup/Tiles"), ElementsAre(StartsWith("Timber"), "180", StartsWith("Planks"), "20"));
  EXPECT_THAT(game.FindAll("Tiles/ArticleTile"), SizeIs(18));
  const engine::Ref<engine::Text> used = game.Object("Capacity/Used").GetComponent<engine::Text>();
  EXPECT_LT((*used->Color).G, 0.5f);

  Tap(game, "WarehousePopup/Upgrade");
  game.Shot("warehouse-upgrade");
  EXPECT_THAT(game.Texts("UpgradeWarehousePopup/Room"), ElementsAre("200", "300"));
  EXPECT_FALSE(game.Shows("UpgradeWarehousePopup/People")) << "the first upgrade needs none";
  // The upgrade costs 5 planks: 20 become 15 and the total falls from 200 to 195, now out of 300.
  // With room to spare the number turns white and the badge on the sign goes.
  Tap(game, "UpgradeWarehousePopup/Buy");
  EXPECT_THAT(game.Texts("Capacity/Plate"), IsSupersetOf({"195", "/ 300"}));
  EXPECT_THAT(game.Texts("WarehousePopup/Tiles"), Contains("15"));
  EXPECT_EQ((*used->Color).G, 1);
  EXPECT_FALSE(game.Shows("Hud/Warehouse/Badge/Number"));

  Tap(game, "WarehousePopup/Upgrade");
  EXPECT_THAT(game.Texts("UpgradeWarehousePopup/People"), ElementsAre(EndsWith(" / 40")));
  Tap(game, "UpgradeWarehousePopup/Buy");
  EXPECT_TRUE(game.Shows("UpgradeWarehousePopup")) << "too few people for the next level";
  // The space after "Upgrade" keeps the command for gems from matching. The second try sent
  // nothing, so one command remains.
  EXPECT_THAT(SentCommands("Warehouse"), ElementsAre(StartsWith("Warehouse:Upgrade ")));
}

TEST_F(WarehousePopupTest, ItsSignCountsThePeopleOfThePlainCity) {
  constexpr int People = 15;
  // At level 2 the next upgrade asks for 40 people, which is just what is in stock. The goods stay
  // far below the room of 300, so the badge is there for the upgrade and not for a full warehouse.
  Game& game = Play("{" + Stock(Of(Planks, 10) + "," + Of(People, 40), 2) + "}");
  EXPECT_TRUE(game.Shows("Hud/Warehouse/Badge/Number"));
}

TEST_F(WarehousePopupTest, TheGrowingCityHasToolsAndTakesGemsForWhatIsMissing) {
  Game& game = Play("{" + Stock(Of(55, 3)) + R"(, "player": {"PlayerLevel": 5}, "city_loop": {"Parcels": [1]}})");
  game.Presentation().PopupManager->CloseAll();
  game.Presentation().CityManager->OpenWarehouse();
  game.Wait(0.6);
  Tap(game, "WarehousePopup/ToolsTab");
  game.Shot("warehouse-tools");
  // The one tool in stock shows its 3, and the other tiles are listed as well. Tools have their
  // own tab without the capacity plate.
  EXPECT_THAT(game.Texts("Tools/Tiles"), AllOf(SizeIs(26), Contains("3").Times(1)));
  EXPECT_THAT(game.Texts("Tools/Tiles").front(), StartsWith("Shovel"));
  EXPECT_FALSE(game.Shows("WarehousePopup/Capacity"));

  Tap(game, "WarehousePopup/MaterialsTab");
  Tap(game, "WarehousePopup/Upgrade");
  // Here the second number is the gain; in the plain city the same place shows the new total of
  // 300.
  EXPECT_THAT(game.Texts("UpgradeWarehousePopup/Room"), ElementsAre("200", "+100"));
  Tap(game, "UpgradeWarehousePopup/Help");
  game.Shot("city-info");
  Tap(game, "CityInfoPopup/Close");
  Tap(game, "UpgradeWarehousePopup/Buy");
  // The materials for the upgrade are not in stock, so buying asks for gems first and the single
  // command sent is the one for gems.
  Tap(game, "ConfirmArticlesPopup/Gems");
  EXPECT_THAT(game.Texts("Capacity/Most"), ElementsAre("/ 300"));
  EXPECT_THAT(SentCommands("Warehouse"), ElementsAre(StartsWith("Warehouse:UpgradeForGems")));
}

}  // namespace
