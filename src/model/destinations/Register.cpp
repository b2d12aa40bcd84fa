/*
 * Registers the destination multiplier and location skin events with the event catalogue together.
 */
#include "framework/events/IEvent.h"
#include "model/destinations/DestinationModel.h"
#include "model/destinations/LocationModel.h"

void RegisterModelDestinations() {
  EventCatalogue::Register<DestinationModel::OnDestinationMultiplierChanged, LocationEvents::OnLocationSkinUpdated>();
}
