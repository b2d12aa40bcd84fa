#include "app/managers/AssetManager.h"
#include "app/managers/PopupManager.h"
#include "app/managers/ScreenManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "app/managers/SharedMaterialManager.h"
#include "engine/graphics/Renderer.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/LocationDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/destinations/LocationModel.h"
#include "support/game/GameTest.h"
#include "ui/framework/markers/map/JobMarkerBehaviour.h"
#include "ui/framework/story/StoryPopupBehaviour.h"
#include "ui/popups/dispatch/SendToJobPopups.h"
#include "world/camera/CameraBehaviour.h"
#include "world/localmap/LocalMapLocationBehaviour.h"
#include "world/localmap/LocalMapPreloaderBehaviour.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"

namespace {

using testing::ElementsAre;

class LocalMapTest : public GameTest {
 protected:
  void Visit(std::int32_t regionId) {
    _navigator.NavigateToRegion(*_definitions.Get<RegionDefinition>(regionId));
    ASSERT_TRUE(_game.StepUntil([&] { return _navigator.IsRegionActive(regionId) && _map->GetMainCamera(); }));
    _game.Wait(1);
  }

  Game& _game = Play(R"({"locations": {"Skins": []}})");
  const Definitions& _definitions = _game.Presentation().Definitions();
  ScreenNavigatorManager& _navigator = *_game.Presentation().ScreenNavigatorManager;
  engine::Ref<LocalMapWorldScreenBehaviour> _map = _navigator.LocalMap();
};

TEST(RegionSizeTest, IsWrittenInTheLargestUnit) {
  const std::pair<std::int64_t, const char*> cases[] = {{0, "0B"},        {1023, "1023B"}, {1024, "1KB"},
                                                        {1280, "1.2KB"},  {1536, "1.5KB"}, {1048575, "1024KB"},
                                                        {1048576, "1MB"}, {-2048, "-2KB"}};
  for (const auto& [bytes, text] : cases) EXPECT_EQ(LocalMapRegionHandler::BytesToString(bytes), text);
}

TEST_F(LocalMapTest, EveryRegionShowsAllItsLocationsAndOnlyAnOpenOneCountsAsVisited) {
  for (const auto& region : _definitions.GetRegionDefinitions()) {
    Visit(region->Id);
    EXPECT_EQ(_game.FindAll("HomeStation").size(), 1);
    for (const auto& location : _definitions.Get<LocationDefinition>()) {
      EXPECT_EQ(static_cast<bool>(_map->GetLocationByLocationIdInActiveRegion(location->Id)),
                location->RegionId == region->Id)
          << location->Id;
    }
    _game.Shot("region" + std::to_string(region->Id));
  }
  EXPECT_THAT(SentCommands(), testing::Not(testing::Contains(testing::HasSubstr(R"(Region:Visit {"RegionId":2)"))));
}

TEST_F(LocalMapTest, KeepsTheFirstRegionAndTheLastTwo) {
  for (const std::int32_t id : {1, 2, 3, 4}) Visit(id);
  EXPECT_THAT(_map->RegionHistory, ElementsAre(3, 4));
  EXPECT_THAT((std::vector{_map->IsRegionLoaded(1), _map->IsRegionLoaded(2), _map->IsRegionLoaded(3)}),
              ElementsAre(true, false, true));
  Visit(2);
  EXPECT_TRUE(_game.Shows("Observatory"));
}

TEST_F(LocalMapTest, ARegionThatFailedToLoadIsTriedAgain) {
  const engine::AssetHandle first = _map->LoadRegion(99);
  EXPECT_EQ(_map->LoadRegion(99), first);
  _game.StepUntil([&] { return first->IsDone(); });
  const engine::AssetHandle second = _map->LoadRegion(99);
  EXPECT_NE(second, first);
  _game.StepUntil([&] { return second->IsDone(); });
  _game.Wait(0.5);
  _log.Clear();
}

TEST_F(LocalMapTest, ATapSendsTheCameraToALocationUnlessThatIsMasked) {
  Visit(1);
  const auto camera = _map->GetMainCamera();
  _map->SetLocationsInteractionMask(std::vector{2});
  _game.Tap("Pinewood");
  EXPECT_FALSE(camera->IsFollowing());

  _map->SetLocationsInteractionMask({});
  const float before = camera->Model().ZoomDistance;
  _game.Tap("Pinewood");
  _game.Wait(3);
  EXPECT_TRUE(camera->IsFollowing());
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
  _game.Step();
  _game.Presentation().ProcessCommand(UpdateLocationSkinInput{6, 2});
  _game.StepUntil([&] {
    return _game.Shows("Lighthouse/Skin") &&
           _game.Object("Lighthouse/Skin").GetComponent<engine::MeshFilter>()->Mesh->Name == "LighthouseStriped";
  });
  _game.Wait(0.5);
  EXPECT_EQ(_game.FindAll("Lighthouse/Skin").size(), 1);
  EXPECT_FALSE(_game.Shows("LighthouseWhite"));
  _navigator.NavigateToLocation(6, false, false, true);
  _game.Wait(3);
  _game.Shot("lighthouse");
}

TEST_F(LocalMapTest, AHighlightedLocationKeepsItsColoursInAGreyWorld) {
  Visit(1);
  SharedMaterialManager& materials = *_game.Presentation().SharedMaterialManager;
  const auto shared = materials.FindGlobalMaterial("VertexColor");
  const auto renderer = _game.Object("Pinewood").GetComponent<engine::Renderer>();
  for (const auto& [own, restored] : {std::pair(0.0f, 1.0f), std::pair(0.7f, 0.7f)}) {
    shared->SetFloat("_Saturation", own);
    materials.HighlightLocation(1, true);
    materials.HighlightLocation(1, true);
    EXPECT_EQ(shared->GetFloat("_Saturation"), 0);
    EXPECT_EQ(renderer->SharedMaterial()->GetFloat("_Saturation"), 1);
    materials.ClearHighlights();
    EXPECT_EQ(shared->GetFloat("_Saturation"), restored);
    EXPECT_EQ(renderer->SharedMaterial(), shared);
  }
}

TEST_F(LocalMapTest, ALocationInAnotherRegionIsReachedBehindTheTransition) {
  _navigator.NavigateToLocation(26, false, false, true);
  EXPECT_TRUE(_navigator.IsStationScreenActive());
  ASSERT_TRUE(_game.StepUntil([&] { return _navigator.IsRegionActive(2); }));
  _game.Wait(4);
  const engine::Vector3 observatory = _game.Object("Observatory").GetTransform().Position();
  EXPECT_LT(glm::distance(_map->GetMainCamera()->Model().PanPosition, observatory), 40);
  _game.Shot("observatory");

  _navigator.NavigateToMapScreen(ScreenEnum::LocalMap, 0, ScreenInitParameters::UseTransition::No);
  EXPECT_TRUE(_navigator.IsStationScreenActive());
  _navigator.NavigateToMapScreen(ScreenEnum::LocalMap, 3, ScreenInitParameters::UseTransition::No);
  EXPECT_TRUE(_game.StepUntil([&] { return _game.Shows("LanternPier"); }));
}

TEST_F(LocalMapTest, MarkersShowWithTheirRegionOnly) {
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
  const auto fetches = [&](std::int32_t regionId, std::int32_t level) {
    _game.Find<LocalMapPreloaderBehaviour>()->TryDownloadNextRegion(level);
    _game.Wait(0.5);
    const engine::AssetHandle size = _game.Presentation().AssetManager->LoadRegionSize(regionId);
    _game.StepUntil([&] { return size->IsDone(); });
    return size->Bytes() == 0;
  };
  EXPECT_FALSE(fetches(2, 4));
  EXPECT_TRUE(fetches(2, 5));
  EXPECT_FALSE(fetches(5, 24)) << "a placeholder";
}

}  // namespace
