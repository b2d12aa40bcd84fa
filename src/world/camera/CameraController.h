#pragma once
#include "engine/world/Camera.h"
#include "world/camera/CameraModel.h"
#include "world/camera/CameraParameters.h"

class InputGestures;
class PresentationContext;

/// What the controllers of one camera work with.
struct CameraRig {
  engine::Ref<PresentationContext> Context;
  InputGestures& Gestures;
  engine::Camera& Camera;
  CameraModel& Model;
};

/// One link of the chain that changes the camera's model in every frame.
class CameraController : public engine::Lived {
 public:
  explicit CameraController(const CameraRig& rig)
      : _context(rig.Context), _camera(rig.Camera), _cameraModel(rig.Model) {}

  /// Constraints and tilts work whatever it says.
  bool Active = true;

  void Activate() { Active = true; }
  void Deactivate() { Active = false; }
  virtual void LateUpdateController() = 0;

 protected:
  /// Whether the player may move the camera by this controller now.
  bool IsInputEnabled() const;
  /// On the ground, at height 0.
  engine::Vector3 GetPlaneIntersectionPoint(engine::Vector2 screenPosition) const;
  /// So far below the camera. Above the horizon it lies far away.
  engine::Vector3 GetPlaneIntersectionPoint(engine::Vector2 screenPosition, float cameraAltitude) const;

  engine::Ref<PresentationContext> _context;
  engine::Camera& _camera;
  CameraModel& _cameraModel;

 private:
  static constexpr float _maxRayY = -0.01f;
};
