#pragma once
#include "engine/core/Bounds.h"

/// Where the point that the camera looks at may go.
struct CameraPanParameters {
  /// How much smaller the soft boundary is, per axis.
  float SoftBoundarySize = 300;
  engine::Vector3 CollisionRectangleLB{0, 0, 0};
  engine::Vector3 CollisionRectangleRT{0, 0, 0};
  /// Taken off each side when fully zoomed out.
  float UpperBoundaryOffset = 0;

  engine::Bounds HardBoundary(float upperOffsetCoefficient, float minY, float maxY) const;
  engine::Bounds SoftBoundary(float upperOffsetCoefficient, float minY, float maxY, float softYsize) const;
};
BOOST_DESCRIBE_STRUCT(CameraPanParameters, (),
                      (SoftBoundarySize, CollisionRectangleLB, CollisionRectangleRT, UpperBoundaryOffset))

struct CameraRotationParameters {
  bool EnableRotation = true;
  float RotationHardBoundaryAngle = 30;
  float RotationSoftBoundaryAngle = 1;
};
BOOST_DESCRIBE_STRUCT(CameraRotationParameters, (),
                      (EnableRotation, RotationHardBoundaryAngle, RotationSoftBoundaryAngle))

/// The limits are distances from the point that the camera looks at.
struct CameraZoomParameters {
  float MinHardCameraY = 100;
  float MaxHardCameraY = 400;
  /// The band inside each limit from which the camera springs back.
  float SoftCameraYSize = 50;
  float SlopeAngleAtZoomIn = 40;
  float SlopeAngleAtZoomOut = 60;

  static float InverseScreenAspectRatio();
  float MaxHardCameraYAspectMatched() const { return MaxHardCameraY * 2 * InverseScreenAspectRatio(); }
  /// 0 fully zoomed in, 1 fully out.
  float CalculateCoefficientFromHardY(float y) const;
};
BOOST_DESCRIBE_STRUCT(CameraZoomParameters, (),
                      (MinHardCameraY, MaxHardCameraY, SoftCameraYSize, SlopeAngleAtZoomIn, SlopeAngleAtZoomOut))

struct CameraGyroTiltParameters {
  float MaxHorizontalAngle = 5;
  float MaxVerticalAngle = 5;
};
BOOST_DESCRIBE_STRUCT(CameraGyroTiltParameters, (), (MaxHorizontalAngle, MaxVerticalAngle))
