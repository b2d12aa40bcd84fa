/*
 * Starts the special trains and mirrors their presence into one flag on a station assignment.
 * Enabling spawns all three kinds, while the low-priority update repeats only the daily reward's
 * call. The flag is worked out afresh on enabling, on each such update, on a vehicle click and on
 * a new offer, so no caller has to release it.
 */
#include "world/spawners/VehicleSpawnerManager.h"

#include "utils/time/UpdateState.h"
#include "world/spawners/DailyRewardSpawnerBehaviour.h"
#include "world/spawners/PassOfferSpawnerBehaviour.h"
#include "world/spawners/SpecialOfferSpawnerBehaviour.h"
#include "world/trains/TrainManagerBehaviour.h"
#include "world/trains/WorldTrainsBehaviour.h"

void VehicleSpawnerManager::OnEnable() {
  RegisterEvent<&VehicleSpawnerManager::OnVehicleClicked>();
  RegisterEvent<&VehicleSpawnerManager::OnOfferReceived>();
  if (DailyRewardSpawner) DailyRewardSpawner->SpawnTrain();
  SpecialOfferSpawner->SpawnTrains();
  PassOfferSpawner->SpawnTrains();
  RefreshReservation();
}

void VehicleSpawnerManager::OnDisable() {
  UnregisterEvent<&VehicleSpawnerManager::OnVehicleClicked>();
  UnregisterEvent<&VehicleSpawnerManager::OnOfferReceived>();
}

void VehicleSpawnerManager::Update() {
  if (!UpdateState::LowPriorityPrimeUpdate()) return;
  if (DailyRewardSpawner) DailyRewardSpawner->SpawnTrain();
  RefreshReservation();
}

void VehicleSpawnerManager::RefreshReservation() {
  // Either spawner's active vehicles keep the reservation; once both have none, this same call
  // lifts it.
  ReservePortAiAssignment(SpecialTrainSpawnerBehaviour::PortAssignmentIndex,
                          SpecialOfferSpawner->HasActiveVehicles() || PassOfferSpawner->HasActiveVehicles());
}

AIAssignmentBehaviour& VehicleSpawnerManager::StationAssignment(std::size_t index) const {
  return *WorldTrains->GetTrainManagerByRegionId(TrainManagerBehaviour::StationRegionId)
              ->AiAssignmentsBehaviour.at(index);
}

void VehicleSpawnerManager::ReservePortAiAssignment(std::size_t index, bool isReserved) {
  // Without WorldTrains nothing is reserved, and the query below answers false.
  if (WorldTrains) StationAssignment(index).IsReservedForSpecialVehicles = isReserved;
}

bool VehicleSpawnerManager::IsPortAiAssignmentReserved(std::size_t index) const {
  return WorldTrains && StationAssignment(index).IsReservedForSpecialVehicles;
}
