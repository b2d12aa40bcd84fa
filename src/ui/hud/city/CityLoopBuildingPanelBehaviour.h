#pragma once
#include <optional>

#include "model/city/CityLoopModel.h"
#include "ui/framework/tabs/NavigationElementBehaviour.h"
#include "ui/hud/city/CityBuildingPanelBase.h"
#include "world/city/CityBuildingBehaviour.h"

class BuildingInfoPanelBehaviour;
class BuildingPlacementPanelBehaviour;
class BuildingUpgradePanelBehaviour;
class CityLoopBuildingPanelBehaviour;

/// Steps through the buildings that have a task.
class BuildingNavigationElementBehaviour : public NavigationElementBehaviour<Shared<CityLoopBuildingData>> {
 public:
  void Init(CityLoopBuildingPanelBehaviour& panel, const Shared<CityLoopBuildingData>& building);
  void Select(int index) override;

  /// Those that are ready, the lowest first; then the others as they get ready.
  static ICityLoopModel::BuildingList BuildingsWithTasks(ICityLoopModel::BuildingList buildings, DateTime now);

 private:
  engine::Ref<CityLoopBuildingPanelBehaviour> _panel;

  BOOST_DESCRIBE_CLASS(BuildingNavigationElementBehaviour, (NavigationElementBehaviour<Shared<CityLoopBuildingData>>),
                       (), (), ())
};

/// What is being placed or moved: a building of the player's, or one of the shop.
struct EditableBuildingAdapter {
  explicit EditableBuildingAdapter(const Shared<CityLoopBuildingData>& building)
      : Instance(building), Definition(building->Definition), Level(building->Level()) {}
  explicit EditableBuildingAdapter(const CityLoopShopOfferData& offer)
      : Definition(offer.BuildingDefinition), Level(offer.OfferDefinition->InitialLevel) {}
  bool HasBeenPlaced() const { return Instance && !Instance->IsInInventory(); }

  Shared<CityLoopBuildingData> Instance;  ///< none for an offer
  Row<CityLoopBuildingDefinition> Definition;
  std::int32_t Level = 0;
};

/// The city loop's panel: upgrades, turns, moves and stores a building, or places a new one.
class CityLoopBuildingPanelBehaviour : public CityBuildingPanelBase {
 public:
  /// Seconds after which it no longer waits for a building that the server has not sent.
  static constexpr double LongestWait = 10;

  engine::Ref<BuildingInfoPanelBehaviour> InfoPanel;
  engine::Ref<BuildingUpgradePanelBehaviour> UpgradePanel;
  engine::Ref<BuildingPlacementPanelBehaviour> PlacementPanel;
  engine::Ref<BuildingNavigationElementBehaviour> NavigationElement;

  /// Where the next placement starts; it outlasts the panel's closing.
  std::int32_t LastSelectedParcel = -1;

  void OnEnable() override { RegisterEvent<&CityLoopBuildingPanelBehaviour::OnUpgradeTaskChanged>(); }
  void OnDisable() override;

  bool ShouldBlockUi() const override { return _editableBuilding && IsActiveInHierarchy(); }
  void InitForExistingBuilding(std::int32_t buildingInstanceId, engine::Ref<engine::Transform> transform) override;
  void InitForBuyNewBuilding(std::int32_t offerId, std::int32_t) override;
  void InitForMoveFromInventoryBuilding(std::int32_t buildingInstanceId, std::int32_t) override;
  void OnParcelClicked(std::int32_t parcelNumber) override;

 private:
  void ClearUI();
  void Refresh();
  void OnBuildingEditPosition(const Shared<CityLoopBuildingData>& building);
  void RevertPositionAndClose(std::int32_t buildingInstanceId, std::int32_t startingParcel);
  void PlaceBuilding(EditableBuildingAdapter building, engine::Delegate<> confirm);
  void ShowPreview(std::int32_t rotation);
  void OnNewBuildingPlacementConfirmed(const CityLoopShopOfferData& offer);
  void OnInventoryBuildingPlacementConfirmed(std::int32_t buildingInstanceId);
  /// Takes no touches until the building on that parcel has risen.
  void OnWaitForAnimationToFinish(std::int32_t parcelNumber);
  void OnAnimationsFinished(const CityBuildingAnimations::IGrownEvent&) { Close(); }
  void EndWait();
  void OnUpgradeTaskChanged(const CityModelEvents::OnCityBuildingUpgradeTaskChangedEvent&) { Refresh(); }

  std::optional<EditableBuildingAdapter> _editableBuilding;
  Shared<CityLoopBuildingData> _shownBuilding;
  bool _blocksInput = false;

  BOOST_DESCRIBE_CLASS(CityLoopBuildingPanelBehaviour, (CityBuildingPanelBase),
                       (InfoPanel, UpgradePanel, PlacementPanel, NavigationElement), (), ())
};
