#include "world/station/RegisterStation.h"

#include "app/presentation/PlayerPresenter.h"
#include "world/effects/MeshSwitcherBehaviour.h"
#include "world/station/TrainInstanceBehaviour.h"

void RegisterStation() {
  EventCatalogue::Register<PlayerPresenter::OnAvatarUnlocked, PlayerPresenter::OnAvatarsCleared>();
  engine::RegisterComponents<MeshSwitcherBehaviour, TrainInstanceBehaviour>();
}
