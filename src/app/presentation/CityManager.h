#pragma once
#include <cstdint>

#include "app/presentation/Manager.h"
#include "world/city/IBuildingsManager.h"

namespace engine {
class SceneObject;
}
class ICityBuildingPanel;

enum class CityShopCategoryOrder : std::int32_t { None = -1, Shop, Inventory };

/// The city is either the classic one or the city loop, each with popups and a panel of its own. This picks the ones of
/// the city that the player has.
class CityManager : public Manager {
 public:
  using Manager::Manager;

  /// None until the station has started.
  engine::Ref<IBuildingsManager> BuildingsManagerBehaviour;
  void RegisterBuildingsManagerBehaviour(engine::Ref<IBuildingsManager> behaviour) {
    BuildingsManagerBehaviour = std::move(behaviour);
  }

  void OpenWarehouse();
  void OpenCityShopPopup(CityShopCategoryOrder initialCategory, std::int32_t selectedParcelNumber);
  /// That of either city.
  bool IsCityShopPopupVisible() const;
  void CloseCityShopPopup();
  /// The building's card in the open shop.
  engine::Ref<engine::SceneObject> FindShopObjectForTutorialById(std::int32_t id) const;

  /// False while the panel places or moves a building.
  bool TryOpenBuildingPanelForExistingBuilding(engine::Ref<engine::Transform> buildingTransform,
                                               std::int32_t instanceId);
  void OpenBuildingPanelForBuyNewBuilding(std::int32_t id, std::int32_t parcel);
  void OpenBuildingPanelForMoveFromInventory(std::int32_t instanceId, std::int32_t parcel);
  void OnParcelClicked(std::int32_t parcel);
  bool IsBuildingPanelOpen() const;
  /// The ground under it is about to go.
  void CloseBuildingPanel();
  /// While a building is being placed or moved the rest of the station ignores taps.
  bool IsBuildingPanelBlocking() const;

 private:
  engine::Ref<ICityBuildingPanel> Panel() const;
  ICityBuildingPanel& ShowPanel();
};
