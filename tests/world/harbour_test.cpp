/*
 * Plays the harbour and the station from outside: a test starts a game from a JSON state, lets
 * time pass, taps or sends commands, and checks the vehicles, the markers and what was sent to the
 * server. The builders at the top write pieces of that state, in which times with an @ count from
 * now. The fixture's helpers work on the game in _played, which Start or the test itself must set
 * first. Skip moves the clock in one jump, while Step, Wait and StepUntil run frames, so a skip is
 * often followed by steps. Vehicles are mostly held by Ref, which turns false once they are
 * destroyed.
 */
#include <fmt/format.h>

#include "app/ads/AdSdkManager.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/world/ParticleSystem.h"
#include "model/communities/CommunityModel.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/RegionDefinition.h"
#include "model/events/EventCommands.h"
#include "model/player/PlayerCommands.h"
#include "model/ships/ShipCommands.h"
#include "model/ships/ShipContractCommands.h"
#include "model/ships/TicketCommands.h"
#include "model/shop/ShopCommands.h"
#include "model/whistles/WhistleModel.h"
#include "support/game/GameData.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/framework/game/markers/GenericImageTextMarkerBehaviour.h"
#include "ui/framework/game/markers/WhistleMarkerBehaviour.h"
#include "ui/framework/game/markers/station/TrainOfferMarkerBehaviour.h"
#include "ui/framework/game/markers/station/TrainUnloadMarkerBehaviour.h"
#include "ui/popups/events/EventPopupBehaviour.h"
#include "ui/popups/harbour/ShipPopupBehaviour.h"
#include "ui/rewards/DailyRewardPopupBehaviour.h"
#include "ui/rewards/MonthlyRewardPopupBehaviour.h"
#include "world/camera/CameraBehaviour.h"
#include "world/rails/ShipPathBehaviour.h"
#include "world/ships/AIMarivoShipBehaviour.h"
#include "world/ships/AIShipBehaviour.h"
#include "world/spawners/AutomobileEventCustomTrainsBehaviour.h"
#include "world/spawners/DailyRewardSpawnerBehaviour.h"
#include "world/spawners/DecorativeVehicleSpawner.h"
#include "world/spawners/VehicleSpawnerManager.h"
#include "world/station/premises/StationDockBehaviour.h"
#include "world/trains/WorldTrainsBehaviour.h"

namespace {

using engine::Ref;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;
using ShipState = SailingShipBehaviour::State;
using TrainState = AITrainBehaviour::State;

// The first moment of year one, the expiry of a ship that is given no end.
const std::string Never = "0001-01-01T00:00:00Z";

// A section without the braces around it, so that Start can put it among others; a test that calls
// Play adds the braces itself. The offer began a minute ago and ends in ten.
constexpr const char* ShipOffer = R"("shop": {"SpecialOffers": [{"DefinitionId": 20, "AvailableFrom": "@-00:01:00",
    "ExpireAt": "@00:10:00", "Presented": true, "SpecialOfferPacks": [{"DefinitionId": 20}]}]})";

// The times go in after the reward, so the text must begin with a comma or be empty. Doubled
// braces are fmt's way to write a single one.
std::string Contract(int slot, const std::string& times) {
  return fmt::format(R"({{"ContractListId": 2, "Slot": {}, "AvailableFrom": "@-01:00:00", "AvailableTo": "@1.00:00:00",
    "Conditions": [{{"Id": 100, "Amount": 1}}], "Reward": {{"Items": [{{"Id": 8, "Value": 3, "Amount": 5}}]}}{}}})",
                     slot, times);
}

// Asks for one piece of article 100 and pays five of article 3. An arrival in the past means that
// the ship is already there.
std::string Ship(int id, const std::string& arrival, const std::string& expiry = Never) {
  return fmt::format(
      R"({{"DefinitionId": {}, "ArrivalAt": "{}", "ExpireAt": "{}", "Conditions": [{{"Id": 100, "Amount": 1}}],
    "Reward": {{"Items": [{{"Id": 8, "Value": 3, "Amount": 5}}]}}}})",
      id, arrival, expiry);
}

// The category is written as text and the position as a number, in the same form as the commands
// that the tests expect. The article is what the whistle pays, 25 pieces of it.
std::string Whistle(int category, int position, bool isVideo, const std::string& expiry = "@01:00:00",
                    int article = 3) {
  return fmt::format(R"({{"Category": "{}", "Position": {}, "IsForVideoReward": {}, "SpawnTime": "@-00:01:00",
    "CollectableFrom": "@-00:01:00", "ExpiresAt": "{}", "Reward": {{"Items": [{{"Id": 8, "Value": {}, "Amount": 25}}]}}}})",
                     category, position, isVideo, expiry, article);
}

class HarbourTest : public GameTest {
 protected:
  /// With the given sections; no reward train comes unless they bring one.
  Game& Start(int level, const std::string& sections) {
    // The sections follow a comma, so an empty text would break the JSON; tests with nothing to
    // add pass an empty list of gifts. Both rewards are put off by ten hours, which keeps their
    // train away.
    _played = &Play(fmt::format(R"({{"player": {{"PlayerLevel": {}}}, "daily_reward": {{"AvailableFrom": "@10:00:00"}},
      "monthly_reward": {{"AvailableFrom": "@10:00:00"}}, {}}})",
                                level, sections));
    Popups().CloseAll();
    return *_played;
  }
  PopupManager& Popups() { return *_played->Presentation().PopupManager; }
  ScreenNavigatorManager& Navigator() { return *_played->Presentation().ScreenNavigatorManager; }
  std::vector<Ref<AITrainBehaviour>> TrainsOf(std::string_view spawner) {
    return _played->Object(spawner).GetComponentsInChildren<AITrainBehaviour>();
  }
  void Visit(std::int32_t regionId) {
    Navigator().NavigateToRegion(*_played->Presentation().Definitions().Get<RegionDefinition>(regionId));
    // ASSERT leaves this helper but not the test that called it, so a test goes on after a failed
    // visit.
    ASSERT_TRUE(_played->StepUntil([&] { return Navigator().IsRegionActive(regionId); }));
    _played->Wait(1);
    Popups().CloseAll();
  }
  // Going to the map and back makes the station set itself up again from the model, which shows
  // whether something is wrongly repeated or lost.
  void LeaveAndComeBack() {
    Visit(1);
    Navigator().NavigateToStationWithoutTransition();
    _played->Wait(1);
  }
  void LookAt(const engine::SceneObject& object) {
    Popups().CloseAll();
    Navigator().NavigateToTransform(&object.GetTransform());
    // The camera needs the time to arrive before a tap or a picture.
    _played->Wait(3);
  }
  /// The train with this id, once it stands at its platform with a marker.
  template <class Marker>
  Ref<AIWorldTrain> AwaitVisitor(std::int32_t id) {
    // This waits for a marker of the given kind, whichever train it belongs to. The search by id
    // at the end may therefore come back empty, and callers check the result. The function returns
    // a value, so it can't use ASSERT itself.
    EXPECT_TRUE(_played->StepUntil([&] { return static_cast<bool>(_played->Find<Marker>()); }, 900));
    Popups().CloseAll();
    _played->Wait(1);
    return WorldTrainsBehaviour::Instance->FindTrainById(id);
  }

  // Points to the game that Play returned and doesn't own it. It is null until Start or the test
  // fills it.
  Game* _played = nullptr;
};

TEST_F(HarbourTest, AShipWaitsThenSailsSoAsToDockAtItsArrivalTime) {
  // Contract 1 arrives in a minute. Contract 3 ran out a minute ago, so it gets no ship and is
  // rejected as soon as the game starts.
  Game& game = Start(3, R"("ship_contracts": {"Contracts": [)" + Contract(1, R"(, "ArrivalAt": "@00:01:00")") + "," +
                            Contract(3, R"(, "ArrivalAt": "@-00:10:00", "ExpireAt": "@-00:01:00")") + "]}");
  const auto ships = game.Object("Ships").GetComponentsInChildren<AIMarivoShipBehaviour>();
  ASSERT_THAT(ships, SizeIs(1));
  AIMarivoShipBehaviour& ship = *ships.front();
  const auto slot = game.Get<IShipContractModel>()->TryGet({2, 1});
  // Seconds until the contract's arrival, negative once that time is past.
  const auto remaining = [&] { return (*slot->Session->ArrivalAt - game.Presentation().ServerTime()).TotalSeconds(); };
  const auto distance = [&] {
    return glm::distance(ship.GetTransform().Position(), game.Object("DockWest").GetTransform().Position());
  };
  EXPECT_EQ(ship.CurrentState(), ShipState::WaitingForArrival);
  EXPECT_NEAR(distance(), 600, 0.01);
  EXPECT_THAT(SentCommands("ShipContract"), ElementsAre(R"(ShipContract:Reject {"ContractListId":2,"Slot":3})"));

  game.Skip(remaining() - 10);
  game.Step(2);
  EXPECT_EQ(ship.CurrentState(), ShipState::SailingToDock);
  // 400 in the last ten seconds is 40 a second, so the 600 of the whole way take about 15 seconds,
  // and with a minute to go the ship still waits. Two steps after the jump it is already 200
  // along, so its place follows from the time left and not from the frames run.
  EXPECT_NEAR(distance(), 400, 2);
  ASSERT_TRUE(game.StepUntil([&] { return ship.CurrentState() == ShipState::Docked; }));
  // Docking may come between 0.5 and 3.5 seconds after the arrival time.
  EXPECT_NEAR(remaining(), -2, 1.5) << "starting and braking take a moment";
  EXPECT_NEAR(distance(), 0, 0.01);
}

TEST_F(HarbourTest, ATapOpensTheContractAndAcceptingSendsTheShipOffLoaded) {
  const std::string arrived = R"(, "ArrivalAt": "@-00:01:00")";
  Game& game = Start(6, R"("ship_contracts": {"Contracts": [)" + Contract(1, arrived) + "," + Contract(2, arrived) +
                            "," + Contract(3, arrived) + "]}");
  // Held by Ref, because the test ends by waiting until this ship has been destroyed.
  const Ref<AIMarivoShipBehaviour> ship = game.Object("Coaster").GetComponent<AIMarivoShipBehaviour>();
  LookAt(game.Object("Steamer"));
  game.Shot("steamer");
  LookAt(ship->Object());
  game.Shot("ships");
  // The Sloop belongs to slot 2, as the command below shows, while the ship that is accepted later
  // is the one of slot 1. That keeps the tapped ship as a witness that its neighbour's departure
  // doesn't move it.
  game.Tap("Ships/Sloop");
  // The popup opens the other contracts.
  EXPECT_EQ(SentCommands("ShipContract").at(0), R"(ShipContract:Activate {"ContractListId":2,"Slot":2})");
  EXPECT_TRUE(Popups().IsVisible<EventPopupBehaviour>());
  EXPECT_FALSE(ship->CargoOn->IsActive());
  game.Shot("contract");

  Popups().CloseAll();
  const auto wake = ship->Object().Find("Wakes")->GetComponentInChildren<engine::ParticleSystem>();
  EXPECT_FALSE(wake->IsPlaying());
  // The numbers are the contract list and the slot. The cargo appears at once, before the ship has
  // moved.
  game.Presentation().ProcessCommand(ShipContractAcceptInput{{2, 1}});
  EXPECT_TRUE(ship->CargoOn->IsActive());
  // After 1.9 seconds the bow still points at the quay, so the ship goes backwards. 3.5 seconds
  // later it has turned round, and the sign of z is reversed.
  game.Wait(1.9);
  EXPECT_GT(ship->GetTransform().Forward().z, 0.99f) << "it backs out";
  game.Wait(3.5);
  game.Shot("leaving");
  EXPECT_TRUE(wake->IsPlaying());
  EXPECT_LT(ship->GetTransform().Forward().z, -0.95f);
  EXPECT_EQ(game.Object("Sloop").GetComponent<AIMarivoShipBehaviour>()->CurrentState(), ShipState::Docked);
  EXPECT_TRUE(game.StepUntil([&] { return !ship; }, 200));
}

TEST_F(HarbourTest, TheShipOfAnAcceptedOfferDoesNotComeBackWithThePlayer) {
  Game& game = Start(3, R"("ship_offers": [)" + Ship(1, "@-00:01:00") + "]");
  // The quay's path is of another type than the one AIShipBehaviour takes, so a second component
  // is added that borrows its points.
  auto& berth = game.Object("QuayWest").AddComponent<ShipPathBehaviour>();
  berth.PathPoints = berth.GetComponent<MarivoPathBehaviour>()->PathPoints;
  auto& ship = engine::SceneObject::New("Offer", &game.Object("Ships")).AddComponent<AIShipBehaviour>();
  ship.Init(game.Get<IShipModel>()->GetShips().front(), &berth);
  EXPECT_EQ(ship.CurrentState(), ShipState::Docked);
  // The click has to come first: the accept command carries a time and no ship, so it relies on
  // the offer that was opened.
  ship.OnShipClicked();
  Popups().CloseAll();
  game.Presentation().ProcessCommand(ShipAcceptInput{game.Presentation().ServerTime()});
  EXPECT_EQ(ship.CurrentState(), ShipState::SailingToDespawn);
  LeaveAndComeBack();
  EXPECT_TRUE(ship.IsFinalState());
}

TEST_F(HarbourTest, TheTradeTrainMeetsTheShipAndRollsOnWhenThePlayerHasDecided) {
  Game& game = Start(3, R"("ship_offers": [)" + Ship(1, "@00:01:00") + "]");
  EXPECT_THAT(TrainsOf("Ships"), IsEmpty());
  // The minute brings the ship to its arrival time, and the train is sent by the frames that
  // follow.
  game.Skip(60);
  game.Step(31);
  ASSERT_THAT(TrainsOf("Ships"), SizeIs(1));
  const Ref<AITrainBehaviour> train = TrainsOf("Ships").front();
  ASSERT_TRUE(game.StepUntil([&] { return train->IsArrived(); }));
  LookAt(*train->MainPivot());
  game.Shot("trade_train");
  game.Tap(*train->MainPivot());
  game.Wait(0.5);
  EXPECT_TRUE(Popups().IsVisible<ShipPopupBehaviour>());
  Popups().CloseAll();
  // The dock opens the same offer as the tap on the train. A single Activate in the list shows
  // that opening it again sends nothing more.
  game.Find<StationDockBehaviour>()->BuildingClickAction();
  EXPECT_THAT(SentCommands("Ship:"), ElementsAre(R"(Ship:Activate {"ShipId":1})"));

  Popups().CloseAll();
  // Noted so that the check five steps later can tell a train that rolls off from one that is put
  // somewhere else.
  const float waitedAt = train->MainPivot()->GetTransform().Position().x;
  game.Presentation().ProcessCommand(ShipAcceptInput{game.Presentation().ServerTime()});
  game.Step(5);
  EXPECT_NEAR(train->MainPivot()->GetTransform().Position().x, waitedAt, 1);
  ASSERT_TRUE(game.StepUntil([&] { return train->IsArrived(); }));
  // IsArrived was true at the stop in the port as well. The position tells that this is the end of
  // the second stretch.
  EXPECT_GT(train->MainPivot()->GetTransform().Position().x, 850) << "it is in the tunnel";
}

TEST_F(HarbourTest, TheNextShipsTrainWaitsForTheLastOneToLeave) {
  Game& game = Start(3, R"("ship_offers": [)" + Ship(1, "@-00:01:00") + "]");
  const Ref<AITrainBehaviour> first = TrainsOf("Ships").at(0);
  ASSERT_TRUE(game.StepUntil([&] { return first->IsArrived(); }));
  game.Presentation().ProcessCommand(ShipRejectInput{1});
  // The rejected ship leaves the harbour empty, and the ticket calls the next one. Its train must
  // not appear while the first is still there.
  game.Presentation().ProcessCommand(UseTicketData{"harbour", 1});
  ASSERT_TRUE(game.StepUntil([&] { return !game.Get<IShipModel>()->GetShips().empty(); }, 100));
  game.Wait(9);
  EXPECT_TRUE(first);
  // The old train is present after 9 seconds and gone after 10.5, so the change falls at about
  // ten. The one train found afterwards is therefore the new one.
  game.Wait(1.5);
  EXPECT_FALSE(first);
  EXPECT_THAT(TrainsOf("Ships"), SizeIs(1));
}

TEST_F(HarbourTest, NoTradeTrainComesForAShipThatWasJustAccepted) {
  Game& game = Start(3, R"("ship_offers": [)" + Ship(1, "@-00:01:00") + "]");
  const Ref<AITrainBehaviour> last = TrainsOf("Ships").at(0);
  game.Presentation().ProcessCommand(ShipRejectInput{1});
  auto& ships = dynamic_cast<ShipModel&>(*game.Get<IShipModel>());
  // Waiting for the server's clock to move past the noted time, and a little more, gives the waits
  // below a fixed start in relation to the clock.
  const DateTime second = game.Presentation().ServerTime();
  game.StepUntil([&] { return game.Presentation().ServerTime() > second; });
  game.Wait(0.3);
  // The ship goes straight into the model, because the test needs to choose the moment of its
  // arrival.
  ships.AddShip(MakeShared<ShipSessionData>(ShipSessionData{.DefinitionId = 2, .ArrivalAt = second}));
  // By the test above, a new ship's train takes over after about ten seconds. The ship is accepted
  // and removed at 9.9, and the last wait goes just past ten; if the change weren't called off,
  // the old train would be gone.
  game.Wait(9.9);
  const Shared<ShipData> ship = ships.GetShipByInstanceId(2);
  ships.AcceptShip(ship, game.Presentation().ServerTime());
  ships.RemoveShip(ship);
  game.Wait(0.2);
  EXPECT_TRUE(last) << "the next one has taken its place";
}

TEST_F(HarbourTest, AnEventBringsItsShipAndTheTrainOfItsPass) {
  Game& game = Start(6, R"("gifts": [])");
  game.Presentation().ProcessCommand(ActivateEventCommandInput{1});
  // A train that brings an offer has the negated id of the offer, here 4. Its marker opens the
  // popup of the event and not that of a shop offer.
  ASSERT_TRUE(AwaitVisitor<TrainOfferMarkerBehaviour>(-4));
  game.Tap(game.Find<TrainOfferMarkerBehaviour>()->Object());
  game.Wait(1);
  EXPECT_TRUE(Popups().IsVisible<EventPopupBehaviour>());

  Popups().CloseAll();
  const Ref<AIMarivoShipBehaviour> ship = game.Find<AIMarivoShipBehaviour>();
  ASSERT_TRUE(ship);
  // The ship of the event is on its way at first; an hour is enough for its arrival.
  game.Skip(3600);
  game.Step(2);
  EXPECT_EQ(ship->CurrentState(), ShipState::Docked);
}

TEST_F(HarbourTest, ANewOffersTrainGetsThePortTrackToItselfAndLeavesWhenTheOfferIsBought) {
  Game& game = Start(6, R"("warehouse": {"Articles": [{"Id": 1, "Amount": 260}, {"Id": 2, "Amount": 500}]})");
  game.Presentation().ProcessCommand(PlayerLevelUpInput{});
  const Ref<AIWorldTrain> train = AwaitVisitor<TrainOfferMarkerBehaviour>(-20);
  ASSERT_TRUE(train);
  EXPECT_TRUE(game.Find<VehicleSpawnerManager>()->IsPortAiAssignmentReserved(1));

  // The load is shared and kept here, so that it can still be checked when the train is gone.
  const Shared<TrainData> load = train->TrainData();
  // Buying must empty the load and send the train off. A second later the train itself has been
  // removed.
  game.Presentation().ProcessCommand(BuySpecialOfferCommandInput{.OfferId = 20, .PackId = 20});
  game.Wait(1);
  EXPECT_TRUE(load->IsEmpty());
  EXPECT_FALSE(train) << "it was leaving when the turntable opened with the container";
}

TEST_F(HarbourTest, ExpiredShipsAreRejectedOneAfterTheOther) {
  // Both ships run out at the same moment, and number 2 is listed first.
  Game& game = Start(
      3, R"("ship_offers": [)" + Ship(2, "@-01:00:00", "@00:01:00") + "," + Ship(1, "@-01:00:00", "@00:01:00") + "]");
  game.Skip(61);
  // Each round of four steps may take one ship away. The commands follow the order of the list, 2
  // and then 1, and not that of the ids.
  for (const std::size_t left : {1, 0}) {
    game.Step(4);
    EXPECT_THAT(game.Get<IShipModel>()->GetShips(), SizeIs(left));
  }
  EXPECT_THAT(SentCommands("Ship:"), ElementsAre(R"(Ship:Reject {"ShipId":2})", R"(Ship:Reject {"ShipId":1})"));
}

TEST_F(HarbourTest, OneTrainBringsTheDailyRewardAndLeavesWhenItIsClaimed) {
  // Play is called directly because Start would put the daily reward off. The helpers need
  // _played, so it is set by hand.
  Game& game = *(_played = &Play());
  const Ref<AIWorldTrain> train = AwaitVisitor<TrainUnloadMarkerBehaviour>(-100);
  ASSERT_TRUE(train);
  game.Shot("reward_train");
  EXPECT_FALSE(game.Shows("TrainUnloadMarker/Amount"));
  EXPECT_LE(train->Parameters.ExpirationTime, game.Presentation().ServerTime().AddHours(25));
  // The train and its marker must survive a visit to the map while the reward is unclaimed.
  LeaveAndComeBack();
  game.Tap(*game.Find<TrainUnloadMarkerBehaviour>()->Object().Find("Icon"));
  game.Wait(0.5);
  EXPECT_TRUE(Popups().IsVisible<DailyRewardPopupBehaviour>());
  Popups().CloseAll();  // which claims the reward
  game.Wait(1);
  EXPECT_FALSE(game.Find<TrainUnloadMarkerBehaviour>());
  // The marker goes at once, but the train needs time to drive away. The return from the map
  // afterwards shows that a claimed reward doesn't send it again.
  EXPECT_TRUE(game.StepUntil([&] { return !WorldTrainsBehaviour::Instance->FindAnyTrainById(-100); }, 600));
  LeaveAndComeBack();
  EXPECT_FALSE(WorldTrainsBehaviour::Instance->FindAnyTrainById(-100));
}

TEST_F(HarbourTest, FromItsLevelOnTheTrainBringsTheMonthlyReward) {
  // At level 6 the same train, number -100, opens the monthly reward instead of the daily one.
  Game& game = *(_played = &Play(R"({"player": {"PlayerLevel": 6}})"));
  const Ref<AIWorldTrain> train = AwaitVisitor<TrainUnloadMarkerBehaviour>(-100);
  game.Tap(*game.Find<TrainUnloadMarkerBehaviour>()->Object().Find("Icon"));
  game.Wait(0.5);
  EXPECT_TRUE(Popups().IsVisible<MonthlyRewardPopupBehaviour>());
  game.Presentation().ProcessCommand(ClaimMonthlyRewardInput{});
  EXPECT_TRUE(train->IsRunningToDepot());
}

TEST_F(HarbourTest, ANewDayBringsItsTrainOnceToWhoeverIsLookingOn) {
  Game& game = *(_played = &Play(R"({"player": {"PlayerLevel": 6},
      "monthly_reward": {"Day": 28, "AvailableFrom": "@00:02:00", "WillRestartAt": "@2.00:00:00"}})"));
  const auto hasTrain = [] { return static_cast<bool>(WorldTrainsBehaviour::Instance->FindAnyTrainById(-100)); };
  // The reward is due in 120 seconds and the wait lasts 100, so no train may come yet.
  EXPECT_FALSE(game.StepUntil(hasTrain, 100));
  game.Skip(120);
  ASSERT_TRUE(AwaitVisitor<TrainUnloadMarkerBehaviour>(-100));
  // With the answer held back, the model still has the old date for the next reward. The claim
  // alone must be enough to keep a second train away, after the first has left.
  HoldAnswers(100);
  game.Presentation().ProcessCommand(ClaimMonthlyRewardInput{});
  EXPECT_TRUE(game.StepUntil([&] { return !hasTrain(); }, 600));
  EXPECT_FALSE(game.StepUntil(hasTrain, 100)) << "the server has not said yet that tomorrow's comes tomorrow";
}

TEST_F(HarbourTest, AfterTheLastRewardOfTheMonthTheNextTrainBringsTheFirstOfTheNext) {
  Game& game = *(_played = &Play(R"({"player": {"PlayerLevel": 6},
      "monthly_reward": {"Day": 30, "AvailableFrom": "@00:02:00", "WillRestartAt": "@00:02:00"}})"));
  // The 30th reward is behind the player, and the month starts again at the moment the next reward
  // is due. While the answers are held back, the game must not send a train on its own guess.
  HoldAnswers(20);
  game.Skip(120);
  EXPECT_FALSE(
      game.StepUntil([] { return static_cast<bool>(WorldTrainsBehaviour::Instance->FindAnyTrainById(-100)); }, 100));
  HoldAnswers(0);
  ASSERT_TRUE(AwaitVisitor<TrainUnloadMarkerBehaviour>(-100));
  game.Tap(*game.Find<TrainUnloadMarkerBehaviour>()->Object().Find("Icon"));
  game.Wait(1);
  // The count begins again at 0 of 30, so the popup shows the new month and not the finished one.
  EXPECT_THAT(game.Texts("MonthlyRewardPopup/Progress"), ElementsAre("0/30 rewards claimed"));
  game.Shot("next-month");
}

TEST_F(HarbourTest, OfferTrainsHoldThePortTrackUntilTheyAreTapped) {
  const auto offer = [](int id, int pack) {
    return fmt::format(
        R"({{"DefinitionId": {}, "AvailableFrom": "@-00:01:00", "ExpireAt": "@1.00:00:00", "Presented": true,
      "SpecialOfferPacks": [{{"DefinitionId": {}}}]}})",
        id, pack);
  };
  Game& game =
      Start(6, R"("shop": {"SpecialOffers": [)" + offer(1, 1) + "," + offer(20, 20) + "," + offer(4, 6) + "]}");
  const auto manager = game.Find<VehicleSpawnerManager>();
  // Three offers are running, but the one with id 1 sends no train, so two visitors are expected
  // below.
  EXPECT_FALSE(WorldTrainsBehaviour::Instance->FindAnyTrainById(-1)) << "its container promises no train";

  // The pairs are the train's id and the definition of the train that is sent. They come in the
  // order in which the offers were listed.
  for (const auto& [id, definitionId] : {std::pair(-20, 8), std::pair(-4, 30)}) {
    const Ref<AIWorldTrain> train = AwaitVisitor<TrainOfferMarkerBehaviour>(id);
    ASSERT_TRUE(train) << id;
    EXPECT_EQ(train->TrainData()->Session->DefinitionId, definitionId);
    // While the train of offer 20 stands in the port, that of offer 4 must not be there; in the
    // second round it has to be.
    const bool isNextHere = static_cast<bool>(WorldTrainsBehaviour::Instance->FindTrainById(-4));
    EXPECT_EQ(isNextHere, id == -4) << "it would stand behind this one";
    EXPECT_TRUE(manager->IsPortAiAssignmentReserved(1));
    game.Shot("offer_train" + std::to_string(id));
    game.Tap(game.Find<TrainOfferMarkerBehaviour>()->Object());
    game.Wait(1);
    // The tap sends the train away even if nothing is bought, and this lets the next one in. After
    // the last there is nobody left to hold the track.
    EXPECT_TRUE(train->IsRunningToDepot());
    Popups().CloseAll();
  }
  EXPECT_FALSE(manager->IsPortAiAssignmentReserved(1));
}

TEST_F(HarbourTest, AnOfferThatEndsGivesThePortTrackBack) {
  Game& game = Start(3, ShipOffer);
  ASSERT_TRUE(AwaitVisitor<TrainOfferMarkerBehaviour>(-20));
  const auto isReserved = [&] { return game.Find<VehicleSpawnerManager>()->IsPortAiAssignmentReserved(1); };
  EXPECT_TRUE(isReserved());
  // The offer ends ten minutes after the start, so this jump passes its end. The track is given
  // back some time later, hence the wait.
  game.Skip(600);
  EXPECT_TRUE(game.StepUntil([&] { return !isReserved(); }, 900));
}

TEST_F(HarbourTest, WhatWasTakenOnTheMapHasNoTrainInThePortAnyMore) {
  // Play is used without Start so that the daily reward's train comes as well as that of the
  // offer.
  Game& game = *(_played = &Play(std::string("{") + ShipOffer + "}"));
  ASSERT_TRUE(AwaitVisitor<TrainOfferMarkerBehaviour>(-20));
  ASSERT_TRUE(AwaitVisitor<TrainUnloadMarkerBehaviour>(-100));
  Visit(1);
  // Both are taken while the station is out of view. On the return it has to compare its trains
  // with the model, since it saw neither the purchase nor the claim.
  dynamic_cast<ShopModel&>(*game.Get<IShopModel>()).PurchaseSpecialOffer(20, 20);
  game.Presentation().ProcessCommand(ClaimDailyRewardInput{});
  Navigator().NavigateToStationWithoutTransition();
  game.Wait(1);
  for (const int id : {-20, -100}) EXPECT_FALSE(WorldTrainsBehaviour::Instance->FindAnyTrainById(id)) << id;
  EXPECT_FALSE(game.Find<VehicleSpawnerManager>()->IsPortAiAssignmentReserved(1));
}

TEST_F(HarbourTest, WithoutTheFeatureNoOfferSendsATrain) {
  // The data must be changed before the game starts, so that the feature is off from the
  // beginning.
  ChangeGameData(_folder, "UPDATE game_features SET enabled = 0 WHERE id = 21");
  Start(3, ShipOffer);
  EXPECT_FALSE(WorldTrainsBehaviour::Instance->FindAnyTrainById(-20));
}

TEST_F(HarbourTest, StationWhistlesComeOneByOnePayOutAndSendATrain) {
  // The whistle of category 2 doesn't belong to the station, so two of the three get a marker
  // here.
  Game& game = Start(1, R"("whistle": {"Whistles": [)" + Whistle(1, 1, false, "@00:00:10") + "," +
                            Whistle(2, 1, false) + "," + Whistle(1, 2, true, "@00:00:20") + "]}");
  const auto markers = [&] { return game.Object("Canvas").GetComponentsInChildren<WhistleMarkerBehaviour>(); };
  ASSERT_TRUE(game.StepUntil([&] { return !markers().empty(); }, 30));
  const Ref<WhistleMarkerBehaviour> plain = markers().front();
  game.Wait(1);
  // The second marker must not come together with the first. It has appeared ten seconds later.
  EXPECT_THAT(markers(), SizeIs(1));
  game.Wait(9);
  EXPECT_THAT(markers(), SizeIs(2));
  game.Shot("whistles");

  // This passes the end of both whistles. The one with a video is cancelled, while the plain one
  // can still be tapped and pays.
  game.Skip(15);
  game.Step(30);
  game.Tap(plain->Object());
  // The second tap meets a whistle that has been taken; one Collect in the list shows that it pays
  // once.
  game.Tap(plain->Object());
  game.Wait(0.5);
  EXPECT_THAT(TrainsOf("Station/Rails"), SizeIs(1));
  EXPECT_THAT(SentCommands("Whistle"), ElementsAre(R"(Whistle:Cancel {"Category":"1","Position":2})",
                                                   R"(Whistle:Collect {"Category":"1","Position":1})"));
}

TEST_F(HarbourTest, AWhistleThatRunsOutDuringItsVideoPays) {
  Game& game = Start(1, R"("whistle": {"Whistles": [)" + Whistle(1, 3, true, "@00:00:30") + "]}");
  ASSERT_TRUE(game.StepUntil([&] { return static_cast<bool>(game.Find<WhistleMarkerBehaviour>()); }, 30));
  const DateTime end = game.Get<IWhistleModel>()->GetActiveWhistles().front()->SessionData->ExpiresAt;
  // The tap comes one second before the end, so the whistle runs out while the video plays. Its
  // reward must still come, and no Cancel may be sent.
  game.Skip((end - game.Presentation().ServerTime()).TotalSeconds() - 1);
  game.Tap(game.Find<WhistleMarkerBehaviour>()->Object());
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("RewardReceivedPopup"); }, 100));
  EXPECT_GT(game.Presentation().ServerTime(), end);
  EXPECT_THAT(SentCommands("Whistle"), ElementsAre(R"(Whistle:Collect {"Category":"1","Position":3})"));
}

TEST_F(HarbourTest, AVideoWhistleCountsTheSecondsToTheNextVideo) {
  Game& game = Start(1, R"("whistle": {"Whistles": [)" + Whistle(1, 2, true) + "," + Whistle(1, 3, true) + "]}");
  const auto markers = [&] { return game.Object("Canvas").GetComponentsInChildren<WhistleMarkerBehaviour>(); };
  ASSERT_TRUE(game.StepUntil([&] { return markers().size() == 2; }, 300));
  game.Tap(markers().front()->Object());
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("RewardReceivedPopup"); }, 100));
  Popups().CloseAll();
  game.Wait(1);
  // The first whistle has been collected, so the front marker is now that of the other.
  const Ref<WhistleMarkerBehaviour> next = markers().front();
  game.Tap(next->Object());
  game.Wait(0.3);
  // The text begins with 2 because between 20 and 30 seconds are left. After another 30 the same
  // marker starts its video.
  EXPECT_THAT(game.Texts("Canvas"), Contains(testing::StartsWith("The next video comes in 2")));
  game.Shot("whistle-waits");
  game.Wait(30);
  Popups().CloseAll();
  game.Tap(next->Object());
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("RewardReceivedPopup"); }, 100));
}

TEST_F(HarbourTest, TheServersWhistlesAppearByThemselves) {
  Game& game = Start(1, R"("gifts": [])");
  ASSERT_TRUE(game.StepUntil([&] { return static_cast<bool>(game.Find<WhistleMarkerBehaviour>()); }, 600));
  Visit(1);
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("Buoy"); }, 600));
}

TEST_F(HarbourTest, AWhistleStaysWhileTheWarehouseIsFull) {
  // The whistle pays article 100, of which the warehouse already holds more than it has room for.
  Game& game = Start(1, R"("warehouse": {"Articles": [{"Id": 100, "Amount": 100000}]}, "whistle": {"Whistles": [)" +
                            Whistle(1, 1, false, "@01:00:00", 100) + "]}");
  game.Wait(2);
  game.Tap(game.Find<WhistleMarkerBehaviour>()->Object());
  game.Wait(0.3);
  EXPECT_THAT(game.Texts("Canvas"), Contains("Warehouse full"));
  // No command goes out, so the whistle isn't lost and can be taken later.
  EXPECT_THAT(SentCommands("Whistle"), IsEmpty());
}

TEST_F(HarbourTest, ABuoyPaysAfterItsVideoAndDives) {
  Game& game = Start(1, R"("whistle": {"Whistles": [)" + Whistle(2, 1, true) + "]}");
  Visit(1);
  // The region is left and entered again, to show that the buoy also comes on a second visit.
  LeaveAndComeBack();
  Visit(1);
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("Buoy"); }, 200));
  const Ref<engine::SceneObject> buoy = &game.Object("Buoy");
  LookAt(*buoy);
  game.Shot("buoy");

  // A failed video must neither pay nor use up the whistle, since the second tap needs it.
  game.Presentation().AdManager->AlwaysFailAd = true;
  game.Tap(game.Find<WhistleMarkerBehaviour>()->Object());
  game.Wait(1);
  EXPECT_THAT(SentCommands("Whistle"), IsEmpty());

  game.Presentation().AdManager->AlwaysFailAd = false;
  game.Tap(game.Find<WhistleMarkerBehaviour>()->Object());
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("RewardReceivedPopup"); }, 100));
  // The buoy is still there when the reward is shown and is destroyed within the next 1.5 seconds,
  // the time of its dive.
  EXPECT_TRUE(buoy);
  game.Wait(1.5);
  EXPECT_FALSE(buoy);
  EXPECT_THAT(SentCommands("Whistle"), ElementsAre(R"(Whistle:Collect {"Category":"2","Position":1})"));
}

TEST_F(HarbourTest, DecorativeTrainsHaltAtTheirStopsAndAreNeverMoreThanEight) {
  Game& game = Start(1, R"("gifts": [])");
  const engine::SceneObject& spawner =
      Stage(game, R"({"Name": "Toys", "Template": "templates/rails/Network", "Components": [
    {"Type": "TrainManagerBehaviour", "RegionId": 77},
    {"Type": "PathsCreator", "EditorData": {"pathsData": [{"Points": [{"At": [0, 0], "Label": "A"}, {"At": [200, 0], "Label": "B"}, {"At": [500, 0], "Label": "C"}]}]}},
    {"Type": "DecorativeVehicleSpawner", "TrainManager": "#Toys", "NavigationManager": "#Toys", "PathPoints": ["A", "B", "C"],
     "RandomSpawnMinMaxInterval": [1, 2], "StopDistances": [100, 300], "TimeBeforeRestart": 4, "SpawnableVehicles": [
       {"VehicleAssetName": "plover", "Wagons": ["box_wagon", "caboose"], "WagonCount": 2}]}]})",
            "WorldScreens");
  game.Step(2);
  const Ref<AITrainBehaviour> first = spawner.GetComponentInChildren<AITrainBehaviour>();
  // The list of two wagons is repeated WagonCount times, in the same order, behind the locomotive:
  // 1 + 2 * 2 = 5 vehicles.
  EXPECT_THAT(first->VehiclesPrefabs, ElementsAre(HasSubstr("plover"), HasSubstr("box"), HasSubstr("caboose"),
                                                  HasSubstr("box"), HasSubstr("caboose")));
  std::map<int, int> framesAtStop;
  std::size_t most = 0;
  ASSERT_TRUE(game.StepUntil([&] {
    most = std::max(most, TrainsOf("Toys").size());
    if (first && first->CurrentState() == TrainState::Waiting) {
      // The distance is rounded to the nearest 50, so small differences in braking fall under one
      // key. A halt at any other place would add a key and fail the check.
      ++framesAtStop[engine::RoundToInt(first->DistanceFromPathStart() / 50) * 50];
    }
    return !first;
  }));
  // StepUntil looks once per tenth of a second, so four seconds are 40 looks, give or take one.
  const auto fourSeconds = testing::AllOf(testing::Ge(39), testing::Le(41));
  EXPECT_THAT(framesAtStop, ElementsAre(testing::Pair(100, fourSeconds), testing::Pair(300, fourSeconds)));
  // Eight is reached and not passed, so the limit was really put to the test.
  EXPECT_EQ(most, 8);
}

TEST_F(HarbourTest, NoShipSailsThroughAnother) {
  Game& game = Start(1, R"("gifts": [])");
  std::vector<std::vector<engine::Vector3>> ways;
  const auto add = [&](std::initializer_list<engine::Vector3> points) {
    std::vector<engine::Vector3>& way = ways.emplace_back();
    // Stops one point before the end, because each round joins a point to the one after it. Steps
    // of 0.02 give about fifty samples to a stretch.
    for (const engine::Vector3* from = points.begin(); from + 1 != points.end(); ++from) {
      for (float share = 0; share <= 1; share += 0.02f) way.push_back(glm::mix(from[0], from[1], share));
    }
  };
  for (const auto& berth : game.Object("Ships").GetComponentsInChildren<MarivoPathBehaviour>()) {
    // In from the sea to the dock and out to where the ship disappears, as two straight stretches.
    add({berth->SpawnPoint()->Position(), berth->DockPoint()->Position(), berth->DespawnPoint()->Position()});
  }
  ASSERT_THAT(ways, SizeIs(6));
  const Ref<AITrainBehaviour> boat = TrainsOf("SeaLane").at(0);
  std::vector<engine::Vector3> lane;
  // The boat's way isn't read from its path but recorded from its position, twice a second, until
  // it is destroyed.
  while (boat) {
    lane.push_back(boat->MainPivot()->GetTransform().Position());
    game.Step(5, 0.1);
  }
  ways.push_back(lane);
  for (std::size_t one = 0; one < ways.size(); ++one) {
    // Starting below the first index compares each pair once and no way with itself: seven ways
    // make 21 pairs. Time plays no part, so the ways must keep apart even for ships that sail at
    // different moments.
    for (std::size_t other = 0; other < one; ++other) {
      float nearest = 1000;
      for (const engine::Vector3& here : ways[one]) {
        for (const engine::Vector3& there : ways[other]) nearest = std::min(nearest, glm::distance(here, there));
      }
      EXPECT_GT(nearest, 26) << "a ship is 24 wide: " << one << " and " << other;
    }
  }
}

TEST_F(HarbourTest, BoatsCrossTheBayRollingAndWithAWake) {
  Game& game = Start(1, R"("gifts": [])");
  const Ref<AITrainBehaviour> boat = TrainsOf("SeaLane").at(0);
  // The checks wait until the boat is well out on its lane, where the height, the clip and the
  // wake can be seen together.
  ASSERT_TRUE(game.StepUntil([&] { return boat->DistanceFromPathStart() > 950; }));
  EXPECT_NEAR(boat->MainPivot()->GetTransform().Position().y, -4, 0.01);
  EXPECT_TRUE(boat->Locomotive->GetComponent<engine::ClipPlayer>()->IsPlaying());
  EXPECT_TRUE(game.Shows("SeaLane/Wake"));
  LookAt(*boat->MainPivot());
  game.Shot("boat");
}

TEST_F(HarbourTest, TheLeadingTeamsTrainRunsOnItsRouteWithWagonsForItsProgress) {
  Game& game = Start(5, R"("communities": {"SelectedCommunityTeams": [{"CommunityId": 1, "CommunityTeamId": 2}]})");
  ASSERT_TRUE(game.StepUntil([&] { return static_cast<bool>(game.Find<GenericImageTextMarkerBehaviour>()); }, 100));
  const auto& board = game.Get<ICommunityModel>()->TeamLeaderBoard();
  // Team 1 leads with 55 while the player's team 2 has 10, so the train below can be told from one
  // for the player's own team. The third value is there for the rounding: 20.3333 is shown as
  // 20.3%, but 10 without a decimal.
  for (const auto& [team, progress] : {std::pair("1", 55.0f), std::pair("2", 10.0f), std::pair("3", 20.3333f)}) {
    board->GetPlayerTeam(1, team)->Progress = progress;
  }
  // The progress was changed behind the behaviour's back, so it is told to read the teams again.
  game.Find<AutomobileEventCustomTrainsBehaviour>()->Initialize();
  LookAt(game.Object("Regatta/Second"));
  game.Wait(10);
  game.Shot("country_line");
  EXPECT_THAT(game.Texts("Canvas"), testing::IsSupersetOf({"10%", "55%", "20.3%"}));

  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("CustomizedTrainRepresentation"); }, 450));
  const auto train = game.Object("CustomizedTrainRepresentation").GetComponent<AITrainBehaviour>();
  // A locomotive and five wagons for the leader's 55.
  EXPECT_THAT(train->VehiclesPrefabs, SizeIs(1 + 5));
  EXPECT_THAT(train->VehiclesPrefabs.front(), HasSubstr("heron"));
  EXPECT_EQ(train->Path->StartPoint().Name, "EastTunnel.In") << "the first route is the player's";
  // The train runs its route to the end and is then removed.
  EXPECT_TRUE(game.StepUntil([&] { return !train; }));
}

}  // namespace
