/*
 * Registers the component types of trains, their managers and the night switching, along with the
 * two vehicle events, in one call, so that scenes can hold these components and the catalogue
 * knows the events.
 */
#include "framework/events/IEvent.h"
#include "world/camera/CameraBehaviour.h"
#include "world/trains/AIEvents.h"
#include "world/trains/AITrainBehaviour.h"
#include "world/trains/AITrainVehicleBehaviour.h"
#include "world/trains/NightMapBehaviour.h"
#include "world/trains/NightObjectBehaviour.h"
#include "world/trains/TrainManagerBehaviour.h"
#include "world/trains/WorldTrainsBehaviour.h"

void RegisterWorldTrains() {
  engine::RegisterComponents<AITrainBehaviour, AITrainLocomotiveBehaviour, AITrainWagonBehaviour, NightMapBehaviour,
                             NightObjectBehaviour, TrainManagerBehaviour, WorldTrainsBehaviour>();
  EventCatalogue::Register<AIEvents::OnVehicleClicked, AIEvents::OnVehicleWaitingForUnload>();
}
