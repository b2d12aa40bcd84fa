/*
 * Lists the placed buildings that have an upgrade task and opens the panel for the one selected.
 * Init takes the list from the model and sorts it by the server time of that moment, and Select
 * passes the chosen building's id and transform to the panel.
 */
#include "ui/hud/cityloop/BuildingNavigationElementBehaviour.h"

#include <algorithm>

#include "app/presentation/PresentationContext.h"
#include "ui/hud/cityloop/CityLoopBuildingPanelBehaviour.h"
#include "world/city/IBuildingsManager.h"

void BuildingNavigationElementBehaviour::Init(CityLoopBuildingPanelBehaviour& panel,
                                              const Shared<CityLoopBuildingData>& building) {
  _panel = &panel;
  NavigationElementBehaviour::Init(
      BuildingsWithTasks(Context()->GetModel<ICityLoopModel>()->GetCityBuildings(), Context()->ServerTime()), building);
}

void BuildingNavigationElementBehaviour::Select(int index) {
  NavigationElementBehaviour::Select(index);
  if (!Selection()) return;
  const std::int32_t id = Selection()->InstanceId();
  _panel->InitForExistingBuilding(id, _panel->WorldHandler().CityBuildingsManager().GetCityBuildingTransform(id));
}

ICityLoopModel::BuildingList BuildingNavigationElementBehaviour::BuildingsWithTasks(
    ICityLoopModel::BuildingList buildings, DateTime now) {
  std::erase_if(buildings, [](const auto& building) { return building->IsInInventory() || !building->UpgradeTask(); });
  // The filter has to come first, as the comparer reads each building's task unchecked.
  std::ranges::stable_sort(buildings, BuildingComparer{now});
  return buildings;
}

bool BuildingNavigationElementBehaviour::BuildingComparer::operator()(const Shared<CityLoopBuildingData>& x,
                                                                      const Shared<CityLoopBuildingData>& y) const {
  // At 12:00, ready buildings of levels 5 and 2 and others due at 12:30 and 12:10 are ordered as
  // level 2, level 5, 12:10, 12:30.
  if (x->IsUpgradeTaskAvailable(Time) && y->IsUpgradeTaskAvailable(Time)) return x->Level() < y->Level();
  return x->UpgradeTask()->AvailableFrom < y->UpgradeTask()->AvailableFrom;
}
