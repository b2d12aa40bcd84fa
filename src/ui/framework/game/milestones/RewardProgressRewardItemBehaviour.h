/*
 * Declares the view of one milestone: public scene references, described for reflection, and the
 * reward kept between Init and a tap. Init has to come first, as it binds the button and fills
 * _reward; SetLocked can then change the lock alone.
 */
#pragma once
#include <string>
#include <vector>

#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/RewardVO.h"
#include "ui/framework/texts/ImageTextPair.h"

class ArticleItemBehaviour;
class PresentationContext;
class StateMachineComponent;

/// One milestone of a RewardProgressBarBehaviour, with the first item of its reward.
class RewardProgressRewardItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::SceneObject> MainPanel;
  engine::Ref<StateMachineComponent> InteractableStateMachine;
  std::string StateInteractable = "Interactable";  ///< there is more to see than articles
  std::string StatePassive = "Passive";
  // Each entry must refer to a graphic, since Init sets the colour through it without a test.
  std::vector<engine::Ref<engine::Graphic>> GraphicsToTint;
  engine::Ref<engine::SceneObject> ClaimedSymbol;
  ImageTextPair BenchmarkArticle;
  engine::Ref<engine::Button> MainButton;
  engine::Ref<engine::SceneObject> LockedRepresentation;  ///< may be none
  engine::Ref<ArticleItemBehaviour> RewardItemBehaviour;

  void Init(ArticleVO benchmarkArticle, const std::string& milestoneText, const RewardVO& reward, bool isClaimed,
            engine::Color themeColor, bool isLocked);
  void SetLocked(bool isLocked) const;

 private:
  void OnClicked();

  RewardVO _reward;

  // A renamed field must be renamed here as well, or the build breaks. _reward is not listed, so
  // code that walks the description does not see it.
  BOOST_DESCRIBE_CLASS(RewardProgressRewardItemBehaviour, (),
                       (MainPanel, InteractableStateMachine, StateInteractable, StatePassive, GraphicsToTint,
                        ClaimedSymbol, BenchmarkArticle, MainButton, LockedRepresentation, RewardItemBehaviour),
                       (), ())
};
