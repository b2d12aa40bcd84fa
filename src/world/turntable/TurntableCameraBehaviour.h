#pragma once
#include "engine/scene/Transform.h"
#include "engine/world/Camera.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;
class ZoomGesture;

/// Moves on a line towards the turntable, and steps back to another pose while a container opens.
class TurntableCameraBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Transform> ZoomCenter;
  float ZoomDecay = 30;
  /// 0 is at the zoom centre, 1 where the camera starts.
  float MinZoomValue = 0.1f;
  float MaxZoomValue = 1;
  engine::Ref<engine::Camera> Camera;
  engine::Ref<engine::Transform> OpenContainerCameraTransform;
  float ShadowDistance = 250;

  void Start() override;
  void Update() override;
  /// The next visit finds it in its place.
  void OnDisable() override;

  void Activate() { Camera->SetEnabled(true); }
  bool IsInputEnabled() const;
  void EnableInput() { _inputEnabled = true; }
  void DisableInput() { _inputEnabled = false; }

  float Zoom() const { return _zoomPosition; }
  void ZoomIn() { _zoomDelta = (MinZoomValue - _zoomPosition) * _zoomSpeedFactor; }
  void ZoomOut() { _zoomDelta = 1 - _zoomPosition; }
  void SetMaxZoom(float value) { MaxZoomValue = std::max(value, MinZoomValue); }

  void SwitchToOpenContainerState() { _openContainerTransformTargetWeight = 1; }
  void SwitchToNormalState() { _openContainerTransformTargetWeight = 0; }

 private:
  static constexpr float _zoomSpeedFactor = 0.3f;
  static constexpr float _wheelSpeed = 0.06f;
  static constexpr float _zoomFollowSpeed = 7;
  static constexpr float _cameraStateChangeSpeed = 2;

  void OnPinch(ZoomGesture& pinch);
  void FollowWheel();

  engine::Vector3 _zoomStartingPoint{0};
  float _zoomPosition = 1;
  float _zoomDelta = 0;
  float _shownZoom = 1;  ///< follows the other, which may leap
  engine::Quaternion _defaultRotation{1, 0, 0, 0};
  float _openContainerTransformWeight = 0;
  float _openContainerTransformTargetWeight = 0;
  bool _inputEnabled = false;

  BOOST_DESCRIBE_CLASS(TurntableCameraBehaviour, (),
                       (ZoomCenter, ZoomDecay, MinZoomValue, MaxZoomValue, Camera, OpenContainerCameraTransform,
                        ShadowDistance),
                       (), ())
};
