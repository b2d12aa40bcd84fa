/*
 * Leads from the station building to the journey region and shows how full the city is.
 * InitPeopleIndicator creates the marker and the people once the city loop is open to the player,
 * and until then registers for level-ups. From then on Update picks the mesh anew at low-priority
 * updates.
 */
#include "world/station/premises/StationBuildingBehaviour.h"

#include <algorithm>

#include "app/effects/MarkerManager.h"
#include "app/presentation/CityManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "model/city/PopulationModel.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "ui/framework/game/markers/station/CityStationMarkerBehavior.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/time/UpdateState.h"
#include "world/effects/MeshSwitcherBehaviour.h"

void StationBuildingBehaviour::Update() {
  if (_people && UpdateState::LowPriorityPrimeUpdate()) UpdatePeopleIndicator();
}

bool StationBuildingBehaviour::IsInteractionPossible() const {
  return Context()->GetModel<ICityLoopModel>()->IsActive();
}

void StationBuildingBehaviour::BuildingClickAction() {
  // A tap also needs the feature to be reached, which IsInteractionPossible does not look at.
  if (!IsCityLoopActive() || Context()->CityManager->IsBuildingPanelBlocking()) return;
  const auto journeys = Context()->Definitions().Find<RegionDefinition>(
      [](const RegionDefinition& region) { return region.RegionType == RegionType::Journey; });
  // The requirement itself is enough: with 20, level 19 stays here and level 20 travels.
  if (!journeys || Context()->GetModel<IPlayerModel>()->Level() < journeys->LevelRequirement) return;
  Context()->ScreenNavigatorManager->NavigateToRegion(*journeys, ScreenInitParameters::UseTransition::Yes, false);
}

bool StationBuildingBehaviour::IsCityLoopActive() const {
  return IsInteractionPossible() && HasReachedFeature(GameFeatureId::CityLoop);
}

void StationBuildingBehaviour::InitPeopleIndicator() {
  if (!IsCityLoopActive()) return RegisterEvent<&StationBuildingBehaviour::OnPlayerLevelUp>();
  // Once the indicator is being made, further level-ups need not reach the handler.
  UnregisterEvent<&StationBuildingBehaviour::OnPlayerLevelUp>();
  Context()->MarkerManager->CreateMarker<CityStationMarkerBehavior>(*MarkerLocation, {MarkerAction()});
  _people = &GameObjectUtils::InstantiatePrefab(GetTransform(), PeoplePrefab);
  UpdatePeopleIndicator();
}

void StationBuildingBehaviour::UpdatePeopleIndicator() {
  const auto population = Context()->GetModel<IPopulationModel>();
  const std::int32_t most = population->MaxCount();
  // The first row that reaches the maximum wins, so the rows have to ascend. With limits of 100,
  // 500 and 1000, a maximum of 300 takes the second row; beyond 1000 the count of meshes is used.
  const auto range = std::ranges::find_if(
      PeopleCounts, [most](const PopulationRange& row) { return row.PopulationUpperLimit >= most; });
  const float levels =
      static_cast<float>(range == PeopleCounts.end() ? std::ssize(_people->Meshes) : range->MaxVisualLevel);
  const float current = static_cast<float>(population->GetCurrent(Context()->ServerTime()));
  // A maximum of 0 gives a share of 0 instead of a division by zero, and a population above the
  // maximum counts as full.
  const float share = most > 0 ? std::clamp(current / static_cast<float>(most), 0.0f, 1.0f) : 0;
  // The cast drops the fraction: 150 of 300 people with 5 levels give 2.5, hence mesh 2.
  _people->SelectMesh(static_cast<int>(share * levels));
}
