/*
 * Places markers over points in the world of a running game and checks where they stand, what they
 * show and what a tap on them does. The first tests deal with placement: following an anchor,
 * waiting at the screen's edge with KeepOnScreen, drawing order and hiding. Later ones make one
 * kind of marker through Create, which puts it on top under the name Tested, and feed it session
 * data. Changed data or time reaches a marker as frames pass or through another Init, so checks
 * come after one of these. Taps are counted by the shared _countTap.
 */
#include "app/audio/SoundManager.h"
#include "app/audio/SoundManagerBehaviour.h"
#include "app/effects/MarkerManager.h"
#include "app/presentation/AssetManager.h"
#include "app/screens/InputManager.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/settings/SettingsManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/frame/Screen.h"
#include "engine/world/Camera.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/LocationDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/ShipDefinition.h"
#include "model/destinations/DestinationData.h"
#include "model/destinations/LocationModel.h"
#include "model/jobs/JobModel.h"
#include "model/regions/RegionModel.h"
#include "model/ships/ShipModel.h"
#include "support/game/GameData.h"
#include "support/game/GameTest.h"
#include "ui/framework/game/markers/ClickableMarkers.h"
#include "ui/framework/game/markers/SmallTradeMarkerBehaviour.h"
#include "ui/framework/game/markers/TurntableArticleMarkerBehaviour.h"
#include "ui/framework/game/markers/WhistleMarkerBehaviour.h"
#include "ui/framework/game/markers/map/DestinationMarkerBehaviour.h"
#include "ui/framework/game/markers/map/JobMarkerBehaviour.h"
#include "ui/framework/game/markers/map/JourneyMarkerBehaviour.h"
#include "ui/framework/game/markers/map/OutsourceFactoryOfferMarkerBehaviour.h"
#include "ui/framework/game/markers/map/RegionQuestMarkerBehaviour.h"
#include "ui/framework/game/markers/map/RegionQuestMilestoneMarkerBehaviour.h"
#include "ui/framework/game/markers/station/CityLocationMarkerBehaviour.h"
#include "ui/framework/game/markers/station/DockMarkerBehaviour.h"
#include "ui/framework/game/markers/station/FactoryMarkerBehaviour.h"
#include "ui/framework/game/markers/station/ShipMarkerBehaviour.h"
#include "ui/framework/game/screens/TrainRidePopupBehaviour.h"

using namespace engine;
using testing::ElementsAre;

namespace {

class MarkerTest : public GameTest {
 protected:
  MarkerManager& Markers(Game& game) { return *game.Presentation().MarkerManager; }

  /// Something in the world at this pixel.
  static Transform& AnchorAt(Vector2 pixel) {
    Transform& anchor = SceneObject::New("Anchor").GetTransform();
    MoveTo(anchor, pixel);
    return anchor;
  }
  static void MoveTo(Transform& anchor, Vector2 pixel) {
    // The third number is the distance in front of the camera. Pixels may lie far outside the
    // window, as with 3000, which gives an anchor out of sight.
    anchor.SetPosition(Camera::Main()->ScreenToWorld({pixel, 200}));
  }

  /// Before all markers of the world.
  template <class T>
  T& Create(Game& game, Vector2 pixel, const MarkerArgs& args = {}) {
    // The new name lets paths such as Tested/Lock find this marker, and as last sibling it is
    // drawn over the others and gets the tap. One frame passes before these changes and another
    // lets them take effect.
    T& marker = *Markers(game).CreateMarker<T>(AnchorAt(pixel), args);
    game.Step();
    marker.Object().Name = "Tested";
    marker.Object().SetAsLastSibling();
    game.Step();
    return marker;
  }

  int _taps = 0;
  Delegate<> _countTap = [this] { ++_taps; };
};

TEST_F(MarkerTest, FollowsItsAnchorAndEndsWithIt) {
  Game& game = Play();
  Transform& lower = AnchorAt({500, 200});
  Transform& higher = AnchorAt({500, 400});
  const Ref<MarkerBehaviour> low = Markers(game).CreateMarker(lower, "article_timber");
  const Ref<MarkerBehaviour> high = Markers(game).CreateMarker(higher, "article_coal");
  game.Step();
  EXPECT_LT(glm::distance(Vector2(low->GetTransform().Position()), Vector2(500, 200)), 1);
  // The marker lower on the screen is drawn later, over the higher one, hence the larger sibling
  // index.
  EXPECT_GT(low->Object().SiblingIndex(), high->Object().SiblingIndex());
  // An anchor holds one marker: asking again returns the existing one, even for another icon, and
  // asking for another type yields null.
  EXPECT_EQ(Markers(game).CreateMarker(lower, "article_salt"), low);
  EXPECT_FALSE(Markers(game).CreateMarker<TurntableArticleMarkerBehaviour>(lower));

  // Switching the anchor off only hides its marker, while destroying it destroys the marker, and
  // the Ref then turns false.
  higher.Object().SetActive(false);
  lower.Object().Destroy();
  game.Step(2);
  EXPECT_FALSE(low);
  EXPECT_FALSE(high->Object().IsActive());
}

TEST_F(MarkerTest, WaitsAtTheEdgeAndPointsToItsPlace) {
  Game& game = Play();
  const auto pinewood =
      std::dynamic_pointer_cast<DestinationData>(game.Get<ILocationModel>()->GetTripTargetByLocationId(1).GetPointer());
  Transform& anchor = AnchorAt({3000, 360});
  const auto marker =
      Markers(game).CreateMarker<DestinationMarkerBehaviour>(anchor, {Shared<DestinationData>(pinewood)});
  marker->SetKeepOnScreen(true);
  game.Wait(0.5);
  const Ref<Image> arrow = marker->Object().Find("Arrow")->GetComponent<Image>();
  // The anchor lies far to the right, so the marker is held at x = 1020. The arrow is opaque while
  // the marker waits and turns its up axis towards the place; it is transparent once the place is
  // in view.
  EXPECT_NEAR(marker->GetTransform().Position().x, 1020, 1);
  EXPECT_EQ(arrow->Color->A, 1);
  EXPECT_GT(arrow->GetTransform().Up().x, 0.99f);

  MoveTo(anchor, {600, 360});
  game.Wait(0.5);
  EXPECT_EQ(arrow->Color->A, 0);
}

TEST_F(MarkerTest, InATallWindowNoneWaitsBehindTheButtons) {
  Game& game = Play();
  engine::Screen::SetSize(900, 1600);
  game.Step(2);
  const Ref<MarkerBehaviour> sign = Markers(game).CreateMarker(AnchorAt({450, -3000}), "article_coal");
  sign->SetKeepOnScreen(true);
  game.Step(2);
  // Corner 1 is the upper left, so its y is the top of the button, and the waiting sign must stay
  // above it.
  EXPECT_GT(sign->GetTransform().Position().y, game.Object("Hud/Shop").GetTransform().AsRect()->WorldCorners()[1].y);
}

TEST_F(MarkerTest, ThoseThatWaitAtOnePlaceStandBesideOneAnother) {
  Game& game = Play();
  std::vector<Vector2> places;
  // The last three anchors are only 50 pixels apart, so holding each at the edge by itself would
  // leave them overlapping; more than 70 is wanted between any two.
  for (const Vector2 pixel : {Vector2(1300, 2000), {2100, 2300}, {2400, 1000}, {590, 2000}, {640, 2000}, {690, 2000}}) {
    Markers(game).CreateMarker(AnchorAt(pixel), "article_coal")->SetKeepOnScreen(true);
  }
  game.Step();
  for (const auto& marker : Engine::Get().GetScenes().FindComponents<MarkerBehaviour>()) {
    if (marker->KeepOnScreen()) places.emplace_back(marker->GetTransform().Position());
  }
  ASSERT_EQ(places.size(), 6);
  for (std::size_t i = 0; i < places.size(); ++i) {
    for (std::size_t k = 0; k < i; ++k) EXPECT_GT(glm::distance(places[i], places[k]), 70) << i << ", " << k;
  }
}

TEST_F(MarkerTest, NoneLeapsWhenAnotherBeginsToWaitOrPasses) {
  Game& game = Play();
  Transform& anchor = AnchorAt({900, 380});
  const Ref<MarkerBehaviour> moving = Markers(game).CreateMarker(anchor, "article_coal");
  const Ref<MarkerBehaviour> waiting = Markers(game).CreateMarker(AnchorAt({1800, 400}), "article_timber");
  for (const auto& marker : {moving, waiting}) marker->SetKeepOnScreen(true);
  game.Step();
  std::array<Vector3, 2> last{moving->GetTransform().Position(), waiting->GetTransform().Position()};
  Vector2 place(900, 380);
  for (int frame = 0; frame < 400; ++frame) {
    // The anchor goes right by 5 a frame for 120 frames, from 900 to 1500 and so past the edge,
    // then up by 5 for 280 frames, to 1780. The limit of 15 a frame is three times its own step,
    // which leaves room for gliding but not for a jump.
    MoveTo(anchor, place += frame < 120 ? Vector2(5, 0) : Vector2(0, 5));
    game.Step();
    const std::array<Vector3, 2> now{moving->GetTransform().Position(), waiting->GetTransform().Position()};
    for (int i = 0; i < 2; ++i) ASSERT_LT(glm::distance(now[i], last[i]), 15) << i << " in frame " << frame;
    last = now;
  }
}

TEST_F(MarkerTest, NoneWaitsBeforeATrainOnARide) {
  Game& game = Play();
  const Ref<MarkerBehaviour> waiting = Markers(game).CreateMarker(AnchorAt({3000, 360}), "article_coal");
  waiting->SetKeepOnScreen(true);
  const Ref<MarkerBehaviour> inside = Markers(game).CreateMarker(AnchorAt({900, 360}), "article_timber");
  // While the ride popup is open, a marker held at the edge is hidden and one whose place is in
  // view stays.
  game.Presentation().PopupManager->Open<TrainRidePopupBehaviour>()->Init({});
  game.Step(2);
  EXPECT_FALSE(waiting->Object().IsActive());
  EXPECT_TRUE(inside->Object().IsActive());
  game.Presentation().PopupManager->Close<TrainRidePopupBehaviour>();
  game.Wait(1);
  EXPECT_TRUE(waiting->Object().IsActive());
}

TEST_F(MarkerTest, OneThatWaitsLiesBelowTheOthers) {
  Game& game = Play();
  Transform& anchor = AnchorAt({640, 360});
  const Ref<MarkerBehaviour> waiting = Markers(game).CreateMarker(anchor, "article_coal");
  waiting->SetKeepOnScreen(true);
  // This one stands close to the spot at the right edge where the first is held once its anchor is
  // out of sight, so their order matters there.
  const Ref<MarkerBehaviour> other = Markers(game).CreateMarker(AnchorAt({1010, 370}), "article_timber");
  // The order is brought up to date by the frame, so it steps before comparing. A smaller sibling
  // index is drawn earlier and lies below.
  const auto isBelow = [&] {
    game.Step();
    return waiting->Object().SiblingIndex() < other->Object().SiblingIndex();
  };
  EXPECT_FALSE(isBelow());
  MoveTo(anchor, {3000, 360});
  EXPECT_TRUE(isBelow());
  MoveTo(anchor, {640, 360});
  EXPECT_FALSE(isBelow());
}

TEST_F(MarkerTest, APlaceBehindTheCameraIsShownAtTheLowerEdge) {
  Game& game = Play();
  Transform& anchor = AnchorAt({640, 360});
  const Vector3 eye = Camera::Main()->GetTransform().Position();
  anchor.SetPosition({eye.x, 0, eye.z - 5000});
  // A negative depth proves that the point is behind the camera. Projection mirrors such points,
  // so the raw screen position cannot tell which edge to use.
  ASSERT_LT(Camera::Main()->WorldToScreen(anchor.Position()).z, 0);
  const Ref<MarkerBehaviour> marker = Markers(game).CreateMarker(anchor, "article_coal");
  marker->SetKeepOnScreen(true);
  game.Step();
  EXPECT_LT(marker->GetTransform().Position().y, 200);
}

TEST_F(MarkerTest, JobOpensOnlyFromItsLevelAndNotUnderATouchFilter) {
  Game& game = Play();
  const auto jobAt = [&](std::int32_t jobLocation) {
    JobSessionData session{
        .Id = "job", .JobLocationId = jobLocation, .RequiredArticle = {100, 40}, .Slot = 1, .CurrentArticleAmount = 10};
    return MakeShared<JobData>(MakeShared<JobSessionData>(session), game.Presentation().Definitions());
  };
  // Location 4 opens at level 5. Below that the tap is answered with a toast and the delegate is
  // not called; after Init with location 1 the same marker passes taps on.
  auto& marker = Create<JobMarkerBehaviour>(game, {640, 300}, {jobAt(4), _countTap});
  game.Tap("Tested");
  EXPECT_EQ(_taps, 0);
  EXPECT_THAT(game.Texts("Tested/Lock"), ElementsAre("5"));
  EXPECT_THAT(game.Texts("Toast"), ElementsAre("From level 5"));

  marker.Init({jobAt(1), _countTap});
  EXPECT_THAT(game.Texts("Tested"), ElementsAre("10 / 40"));
  game.Tap("Tested");
  EXPECT_EQ(_taps, 1);

  // The count stays at 1 although the filter is given this very marker.
  game.Presentation().InputManager->FilterInteraction(&marker.Object());
  game.Step();
  game.Tap("Tested");
  EXPECT_EQ(_taps, 1);
  EXPECT_THROW(marker.Init({}), std::invalid_argument);
}

TEST_F(MarkerTest, IsBrightAgainAfterATapThatHidesIt) {
  Game& game = Play();
  int hidden = 0;
  // The handler hides the markers in the middle of the tap, so the pressed tint cannot fade out in
  // the usual way and has to be gone when they are shown again.
  const Delegate<> hide = [&] {
    ++hidden;
    Markers(game).SetActive(false);
  };
  auto& marker = Create<WarehouseMarkerBehaviour>(game, {640, 300}, {hide});
  const Ref<Image> pin = marker.Object().Find("Body/Pin")->GetComponent<Image>();
  game.Tap("Tested");
  EXPECT_EQ(hidden, 1);
  Markers(game).SetActive(true);
  EXPECT_EQ(pin->Tint(), Color());

  game.Step();
  // The button goes down without a new tap, so this relies on the pointer still being over the
  // marker. The hiding comes while it is pressed, and the release finds the marker inactive.
  Input::Get()[MouseButton::Left].Press();
  game.Wait(0.5);
  EXPECT_NE(pin->Tint(), Color());
  hide();
  Input::Get()[MouseButton::Left].Release();
  game.Step();
  Markers(game).SetActive(true);
  game.Wait(0.3);
  EXPECT_EQ(pin->Tint(), Color());
}

TEST_F(MarkerTest, FactoryShowsWhatItMakesUntilItIsDone) {
  // The orders end after 100 and 200 seconds. At about 120 one is finished and one is being made;
  // at about 240 both are finished, nothing is being made and More appears.
  Game& game = Play(R"({"factories": {"Factories": [{"DefinitionId": 1, "SlotCount": 2, "ProductOrders": [
      {"Product": {"Id": 150, "Amount": 5}, "CraftTime": "00:01:40", "FinishTime": "@00:01:40"},
      {"Product": {"Id": 150, "Amount": 5}, "CraftTime": "00:01:40", "FinishTime": "@00:03:20"}]}]}})");
  Create<FactoryMarkerBehaviour>(game, {640, 300}, {1, _countTap});
  const auto shown = [&] {
    game.Step(29);
    return std::vector{game.Shows("Tested/Making"), game.Shows("Tested/Finished"), game.Shows("Tested/More")};
  };
  EXPECT_THAT(shown(), ElementsAre(true, false, false));
  game.Skip(120);
  EXPECT_THAT(shown(), ElementsAre(true, true, false));
  game.Shot("factory_marker");
  game.Skip(120);
  EXPECT_THAT(shown(), ElementsAre(false, true, true));
}

TEST_F(MarkerTest, OnlyWhatIsFinishedInSightRings) {
  Game& game = Play(R"({"factories": {"Factories": [{"DefinitionId": 1, "SlotCount": 2, "ProductOrders": [
      {"Product": {"Id": 150, "Amount": 5}, "CraftTime": "00:01:40", "FinishTime": "@00:01:40"},
      {"Product": {"Id": 150, "Amount": 5}, "CraftTime": "00:01:40", "FinishTime": "@00:03:20"}]}]}})");
  const SoundManager& sounds = *game.Presentation().SoundManager;
  const Ref<AudioClip> bell =
      game.Presentation().AssetManager->GetAudioClip(sounds.GetClipFileName(GenericAudioClip::product_finished));
  Create<FactoryMarkerBehaviour>(game, {640, 300}, {1, _countTap});
  const Ref<AudioSource> source = game.Find<SoundManagerBehaviour>()->GetComponent<AudioSource>();
  const auto rings = [&] {
    // Emptied first, so that the bell can only have been set during the 29 frames that follow.
    source->Stop();
    source->Clip = nullptr;
    game.Step(29);
    return source->Clip == bell;
  };
  // The first order ends at 100 seconds, while the markers are hidden. It is shown as finished
  // afterwards but does not ring; the second, ending in sight at 200, does.
  Markers(game).SetActive(false);
  game.Skip(120);
  game.Step(29);
  Markers(game).SetActive(true);
  EXPECT_FALSE(rings());
  EXPECT_TRUE(game.Shows("Tested/Finished"));
  game.Skip(120);
  EXPECT_TRUE(rings());
}

TEST_F(MarkerTest, DockIsLockedBelowItsLevel) {
  Game& game = Play();
  auto& dock = Create<DockMarkerBehaviour>(game, {640, 300});
  dock.Init(_countTap);
  // Without a given level the player is still below the dock's; with level 3, as in the next
  // tests, it is open.
  EXPECT_EQ(dock.CurrentState, DockMarkerStates::Locked);
  EXPECT_TRUE(game.Shows("Tested/Lock"));
}

TEST_F(MarkerTest, DockFollowsItsShipFromTheSeaToTheOffer) {
  Game& game = Play(R"({"player": {"PlayerLevel": 3}, "ship_offers": [{"DefinitionId": 1, "ArrivalAt": "@00:05:00",
      "Conditions": [{"Id": 100, "Amount": 9999}], "Reward": {"Items": []}}]})");
  auto& dock = Create<DockMarkerBehaviour>(game, {640, 300});
  dock.Init(_countTap);
  // Arrival was 300 seconds away at the start and some frames have passed, so the rest begins with
  // 4m and not 5m.
  EXPECT_THAT(game.Texts("Tested/Waiting"), ElementsAre(testing::StartsWith("4m")));
  game.Shot("dock_waiting");

  game.Skip(300);
  game.Step(29);
  EXPECT_EQ(dock.CurrentState, DockMarkerStates::Ship);
  EXPECT_FALSE(game.Shows("Tested/Ship/Time/Text")) << "its time runs from the first look at the offer";

  // The offer's session data is changed in place, and the marker picks it up within the next 29
  // frames without another Init. 590 seconds are 9m 50s, so a few frames do not change the 9m.
  ShipSessionData& ship = *game.Get<IShipModel>()->GetShips().front()->SessionData;
  ship.ExpireAt = game.Presentation().ServerTime() + TimeSpan::FromSeconds(590);
  game.Step(29);
  EXPECT_THAT(game.Texts("Tested/Ship"), ElementsAre(testing::StartsWith("9m")));
  game.Shot("dock_offer");

  // One piece of article 100 is in stock, so the conditions are met and the time is no longer
  // shown.
  ship.Conditions = {{100, 1}};
  game.Step(29);
  EXPECT_FALSE(game.Shows("Tested/Ship/Time/Text")) << "the cargo is there";
}

TEST_F(MarkerTest, AnEmptyDockShowsTheTickets) {
  Game& game = Play(R"({"player": {"PlayerLevel": 3}})");
  auto& dock = Create<DockMarkerBehaviour>(game, {640, 300});
  dock.Init(_countTap);
  EXPECT_EQ(dock.CurrentState, DockMarkerStates::Ticket);
  EXPECT_THAT(game.Texts("Tested/Count"), ElementsAre("5"));
  game.Shot("dock_tickets");
}

TEST_F(MarkerTest, AUsedUpDestinationCountsDownInPlaceOfItsName) {
  Game& game = Play();
  const Definitions& definitions = game.Presentation().Definitions();
  const auto definition = definitions.Get<DestinationDefinition>(5);
  const auto bank = MakeShared<DestinationData>(MakeShared<DestinationSessionData>(), definition,
                                                definitions.Get<LocationDefinition>(definition->LocationId));
  // 1790 seconds are 29m 50s. The ring is about half full, which fits a full turn of one hour:
  // 1790 / 3600 is about 0.497, within the 0.01 allowed.
  bank->Session->TrainLimitRefreshTime = game.Presentation().ServerTime() + TimeSpan::FromSeconds(1790);
  Create<DestinationMarkerBehaviour>(game, {640, 300}, {bank, _countTap});
  game.Step(29);
  EXPECT_THAT(game.Texts("Tested"), ElementsAre(testing::StartsWith("29m")));
  EXPECT_NEAR(*game.Object("Tested/Radial").GetComponent<Image>()->FillAmount, 0.5f, 0.01f);
  game.Shot("destination_used_up");

  game.Skip(1800);
  game.Step(29);
  EXPECT_THAT(game.Texts("Tested"), ElementsAre(testing::StartsWith("Harbour Bank")));
  EXPECT_FALSE(game.Shows("Tested/Radial"));
}

TEST_F(MarkerTest, APlaceThatIsForSaleLeadsToItsOfferAndOpensWhenBought) {
  _isRich = true;
  Game& game = Play(R"({"player": {"PlayerLevel": 10}, "shop": {"SpecialOffers": [{"DefinitionId": 42,
      "AvailableFrom": "@-00:01:00", "ExpireAt": "@3.00:00:00", "Presented": true, "SpecialOfferPacks": [{"DefinitionId": 42}]}]}})");
  // Turns off the question that would otherwise come between the tap on Buy and the purchase.
  game.Presentation().SettingsManager->SetPaymentGemConfirmationOn(false);
  const auto region = game.Presentation().Definitions().Get<LocationDefinition>(29)->RegionId;
  game.Presentation().ScreenNavigatorManager->NavigateToRegion(
      *game.Presentation().Definitions().Get<RegionDefinition>(region), ScreenInitParameters::UseTransition::No);
  // Reaching the region takes frames, so the marker is awaited. ASSERT ends the test if it does
  // not come, as the rest taps on it.
  ASSERT_TRUE(game.StepUntil([&] { return game.Find<OutsourceFactoryOfferMarkerBehaviour>() != nullptr; }, 100));
  game.Wait(1);
  game.Shot("offer_marker");
  EXPECT_THAT(game.Texts("OutsourceFactoryOfferMarker"),
              ElementsAre(LocalizationProvider::Translate("LOCATION_OLD_CASTLE")));
  game.Tap("OutsourceFactoryOfferMarker");
  game.Wait(0.6);
  game.Shot("place_for_sale");
  game.Tap("PackPopup/Buy");
  game.Wait(2);
  game.Shot("place_bought");
  EXPECT_FALSE(game.Shows("PackPopup"));
  EXPECT_FALSE(game.Shows("OutsourceFactoryOfferMarker"));
  EXPECT_EQ(game.Get<ILocationModel>()->GetInterfaceByLocationId(29)->LocationId(), 29);
}

TEST_F(MarkerTest, AJobCountsDownToItsStartAndToItsReward) {
  Game& game = Play();
  // A lambda, so that the minute is counted from the server time at each call: first for the
  // unlocking, later for the completion.
  const auto inAMinute = [&] { return game.Presentation().ServerTime() + TimeSpan::FromSeconds(60); };
  const auto session = MakeShared<JobSessionData>(JobSessionData{.Id = "later",
                                                                 .JobLocationId = 1,
                                                                 .RequiredArticle = {100, 40},
                                                                 .UnlockTime = inAMinute(),
                                                                 .Slot = 1,
                                                                 .CurrentArticleAmount = 10});
  const auto job = MakeShared<JobData>(session, game.Presentation().Definitions());
  auto& marker = Create<JobMarkerBehaviour>(game, {640, 300}, {job, _countTap});
  const auto aMinuteLater = [&] {
    game.Skip(61);
    game.Step(15);
  };
  game.Tap("Tested");
  EXPECT_EQ(_taps, 0);
  game.Shot("job_locked");
  aMinuteLater();
  EXPECT_THAT(game.Texts("Tested"), ElementsAre("10 / 40"));
  game.Shot("job_running");

  // The job shares this session, so the changes reach it, and Init makes the marker show them.
  // Even with all 40 delivered, nothing calls for attention until CompleteTime has passed.
  session->CurrentArticleAmount = 40;
  session->CompleteTime = inAMinute();
  marker.Init({job, _countTap});
  EXPECT_FALSE(game.Shows("Tested/Attention"));
  aMinuteLater();
  EXPECT_TRUE(game.Shows("Tested/Attention/Tick"));
  game.Shot("job_done");
}

TEST_F(MarkerTest, AFinishedJourneyTurnsCollectableByItself) {
  Game& game = Play();
  const auto session = MakeShared<JobSessionData>(JobSessionData{
      .Id = "journey", .JobLocationId = 1, .RequiredArticle = {100, 40}, .Slot = 7, .CurrentArticleAmount = 40});
  session->CompleteTime = game.Presentation().ServerTime() + TimeSpan::FromSeconds(60);
  Create<JourneyMarkerBehaviour>(game, {640, 300},
                                 {MakeShared<JobData>(session, game.Presentation().Definitions()), _countTap});
  EXPECT_FALSE(game.Shows("Tested/Tick"));
  game.Shot("journey_marker");
  // No Init follows: the marker has to find out by itself that CompleteTime, 60 seconds ahead, has
  // passed.
  game.Skip(61);
  game.Step(13);
  EXPECT_TRUE(game.Shows("Tested/Tick"));
  game.Tap("Tested");
  EXPECT_EQ(_taps, 0) << "journeys begin at a higher level";
}

TEST_F(MarkerTest, AShipShowsWhatItWaitsFor) {
  Game& game = Play();
  const DateTime now = game.Presentation().ServerTime();
  const DateTime later = now + TimeSpan::FromSeconds(600);
  auto& marker = Create<ShipMarkerBehaviour>(game, {640, 300});
  // The ring needs both a running time and cargo that is lacking; otherwise Ready is shown.
  // MinValue means no expiry, so neither time nor ring appears. 9999 is more than the stock holds,
  // while 1 is covered, which leaves the time but removes the ring.
  const struct {
    DateTime ExpireAt;
    std::int32_t Wanted;
    bool ShowsRing, ShowsTime;
  } cases[] = {{DateTime::MinValue(), 9999, false, false}, {later, 9999, true, true}, {later, 1, false, true}};
  for (const auto& each : cases) {
    const auto session = MakeShared<ShipSessionData>(ShipSessionData{1, now, each.ExpireAt, {{100, each.Wanted}}, {}});
    // One marker goes through the cases, so Init must also undo what the previous case had shown;
    // no frame is stepped in between.
    marker.Init(MakeShared<ShipData>(ShipData{session, game.Presentation().Definitions().Get<ShipDefinition>(1)}),
                _countTap);
    EXPECT_EQ(game.Shows("Tested/Ring"), each.ShowsRing);
    EXPECT_EQ(game.Shows("Tested/Ready"), !each.ShowsRing);
    EXPECT_EQ(game.Shows("Tested/Time/Text"), each.ShowsTime);
  }
  game.Tap("Tested");
  EXPECT_EQ(_taps, 1);
}

TEST_F(MarkerTest, QuestMarkersShowTheNextRewardAndLeadToTheLog) {
  Game& game = Play(R"({"regions": {"RegionProgressions": [{"RegionId": 1, "Quests": [
      {"RegionQuestType": 2, "JobLocationId": 1, "Milestone": 0, "Progress": 1}]}]}})");
  const QuestId id{1, RegionQuestType::StoryJob, 1};
  const Shared<RegionQuestData> quest = game.Get<IRegionModel>()->GetQuestById(id);
  auto& milestone = Create<RegionQuestMilestoneMarkerBehaviour>(game, {400, 300}, {quest, _countTap});
  const Ref<Image> icon = milestone.Object().Find("Body/Icon")->GetComponent<Image>();
  const Ref<Sprite> gems = icon->Sprite;
  game.Tap("Tested");
  EXPECT_EQ(_taps, 1);
  // Milestones count from 0, so 2 is the third. The session is changed in place, and Init makes
  // the marker show it.
  quest->Session->Milestone = 2;
  milestone.Init({quest, _countTap});
  EXPECT_NE(*icon->Sprite, gems) << "the third milestone pays a chest";

  auto& marker = Create<RegionQuestMarkerBehaviour>(game, {640, 300}, {id.JobLocationId, id});
  game.Shot("quest_markers");
  // Both markers are now called Tested, so this one is tapped as an object and not by name.
  game.Tap(marker.Object());
  EXPECT_TRUE(game.Shows("QuestLogPopup"));
}

TEST_F(MarkerTest, TradesAndCityPlacesShowTheirKind) {
  Game& game = Play();
  auto& trade = Create<SmallTradeMarkerBehaviour>(game, {400, 300});
  trade.Init(SmallTradeMarkerBehaviour::SmallTradeType::Video, _countTap);
  EXPECT_TRUE(game.Shows("Tested/Video"));
  EXPECT_FALSE(game.Shows("Tested/Icon"));

  auto& place = Create<CityLocationMarkerBehaviour>(game, {640, 300}, {true});
  const Ref<Image> icon = place.Object().Find("Body/Icon")->GetComponent<Image>();
  const Ref<Sprite> upgrade = icon->Sprite;
  place.Init({false});
  EXPECT_NE(*icon->Sprite, upgrade);
}

TEST_F(MarkerTest, WhistleIgnoresTapsWhileItShakesAndFinishesOnce) {
  Game& game = Play();
  int finished = 0;
  auto& whistle = Create<WhistleMarkerBehaviour>(game, {640, 300});
  whistle.Init(WhistleMarkerBehaviour::WhistleType::Whistle, _countTap, [&] { ++finished; });
  // The shaking swallows taps until it is over; after 1.1 seconds they pass again.
  whistle.ShakeOffAnimation();
  game.Tap("Tested");
  EXPECT_EQ(_taps, 0);
  game.Wait(1.1);
  game.Tap("Tested");
  EXPECT_EQ(_taps, 1);

  whistle.WhistleAnimation();
  EXPECT_EQ(finished, 0);
  game.Wait(0.6);
  // The end of the animation or the switching off may report the finish; either way the count must
  // be 1 and not 2.
  whistle.Object().SetActive(false);
  EXPECT_EQ(finished, 1);
}

}  // namespace
