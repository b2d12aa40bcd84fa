/*
 * Plays the game through a harness and checks what the local map shows and does: scenery,
 * cinematics, markers, skins, region loading, saturation and the camera. One fixture starts the
 * same player for each test while it is being constructed; the other starts a player only when a
 * test calls Begin, because the scenery depends on the saved progress. Both go to a region by
 * asking the navigator and then stepping the game until a camera exists, since a region comes up
 * some steps after it is asked for. The boat test also turns meshes into sets of grid squares, so
 * that courses and obstacles can be compared as sets.
 */
#include <fmt/format.h>

#include <array>
#include <set>

#include "app/effects/MarkerManager.h"
#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/AssetManager.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "engine/graphics/Renderer.h"
#include "engine/resources/Resources.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/LocationDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/destinations/LocationModel.h"
#include "model/events/EventCommands.h"
#include "model/regions/RegionModel.h"
#include "support/game/GameTest.h"
#include "ui/framework/game/markers/map/JobMarkerBehaviour.h"
#include "ui/framework/game/story/StoryPopupBehaviour.h"
#include "ui/popups/dispatch/SendToJobPopup2019Behaviour.h"
#include "world/camera/CameraBehaviour.h"
#include "world/camera/CinematicCamera.h"
#include "world/camera/CinematicPoint.h"
#include "world/localmap/LocalMapLocationBehaviour.h"
#include "world/localmap/LocalMapPreloaderBehaviour.h"
#include "world/localmap/LocalMapRegionBehaviour.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"
#include "world/localmap/scenery/RegionAnimationHandler.h"
#include "world/whistles/WhistleSpawnerBehaviour.h"

namespace {

using testing::ElementsAre;

class LocalMapTest : public GameTest {
 protected:
  // Goes to a region by the navigator's usual way and waits until it is both active and has a
  // camera, as tests use the camera straight afterwards. A failed ASSERT here leaves only this
  // helper, so the calling test runs on with the failure recorded.
  void Visit(std::int32_t regionId) {
    _navigator.NavigateToRegion(*_definitions.Get<RegionDefinition>(regionId));
    ASSERT_TRUE(_game.StepUntil([&] { return _navigator.IsRegionActive(regionId) && _map->GetMainCamera(); }));
    _game.Wait(1);
  }

  // Declared first because members are initialised in order of declaration, and the three below
  // are reached through the game that this one starts.
  Game& _game = Play(R"({"locations": {"Skins": []}})");
  const Definitions& _definitions = _game.Presentation().Definitions();
  ScreenNavigatorManager& _navigator = *_game.Presentation().ScreenNavigatorManager;
  engine::Ref<LocalMapWorldScreenBehaviour> _map = _navigator.LocalMap();
};

/// What the player's progress does to the scenery.
class MapSceneryTest : public GameTest {
 protected:
  /// A player of level 9 in that region; `sections` are further members of the player.
  Game& Begin(std::int32_t regionId, const std::string& sections) {
    // The sections are put right after a comma, so they must hold at least one complete JSON
    // member; an empty string would leave a trailing comma and malformed JSON.
    _game = &Play(R"({"player": {"PlayerLevel": 9}, )" + sections + "}");
    _game->Wait(3);
    Visit(regionId);
    return *_game;
  }
  // Builds the "regions" member for Begin with one quest in one region. Doubled braces are fmt's
  // escape for a literal brace, and single ones take the arguments in order: Quest(1, StoryJob, 3,
  // 1, 2) gives RegionId 1, JobLocationId 3, Milestone 1 and Progress 2. Regions 1 and 2 are
  // listed as visited whatever the arguments.
  static std::string Quest(int regionId, RegionQuestType type, int jobLocationId, int milestone, int progress) {
    return fmt::format(R"("regions": {{"VisitedRegions": [1, 2], "RegionProgressions": [{{"RegionId": {}, "Quests": [
        {{"RegionQuestType": {}, "JobLocationId": {}, "Milestone": {}, "Progress": {}}}]}}]}})",
                       regionId, static_cast<int>(type), jobLocationId, milestone, progress);
  }
  ScreenNavigatorManager& Navigator() { return *_game->Presentation().ScreenNavigatorManager; }
  // Skips the transition, unlike the other fixture's Visit, and waits for the world camera, which
  // LookAt dereferences without a check.
  void Visit(std::int32_t regionId) {
    Navigator().NavigateToMapScreen(ScreenEnum::LocalMap, regionId, ScreenInitParameters::UseTransition::No);
    ASSERT_TRUE(_game->StepUntil([&] { return static_cast<bool>(Navigator().WorldCamera()); }));
    _game->Wait(1);
  }
  // Passes through the station so that the map is entered anew; asking for the region already on
  // screen would not test what a second visit shows.
  void Revisit(std::int32_t regionId) {
    Navigator().NavigateToStationWithoutTransition();
    Visit(regionId);
  }
  // Writes the camera's model directly instead of panning, then steps the game so that a following
  // tap or screenshot sees the place from the new position.
  void LookAt(std::string_view path) {
    Navigator().WorldCamera()->Model().PanPosition = _game->Object(path).GetTransform().Position();
    Navigator().WorldCamera()->Model().ZoomDistance = 450;
    _game->Step(3);
  }
  // Returns as soon as the object shows, and false if it has not done so within the limit of 200,
  // so that tests can wait for things that appear in sequence.
  bool Comes(std::string_view path) {
    return _game->StepUntil([&] { return _game->Shows(path); }, 200);
  }

  // Null until Begin has run. The helpers above dereference it unchecked, so each test has to call
  // Begin first.
  Game* _game = nullptr;
};

TEST_F(MapSceneryTest, AMilestoneShowsWhatItBuiltAndThenThePlaceThatItOpened) {
  // The player has progress 2 on milestone 1 but has not collected it, so the first stage stands
  // and the second must wait for the command below.
  Game& game = Begin(1, Quest(1, RegionQuestType::StoryJob, 3, 1, 2));
  EXPECT_TRUE(game.Shows("Boatyard/Quest/First"));
  EXPECT_FALSE(game.Shows("Boatyard/Quest/Second"));
  game.Presentation().ProcessCommand(CollectRegionQuestInput({1, RegionQuestType::StoryJob, 3}));

  ASSERT_TRUE(Comes("Boatyard/Quest/Second"));
  game.Wait(1);
  game.Shot("boatyard-grows");
  ASSERT_TRUE(Comes("WelcomePopup"));
  game.Wait(0.8);
  game.Shot("welcome-to-the-mill");
  // Markers are off while the new place is being presented and must be back once the cinematic has
  // ended, which is checked after the popups are closed.
  EXPECT_FALSE(game.Presentation().MarkerManager->IsActive());
  EXPECT_THAT(game.Texts("WelcomePopup"), testing::Contains(testing::HasSubstr("Mill")));
  const engine::Vector3 mill = game.Object("OldMill").GetTransform().Position();
  // The camera has to have travelled to the mill itself; the popup's text alone would not show
  // that.
  EXPECT_LT(glm::distance(Navigator().WorldCamera()->GetTransform().Position(), mill), 450);
  game.Presentation().PopupManager->CloseAll();
  // Closing the popup is what lets the cinematic finish, and it takes some steps, hence the wait
  // before the markers are checked.
  EXPECT_TRUE(game.StepUntil([] { return !CinematicCamera::IsPlaying(); }, 100));
  EXPECT_TRUE(game.Presentation().MarkerManager->IsActive());
  EXPECT_THAT(SentCommands(), testing::Contains(testing::StartsWith("Region:Quest:CollectMilestone")));
}

TEST_F(MapSceneryTest, TheStoriesOfTheValleyLeaveTheirMarks) {
  // Written out by hand because Quest makes only one quest, and two places need progress here. The
  // Observatory gets none, so not even its first stage may show.
  Game& game = Begin(2, R"("regions": {"VisitedRegions": [1, 2], "RegionProgressions": [{"RegionId": 2, "Quests": [
    {"RegionQuestType": 2, "JobLocationId": 7, "Milestone": 3, "Progress": 6},
    {"RegionQuestType": 2, "JobLocationId": 8, "Milestone": 3, "Progress": 6}]}]})");
  for (const std::string place : {"Forge", "Inn"}) {
    LookAt(place);
    game.Shot(place);
    EXPECT_TRUE(game.Shows(place + "/Quest/Third")) << place;
  }
  EXPECT_FALSE(game.Shows("Observatory/Quest/First"));
}

TEST_F(MapSceneryTest, APlacesOwnCinematicIsNotPlayedElsewhere) {
  Game& game = Begin(1, R"("jobs": {"Jobs": []})");
  constexpr std::int32_t Errand = 1, Story = 2, Lighthouse = 1, FishMarket = 2, Observatory = 6;
  // This 6 is the id of a map location in region 1, whereas the Observatory's 6 is the place id
  // carried by a job event. The last case uses the same number, so confusing the two kinds of id
  // would play this override and fail the test.
  Navigator().LocalMap()->GetLocationByLocationIdInActiveRegion(6)->UnlockCinematicPointOverride =
      engine::Engine::Get().GetResources().Load<CinematicPoint>("templates/station/FactoryCinematicPoint");
  // Job type, place and the name of the cinematic point expected, where an empty name means that
  // none may appear. The fish market has one for a story but not for an errand.
  const std::tuple<std::int32_t, std::int32_t, std::string> cases[] = {{Story, Lighthouse, "CinematicPoint"},
                                                                       {Story, FishMarket, "UnlockPoint"},
                                                                       {Errand, FishMarket, ""},
                                                                       {Story, Observatory, ""}};
  for (const auto& [jobType, place, expected] : cases) {
    game.Presentation().EventAggregator()->Trigger(JobModel::OnJobRewardedEvent{{}, jobType, place});
    // A null point is turned into the empty name, so "nothing was played" can be compared in the
    // same way as the named cases.
    const auto point = game.Object("Region_1/Cinematic").GetComponentInChildren<CinematicPoint>();
    EXPECT_EQ(point ? point->Object().Name : "", expected) << place;
    // Leaves and enters the region again, so that a cinematic from this case is not found by the
    // next one.
    Revisit(1);
  }
}

TEST_F(MapSceneryTest, CargoThatHasComeIsShownByATap) {
  Game& game = Begin(1, Quest(1, RegionQuestType::FactoryJob, 9, 1, 9));
  // The player's data says 9 and this event reports 10. It is raised directly, without a command,
  // and the old cargo has to stay until the marker is tapped.
  game.Presentation().EventAggregator()->Trigger(
      RegionModel::OnRegionQuestUpdated{{{}, {1, RegionQuestType::FactoryJob, 9}, 1, 10}});
  LookAt("QuayFactory");
  game.Wait(0.6);
  game.Shot("cargo");
  EXPECT_TRUE(game.Shows("Cargo1"));
  game.Tap("ProgressionMarker");
  game.Wait(0.6);
  EXPECT_TRUE(game.Shows("Cargo2"));
  EXPECT_FALSE(game.Shows("Cargo1") || game.Shows("ProgressionMarker"));
}

TEST_F(MapSceneryTest, TheObservatoryLaunchesItsBalloonOnceItsQuestIsDone) {
  Game& game = Begin(2, Quest(2, RegionQuestType::StoryJob, 6, 2, 6));
  LookAt("Observatory");
  game.Shot("balloon");
  game.Tap("GenericImageTextMarker");
  game.Wait(5);
  // The height is read after the flight has had time to run; the second visit then expects neither
  // the balloon nor its marker.
  EXPECT_GT(game.Object("Envelope").GetTransform().Position().y, 50);
  Revisit(2);
  EXPECT_FALSE(game.Shows("Envelope") || game.Shows("GenericImageTextMarker"));
}

TEST_F(MapSceneryTest, ATeamThatIsFarEnoughLaunchesItsYachtUntilTheRegattaIsOver) {
  Game& game = Begin(1, R"("communities": {"SelectedCommunityTeams": [{"CommunityId": 1, "CommunityTeamId": 3}]})");
  LookAt("Regatta/crabs");
  game.Shot("yacht");
  game.Tap("GenericImageTextMarker");
  EXPECT_TRUE(game.StepUntil([&] { return !game.Shows("crabs/Yacht"); }, 200));
  // 10 * 86400 is 864,000 seconds, ten days, which takes the game past the end of the regatta. The
  // region is then entered again to see its scenery afresh.
  game.Skip(10 * 86400);
  Revisit(1);
  EXPECT_FALSE(game.Shows("Regatta/crabs"));
}

TEST_F(MapSceneryTest, ATeamThatWasJustJoinedIsAskedForBeforeItsYachtIsOffered) {
  // Starts in region 2 so that region 1 is entered only after the team has been joined. The visit
  // follows the command without a wait, so the marker must show even for a team this new.
  Game& game = Begin(2, R"("jobs": {"Jobs": []})");
  game.Presentation().ProcessCommand(
      ActivateEventForTeamCommandInput{.EventId = 2, .CommunityId = 1, .CommunityTeamId = 3});
  Visit(1);
  LookAt("Regatta/crabs");
  EXPECT_TRUE(game.Shows("GenericImageTextMarker"));
}

TEST_F(MapSceneryTest, TheLanternIslesGiveNothingAfterTheFestival) {
  Game& game = Begin(3, R"("jobs": {"Jobs": []})");
  const auto well = Navigator().LocalMap()->GetLocationByLocationIdInActiveRegion(41);
  // Closes all popups and waits before opening the location, so a popup seen at the end can only
  // come from this call and not from an earlier one.
  const auto opens = [&] {
    game.Presentation().PopupManager->CloseAll();
    game.Wait(1);
    well->OpenLocation();
    game.Wait(0.5);
    return game.Shows("SendToDestinationPopup");
  };
  ASSERT_TRUE(opens());
  // Nine days pass while the popup from the first call is still open. The next check wants it gone
  // by itself, and the last wants the well to refuse to open it again.
  game.Skip(9 * 86400);
  game.Wait(1);
  EXPECT_FALSE(game.Shows("SendToDestinationPopup"));
  EXPECT_FALSE(opens());
}

TEST_F(MapSceneryTest, GeeseGreetOnlyTheFirstVisit) {
  Game& game = Begin(2, R"("jobs": {"Jobs": []})");
  // Compares the x position across 0.3 of waiting and counts only movement towards greater x, so
  // geese that stand still or are moved back do not count as flying.
  const auto isFlying = [&] {
    const engine::Transform& geese = game.Object("Geese/Flight").GetTransform();
    const float before = geese.Position().x;
    game.Wait(0.3);
    return geese.Position().x > before;
  };
  EXPECT_TRUE(isFlying());
  Revisit(2);
  EXPECT_FALSE(isFlying());
}

TEST_F(MapSceneryTest, WhoComesForALocationHasVisitedItsRegion) {
  // Only region 1 is marked as visited, so the visit to region 2 found at the end must come from
  // travelling to location 26.
  Game& game = Begin(1, R"("jobs": {"Jobs": []}, "regions": {"VisitedRegions": [1]})");
  Navigator().NavigateToLocation(26, {});
  ASSERT_TRUE(game.StepUntil([&] { return Navigator().IsRegionActive(2); }));
  EXPECT_TRUE(game.Get<IRegionModel>()->IsVisited(2));
}

TEST(RegionSizeTest, IsWrittenInTheLargestUnit) {
  // The unit is chosen by size before rounding: 1048575 is one byte short of a megabyte, so it
  // stays in KB and rounds to 1024KB. One decimal is kept and a zero decimal dropped; 1280 / 1024
  // is 1.25, a tie that gives 1.2. The sign plays no part in choosing the unit, as -2048 shows.
  const std::pair<std::int64_t, const char*> cases[] = {{0, "0B"},        {1023, "1023B"}, {1024, "1KB"},
                                                        {1280, "1.2KB"},  {1536, "1.5KB"}, {1048575, "1024KB"},
                                                        {1048576, "1MB"}, {-2048, "-2KB"}};
  for (const auto& [bytes, text] : cases) EXPECT_EQ(LocalMapRegionHandler::BytesToString(bytes), text);
}

TEST_F(LocalMapTest, EveryRegionShowsAllItsLocationsAndOnlyAnOpenOneCountsAsVisited) {
  for (const auto& region : _definitions.GetRegionDefinitions()) {
    Visit(region->Id);
    // Regions visited earlier may still be loaded, so this also checks that only one station is
    // found at a time.
    EXPECT_EQ(_game.FindAll("HomeStation").size(), 1);
    for (const auto& location : _definitions.Get<LocationDefinition>()) {
      // Looks up every location in the definitions, not just this region's, so a location that
      // turns up in the wrong region fails as well as one that is absent.
      EXPECT_EQ(static_cast<bool>(_map->GetLocationByLocationIdInActiveRegion(location->Id)),
                location->RegionId == region->Id)
          << location->Id;
    }
    _game.Shot("region" + std::to_string(region->Id));
  }
  // The loop did go to region 2, but this player must not have sent a visit for it.
  EXPECT_THAT(SentCommands(), testing::Not(testing::Contains(testing::HasSubstr(R"(Region:Visit {"RegionId":2)"))));
}

/// The ground, in squares, below what a thing has between two heights.
class GroundPlan {
 public:
  static constexpr float Square = 2;
  // Grid indices of points in x and z: the pair (3, -1) stands for world x 6 and z -2. Being a
  // set, it takes overlapping triangles and repeated poses without duplicates, so one plan can
  // gather many calls of Add.
  std::set<std::pair<int, int>> Squares;

  // False if either plan is empty, so a caller that expects no meeting must make sure separately
  // that there was something to compare.
  bool Meets(const GroundPlan& other) const {
    return std::ranges::any_of(Squares, [&](const auto& square) { return other.Squares.contains(square); });
  }
  // Uses world positions at the moment of the call, so a moving thing can be added once per pose.
  // Things without a mesh add nothing.
  void Add(const engine::MeshFilter& thing, float from, float to) {
    if (!thing.Mesh) return;
    const engine::Mesh& mesh = *thing.Mesh;
    const auto corner = [&](std::size_t i) {
      return thing.GetTransform().PointToWorld(mesh.Vertices[mesh.Indices[i]].Position);
    };
    // Testing i + 2 against the size avoids the unsigned wrap-around that size() - 2 would have on
    // an empty index list, and drops an incomplete last triangle.
    for (std::size_t i = 0; i + 2 < mesh.Indices.size(); i += 3)
      Add({corner(i), corner(i + 1), corner(i + 2)}, from, to);
  }

 private:
  static constexpr engine::Vector2 Sea{900, 600};  ///< no boat goes further

  void Add(const std::array<engine::Vector3, 3>& corners, float from, float to) {
    const auto& [a, b, c] = corners;
    const engine::Vector3 low = glm::min(a, glm::min(b, c)), high = glm::max(a, glm::max(b, c));
    // Signed double area of the triangle seen from above. It is close to zero for upright or
    // degenerate triangles, which are skipped because the weights below are divided by it; upright
    // walls therefore add no squares.
    const float twiceArea = (b.x - a.x) * (c.z - a.z) - (c.x - a.x) * (b.z - a.z);
    if (high.y < from || low.y > to || std::abs(twiceArea) < 0.01f) return;
    // Starts at the first grid point inside the bounds: a low x of 3 gives ceil(1.5) = 2, which is
    // world x 4. Clamping to Sea keeps huge meshes from costing a huge loop.
    for (float x = std::ceil(std::max(low.x, -Sea.x) / Square); x * Square <= std::min(high.x, Sea.x); ++x) {
      for (float z = std::ceil(std::max(low.z, -Sea.y) / Square); z * Square <= std::min(high.z, Sea.y); ++z) {
        // Weights of corners b and c at the grid point. With a (0, 0), b (4, 0) and c (0, 4) in x
        // and z, the double area is 16, and the point (2, 2) gets 8 / 16 = 0.5 for each. Dividing
        // by the signed area makes the result independent of the winding.
        const float toB = ((x * Square - a.x) * (c.z - a.z) - (c.x - a.x) * (z * Square - a.z)) / twiceArea;
        const float toC = ((b.x - a.x) * (z * Square - a.z) - (x * Square - a.x) * (b.z - a.z)) / twiceArea;
        const float height = a.y + toB * (b.y - a.y) + toC * (c.y - a.y);
        // Edges count as inside, as in that example, where the weights add up to exactly 1. The
        // height is tested again at each point because a sloping triangle may lie only partly
        // between the two heights.
        if (toB >= 0 && toC >= 0 && toB + toC <= 1 && height >= from && height <= to)
          Squares.emplace(static_cast<int>(x), static_cast<int>(z));
      }
    }
  }
};

TEST_F(LocalMapTest, BoatsSailThroughNothing) {
  // Each region is paired with the height of its water, which is the lower bound for everything
  // compared below.
  for (const auto& [regionId, water] : {std::pair(1, -3.4f), {2, 1.1f}, {3, -3.4f}, {4, -3.4f}}) {
    Visit(regionId);
    const auto region = _map->GetMainCamera()->Object().GetComponentInParent<LocalMapRegionBehaviour>();
    GroundPlan courses, buoys;
    for (const auto& handler : region->Object().GetComponentsInChildren<RegionAnimationHandler>()) {
      const auto boat = handler->Object().GetComponentInChildren<engine::MeshFilter>();
      // Keeps only animated things that float: a mesh more than 3 above or below the water is not
      // a boat for this test.
      if (!boat || std::abs(boat->GetTransform().Position().y - water) > 3) continue;
      engine::ClipState& state = handler->State(RegionAnimationHandler::kDefaultStateName);
      for (float time = 0; time < state.Length(); time += 0.5f) {
        state.SetTime(time);
        // Setting the time only moves the clip's clock; sampling applies the pose to the
        // transforms that Add then reads. The course is thus a union of poses taken every 0.5 of
        // clip time.
        handler->Sample();
        courses.Add(*boat, water, water + 20);
      }
    }
    // Without any course the checks below would pass without having compared anything.
    EXPECT_FALSE(courses.Squares.empty());
    for (const auto& place : region->Object().GetComponentsInChildren<WhistleSpawnerBehaviour>(true)) {
      engine::SceneObject& buoy = engine::Instantiate(*place->Prefabs.front(), &place->Object());
      buoys.Add(*buoy.GetComponentInChildren<engine::MeshFilter>(), water, water + 20);
      // Destroyed at once so that this trial buoy is not among the region's meshes in the loop
      // below, where it would collide with its own squares.
      buoy.DestroyImmediate();
    }
    EXPECT_FALSE(courses.Meets(buoys)) << "region " << regionId;
    for (const auto& thing : region->Object().GetComponentsInChildren<engine::MeshFilter>(true)) {
      const std::string& name = thing->Object().Name;
      // Animated things are left out because the boats are among them, and a boat always meets its
      // own course.
      if (name == "Sea" || name == "Body" || thing->Object().GetComponentInParent<RegionAnimationHandler>()) continue;
      GroundPlan solid;
      solid.Add(*thing, water, water + 20);
      EXPECT_FALSE(courses.Meets(solid)) << "a boat runs into " << name << " in region " << regionId;
      EXPECT_FALSE(buoys.Meets(solid)) << "a buoy touches " << name << " in region " << regionId;
    }
  }
}

TEST_F(LocalMapTest, KeepsTheFirstRegionAndTheLastTwo) {
  for (const std::int32_t id : {1, 2, 3, 4}) Visit(id);
  // The history holds the last two regions only. Region 1 is not in it and yet stays loaded, while
  // region 2 has been dropped, so the visit that follows has to load it again.
  EXPECT_THAT(_map->RegionHistory, ElementsAre(3, 4));
  EXPECT_THAT((std::vector{_map->IsRegionLoaded(1), _map->IsRegionLoaded(2), _map->IsRegionLoaded(3)}),
              ElementsAre(true, false, true));
  Visit(2);
  EXPECT_TRUE(_game.Shows("Observatory"));
}

TEST_F(LocalMapTest, ARegionThatFailedToLoadIsTriedAgain) {
  const engine::AssetHandle first = _map->LoadRegion(99);
  // While a load is pending, a second request shares its handle. Once that handle is done without
  // a region, a new request must get a new handle rather than the old failure.
  EXPECT_EQ(_map->LoadRegion(99), first);
  _game.StepUntil([&] { return first->IsDone(); });
  const engine::AssetHandle second = _map->LoadRegion(99);
  EXPECT_NE(second, first);
  _game.StepUntil([&] { return second->IsDone(); });
  _game.Wait(0.5);
  // Discards what the two failed loads may have logged, so that it does not carry over into later
  // checks.
  _log.Clear();
}

TEST_F(LocalMapTest, ATapSendsTheCameraToALocationUnlessThatIsMasked) {
  Visit(1);
  const auto camera = _map->GetMainCamera();
  // With a mask only the listed locations react, so Pinewood ignores the tap. The empty mask set
  // further down lifts the restriction; it does not mean that no location reacts.
  _map->SetLocationsInteractionMask(std::vector{2});
  _game.Tap("Pinewood");
  EXPECT_FALSE(camera->IsFollowing());

  _map->SetLocationsInteractionMask({});
  const float before = camera->Model().ZoomDistance;
  _game.Tap("Pinewood");
  _game.Wait(3);
  EXPECT_TRUE(camera->IsFollowing());
  // Following is not enough: the camera must also have come closer by more than 200.
  EXPECT_LT(camera->Model().ZoomDistance, before - 200);
  _game.Shot("pinewood");
}

TEST_F(LocalMapTest, ATapOnAnErrandOpensItsPopupWithoutAStory) {
  const PopupManager& popups = *_game.Presentation().PopupManager;
  _game.Presentation().ProcessCommand(UpdateLocationSkinInput{6, 1});
  Visit(1);
  _game.Tap("Region_1/Lighthouse");
  _game.Wait(1);
  EXPECT_FALSE(popups.IsVisible<StoryPopupBehaviour>());
  EXPECT_TRUE(popups.IsVisible<SendToJobPopup2019Behaviour>());
}

TEST_F(LocalMapTest, ATapOnTheStationLeadsHome) {
  Visit(1);
  // The same tap is made with the building switched off and then on, so the first half shows that
  // the flag, and not a missed tap, decides.
  _map->SetStationBuildingInteractable(false);
  _game.Tap("HomeStation");
  _game.Wait(1.5);
  EXPECT_FALSE(_navigator.IsStationScreenActive());
  _map->SetStationBuildingInteractable(true);
  _game.Tap("HomeStation");
  _game.Wait(1.5);
  EXPECT_TRUE(_navigator.IsStationScreenActive());
}

TEST_F(LocalMapTest, OfTwoSkinsChosenInTurnOnlyTheLaterStays) {
  Visit(1);
  _game.Presentation().ProcessCommand(UpdateLocationSkinInput{6, 1});
  // A single step lies between the two commands, so the second skin can be asked for while the
  // first is still on its way. Whichever arrives last, only the later choice may remain.
  _game.Step();
  _game.Presentation().ProcessCommand(UpdateLocationSkinInput{6, 2});
  _game.StepUntil([&] {
    // The object is looked up only once it shows, thanks to the short circuit, as the skin may not
    // exist during the first steps.
    return _game.Shows("Lighthouse/Skin") &&
           _game.Object("Lighthouse/Skin").GetComponent<engine::MeshFilter>()->Mesh->Name == "LighthouseStriped";
  });
  _game.Wait(0.5);
  EXPECT_EQ(_game.FindAll("Lighthouse/Skin").size(), 1);
  EXPECT_FALSE(_game.Shows("LighthouseWhite"));
  _navigator.NavigateToLocation(6, {.ZoomIn = true});
  _game.Wait(3);
  _game.Shot("lighthouse");
}

TEST_F(LocalMapTest, AHighlightedLocationKeepsItsColoursInAGreyWorld) {
  Visit(1);
  SharedMaterialManager& materials = *_game.Presentation().SharedMaterialManager;
  const auto shared = materials.FindGlobalMaterial("VertexColor");
  const auto renderer = _game.Object("Pinewood").GetComponent<engine::Renderer>();
  // The saturation set beforehand and the one expected after the highlight. A value of 0.7 comes
  // back as it was, but 0 comes back as 1, so the world is not left grey.
  for (const auto& [own, restored] : {std::pair(0.0f, 1.0f), std::pair(0.7f, 0.7f)}) {
    shared->SetFloat("_Saturation", own);
    materials.HighlightLocation(1, true);
    // Highlighting again must not take the greyed value for the material's own; otherwise 0.7
    // would not return.
    materials.HighlightLocation(1, true);
    _game.Wait(0.4);
    EXPECT_EQ(shared->GetFloat("_Saturation"), 0);
    EXPECT_EQ(renderer->SharedMaterial()->GetFloat("_Saturation"), 1);
    materials.ClearHighlights();
    EXPECT_EQ(shared->GetFloat("_Saturation"), 0) << "colours come back within a moment, not at once";
    _game.Wait(0.4);
    EXPECT_EQ(shared->GetFloat("_Saturation"), restored);
    // During the highlight the renderer must have a material of its own, since the shared one is
    // grey; afterwards it has to be back on the shared one.
    EXPECT_EQ(renderer->SharedMaterial(), shared);
  }
}

TEST_F(LocalMapTest, NothingOfARegionKeepsItsColoursInAGreyWorld) {
  for (const std::int32_t regionId : {1, 2, 3, 4, 5}) {
    Visit(regionId);
    // The test never lifts the greyness, so each region after the first is entered with the world
    // already set to grey.
    _game.Presentation().SharedMaterialManager->SetGlobalSaturation(Saturation::Desaturated);
    _game.Wait(0.4);
    for (const auto& renderer : engine::Engine::Get().GetScenes().FindComponents<engine::Renderer>()) {
      const auto material = renderer->SharedMaterial();
      if (!material || !material->HasProperty("_Saturation")) continue;
      EXPECT_EQ(material->GetFloat("_Saturation"), 0) << material->Name << " in region " << regionId;
    }
  }
}

TEST_F(LocalMapTest, ALocationInAnotherRegionIsReachedBehindTheTransition) {
  _navigator.NavigateToLocation(26, {.ZoomIn = true});
  // Still on the station directly after the call, because the screen changes only behind the
  // transition.
  EXPECT_TRUE(_navigator.IsStationScreenActive());
  ASSERT_TRUE(_game.StepUntil([&] { return _navigator.IsRegionActive(2); }));
  _game.Wait(4);
  const engine::Vector3 observatory = _game.Object("Observatory").GetTransform().Position();
  EXPECT_LT(glm::distance(_map->GetMainCamera()->Model().PanPosition, observatory), 40);
  _game.Shot("observatory");

  // With region 0 the navigator stays at, or returns to, the station instead of opening a map.
  _navigator.NavigateToMapScreen(ScreenEnum::LocalMap, 0, ScreenInitParameters::UseTransition::No);
  EXPECT_TRUE(_navigator.IsStationScreenActive());
  _navigator.NavigateToMapScreen(ScreenEnum::LocalMap, 3, ScreenInitParameters::UseTransition::No);
  EXPECT_TRUE(_game.StepUntil([&] { return _game.Shows("LanternPier"); }));
}

TEST_F(LocalMapTest, MarkersShowWithTheirRegionOnly) {
  // Counts across all scenes, so markers left behind by a region that is still loaded, as region 1
  // is during the visit to region 5, would be found.
  const auto markers = [] { return engine::Engine::Get().GetScenes().FindComponents<JobMarkerBehaviour>().size(); };
  Visit(1);
  const std::size_t jobs = markers();
  EXPECT_GT(jobs, 0);
  Visit(5);
  EXPECT_EQ(markers(), 0);
  Visit(1);
  EXPECT_EQ(markers(), jobs);
}

TEST_F(LocalMapTest, TheNextRegionIsFetchedThreeLevelsAhead) {
  // Lets the preloader decide for a level, then asks how much of the region is still to be
  // downloaded; 0 bytes means that it has been fetched.
  const auto fetches = [&](std::int32_t regionId, std::int32_t level) {
    _game.Find<LocalMapPreloaderBehaviour>()->TryDownloadNextRegion(level);
    _game.Wait(0.5);
    const engine::AssetHandle size = _game.Presentation().AssetManager->LoadRegionSize(regionId);
    _game.StepUntil([&] { return size->IsDone(); });
    return size->Bytes() == 0;
  };
  // The lower level has to be tried first: once region 2 has been fetched, its remaining size
  // would be 0 for any level.
  EXPECT_FALSE(fetches(2, 4));
  EXPECT_TRUE(fetches(2, 5));
  EXPECT_FALSE(fetches(5, 24)) << "a placeholder";
}

}  // namespace
