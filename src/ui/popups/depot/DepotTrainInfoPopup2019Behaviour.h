#pragma once
#include "model/trains/TrainModel.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class DepotTrainCapacityPanelBehaviour;
class DepotTrainHeaderBehaviour;
class DepotTrainNavigationBehaviour;
class DepotTrainNotOwnedPanelBehaviour;
class DepotTrainPreviewPanelBehaviour;
class StateMachineComponent;

/// One train of the depot at a time: it is upgraded, dismantled and taken to the turntable here.
class DepotTrainInfoPopup2019Behaviour : public GamePopupBehaviour {
 public:
  engine::Ref<StateMachineComponent> OwnershipStateMachine;
  std::string OwnedState = "Owned";
  std::string NotOwnedState = "NotOwned";
  engine::Ref<DepotTrainHeaderBehaviour> HeaderElement;
  engine::Ref<DepotTrainCapacityPanelBehaviour> CapacityPanel;
  engine::Ref<DepotTrainPreviewPanelBehaviour> PreviewPanel;
  engine::Ref<DepotTrainNotOwnedPanelBehaviour> NotOwnedPanel;
  engine::Ref<DepotTrainNavigationBehaviour> NavigationBehaviour;
  engine::Ref<engine::Button> DismantleButton;
  engine::Ref<engine::Animator> UpgradeDismantleAnimator;  ///< "Empty" and these two
  std::string UpgradeAnimationName = "Upgrade";
  std::string DismantleAnimationName = "Dismantle";

  void Awake() override;
  void Update() override;

  /// The action hears of every upgrade and dismantling, also in the groups that the player pages on to.
  void InitWithInstances(const TrainList& trains, engine::Delegate<> onChange);
  void InitWithDefinition(const TrainDefinition& definition, engine::Delegate<> onChange);

 private:
  void RefreshPage();
  void InitInternal(const Shared<TrainData>& train);
  void InitInternal(const TrainDefinition& definition);
  bool IsDismantling() const { return UpgradeDismantleAnimator->IsInState(DismantleAnimationName); }
  /// It comes home before the player's eyes, or while they look at it on the turntable.
  void FollowTrain();
  void OnUpgradeTrainClicked();
  void OnDismantleTrain();
  void OnDismantleTrainConfirmed(const Shared<TrainData>& train);
  void OnPreviewTrainButtonClicked();

  engine::Delegate<> _onChange;
  bool _isAtHome = false;  ///< as the page shows it

  BOOST_DESCRIBE_CLASS(DepotTrainInfoPopup2019Behaviour, (GamePopupBehaviour),
                       (OwnershipStateMachine, OwnedState, NotOwnedState, HeaderElement, CapacityPanel, PreviewPanel,
                        NotOwnedPanel, NavigationBehaviour, DismantleButton, UpgradeDismantleAnimator,
                        UpgradeAnimationName, DismantleAnimationName),
                       (), ())
};
