/*
 * Declares the panel for a train kind that the player does not own: Init sets the pictures, texts
 * and state through the references held here, and WhereToFind supplies the text for FindText.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/TrainDefinition.h"

class PresentationContext;
class StateMachineComponent;

/// A kind that the player does not own. A contractor who gives it as a reward says so.
class DepotTrainNotOwnedPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<StateMachineComponent> StoryJobRewardMachine;
  // This name and the next are handed to StoryJobRewardMachine as they are, so they must match its
  // states. The second one is for locked kinds.
  std::string CommonTrainState = "CommonTrain";
  std::string UnlockabledTrainState = "UnlockableTrain";
  engine::Ref<engine::Button> NotOwnedPreviewButton;
  engine::Ref<engine::Image> TrainImage;
  engine::Ref<engine::Image> BackgroundImage;
  engine::Ref<engine::Text> TrainCapacityText;
  engine::Ref<engine::Text> FindText;

  // The action becomes the tap action of NotOwnedPreviewButton.
  void Init(const TrainDefinition& definition, engine::Delegate<> onPreview);

 private:
  std::string WhereToFind(const TrainDefinition& definition) const;

  BOOST_DESCRIBE_CLASS(DepotTrainNotOwnedPanelBehaviour, (),
                       (StoryJobRewardMachine, CommonTrainState, UnlockabledTrainState, NotOwnedPreviewButton,
                        TrainImage, BackgroundImage, TrainCapacityText, FindText),
                       (), ())
};
