/*
 * Works out which stage the roads of a city are in and passes it to their mesh switchers. Both
 * managers refresh when enabled and then follow one event, a level-up or a new parcel wave, until
 * disabled. The base asks the subclass for the stage, so Init and OnEnable may come in either
 * order.
 */
#include "world/city/CityRoadsManagers.h"

#include "model/definitions/CityBuildingParcelsUnlockDefinition.h"
#include "model/definitions/Definitions.h"
#include "world/effects/MeshSwitcherBehaviour.h"

void RoadsManagerBase::Init(std::vector<engine::Ref<MeshSwitcherBehaviour>> meshSwitcher) {
  MeshSwitcher = std::move(meshSwitcher);
  RefreshRoads();
}

void RoadsManagerBase::RefreshRoads() {
  // With no roads yet, the models are not asked at all.
  if (!MeshSwitcher.empty()) SelectStage(CurrentStage());
}

void RoadsManagerBase::SelectStage(int stage) {
  for (const engine::Ref<MeshSwitcherBehaviour>& road : MeshSwitcher) {
    if (road) road->SelectMesh(stage);
  }
}

void CityRoadsManagerBehaviour::OnEnable() {
  RegisterEvent<&CityRoadsManagerBehaviour::OnPlayerLeveledUp>();
  RefreshRoads();
}

void CityRoadsManagerBehaviour::OnDisable() { UnregisterEvent<&CityRoadsManagerBehaviour::OnPlayerLeveledUp>(); }

int CityRoadsManagerBehaviour::CurrentStage() const {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  return Context()->Definitions().GetCityBuildingsSlotsByPlayerLevel(level)->Visuals;
}

void CityLoopRoadsManagerBehaviour::OnEnable() {
  RegisterEvent<&CityLoopRoadsManagerBehaviour::OnParcelWaveChanged>();
  RefreshRoads();
}

void CityLoopRoadsManagerBehaviour::OnDisable() {
  UnregisterEvent<&CityLoopRoadsManagerBehaviour::OnParcelWaveChanged>();
}

int CityLoopRoadsManagerBehaviour::CurrentStage() const {
  // Waves count from 1 and stages from 0, so wave 3 selects stage 2.
  return Context()->GetModel<ICityLoopModel>()->CurrentParcelWave() - 1;
}
