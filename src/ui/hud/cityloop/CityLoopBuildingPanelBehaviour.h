/*
 * Declares the panel that owns the sub-panels' flow for one building at a time. Callers enter
 * through one of the three Init methods, for a building that stands, an offer or one from the
 * inventory, while parcel clicks arrive separately. The private methods are the steps in between,
 * reached from the sub-panels' buttons, a model event or the end of a wait.
 */
#pragma once
#include <optional>

#include "model/city/CityLoopModel.h"
#include "ui/hud/city/CityBuildingPanelBase.h"
#include "ui/hud/cityloop/BuildingPanelEventHandler.h"
#include "ui/hud/cityloop/EditableBuildingAdapter.h"

class BuildingInfoPanelBehaviour;
class BuildingNavigationElementBehaviour;
class BuildingPlacementPanelBehaviour;
class BuildingUpgradePanelBehaviour;

/// The city loop's panel: upgrades, turns, moves and stores a building, or places a new one.
class CityLoopBuildingPanelBehaviour : public CityBuildingPanelBase {
 public:
  /// Seconds after which it no longer waits for a building that the server has not sent.
  static constexpr double LongestWait = 10;

  engine::Ref<BuildingInfoPanelBehaviour> InfoPanel;
  engine::Ref<BuildingUpgradePanelBehaviour> UpgradePanel;
  engine::Ref<BuildingPlacementPanelBehaviour> PlacementPanel;
  engine::Ref<BuildingNavigationElementBehaviour> NavigationElement;

  // Registered only while the panel is enabled; OnDisable takes it back.
  void OnEnable() override { RegisterEvent<&CityLoopBuildingPanelBehaviour::OnUpgradeTaskChanged>(); }
  void OnDisable() override;
  void GoBack() override;

  // True while a building is being placed or moved on the open panel, but not while one is merely
  // shown.
  bool ShouldBlockUi() const override { return _editableBuilding && IsActiveInHierarchy(); }
  void InitForExistingBuilding(std::int32_t buildingInstanceId, engine::Ref<engine::Transform> transform) override;
  void InitForBuyNewBuilding(std::int32_t offerId, std::int32_t) override;
  void InitForMoveFromInventoryBuilding(std::int32_t buildingInstanceId, std::int32_t) override;
  void OnParcelClicked(std::int32_t parcelNumber) override;

 private:
  void ClearUI();
  void ShowPlacementPanel(bool isShown);
  void Refresh();
  void OnBuildingEditPosition(const Shared<CityLoopBuildingData>& building);
  void RevertPositionAndClose(std::int32_t buildingInstanceId, std::int32_t startingParcel);
  void PlaceBuilding(EditableBuildingAdapter building, engine::Delegate<> confirm);
  void OnNewBuildingPlacementConfirmed(std::int32_t offerId, bool isForGems);
  void OnInventoryBuildingPlacementConfirmed(std::int32_t buildingInstanceId);
  /// Takes no touches until the building at that place has risen.
  void OnWaitForAnimationToFinish(const engine::Ref<engine::Transform>& place);
  // Reached from the event handler and from the timer alike.
  void OnAnimationsFinished() { Close(); }
  void EndWait();
  void OnUpgradeTaskChanged(const CityModelEvents::OnCityBuildingUpgradeTaskChangedEvent&) { Refresh(); }

  // Set while a building is placed or moved; parcel clicks on the open panel matter only then.
  std::optional<EditableBuildingAdapter> _editableBuilding;
  // The building whose details are open, null in every other mode. Refresh uses its id to fetch
  // the building anew.
  Shared<CityLoopBuildingData> _shownBuilding;
  // Present only during a wait. Resetting it destroys the handler, which disposes of itself.
  std::optional<BuildingPanelEventHandler> _wait;

  BOOST_DESCRIBE_CLASS(CityLoopBuildingPanelBehaviour, (CityBuildingPanelBase),
                       (InfoPanel, UpgradePanel, PlacementPanel, NavigationElement), (), ())
};
