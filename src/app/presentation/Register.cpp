/*
 * Hands the folder's behaviours to the engine's component registration and its events to the event
 * catalogue, both in a single call.
 */
#include "app/presentation/ActiveJobManager.h"
#include "app/presentation/ActiveTrainManager.h"
#include "app/presentation/ContainerPartsBehaviour.h"
#include "app/presentation/PlayerPresenter.h"
#include "app/presentation/StationManagerBehaviour.h"
#include "app/presentation/StationPresenter.h"
#include "app/presentation/TurntablePresenter.h"
#include "framework/events/IEvent.h"

void RegisterAppPresentation() {
  engine::RegisterComponents<ActiveJobBehaviour, ActiveTrainManagerBehaviour, ContainerPartsBehaviour,
                             StationManagerBehaviour>();
  // The types are template arguments, so the list is fixed at compile time, and a type nested in a
  // class can be named only where that class's header is included.
  EventCatalogue::Register<ActiveJobManager::OnJobAppearedEvent, ActiveJobManager::OnJobExpiredEvent,
                           ActiveTrainManager::OnTrainTripFinishedEvent, PlayerPresenter::IAvatarEvent,
                           PlayerPresenter::OnAvatarUnlocked, PlayerPresenter::OnAvatarsCleared,
                           StationPresenter::OnStationNotificationChanged,
                           TurntablePresentationEvents::OnRouletteStopping>();
}
