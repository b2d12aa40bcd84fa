/*
 * Opens the popups around the city, its shop, its parcels, the replacing of tasks and the harbour,
 * and follows each from tap to command. PlayAt starts a player of a given level without live
 * events and clears the screen, Open shows a popup with its data, and Tap leaves time for the
 * reaction. The tests then compare texts and visible objects with the list of commands the server
 * received. Skip moves the time on where a countdown has to run out, and some frames must follow
 * before the popup shows it.
 */
#include "app/presentation/CityManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "engine/ui/Button.h"
#include "model/city/CityBuildingModel.h"
#include "model/city/CityLoopModel.h"
#include "model/definitions/Definitions.h"
#include "model/goals/TaskListModel.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerCommands.h"
#include "model/ships/ShipContractModel.h"
#include "model/ships/ShipModel.h"
#include "model/warehouse/WarehouseCommands.h"
#include "model/warehouse/WarehouseModel.h"
#include "support/game/GameData.h"
#include "support/game/GameTest.h"
#include "ui/popups/city/CancelUpgradeTaskPopupBehaviour.h"
#include "ui/popups/city/CityLoopParcelPopupBehaviour.h"
#include "ui/popups/common/ReplacePopupBehaviour.h"
#include "ui/popups/harbour/ShipPopupBehaviour.h"

using namespace testing;

namespace {

class CityPopupTest : public GameTest {
 protected:
  // `sections` are members of the player's JSON without outer braces, such as "jobs": {…}. In the
  // format text a doubled brace stands for a single one.
  Game& PlayAt(int level, const std::string& sections) {
    Game& game =
        Play(fmt::format(R"({{"player": {{"PlayerLevel": {}}}, "events": {{"Events": []}}, {}}})", level, sections));
    // Whatever opened by itself at the start would lie above what the test wants to tap.
    game.Presentation().PopupManager->CloseAll();
    game.Wait(1.5);
    return game;
  }
  template <class Popup, class... Arguments>
  static void Open(Game& game, const Arguments&... arguments) {
    // Init comes before any frame passes, so the popup is never drawn without its data.
    game.Presentation().PopupManager->Open<Popup>()->Init(arguments...);
    game.Wait(0.6);
  }
  static void Tap(Game& game, std::string_view path, double seconds = 0.6) {
    game.Tap(path);
    game.Wait(seconds);
  }
  static CityManager& City(Game& game) { return *game.Presentation().CityManager; }
  // A parcel of -1 means that the shop was opened without one being chosen.
  static void OpenShop(Game& game, CityShopCategoryOrder category, int parcel = -1) {
    City(game).OpenCityShopPopup(category, parcel);
    game.Wait(0.6);
  }
  // Places count from 0 in the order of the shown cards. A place without a card is not allowed,
  // because the result is followed at once.
  static void TapCard(Game& game, int place) {
    game.Tap(*City(game).FindShopObjectForTutorialById(place));
    game.Wait(1);
  }
};

TEST_F(CityPopupTest, TheClassicShopMarksWhatIsNewOnceAndHandsItsChoiceToThePanel) {
  // Both buildings have parcel -1, which means that they are stored and appear in the inventory
  // tab.
  Game& game = PlayAt(2, R"("city_building_shop": {"Shops": [], "Buildings": [
      {"InstanceId": 7, "DefinitionId": 2, "ParcelNumber": -1, "PopulationCount": 10},
      {"InstanceId": 9, "DefinitionId": 1, "ParcelNumber": -1, "PopulationCount": 20}]})");
  OpenShop(game, CityShopCategoryOrder::Shop, 2);
  game.Shot("city-shop");
  EXPECT_TRUE(game.Shows("Card/New") && game.Shows("Card/Conditions"));

  // Only the cottage is marked as new, so it leads the list with the only "New" in it. Visiting
  // the tab uses the mark up: at the next visit the bakery is first.
  game.Get<ICityBuildingModel>()->GetBuildingByInstanceId(9)->IsNew = true;
  Tap(game, "CityShopPopup/InventoryTab");
  game.Shot("city-stored");
  EXPECT_THAT(game.Texts("Stored/Viewport"), Contains("New").Times(1));
  EXPECT_THAT(game.Texts("Stored/Viewport").front(), StartsWith("Cottage"));
  Tap(game, "CityShopPopup/InventoryTab");
  EXPECT_THAT(game.Texts("Stored/Viewport").front(), StartsWith("Bakery"));
  Tap(game, "CityShopPopup/ShopTab");
  EXPECT_FALSE(game.Shows("Card/New"));

  // A locked building must not close the shop; the card at place 0 does, and passes on parcel 2
  // from OpenShop.
  TapCard(game, 2);
  EXPECT_TRUE(City(game).IsCityShopPopupVisible()) << "the schoolhouse is not unlocked";
  TapCard(game, 0);
  EXPECT_FALSE(City(game).IsCityShopPopupVisible());
  Tap(game, "CityPanel/Confirm");
  EXPECT_THAT(SentCommands("CityBuilding:"), ElementsAre(HasSubstr(R"("BuildingDefinitionId":1,"Parcel":2)")));
}

TEST_F(CityPopupTest, TheGrowingCitySellsByLevelAndOnlyWithAnEmptyParcel) {
  _isRich = true;
  // Buildings 2 and 3 have no parcel number and are therefore stored, while the only parcel is
  // taken by building 1.
  Game& game = PlayAt(3, R"("city_loop": {"Parcels": [1], "Buildings": [
      {"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "Level": 1}, {"InstanceId": 2, "DefinitionId": 1, "Level": 2},
      {"InstanceId": 3, "DefinitionId": 2, "Level": 5}]})");
  EXPECT_THAT(game.Texts("Hud/City/Badge"), ElementsAre("2")) << "the offers that the level allows";
  OpenShop(game, CityShopCategoryOrder::Inventory);
  // The stored building of level 5 comes before that of level 2.
  EXPECT_THAT(game.Texts("Stored/Card/Level"), ElementsAre(StartsWith("5/")));
  Tap(game, "CityShopPopup/RegionTab");
  game.Shot("loop-shop");
  TapCard(game, 2);
  EXPECT_FALSE(game.Shows("ConfirmArticlesPopup")) << "it is sold from level 6";
  // This offer is within the level, but no parcel is free. The player is told so before any
  // question about paying.
  TapCard(game, 0);
  EXPECT_FALSE(game.Shows("ConfirmArticlesPopup")) << "nobody is asked for gems in vain";
  EXPECT_THAT(game.Texts("Toast"), Contains(testing::StartsWith("No empty plot")));
  Tap(game, "CityShopPopup/Close");
  // Having seen the offers, the player is no longer reminded of them.
  EXPECT_FALSE(game.Shows("Hud/City/Badge/Number"));

  game.Tap(City(game).BuildingsManagerBehaviour->GetParcelTransform(2)->Object());
  game.Wait(0.6);
  // The popup opens for parcel 2 and moves on to 3, so the purchase has to name 3 and not the
  // parcel that was tapped.
  Tap(game, "ParcelPopup/Next");
  game.Shot("parcel");
  Tap(game, "ParcelPopup/Buy");
  OpenShop(game, CityShopCategoryOrder::Inventory, 3);
  // The first card is building 3, and parcel 3 was given to the shop, so both numbers are 3 in the
  // command.
  TapCard(game, 0);
  Tap(game, "CityLoopPanel/Confirm");
  EXPECT_THAT(SentCommands("CityLoop:"),
              ElementsAre(R"(CityLoop:Parcel:Purchase {"Parcel":3})", HasSubstr(R"({"Parcel":3,"BuildingId":3})")));
}

// The parameter is more JSON for the player, appended to the sections; it begins with a comma, or
// is empty for the classic city.
class CityBadgeTest : public CityPopupTest, public WithParamInterface<const char*> {};

TEST_P(CityBadgeTest, EachLevelPutsTheNumberOfOffersBackOnTheButton) {
  Game& game = PlayAt(5, std::string(R"("warehouse": {"Articles": [{"Id": 1, "Amount": 5000}]})") + GetParam());
  OpenShop(game, CityShopCategoryOrder::Shop);
  // Opening the shop counts as seeing its offers, and that clears the badge; the new level must
  // bring it back.
  Tap(game, "CityShopPopup/Close");
  EXPECT_FALSE(game.Shows("Hud/City/Badge/Number"));
  EXPECT_TRUE(game.Presentation().ProcessCommand(PlayerLevelUpInput{}));
  game.Step();
  EXPECT_TRUE(game.Shows("Hud/City/Badge/Number"));
}

INSTANTIATE_TEST_SUITE_P(BothCities, CityBadgeTest, Values("", R"(, "city_loop": {"Parcels": [1], "Buildings": []})"));

TEST_F(CityPopupTest, AParcelWithoutItsToolsTakesGemsOnlyWhenConfirmed) {
  Game& game = PlayAt(4, R"("city_loop": {"Parcels": [1, 2, 3]})");
  // The first round declines and the second accepts. The check at the top of the second round
  // shows that declining sent nothing.
  for (const char* answer : {"ConfirmArticlesPopup/Close", "ConfirmArticlesPopup/Gems"}) {
    EXPECT_THAT(SentCommands("CityLoop:"), IsEmpty());
    game.Tap(City(game).BuildingsManagerBehaviour->GetParcelTransform(4)->Object());
    game.Wait(0.6);
    Tap(game, "ParcelPopup/Buy");
    Tap(game, answer);
  }
  EXPECT_THAT(SentCommands("CityLoop:"), ElementsAre(R"(CityLoop:Parcel:PurchaseForGems {"Parcel":4})"));
}

TEST_F(CityPopupTest, AParcelBeyondTheLevelNamesItAndItsHelpLeadsToTheDock) {
  Game& game = PlayAt(4, R"("city_loop": {"Parcels": [1, 2, 3]})");
  // Opened directly with the definition, as parcel 5 is beyond what level 4 can buy.
  Open<CityLoopParcelPopupBehaviour>(game, game.Presentation().Definitions().Get<CityLoopParcelDefinition>(5));
  game.Shot("parcel-locked");
  EXPECT_THAT(game.Texts("ParcelPopup/Locked"), ElementsAre(HasSubstr("6"), "6"));
  Tap(game, "ParcelPopup/Buy");
  // Buying has no effect on a locked parcel: the popup stays, and no command is expected at the
  // end.
  EXPECT_TRUE(game.Shows("ParcelPopup") && !game.Shows("ParcelPopup/Next"));
  Tap(game, "ParcelPopup/Help");
  Tap(game, "CityInfoPopup/ToDock");
  // Going to the dock has to close the popup beneath the help as well.
  EXPECT_FALSE(game.Shows("ParcelPopup"));
  EXPECT_THAT(SentCommands("CityLoop:"), IsEmpty());
}

TEST_F(CityPopupTest, EachHelpOfTheGrowingCityHasItsOwnTextAndLeadsToTheDock) {
  Game& game = PlayAt(9, R"("city_loop": {"Parcels": [1, 2, 3]})");
  // A set keeps equal texts once, so four entries prove that no two helps share their text.
  std::set<std::string> texts;
  for (const char* about : {"Parcel", "ShipTrade", "Upgrade", "UpgradeWarehouse"}) {
    // The popups are opened by name, which lets one loop serve four types.
    game.Presentation().PopupManager->Open(fmt::format("CityLoop{}InfoPopupBehaviour", about));
    game.Wait(0.6);
    texts.insert(game.Texts("CityInfoPopup/Body").at(0));
    EXPECT_TRUE(*game.Object("CityInfoPopup/ToDock").GetComponent<engine::Button>()->Interactable) << about;
    Tap(game, "CityInfoPopup/Close");
  }
  EXPECT_THAT(texts, SizeIs(4));
}

TEST_F(CityPopupTest, ALocationAsksForItsLookOnceAndThenGoesOn) {
  // An empty list replaces the look that the welcome steps chose for location 6, so the location
  // has to ask again.
  Game& game = PlayAt(1, R"("locations": {"Skins": []})");
  game.Presentation().ScreenNavigatorManager->NavigateToLocation(6, {.OpenLocation = true, .ZoomIn = true});
  // The popup may already exist behind the transition; tapping makes sense only when that is gone.
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("SkinPopup") && !game.Shows("ScreenTransitionPopup"); }, 100));
  game.Wait(1);
  const auto cells = game.FindAll("SkinPopup/Skin");
  ASSERT_THAT(cells, SizeIs(2));
  game.Tap(*cells[1]);
  game.Wait(0.5);
  game.Shot("skins");
  // The tapped look is drawn larger than the other one.
  EXPECT_GT(cells[1]->GetTransform().LocalScale().x, cells[0]->GetTransform().LocalScale().x);
  game.Tap(*game.FindAll("SkinPopup/Choose")[1]);
  game.Wait(1);
  // After the choice, the popup that the location would have opened anyway must follow.
  EXPECT_TRUE(!game.Shows("SkinPopup") && game.Presentation().PopupManager->IsAnyVisibleInstance());
  EXPECT_THAT(SentCommands("Skin"), ElementsAre(R"(Location:Skin:Change {"LocationId":6,"SkinId":2})"));
}

using ReplacePopupTest = CityPopupTest;

TEST_F(ReplacePopupTest, EachKindOfWorkHasItsOwnCommandAndWayToPay) {
  // The contract's next free replacement is an hour away, so the ship has to be paid for, while
  // the goal and the building can still be replaced for free.
  Game& game =
      PlayAt(2, R"("ship_contracts": {"NextReplaceAt": "@01:00:00", "Contracts": [{"Slot": 1, "ContractListId": 2,
      "ArrivalAt": "@00:00:00", "AvailableTo": "@9.00:00:00", "Conditions": [{"Id": 100, "Amount": 1}]}]})");
  const auto goals = game.Get<ITaskListModel>()->FindTaskList("1");
  Open<ReplacePopupBehaviour>(game, TaskRelationData::GetTasks(goals).front());
  Tap(game, "ReplacePopup/Free");
  Open<ReplacePopupBehaviour>(game, game.Get<ICityBuildingModel>()->GetBuildingByInstanceId(1));
  Tap(game, "ReplacePopup/Free");
  // Contract list 2, slot 1, as in the JSON above.
  Open<ReplacePopupBehaviour>(game, game.Get<IShipContractModel>()->TryGet({2, 1}));
  game.Shot("replace");
  Tap(game, "ReplacePopup/Gems");
  EXPECT_THAT(game.Texts("ConfirmationPopup"), Contains("Do you want to spend gems on this?"));
  Tap(game, "ConfirmationPopup/Gems");
  // The list stays empty until the answer brings a new task; without this wait there would be no
  // front element to open.
  ASSERT_TRUE(game.StepUntil([&] { return !goals->SessionData->Tasks.empty(); }));
  Open<ReplacePopupBehaviour>(game, TaskRelationData::GetTasks(goals).front());
  // The video needs longer than an ordinary tap. The free replacement is used up by now, so this
  // one is paid by watching.
  Tap(game, "ReplacePopup/Video", 5);
  EXPECT_FALSE(game.Shows("ReplacePopup"));
  // The last number tells the ways of paying apart: 2 for gems and 16 for the video.
  EXPECT_THAT(SentCommands("Replace"),
              ElementsAre(R"(Task:Replace {"TaskListId":"1","Id":"first-jobs"})",
                          R"(CityBuilding:UpgradeTask:Replace {"BuildingId":1})",
                          R"(ShipContract:ReplaceInstantly {"ContractListId":2,"Slot":1,"ArticleId":2})",
                          AllOf(StartsWith("Task:ReplaceInstantly"), EndsWith(R"("ArticleId":16})"))));
}

TEST_F(ReplacePopupTest, TurnsFreeWhileItIsOpenAndRefusesAJobThatIsBegun) {
  Game& game = PlayAt(1, R"("jobs": {"NextReplaceAt": "@00:05:00", "Jobs": [{"Id": "a", "Slot": 1, "JobLocationId": 1,
      "JobLevel": 1, "Multiplier": 1, "TravelTime": "00:10:00", "RequiredArticle": {"Id": 100, "Amount": 9}}]})");
  const Shared<JobData> job = game.Get<IJobModel>()->GetJobByJobLocationId(1);
  Open<ReplacePopupBehaviour>(game, job);
  EXPECT_THAT(game.Texts("ReplacePopup/Time"), ElementsAre(StartsWith("4m")));
  // The five minutes are over now, and the open popup has to change from gems to free without
  // being opened again.
  game.Skip(300);
  game.Step(29);
  EXPECT_TRUE(game.Shows("ReplacePopup/Free") && !game.Shows("ReplacePopup/Gems"));
  // Set directly on the session, as if one of the 9 goods had been delivered; a job that is begun
  // can no longer be replaced.
  job->Session()->CurrentArticleAmount = 1;
  game.Step(29);
  EXPECT_TRUE(game.Shows("ReplacePopup/Refusal") && !game.Shows("ReplacePopup/Free"));
}

TEST_F(ReplacePopupTest, AJobIsReplacedFromItsCardAndItsPopupCloses) {
  // No time for the next replacement is given, so the free button is there from the start.
  Game& game = PlayAt(1, R"("jobs": {"Jobs": [{"Id": "a", "Slot": 1, "JobLocationId": 1,
      "JobLevel": 1, "Multiplier": 1, "TravelTime": "00:10:00", "RequiredArticle": {"Id": 100, "Amount": 9}}]})");
  game.Presentation().ScreenNavigatorManager->NavigateToLocation(6, {.OpenLocation = true, .ZoomIn = true});
  ASSERT_TRUE(
      game.StepUntil([&] { return game.Shows("SendToJobPopup") && !game.Shows("ScreenTransitionPopup"); }, 100));
  game.Wait(1);
  Tap(game, "JobCard/Replace");
  Tap(game, "ReplacePopup/Free");
  EXPECT_THAT(SentCommands("Replace"), ElementsAre(R"(Job:Replace {"JobLocationId":1})"));
  // The popup of the replaced job closes after the replacing one, hence the further wait.
  game.Wait(0.6);
  EXPECT_FALSE(game.Shows("SendToJobPopup"));
}

TEST_F(ReplacePopupTest, TheGrowingCityHasCommandsOfItsOwn) {
  Game& game = PlayAt(2, R"("city_loop": {"Parcels": [1], "Buildings": [{"InstanceId": 4, "DefinitionId": 1,
      "ParcelNumber": 1, "UpgradeTask": {"AvailableFrom": "@00:00:00", "RequiredArticles": [{"Id": 100, "Amount": 1}]}}]})");
  // The same popup as in the classic city, but given a loop building; the type of its argument
  // decides the command.
  Open<ReplacePopupBehaviour>(game, game.Get<ICityLoopModel>()->GetBuildingByInstanceId(4));
  Tap(game, "ReplacePopup/Free");
  EXPECT_THAT(SentCommands("Replace"), ElementsAre(R"(CityLoop:Building:UpgradeTask:Replace {"BuildingId":4})"));
}

TEST_F(CityPopupTest, AnUpgradeTaskIsCancelledAfterAQuestion) {
  Game& game = Play();
  // The building is passed by its number alone. Cancelling a task sends the same command as
  // replacing it.
  Open<CancelUpgradeTaskPopupBehaviour>(game, 1);
  Tap(game, "CancelUpgradeTaskPopup/Confirm");
  EXPECT_THAT(SentCommands("Replace"), ElementsAre(R"(CityBuilding:UpgradeTask:Replace {"BuildingId":1})"));
}

class ShipPopupTest : public CityPopupTest {
 protected:
  /// It pays 40 keys, and leaves after a minute.
  Game& OpenTrade(int timberWanted) {
    // The player owns 20 of article 100: a trade for 20 just works, one for 15 leaves 5, and one
    // for 21 cannot be made.
    Game& game = PlayAt(
        3, fmt::format(R"("ship_offers": [{{"DefinitionId": 3, "ArrivalAt": "@-00:10:00", "ExpireAt": "@00:01:00",
        "Conditions": [{{"Id": 100, "Amount": {}}}], "Reward": {{"Items": [{{"Id": 8, "Value": 4, "Amount": 40}}]}}}}])",
                       timberWanted));
    Open<ShipPopupBehaviour>(game, game.Get<IShipModel>()->GetShips().front());
    return game;
  }
};

TEST_F(ShipPopupTest, AVideoDoublesThePayAndKeepsAShipThatWouldHaveLeft) {
  Game& game = OpenTrade(20);
  const std::int32_t keys = game.Get<IWarehouseModel>()->GetAmount(SpecialArticles::Keys);
  game.Shot("ship");
  // The short wait leaves the video running, so that the ship's minute runs out during it.
  Tap(game, "ShipPopup/Video", 0.1);
  game.Skip(120);
  game.Wait(6);
  // The pay of 40 keys, doubled.
  EXPECT_THAT(game.Texts("Paid/Articles"), ElementsAre("80"));
  // Neither closing nor Escape may lose the doubled pay: the popup stays until it is accepted,
  // which the tap below relies on.
  Tap(game, "ShipPopup/Close");
  game.Press(engine::Key::Escape);
  game.Wait(0.6);
  Tap(game, "ShipPopup/Accept");
  EXPECT_FALSE(game.Shows("ShipPopup"));
  EXPECT_EQ(game.Get<IWarehouseModel>()->GetAmount(SpecialArticles::Keys), keys + 80);
  EXPECT_THAT(SentCommands("Ship:"), ElementsAre(StartsWith("Ship:AcceptWithVideoReward")));
}

TEST_F(ShipPopupTest, APlainTradeTakesTheGoodsAndPaysOnce) {
  Game& game = OpenTrade(15);
  const std::int32_t keys = game.Get<IWarehouseModel>()->GetAmount(SpecialArticles::Keys);
  Tap(game, "ShipPopup/Accept");
  EXPECT_FALSE(game.Shows("ShipPopup"));
  EXPECT_EQ(game.Get<IWarehouseModel>()->GetAmount(100), 5);
  EXPECT_EQ(game.Get<IWarehouseModel>()->GetAmount(SpecialArticles::Keys), keys + 40);
  // The space after the name matters, as it tells this command from "Ship:AcceptWithVideoReward".
  EXPECT_THAT(SentCommands("Ship:"), ElementsAre(StartsWith("Ship:Accept ")));
}

TEST_F(ShipPopupTest, ATradeThatIsRefusedLeavesThePopupOpen) {
  Game& game = OpenTrade(15);
  // Selling 10 of 20 leaves 10, too few for the 15 wanted, while the popup still offers the trade
  // it was opened with.
  game.Presentation().ProcessCommand(SellArticleInput{.ArticleId = 100, .Amount = 10});
  Tap(game, "ShipPopup/Accept");
  EXPECT_TRUE(game.Shows("ShipPopup"));
  EXPECT_THAT(SentCommands("Ship:"), IsEmpty());
  // No goods may fly to the stock for a trade that did not take place.
  EXPECT_FALSE(game.Shows("FlyingCount"));
}

TEST_F(ShipPopupTest, ATicketThatComesByItselfCanBeUsedAtOnce) {
  Game& game = PlayAt(3, R"("ship_offers": [], "tickets": {"Tickets": [
      {"Category": "harbour", "CurrentCount": 0, "NextAvailableAt": "@00:10:00"}]})");
  // An empty pointer opens the popup without a ship, so it shows the tickets.
  Open<ShipPopupBehaviour>(game, Shared<ShipData>());
  EXPECT_TRUE(game.Shows("Tickets/Purchase"));
  game.Skip(600);
  game.Step(30);
  EXPECT_FALSE(game.Shows("Tickets/Purchase"));
  Tap(game, "Tickets/Call");
  EXPECT_THAT(SentCommands("Ticket:"), ElementsAre(StartsWith("Ticket:Use")));
}

class ShipWithoutTicketsTest : public ShipPopupTest {
 protected:
  Game& AwaitShip() {
    // This must come before PlayAt, because the server is given the game data when it starts.
    ChangeGameData(_folder, "UPDATE game_settings SET value = '0' WHERE name = 'are_ship_loop_tickets_enabled'");
    // The ship is an hour away and has a duration instead of an end, so its stay cannot begin
    // before it is activated.
    Game& game = PlayAt(3, R"("ship_offers": [{"DefinitionId": 3, "ArrivalAt": "@01:00:00", "Duration": 600,
        "Conditions": [{"Id": 100, "Amount": 5}, {"Id": 101, "Amount": 50}, {"Id": 150, "Amount": 2}],
        "Reward": {"Items": [{"Id": 8, "Value": 4, "Amount": 40}, {"Id": 8, "Value": 10, "Amount": 2}]}}])");
    Open<ShipPopupBehaviour>(game, game.Get<IShipModel>()->GetShips().front());
    return game;
  }
};

TEST_F(ShipWithoutTicketsTest, AShipThatArrivesBeginsItsStay) {
  Game& game = AwaitShip();
  game.Shot("ship-underway");
  EXPECT_THAT(game.Texts("Underway/Arrival/Text"), ElementsAre(StartsWith("59m")));
  // Exactly the hour until arrival. The open popup notices it and sends the activation without a
  // tap.
  game.Skip(3600);
  game.Step(7);
  game.Shot("ship-short");
  EXPECT_TRUE(game.Shows("ShipPopup/Trade"));
  EXPECT_THAT(SentCommands("Ship:"), ElementsAre(R"(Ship:Activate {"ShipId":3})"));
}

TEST_F(ShipWithoutTicketsTest, GemsBringItInAtOnce) {
  Game& game = AwaitShip();
  Tap(game, "ShipPopup/SpeedUp");
  Tap(game, "ConfirmationPopup/Gems");
  EXPECT_TRUE(game.Shows("ShipPopup/Trade"));
  // The order matters: the ship is first brought in and only then activated.
  EXPECT_THAT(SentCommands("Ship:"), ElementsAre(R"(Ship:SpeedUp {"ShipId":3})", R"(Ship:Activate {"ShipId":3})"));
}

TEST_F(ShipPopupTest, WithoutTheGoodsThereIsNoTradeAndTheShipLeaves) {
  // One more than the player owns.
  Game& game = OpenTrade(21);
  EXPECT_FALSE(game.Shows("ShipPopup/Accept"));
  // Two minutes are past the ship's one, and nothing holds it here, so the popup closes by itself.
  game.Skip(120);
  game.Wait(1);
  EXPECT_FALSE(game.Shows("ShipPopup"));
}

TEST_F(ShipPopupTest, ABoughtTicketCallsAShip) {
  Game& game = PlayAt(
      3, R"("tickets": {"Tickets": [{"Category": "harbour", "CurrentCount": 0, "NextAvailableAt": "@00:20:00"}]})");
  Open<ShipPopupBehaviour>(game);
  EXPECT_THAT(game.Texts("ShipPopup/Count"), ElementsAre("<color=#B53F28>0</color> / 5"));
  Tap(game, "ShipPopup/Purchase");
  Tap(game, "ConfirmArticlesPopup/Gems");
  // Calling is possible only after the bought ticket has come.
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("ShipPopup/Call"); }, 200));
  game.Shot("tickets");
  game.Tap("ShipPopup/Call");
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("ShipPopup/Trade"); }, 200));
  // The popup was open when the ship came, so it was activated at once.
  EXPECT_TRUE(game.Get<IShipModel>()->GetShips().front()->WasActivated());
  EXPECT_THAT(SentCommands("Ticket:"), ElementsAre(R"(Ticket:Purchase {"Category":"harbour"})",
                                                   R"(Ticket:Use {"Category":"harbour","Count":1})"));
  Tap(game, "ShipPopup/Close");
  EXPECT_FALSE(game.Shows("ShipPopup"));
}

TEST_F(ShipPopupTest, WhoComesBackBeforeABoughtTicketIsCountedStillWaitsForIt) {
  Game& game = PlayAt(
      3, R"("tickets": {"Tickets": [{"Category": "harbour", "CurrentCount": 1, "NextAvailableAt": "@00:20:00"}]})");
  // Looks the button up each time, since the popup is closed and opened again in between.
  const auto canCall = [&]() -> bool {
    return game.Object("ShipPopup/Call").GetComponent<engine::Button>()->Interactable;
  };
  HoldAnswers(3);
  Open<ShipPopupBehaviour>(game);
  Tap(game, "ShipPopup/More");
  Tap(game, "ConfirmArticlesPopup/Gems");
  Tap(game, "ShipPopup/Close");
  Open<ShipPopupBehaviour>(game);
  EXPECT_FALSE(canCall());
  // The first purchase is still unanswered, so a second must not even be offered for payment.
  Tap(game, "ShipPopup/More");
  EXPECT_FALSE(game.Shows("ConfirmArticlesPopup"));
  Tap(game, "ShipPopup/Close");
  // Longer than the 3 seconds of the answer, which thus arrives while no popup is there to hear
  // it.
  game.Wait(8);
  Open<ShipPopupBehaviour>(game);
  EXPECT_TRUE(canCall()) << "the answer came while the window was closed";
  // The one ticket from the start and the bought one.
  EXPECT_THAT(game.Texts("ShipPopup/Count"), ElementsAre("2 / 5"));
}

TEST_F(ShipPopupTest, AShipThatComesAfterThePopupWasLeftWaitsUnopened) {
  Game& game = PlayAt(3, R"("ship_offers": [])");
  Open<ShipPopupBehaviour>(game);
  // Tapped without waiting, so that the popup is already closed when the ship comes. It then must
  // not be activated, which would start its stay unseen.
  game.Tap("ShipPopup/Call");
  game.Presentation().PopupManager->CloseAll();
  ASSERT_TRUE(game.StepUntil([&] { return !game.Get<IShipModel>()->GetShips().empty(); }, 200));
  EXPECT_FALSE(game.Get<IShipModel>()->GetShips().front()->WasActivated());
}

TEST_F(ShipPopupTest, WithoutGemsATicketLeadsToTheShopAndCanBeTriedAgain) {
  Game& game = PlayAt(3, R"("warehouse": {"Articles": []},
      "tickets": {"Tickets": [{"Category": "harbour", "CurrentCount": 0, "NextAvailableAt": "@00:20:00"}]})");
  Open<ShipPopupBehaviour>(game);
  Tap(game, "ShipPopup/Purchase");
  Tap(game, "ConfirmArticlesPopup/Gems");
  // Without gems the popup stays open and shows its confirm button. Closing it and asking again
  // has to bring the gems button back.
  EXPECT_TRUE(game.Shows("ConfirmArticlesPopup/Confirm"));
  Tap(game, "ConfirmArticlesPopup/Close");
  Tap(game, "ShipPopup/Purchase");
  EXPECT_TRUE(game.Shows("ConfirmArticlesPopup/Gems"));
  EXPECT_THAT(SentCommands("Ticket:"), IsEmpty());
}

}  // namespace
