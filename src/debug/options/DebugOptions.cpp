/*
 * Holds the actions behind the developers' buttons. Each method stands alone and needs no other to
 * have run before. They reach the game through the managers of the context, through the engine's
 * services or through RunningGame, and several report back with a floating text. Of the component
 * itself they use only TargetImage and ArticleAnimationDelay.
 */
#include "debug/options/DebugOptions.h"

#include <fmt/format.h>

#include "app/ads/AdSdkManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "app/effects/VfxManager.h"
#include "app/main/RestoreAccountController.h"
#include "app/presentation/AssetManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/settings/SettingsManager.h"
#include "app/settings/TrackingAuthorizationManager.h"
#include "backend/facade/BackendFacade.h"
#include "debug/options/DebugPopupBehaviour.h"
#include "debug/options/RunningGame.h"
#include "debug/testers/AutoTesterBehaviour.h"
#include "engine/core/Random.h"
#include "engine/graphics/RenderSettings.h"
#include "engine/preferences/Preferences.h"
#include "engine/services/PhoneServices.h"
#include "ui/framework/input/GameStandaloneInputModule.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "world/station/premises/AirportBuildingBehaviour.h"

namespace {

constexpr const char* TestEffect = "Factory_Glow_Particle";

}  // namespace

void DebugOptions::OpenDebugPopup() { DebugPopupBehaviour::Open(); }

void DebugOptions::ToggleShadows() {
  engine::ShadowQuality& shadows = engine::RenderSettings::Get().Shadows;
  // Any quality other than Off becomes Off, and Off becomes Hard; the quality from before is not
  // remembered.
  shadows = shadows == engine::ShadowQuality::Off ? engine::ShadowQuality::Hard : engine::ShadowQuality::Off;
}

void DebugOptions::ToggleTrees() {
  Context()->SettingsManager->SessionTreeRendering = !Context()->SettingsManager->SessionTreeRendering;
}

void DebugOptions::ToggleShowIds() { Context()->GameModel().IsDebug = !Context()->IsDebug(); }

void DebugOptions::ViewAllLocomotives() { Context()->ScreenNavigatorManager->NavigateToDebugViewAllTrains(); }

// Deletes all stored preferences at once, without asking.
void DebugOptions::ClearPlayerPrefs() { engine::Engine::Get().GetPreferences().DeleteAll(); }

// Writes a log entry of the exception type; nothing is thrown.
void DebugOptions::DebugLogKibana() { engine::Logger::Write(engine::LogType::Exception, "Debug Log Kibana"); }

// Sends a level-up command with only its name filled in. Nothing in the method itself ends the
// process.
void DebugOptions::DebugCrash() {
  CommandData command;
  command.Command = "Player:LevelUp";
  RunningGame().Backend()->SendCommand(std::move(command), false);
}

void DebugOptions::TestVideoAd() {
  // The callbacks capture nothing, so they can still run when this component is gone. The first
  // one adds "True" or "False" to its text, depending on what it is told.
  Context()->AdManager->ShowRewardedVideo(
      "DefaultRewardedVideo",
      [](bool wasShown) {
        FloatingNotificationTextProvider::ShowText(std::string("Video ad reward gained. ") +
                                                   (wasShown ? "True" : "False"));
      },
      [](const std::string& reason) { FloatingNotificationTextProvider::ShowText("Video failed: " + reason); });
}

void DebugOptions::TestArticleAnimations() {
  // Articles are drawn from this list alone, which has gaps: 5, for one, is not in it. The amount
  // can be 0.
  static constexpr std::array Ids{1, 2, 3, 4, 6, 7, 8, 9, 10, 100, 101, 104, 106};
  const ArticleVO article{engine::Random::Element(Ids), engine::Random::Range(0, 100)};
  Log::Debug(fmt::format("Id: {}, Amount: {}", article.Id, article.Amount), "TestArticleAnimations");
  Context()->ArticleAnimatorManager->AnimateCollect(article, ArticleAnimationDelay);
}

// Differs from ConnectWithDialogs only in the flag. The controller is a temporary in both and is
// gone when the statement ends.
void DebugOptions::ConnectSilent() { RestoreAccountController(RunningGame()).Init(true); }

void DebugOptions::ConnectWithDialogs() { RestoreAccountController(RunningGame()).Init(false); }

void DebugOptions::SignOut() { engine::Engine::Get().GetPhone().Games->SignOut(); }

void DebugOptions::TestImageDownload() { TargetImage->Sprite = Context()->AssetManager->GetSprite("#ASD"); }

// Ties the effect to the image's transform, whereas CreateParticleSystemToVfxCanvas passes on just
// its position in two dimensions, for the overlay.
void DebugOptions::CreateParticleSystemToLocalTransform() {
  Context()->VfxManager->CreateVfx(TargetImage->GetTransform(), TestEffect);
}

void DebugOptions::CreateParticleSystemToVfxCanvas() {
  Context()->VfxManager->CreateVfxOverlay(engine::Vector2(TargetImage->GetTransform().Position()), TestEffect);
}

void DebugOptions::StartAirportAnimation() {
  const auto airports = engine::Engine::Get().GetScenes().FindComponents<AirportBuildingBehaviour>(true);
  // Without an airport in the scenes there is nothing to play. Otherwise the first one found is
  // switched on before its animation starts, in case it was hidden.
  if (airports.empty()) return;
  airports.front()->Object().SetActive(true);
  airports.front()->PlayAnimation();
}

void DebugOptions::RequestAuthorization() {
  Context()->TrackingAuthorizationManager->CheckTrackingAuthorization(
      [] { FloatingNotificationTextProvider::ShowText("CheckTrackingAuthorization callback received"); });
}

void DebugOptions::StartAutoTester() {
  Context()->PopupManager->CloseAll();
  // Expects an input module in the loaded scenes, as at(0) throws if there is none.
  const auto input = engine::Engine::Get().GetScenes().FindComponents<GameStandaloneInputModule>().at(0);
  // Pressing the button again uses the tester that is already there and does not add a second one.
  input->Object().GetOrAddComponent<AutoTesterBehaviour>().SetAutoClickEnabled(true);
}

// Leaves the game for another scene: popups close first, then the three scenes of the game are
// unloaded, and the new one is loaded and made active. It does not bring them back; Restart is the
// action that starts the game anew.
void DebugOptions::LoadScene(std::string name) {
  Context()->PopupManager->CloseAll();
  engine::Scenes& scenes = engine::Engine::Get().GetScenes();
  for (const char* scene : {"TutorialScene", "WorldScene", "UIScene"}) scenes.Unload(scene);
  scenes.SetActive(scenes.Load(name));
}

void DebugOptions::Restart() { RunningGame().Restart(); }
