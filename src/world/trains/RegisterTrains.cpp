/*
 * Registers the components of trains, managers and night objects together with those that watch
 * the active job and train. The same call adds five events to the catalogue: two about jobs, one
 * about a finished trip, and two about a vehicle being tapped or waiting for unload.
 */
#include "world/trains/RegisterTrains.h"

#include "app/presentation/ActiveJobManager.h"
#include "app/presentation/ActiveTrainManager.h"
#include "world/camera/CameraBehaviour.h"
#include "world/trains/AITrainBehaviour.h"
#include "world/trains/NightObjectBehaviour.h"
#include "world/trains/TrainManagerBehaviour.h"
#include "world/trains/WorldTrainsBehaviour.h"

void RegisterTrains() {
  engine::RegisterComponents<ActiveJobBehaviour, ActiveTrainManagerBehaviour, WorldTrainsBehaviour,
                             TrainManagerBehaviour, AITrainBehaviour, AITrainLocomotiveBehaviour, AITrainWagonBehaviour,
                             NightMapBehaviour, NightObjectBehaviour>();
  EventCatalogue::Register<ActiveJobManager::OnJobAppearedEvent, ActiveJobManager::OnJobExpiredEvent,
                           ActiveTrainManager::OnTrainTripFinishedEvent, AIEvents::OnVehicleClicked,
                           AIEvents::OnVehicleWaitingForUnload>();
}
