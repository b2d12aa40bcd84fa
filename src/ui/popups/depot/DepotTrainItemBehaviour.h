#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/trains/TrainModel.h"

class PresentationContext;
class StateMachineComponent;

/// The card of a group of like trains, or of a kind that the player does not own.
class DepotTrainItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// With these two states, and one for each rarity: for trains at their last level.
  engine::Ref<StateMachineComponent> TextColorStateMachine;
  std::string TextColorUpgradableState = "Upgradable";
  std::string TextColorNotOwnedState = "NotOwned";
  engine::Ref<engine::SceneObject> IndicatorNew;
  engine::Ref<engine::SceneObject> IndicatorDuplicateAvailable;
  engine::Ref<engine::SceneObject> IndicatorUpgradeAvailable;
  engine::Ref<engine::SceneObject> IndicatorMaxedOut;
  engine::Ref<engine::SceneObject> IndicatorLocked;
  engine::Ref<engine::SceneObject> IndicatorEventShip;
  engine::Ref<engine::Button> MainButton;
  engine::Ref<engine::Image> TrainImage;
  engine::Ref<engine::Image> TrainEra;
  engine::Ref<engine::Image> EventLogo;
  engine::Ref<engine::Image> BackgroundImage;
  engine::Ref<engine::Image> DuplicateImage;
  engine::Ref<engine::Image> FooterImage;
  engine::Ref<engine::Text> TrainName;
  engine::Ref<engine::Text> DuplicateCount;
  engine::Ref<engine::Text> CapacityText;

  /// A tap runs the first action that is set. Without indicators it shows the power of the first level.
  void Init(const Row<TrainDefinition>& definition, const TrainList& instances,
            engine::Delegate<const TrainList&> onClickInstances,
            engine::Delegate<const Row<TrainDefinition>&> onClickDefinition, bool displayIndicators);
  /// A look at the train takes its mark away.
  void Update() override;

 private:
  void ShowWhetherNew() const;
  void ShowKind(const TrainDefinition& definition, bool isOwned);
  void ShowProgress(const TrainDefinition& definition, const Shared<TrainData>& train, bool isOwned);

  TrainList _instances;

  BOOST_DESCRIBE_CLASS(DepotTrainItemBehaviour, (),
                       (TextColorStateMachine, TextColorUpgradableState, TextColorNotOwnedState, IndicatorNew,
                        IndicatorDuplicateAvailable, IndicatorUpgradeAvailable, IndicatorMaxedOut, IndicatorLocked,
                        IndicatorEventShip, MainButton, TrainImage, TrainEra, EventLogo, BackgroundImage,
                        DuplicateImage, FooterImage, TrainName, DuplicateCount, CapacityText),
                       (), ())
};
