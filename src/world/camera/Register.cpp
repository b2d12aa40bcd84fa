/*
 * Hands the camera and cinematic component types to the engine's registry and the two cinematic
 * events to the event catalogue, all in one call that takes no arguments and keeps no state of its
 * own.
 */
#include "engine/animation/ClipPlayer.h"
#include "engine/audio/AudioSource.h"
#include "engine/world/Collider.h"
#include "framework/events/IEvent.h"
#include "world/camera/CameraBehaviour.h"
#include "world/camera/CinematicCamera.h"
#include "world/camera/CinematicPoint.h"
#include "world/camera/LockedPanCameraBehaviour.h"
#include "world/camera/MouseOrbitImproved.h"
#include "world/effects/MeshSwitcherBehaviour.h"
#include "world/effects/ParticleSwitcherBehaviour.h"

void RegisterWorldCamera() {
  engine::RegisterComponents<CameraBehaviour, CinematicCameraManagerBehaviour, CinematicPoint, LockedPanCameraBehaviour,
                             MouseOrbitImproved>();
  EventCatalogue::Register<OnCinematicEndedEvent, OnCinematicStartedEvent>();
}
