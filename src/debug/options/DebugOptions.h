#pragma once
#include "engine/ui/Image.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// What the buttons of the debug popup call.
class DebugOptions : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> TargetImage;
  float ArticleAnimationDelay = 1;

  void OpenDebugPopup();
  void ToggleShadows();
  void ToggleTrees();
  void ToggleShowIds();
  void ViewAllLocomotives();
  void ClearPlayerPrefs();
  void DebugLogKibana();
  /// Sends the server a command that the models have not run.
  void DebugCrash();
  void TestVideoAd();
  void TestArticleAnimations();
  void ConnectSilent();
  void ConnectWithDialogs();
  void SignOut();
  void TestImageDownload();
  void CreateParticleSystemToLocalTransform();
  void CreateParticleSystemToVfxCanvas();
  void StartAirportAnimation();
  void RequestAuthorization();
  void StartAutoTester();
  void OpenRegionTestScene() { LoadScene("RegionTestScene"); }
  void OpenShopOfferTestScene() { LoadScene("ShopOfferTestScene"); }
  /// In place of the game's world and interface; only a restart leads back.
  void LoadScene(std::string name);
  void Restart();

  BOOST_DESCRIBE_CLASS(DebugOptions, (),
                       (TargetImage, ArticleAnimationDelay, OpenDebugPopup, ToggleShadows, ToggleTrees, ToggleShowIds,
                        ViewAllLocomotives, ClearPlayerPrefs, DebugLogKibana, DebugCrash, TestVideoAd,
                        TestArticleAnimations, ConnectSilent, ConnectWithDialogs, SignOut, TestImageDownload,
                        CreateParticleSystemToLocalTransform, CreateParticleSystemToVfxCanvas, StartAirportAnimation,
                        RequestAuthorization, StartAutoTester, OpenRegionTestScene, OpenShopOfferTestScene, LoadScene,
                        Restart),
                       (), ())
};
