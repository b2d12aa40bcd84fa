/*
 * Switches a panel on while the current population is at or above the maximum, checked on the
 * updates that UpdateState lets through.
 */
#include "ui/framework/game/markers/station/CityStationMarkerBehavior.h"

#include "model/city/PopulationModel.h"
#include "utils/time/UpdateState.h"

void CityStationMarkerBehavior::Update() {
  if (!UpdateState::LowPriorityPrimeUpdate()) return;
  const engine::Ref<IPopulationModel> population = Context()->GetModel<IPopulationModel>();
  MainPanel->SetActive(population->GetCurrent(Context()->ServerTime()) >= population->MaxCount());
}
