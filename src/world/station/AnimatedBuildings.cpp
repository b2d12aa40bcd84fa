/*
 * Switches a building's animation on or off by polling the server time at low priority. The base
 * class owns the timing and the handler, and each subclass's Refresh decides whether there is
 * work. Init also refreshes at once, so the building need not wait for the next poll.
 */
#include "world/station/AnimatedBuildings.h"

#include "app/effects/SharedMaterialManager.h"
#include "model/competitions/CompetitionModel.h"
#include "ui/framework/animation/FactoryAnimationHandler.h"
#include "utils/time/UpdateState.h"

void AnimatedBuildingBase::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) Refresh();
}

void AnimatedBuildingBase::ShowWork(bool isWorking) const {
  const auto handler = GetComponent<FactoryAnimationHandler>();
  // A building without a handler is left alone.
  if (handler) isWorking ? handler->SetOn() : handler->SetOff();
}

AnimatedFactoryBehaviour& AnimatedFactoryBehaviour::Init(Shared<FactoryData> data) {
  // The data must be set before Refresh, which dereferences it unchecked; Init therefore has to
  // come before the first update.
  _factoryData = std::move(data);
  Refresh();
  return *this;
}

void AnimatedFactoryBehaviour::Start() { Context()->SharedMaterialManager->RecoverGlobalMaterials(Object()); }

void AnimatedFactoryBehaviour::Refresh() {
  _factoryInfo.Update(*_factoryData, Context()->ServerTime());
  ShowWork(_factoryInfo.IsInProduction());
}

AnimatedEventBuildingBehaviour& AnimatedEventBuildingBehaviour::Init(Shared<CompetitionData> competitionData) {
  _competitionData = std::move(competitionData);
  Refresh();
  return *this;
}

void AnimatedEventBuildingBehaviour::Refresh() {
  // Until Init has supplied a competition, the handler keeps its state.
  if (_competitionData) ShowWork(_competitionData->Availability.HasStarted(Context()->ServerTime()));
}
