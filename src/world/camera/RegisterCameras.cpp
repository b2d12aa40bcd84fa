/*
 * Registers the camera components together with InputGestures and ParticleSwitcherBehaviour, and
 * then the events for the start and end of a cinematic. A component added to the list also needs
 * its header among the includes above.
 */
#include "world/camera/RegisterCameras.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/audio/AudioSource.h"
#include "engine/world/Collider.h"
#include "ui/framework/gestures/InputGestures.h"
#include "world/camera/CameraBehaviour.h"
#include "world/camera/CinematicCamera.h"
#include "world/camera/CinematicPoint.h"
#include "world/camera/LockedPanCameraBehaviour.h"
#include "world/camera/MouseOrbitImproved.h"
#include "world/effects/MeshSwitcherBehaviour.h"
#include "world/effects/ParticleSwitcherBehaviour.h"

void RegisterCameras() {
  engine::RegisterComponents<InputGestures, CameraBehaviour, LockedPanCameraBehaviour, MouseOrbitImproved,
                             CinematicCameraManagerBehaviour, CinematicPoint, ParticleSwitcherBehaviour>();
  EventCatalogue::Register<OnCinematicStartedEvent, OnCinematicEndedEvent>();
}
