/*
 * Declares the popup that explains a feature in slides, and the smaller part that holds one
 * picture with its text and badge. The popup keeps the list of slides it was given and spreads a
 * slide's content over its part instances. Paging buttons lead to a target slide, and each showing
 * carries a graph event and a direction. The lists in the describe macros expose the fields that
 * are wired from outside the code.
 */
#pragma once
#include "app/screens/ModularInfoManager.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class SlideIndicatorBehaviour;
namespace Ostrel {
class OstrelController;
}

/// One picture of a slide with its text.
class ModularInfoInstanceBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> DescriptionText;
  engine::Ref<engine::Image> IllustrationImage;
  engine::Ref<engine::Image> BadgeImage;

  void Init(const std::string& contentKey, const std::string& spritePath, const std::string& badgePath);

  BOOST_DESCRIBE_CLASS(ModularInfoInstanceBehaviour, (), (DescriptionText, IllustrationImage, BadgeImage), (), ())
};

/// Explains a feature on slides from the game data. Its graph animates how they come.
class ModularInfoPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> HeaderText;
  std::vector<engine::Ref<ModularInfoInstanceBehaviour>> Instances;
  // The leading colons are needed: the field has the name of its class and hides it within this
  // scope.
  engine::Ref<::SlideIndicatorBehaviour> SlideIndicatorBehaviour;
  engine::Ref<engine::Button> NextSlideButton;
  engine::Ref<engine::Button> PrevSlideButton;

  void OnOpenPopup(const PopupArgs& args) override;

  /// The header is that of the first.
  void Init(const ModularInfoManager::Slides& slides, bool cycleSlides);
  // Wraps the one slide in a list of length one and turns cycling off, as there is nothing to page
  // to.
  void Init(const Shared<const ModularInfoDefinition>& slide) { Init({slide}, false); }

 private:
  void ShowSlide(int index, const char* graphEvent, bool isForwards);
  void InitPagingButton(engine::Button& button, int target, bool isForwards);
  /// Says how many show.
  int InitInstances(const ModularInfoDefinition& slide);

  // Private, yet named in the description below, unlike the slides and the cycling flag, which are
  // plain run-time state.
  engine::Ref<Ostrel::OstrelController> _ostrelController;
  ModularInfoManager::Slides _slidesDefinitions;
  bool _canCycleSlides = true;

  BOOST_DESCRIBE_CLASS(ModularInfoPopupBehaviour, (GamePopupBehaviour),
                       (HeaderText, Instances, SlideIndicatorBehaviour, NextSlideButton, PrevSlideButton), (),
                       (_ostrelController))
};
