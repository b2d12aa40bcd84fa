/*
 * Keeps the look of a warehouse and its container yard in step with the warehouse model, and shows
 * a marker while the upgrade notification applies. Enabling subscribes to the changes and redraws
 * everything, since none are heard while disabled; after that each event refreshes just what it
 * can alter. Stock changes touch the containers and the marker, warehouse changes the building as
 * well, and population changes the marker alone.
 */
#include "world/station/premises/StationWarehouseBuildingBehaviour.h"

#include <algorithm>
#include <limits>

#include "app/effects/MarkerManager.h"
#include "app/presentation/CityManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "ui/framework/game/markers/ClickableMarkers.h"
#include "ui/popups/production/warehouse/WarehouseUpgradeNotificationBehaviour.h"
#include "world/effects/MeshSwitcherBehaviour.h"

void StationWarehouseBuildingBehaviour::OnEnable() {
  RegisterEvent<&StationWarehouseBuildingBehaviour::OnArticleChanged>();
  RegisterEvent<&StationWarehouseBuildingBehaviour::OnWarehouseChanged>();
  RegisterEvent<&StationWarehouseBuildingBehaviour::OnPopulationChanged>();
  SetRepresentationTransforms();
  // The stock has gone on changing while the player was on the map.
  EvaluateMarker();
}

void StationWarehouseBuildingBehaviour::OnDisable() {
  UnregisterEvent<&StationWarehouseBuildingBehaviour::OnArticleChanged>();
  UnregisterEvent<&StationWarehouseBuildingBehaviour::OnWarehouseChanged>();
  UnregisterEvent<&StationWarehouseBuildingBehaviour::OnPopulationChanged>();
}

void StationWarehouseBuildingBehaviour::BuildingClickAction() {
  if (!Context()->CityManager->IsBuildingPanelBlocking()) Context()->CityManager->OpenWarehouse();
}

// Turns a stock into the index of a container look. With limits, the first one above the stock
// counts: for limits of 100 and 300, a stock of 99 gives 0 and 100 gives 1, while 300 gives the
// largest int. Without limits it divides, so 250 by 100 gives 2; the divisor is at least 1, so a
// setting of 0 cannot divide by zero.
int StationWarehouseBuildingBehaviour::ContainerStep(std::int32_t occupancy) const {
  const std::vector<std::int32_t>& limits = UpperCapacityVisualLimitPerOccupancy;
  if (limits.empty()) return occupancy / std::max(WarehouseCapacityPerVisual, 1);
  const auto limit = std::ranges::find_if(limits, [occupancy](std::int32_t upper) { return upper > occupancy; });
  return limit == limits.end() ? std::numeric_limits<int>::max() : static_cast<int>(limit - limits.begin());
}

void StationWarehouseBuildingBehaviour::SetRepresentationTransforms() {
  SetArticleRepresentationTransforms();
  SetWarehouseRepresentationTransform();
}

void StationWarehouseBuildingBehaviour::SetWarehouseRepresentationTransform() {
  const auto level =
      Context()->Definitions().Get<WarehouseLevelDefinition>(Context()->GetModel<IWarehouseModel>()->Level());
  // Looks are numbered from 1 in the definitions and from 0 in the switcher.
  WarehouseSwitcher->SelectMesh(level->VisualRepresentation - 1);
}

void StationWarehouseBuildingBehaviour::SetArticleRepresentationTransforms() {
  const auto warehouse = Context()->GetModel<IWarehouseModel>();
  // A stock above the capacity is drawn as a full warehouse.
  ContainerSwitcher->SelectMesh(ContainerStep(std::min(warehouse->Occupancy(), warehouse->Capacity())));
}

void StationWarehouseBuildingBehaviour::EvaluateMarker() {
  if (!WarehouseUpgradeNotificationBehaviour::ShouldShow(*Context()))
    return Context()->MarkerManager->DestroyMarker(*MarkerLocation);
  Context()->MarkerManager->CreateMarker<WarehouseMarkerBehaviour>(*MarkerLocation, {MarkerAction()});
}

void StationWarehouseBuildingBehaviour::OnWarehouseChanged(const WarehouseModel::OnWarehouseChanged&) {
  SetRepresentationTransforms();
  EvaluateMarker();
}

void StationWarehouseBuildingBehaviour::OnArticleChanged(const WarehouseModel::OnArticleChanged&) {
  SetArticleRepresentationTransforms();
  EvaluateMarker();
}
