/*
 * Holds the widgets of the upgrade panel and the building they currently show. The owner calls
 * Init for each building and again after each change; between those calls Update alone keeps the
 * countdown running. The two delegates are the panel's only way back to its owner.
 */
#pragma once
#include <string>

#include "engine/core/Shared.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "ui/hud/cityloop/BuildingSubPanel.h"

class BuyButtonPrefabBehaviour;
class CityBuildingUpgradeRequirementElementBehaviour;
class CityLoopBuildingData;
class StateMachineComponent;

/// The building's task: what it takes, and how long until it can be done.
class BuildingUpgradePanelBehaviour : public BuildingSubPanel {
 public:
  engine::Ref<StateMachineComponent> MainStateMachine;
  // Names of states in MainStateMachine; they have to match the ones set up there.
  std::string StateUpgrade = "StateUpgrade";
  std::string StateCountDown = "StateCountdown";
  engine::Ref<engine::Transform> RequirementsParent;
  engine::Ref<CityBuildingUpgradeRequirementElementBehaviour> RequirementElementPrefab;
  // Also decides whether Update has work to do: while it is inactive, neither time nor price is
  // refreshed.
  engine::Ref<engine::Text> CountDownText;
  // Serves both states, buying the upgrade or the speed-up, so its click action is replaced
  // whenever the state changes.
  engine::Ref<BuyButtonPrefabBehaviour> UpgradeButton;
  engine::Ref<engine::Button> HelpButton;
  engine::Ref<engine::Button> ReplaceButton;

  /// `onUpgradeAnimation` follows an upgrade that brings a new look, `onRefresh` any other change.
  void Init(const Shared<CityLoopBuildingData>& building, engine::Delegate<> onRefresh,
            engine::Delegate<> onUpgradeAnimation);
  void Update() override;

 private:
  void InitUpgradeButton(bool taskAvailable);
  void RefreshTimeAndSpeedUpPrice();
  void ShowCountdown();
  void OnUpgradeButtonClicked();
  void OnPaymentForUpgradeSuccessful(const Shared<CityLoopBuildingData>& building, bool isForGems);
  void OnUpgradeSpeedUpButtonClicked();
  void OnSpeedUpConfirmed(std::int32_t buildingInstanceId);
  void OnReplaceClicked();
  void OnInfoButtonClick();
  void Refresh();

  // Null until the first successful Init, which is why the periodic refresh checks it.
  Shared<CityLoopBuildingData> _buildingData;
  engine::Delegate<> _onRefresh;
  engine::Delegate<> _onUpgradeAnimation;

  BOOST_DESCRIBE_CLASS(BuildingUpgradePanelBehaviour, (),
                       (MainStateMachine, StateUpgrade, StateCountDown, RequirementsParent, RequirementElementPrefab,
                        CountDownText, UpgradeButton, HelpButton, ReplaceButton),
                       (), ())
};
