/*
 * Opens the event on a tap, at the tab that TabNow gives, unless a building panel blocks it or the
 * event is not valid.
 */
#include "world/station/premises/EventBuildingBaseBehaviour.h"

#include "app/presentation/CityManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "model/ships/ShipContractExtensions.h"

void EventBuildingBaseBehaviour::BuildingClickAction() {
  if (Context()->CityManager->IsBuildingPanelBlocking() || !IsEventValid()) return;
  Context()->ScreenNavigatorManager->NavigateToEvent(Event, TabNow());
}

bool EventBuildingBaseBehaviour::IsEventValid() const {
  // Asks the server's time at each call, so an expired event fails although Event is still set.
  return Event && Event->Availability().IsValid(Context()->ServerTime());
}
