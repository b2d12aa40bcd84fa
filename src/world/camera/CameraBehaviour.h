#pragma once
#include <memory>
#include <optional>
#include <vector>

#include "app/presentation/PresentationContext.h"
#include "engine/core/Shared.h"
#include "framework/application/VornethBehavior.h"
#include "world/camera/CameraController.h"

class LockedPanCameraBehaviour;
struct TrainData;

struct CameraFollowOptions {
  bool ForceFullZoomIn = false;
  bool LockPan = false;  ///< a pan does not end it
  bool AutoDisableIfObjectLeavesScreen = false;
  std::optional<engine::Vector2> ScreenPosition;  ///< where the object is kept; none: in the middle
};

/// The camera of the station and of each region: the player pans and zooms it, others let it follow things. Its object
/// also has a Camera and InputGestures.
class CameraBehaviour : public VornethBehavior<PresentationContext> {
 public:
  struct ShadowSettings {
    float Distance = 1500;
    BOOST_DESCRIBE_CLASS(ShadowSettings, (), (Distance), (), ())
  };

  /// On a screen narrower than the reference the camera stands farther off.
  bool AspectRatioCorrection = true;
  engine::Vector2 ReferenceCameraWidthHeight{2, 1};
  engine::Ref<engine::Collider> ColliderObject;
  std::vector<engine::Ref<engine::Collider>> AdditionalColliders;
  CameraPanParameters PanParameters;
  CameraRotationParameters RotationParameters;
  CameraZoomParameters ZoomParameters;
  CameraGyroTiltParameters GyroTiltParameters;
  ShadowSettings CloseToTerrain;
  ShadowSettings FarFromTerrain;

  void Awake() override;
  void LateUpdate() override;

  engine::Ref<engine::Camera> Camera() const { return GetComponent<engine::Camera>(); }
  CameraModel& Model();
  /// By its exact class.
  template <class T>
  engine::Ref<T> GetController() {
    EnsureChain();
    for (const std::unique_ptr<CameraController>& controller : _controllers) {
      if (const CameraController& own = *controller; typeid(own) == typeid(T)) return static_cast<T*>(controller.get());
    }
    return {};
  }

  void StartFollowing(engine::Ref<engine::Transform> followObject, const CameraFollowOptions& options = {});
  void StopFollowing();
  /// Unless it follows something else.
  void StopFollowing(const engine::Transform& followObject);
  bool IsFollowing();
  void StartFollowTrainRide(engine::Ref<engine::Transform> trainTransform, const Shared<TrainData>& trainData,
                            const CameraFollowOptions& options);
  bool CanOpenTrainRidePopup() const;

  /// The camera takes that transform's pose. With pan allowed it can be dragged from there.
  void EnableCustomTransform(engine::Ref<engine::Transform> customTransform, bool panAllowed);
  /// It eases back to where it was before.
  void DisableCustomTransform();
  /// Before that: it stays where it was dragged to.
  void GoOnFromHere();
  bool IsCustomTransformEnabled() const { return _cameraCustomTransform && _cameraCustomTransform->IsEnabled(); }

  void ZoomIn();
  void ZoomOut();

 private:
  /// A camera may be given orders before its screen was ever shown.
  void EnsureChain();
  /// It shows the same land whatever the window's shape, also when that changes.
  void FitToWindow();
  /// None unless it holds the camera.
  engine::Ref<LockedPanCameraBehaviour> LockedPan() const;
  void SetDecaysActive(bool active);
  void UpdateShadowDistance() const;
  static float ShadowCurve(float zoom) { return 1 - (1 - zoom) * (1 - zoom); }

  float _aspectRatio = 1;  ///< the reference's, in those of the window that it fits
  std::unique_ptr<CameraCustomTransform> _cameraCustomTransform;
  std::unique_ptr<CameraModel> _cameraModel;
  std::vector<std::unique_ptr<CameraController>> _controllers;

  BOOST_DESCRIBE_CLASS(CameraBehaviour, (),
                       (AspectRatioCorrection, ReferenceCameraWidthHeight, ColliderObject, AdditionalColliders,
                        PanParameters, RotationParameters, ZoomParameters, GyroTiltParameters, CloseToTerrain,
                        FarFromTerrain),
                       (), ())
};
