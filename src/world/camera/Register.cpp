#include "framework/events/IEvent.h"
#include "world/camera/CameraBehaviour.h"
#include "world/camera/CinematicCamera.h"
#include "world/camera/CinematicPoint.h"
#include "world/camera/LockedPanCameraBehaviour.h"
#include "world/camera/MouseOrbitImproved.h"

void RegisterWorldCamera() {
  engine::RegisterComponents<CameraBehaviour, CinematicCameraManagerBehaviour, CinematicPoint, LockedPanCameraBehaviour,
                             MouseOrbitImproved>();
  EventCatalogue::Register<OnCinematicEndedEvent, OnCinematicStartedEvent>();
}
