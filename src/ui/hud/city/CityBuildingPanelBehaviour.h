/*
 * Declares the classic city's panel: its widgets, the building or placement it works on, and the
 * state object that drives them. The state objects read and write the public fields directly, so
 * these are shared between the modes. An Init method fills in the data before it enters a state,
 * and SetState then changes the buttons and the mode together.
 */
#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Shared.h"
#include "engine/ui/Text.h"
#include "ui/hud/city/CityBuildingPanelBase.h"

namespace engine {
class Slider;
}
class BuyButtonPrefabBehaviour;
class CityBuildingData;
class CityBuildingPanelState;
class RequiredArticleElementBehaviour;
class StateMachineComponent;

/// The classic city's panel: upgrades, turns, moves and stores a building, or places a new one.
class CityBuildingPanelBehaviour : public CityBuildingPanelBase {
 public:
  // Its active state is the only record of the mode; the Is...State queries below read it back.
  engine::Ref<StateMachineComponent> ModeStateMachine;
  // This name and the three below have to match states that ModeStateMachine knows.
  std::string UpgradeState = "Upgrade";
  std::string EditPositionState = "EditPosition";
  std::string BuyBuildingState = "BuyBuilding";
  std::string BuildingAnimationState = "BuildingAnimation";

  engine::Ref<engine::Text> TitleText;
  engine::Ref<engine::Text> LevelRichText;
  engine::Ref<engine::Text> PopulationRichText;
  // Share of the way from the previous level's total population to this level's: 150 between 100
  // and 200 gives 0.5.
  engine::Ref<engine::Slider> LevelProgressPre;
  engine::Ref<engine::Slider> LevelProgressPost;  ///< with the task's gain
  engine::Color GreenText;

  // Shown when the task can be carried out; ClockPanel takes its place while the task is still
  // waiting. Without a task both are hidden.
  engine::Ref<engine::SceneObject> UpgradePanel;
  engine::Ref<BuyButtonPrefabBehaviour> UpgradeButton;
  engine::Ref<engine::Button> CancelUpgradeTaskButton;
  std::vector<engine::Ref<engine::Button>> CityPlansInfoTooltipButtons;
  engine::Ref<RequiredArticleElementBehaviour> UpgradeRequirementPrefab;
  // Every refresh destroys all children of this object before adding one per required article, so
  // nothing permanent may be placed under it.
  engine::Ref<engine::SceneObject> UpgradeRequirementsParent;

  engine::Ref<engine::Text> TimeText;
  engine::Ref<engine::SceneObject> ClockPanel;
  engine::Ref<BuyButtonPrefabBehaviour> ClockButton;

  engine::Ref<engine::Button> MoveToInventoryButton;
  // Used both when showing a building and when editing its position; each of these states sets the
  // handler on entry and clears it on leaving.
  engine::Ref<engine::Button> RotationButton;
  engine::Ref<engine::Button> EditPositionButton;
  // Leaves position editing. The moves have been carried out by then, so it has nothing to save.
  engine::Ref<engine::Button> OkButton;

  engine::Ref<engine::SceneObject> PlaceBuildingConfirmation;
  engine::Ref<engine::Button> ConfirmBuildingPlacementButton;
  engine::Ref<engine::Button> CancelBuildingPlacementButton;

  // Null during a placement, when there is no building in the world to focus on.
  engine::Ref<engine::Transform> CityBuildingTransform;
  /// None while a new one is being bought.
  Shared<::CityBuildingData> CityBuildingData;
  // What is being placed, and where.
  std::int32_t NewCityBuildingDefinitionId = -1;
  // 1 for a purchase, the stored count for a building from the stash, 0 when an existing building
  // is shown.
  std::int32_t NewCityBuildingPopulationCount = 0;
  // Values below 1 mean that no parcel is chosen yet.
  std::int32_t SelectedCityBuildingParcel = -1;

  void Update() override;
  void OnEnable() override;

  // The mode survives hiding, since it is reset only on the next enable, so the panel's visibility
  // has to be checked too.
  bool ShouldBlockUi() const override { return IsInBuyOrEditState() && IsActiveInHierarchy(); }
  void InitForExistingBuilding(std::int32_t buildingInstanceId, engine::Ref<engine::Transform> transform) override;
  void InitForBuyNewBuilding(std::int32_t definitionId, std::int32_t parcel) override;
  void InitForMoveFromInventoryBuilding(std::int32_t buildingInstanceId, std::int32_t parcel) override;
  void OnParcelClicked(std::int32_t parcelNumber) override;

  bool IsBuyBuildingState() const;
  bool IsEditPositionState() const;
  bool IsInBuyOrEditState() const { return IsBuyBuildingState() || IsEditPositionState(); }
  // Null is accepted and only ends the current state.
  void SetState(std::shared_ptr<CityBuildingPanelState> state);
  void OnMoveToInventoryButtonClicked();
  void OnRotationButtonClicked();
  /// On the selected parcel, with the buttons that confirm it; nothing without one.
  void ShowPreview(std::int32_t rotation);
  // Buys when CityBuildingData is null, otherwise takes that building out of the stash.
  void PlaceNewBuilding();
  /// Whether the player's level lets buildings be bought and stored.
  bool IsShopUnlocked() const;

 private:
  void Purchase(bool isForGems);
  void WatchBuildingRise();
  // A null building means a purchase. The definition and population are needed either way, because
  // the preview is built from them.
  void StartPlacing(Shared<::CityBuildingData> stored, std::int32_t definitionId, std::int32_t population,
                    std::int32_t parcel);

  // Set for each purchase with its price and shortage; not called while a stored building is being
  // placed.
  engine::Delegate<> _buy;
  // Null until an Init method has run, which Update has to allow for.
  std::shared_ptr<CityBuildingPanelState> _state;
  /// A state leaves from inside its own calls, so it is kept a little longer.
  std::shared_ptr<CityBuildingPanelState> _previousState;

  BOOST_DESCRIBE_CLASS(CityBuildingPanelBehaviour, (CityBuildingPanelBase),
                       (ModeStateMachine, UpgradeState, EditPositionState, BuyBuildingState, BuildingAnimationState,
                        TitleText, LevelRichText, PopulationRichText, LevelProgressPre, LevelProgressPost, GreenText,
                        UpgradePanel, UpgradeButton, CancelUpgradeTaskButton, CityPlansInfoTooltipButtons,
                        UpgradeRequirementPrefab, UpgradeRequirementsParent, TimeText, ClockPanel, ClockButton,
                        MoveToInventoryButton, RotationButton, EditPositionButton, OkButton, PlaceBuildingConfirmation,
                        ConfirmBuildingPlacementButton, CancelBuildingPlacementButton),
                       (), ())
};
