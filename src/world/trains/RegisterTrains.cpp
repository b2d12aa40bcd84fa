#include "world/trains/RegisterTrains.h"

#include "app/managers/ActiveJobManager.h"
#include "app/managers/ActiveTrainManager.h"

void RegisterTrains() {
  engine::RegisterComponents<ActiveJobBehaviour, ActiveTrainManagerBehaviour>();
  EventCatalogue::Register<ActiveJobManager::OnJobAppearedEvent, ActiveJobManager::OnJobExpiredEvent,
                           ActiveTrainManager::OnTrainTripFinishedEvent>();
}
