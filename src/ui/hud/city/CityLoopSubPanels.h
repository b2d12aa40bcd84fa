#pragma once
#include <string>

#include "app/presentation/PresentationContext.h"
#include "engine/core/Shared.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"
#include "ui/framework/widgets/ImageTextPair.h"

class BuyButtonPrefabBehaviour;
class CityLoopBuildingData;
class StateMachineComponent;

/// A part of the city loop's building panel.
class BuildingSubPanel : public VornethBehavior<PresentationContext> {
 public:
  void SetActive(bool value) { Object().SetActive(value); }
};

/// Name, level and income, with the buttons that store, turn and move the building.
class BuildingInfoPanelBehaviour : public BuildingSubPanel {
 public:
  engine::Ref<engine::Text> BuildingName;
  engine::Ref<engine::Text> BuildingLevel;
  engine::Ref<engine::Text> BuildingPopulation;
  engine::Ref<engine::Button> MoveToInventoryButton;
  engine::Ref<engine::Button> RotationButton;
  engine::Ref<engine::Button> EditPositionButton;
  std::int32_t SmallTextPercent = 60;
  engine::Color UpgradeTextColor;

  void Init(const Shared<CityLoopBuildingData>& building, bool showUpgradeOptions, engine::Delegate<> editAction,
            engine::Delegate<> closeAction);
  /// "3 +1 / 10", with all but the first number small.
  std::string BuildText(std::int32_t bigNumber, const std::string& dividedBy, std::int32_t upgradeValue) const;

  BOOST_DESCRIBE_CLASS(BuildingInfoPanelBehaviour, (),
                       (BuildingName, BuildingLevel, BuildingPopulation, MoveToInventoryButton, RotationButton,
                        EditPositionButton, SmallTextPercent, UpgradeTextColor),
                       (), ())
};

/// One article of a task: held over needed, as of the time it was set.
class CityBuildingUpgradeRequirementElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  ImageTextPair IconAndText;
  engine::Color RedText;
  engine::Ref<engine::SceneObject> CheckMark;  ///< optional

  void Init(ArticleVO requiredArticle);
  void Set(ArticleVO requiredArticle, std::int32_t currentAmount);

  BOOST_DESCRIBE_CLASS(CityBuildingUpgradeRequirementElementBehaviour, (), (IconAndText, RedText, CheckMark), (), ())
};

/// The building's task: what it takes, and how long until it can be done.
class BuildingUpgradePanelBehaviour : public BuildingSubPanel {
 public:
  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateUpgrade = "StateUpgrade";
  std::string StateCountDown = "StateCountdown";
  engine::Ref<engine::Transform> RequirementsParent;
  engine::Ref<CityBuildingUpgradeRequirementElementBehaviour> RequirementElementPrefab;
  engine::Ref<engine::Text> CountDownText;
  engine::Ref<BuyButtonPrefabBehaviour> UpgradeButton;
  engine::Ref<engine::Button> HelpButton;
  engine::Ref<engine::Button> ReplaceButton;

  /// `onUpgradeAnimation` follows an upgrade that brings a new look, `onRefresh` any other change.
  void Init(const Shared<CityLoopBuildingData>& building, engine::Delegate<> onRefresh,
            engine::Delegate<> onUpgradeAnimation);
  void Update() override;

 private:
  void RefreshTimeAndSpeedUpPrice();
  void ShowCountdown();
  void OnUpgradeButtonClicked();
  void OnPaymentForUpgradeSuccessful(const Shared<CityLoopBuildingData>& building, bool isForGems);
  void OnUpgradeSpeedUpButtonClicked();
  void OnReplaceClicked();
  void OnInfoButtonClick();
  void Refresh();

  Shared<CityLoopBuildingData> _buildingData;
  engine::Delegate<> _onRefresh;
  engine::Delegate<> _onUpgradeAnimation;

  BOOST_DESCRIBE_CLASS(BuildingUpgradePanelBehaviour, (),
                       (MainStateMachine, StateUpgrade, StateCountDown, RequirementsParent, RequirementElementPrefab,
                        CountDownText, UpgradeButton, HelpButton, ReplaceButton),
                       (), ())
};

/// Confirms or cancels a place.
class BuildingPlacementPanelBehaviour : public BuildingSubPanel {
 public:
  engine::Ref<engine::Button> ConfirmButton;
  engine::Ref<engine::Button> CancelButton;
  engine::Ref<engine::Text> BottomText;
  /// Its text marks the highlighted words with {0} and {1}.
  std::string BottomTextLocaKey;
  engine::Color BottomTextHighlightColor;

  void Init(engine::Delegate<> confirmAction, engine::Delegate<> cancelAction);

  BOOST_DESCRIBE_CLASS(BuildingPlacementPanelBehaviour, (),
                       (ConfirmButton, CancelButton, BottomText, BottomTextLocaKey, BottomTextHighlightColor), (), ())
};
