/*
 * Answers each acquired factory by searching the parcels for its id and playing a pooled cinematic
 * point there, with the parcel as camera target. It listens only between OnEnable and OnDisable.
 */
#include "world/station/StationCinematicBehaviour.h"

#include "utils/scene/ObjectPool.h"
#include "world/camera/CinematicPoint.h"
#include "world/station/FactoryParcels.h"

void StationCinematicBehaviour::OnEnable() {
  // Points left from an earlier enabling go back to the pool before new ones are drawn.
  ObjectPool::ReturnChildrenInstancesToPool(GetTransform(), CinematicPointPrefab);
  if (FactoriesManager) RegisterEvent<&StationCinematicBehaviour::OnFactoryAcquired>();
}

void StationCinematicBehaviour::OnDisable() { UnregisterEvent<&StationCinematicBehaviour::OnFactoryAcquired>(); }

void StationCinematicBehaviour::OnFactoryAcquired(const FactoryModel::OnFactoryAcquiredEvent& event) {
  for (const auto& parcel : FactoriesManager->FactoryParcels) {
    // The first parcel that matches ends the search; an id without a parcel plays nothing.
    if (parcel->FactoryDefinitionId != event.FactoryId) continue;
    CinematicPoint& point = ObjectPool::RetrieveInstanceFromPool(GetTransform(), CinematicPointPrefab);
    point.GetTransform().SetPosition(parcel->GetTransform().Position());
    point.CameraTarget = &parcel->GetTransform();
    point.PlayFXIfNoMeshChanged = true;
    point.SkipCamera = false;
    return point.Play(0, true);
  }
}
