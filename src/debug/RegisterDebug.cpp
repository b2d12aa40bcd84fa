/*
 * Makes the types of the developer tools known to the engine, grouped by the folders they come
 * from: options, testers, scenes and offers. The calls take types alone and no objects, so the
 * tools themselves come from content or from other code. Components and assets are registered
 * through separate calls.
 */
#include "debug/RegisterDebug.h"

#include "debug/offers/ShopOfferTestMaster.h"
#include "debug/options/DebugChangeEnvironmentBehaviour.h"
#include "debug/options/DebugDistanceToCamera.h"
#include "debug/options/DebugOptions.h"
#include "debug/options/DebugPopupBehaviour.h"
#include "debug/options/DebugRenderFeatureButton.h"
#include "debug/options/DebugToggle.h"
#include "debug/options/FpsOverlay.h"
#include "debug/options/ImpersonateBehaviour.h"
#include "debug/options/InGameConsoleBehaviour.h"
#include "debug/options/SecretDeveloperOptionsButtonBehaviour.h"
#include "debug/scenes/BuildingTestSceneMaster.h"
#include "debug/scenes/RegionLocationDebugBehaviour.h"
#include "debug/scenes/RegionSelectorBehaviour.h"
#include "debug/scenes/TestTrainsBehaviour.h"
#include "debug/scenes/TestTrainsPresetManager.h"
#include "debug/scenes/TestVehiclesBehaviour.h"
#include "debug/scenes/TrainTestSceneMaster.h"
#include "debug/testers/AnimationTestBehaviour.h"
#include "debug/testers/AutoTesterBehaviour.h"
#include "debug/testers/DebugDataHacker.h"
#include "debug/testers/DebugViewAllTrainsPopupBehaviour.h"
#include "debug/testers/GatchaTesterBehaviour.h"
#include "debug/testers/LABTest.h"
#include "debug/testers/TestPlayer.h"
#include "debug/testers/TurntableUIDebugTrainButtonBehaviour.h"
#include "debug/testers/TurntableUIDebugTrainListBehaviour.h"
#include "debug/testers/TutorialTestBehaviour.h"

// A new tool needs its header above and its type in one of these lists.
void RegisterDebug() {
  // FpsOverlay and FpsOverlayToggle are two components and are listed separately.
  engine::RegisterComponents<DebugPopupBehaviour, SecretDeveloperOptionsButtonBehaviour, DebugToggle, DebugOptions,
                             DebugRenderFeatureButton, DebugDistanceToCamera, FpsOverlay, FpsOverlayToggle,
                             ImpersonateBehaviour, DebugChangeEnvironmentBehaviour, InGameConsoleBehaviour>();
  engine::RegisterComponents<AutoTesterBehaviour, DebugViewAllTrainsPopupBehaviour, TurntableUIDebugTrainListBehaviour,
                             TurntableUIDebugTrainButtonBehaviour, TutorialTestBehaviour, DebugDataHacker,
                             GatchaTesterBehaviour, LABTest, LabElementTest, TestPlayer, AnimationTestBehaviour>();
  // TestSceneButtonBehaviour also serves outside the test scenes: ShopOfferTestMaster makes its
  // offer and pack buttons from it.
  engine::RegisterComponents<TestSceneButtonBehaviour, TestVehiclesBehaviour, TestTrainsBehaviour,
                             PathSelectorBehaviour, TestTrainsPresetManager, TrainTestSceneMaster,
                             RegionSelectorBehaviour, RegionLocationDebugBehaviour, BuildingTestSceneMaster>();
  // The two belong together, as ShopOfferTestMaster makes one ShopOfferSettingItem for each column
  // of a pack.
  engine::RegisterComponents<ShopOfferTestMaster, ShopOfferSettingItem>();
  // An asset and not a component: DebugChangeEnvironmentBehaviour loads it from
  // Configs/BackendHosts to learn the host names.
  engine::RegisterAssets<BackendHosts>();
}
