#include "world/camera/RegisterCameras.h"

#include "engine/world/Collider.h"
#include "ui/framework/gestures/InputGestures.h"
#include "world/camera/CameraBehaviour.h"
#include "world/camera/LockedPanCameraBehaviour.h"
#include "world/camera/MouseOrbitImproved.h"

void RegisterCameras() {
  engine::RegisterComponents<InputGestures, CameraBehaviour, LockedPanCameraBehaviour, MouseOrbitImproved>();
}
