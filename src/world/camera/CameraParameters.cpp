/*
 * Works out the boxes that bound the camera's ground point, and how far a height lies between the
 * zoom limits.
 */
#include "world/camera/CameraParameters.h"

#include "engine/frame/Screen.h"

using engine::Bounds;
using engine::Vector3;

namespace {
/// A box that is too small for it ends as its middle.
Bounds Shrunk(Bounds box, float eachSide) {
  // Extents are half sizes. Taking 60 off an extent of 50 gives 0, not a box turned inside out;
  // the height is left alone.
  box.Extents = glm::max(box.Extents - Vector3(eachSide, 0, eachSide), Vector3(0));
  return box;
}
}  // namespace

Bounds CameraPanParameters::HardBoundary(float upperOffsetCoefficient, float minY, float maxY) const {
  const Bounds whole = Bounds::FromMinMax({CollisionRectangleLB.x, minY, CollisionRectangleLB.z},
                                          {CollisionRectangleRT.x, maxY, CollisionRectangleRT.z});
  return Shrunk(whole, UpperBoundaryOffset * upperOffsetCoefficient);
}

Bounds CameraPanParameters::SoftBoundary(float upperOffsetCoefficient, float minY, float maxY, float softYsize) const {
  // Half the size comes off each side, so 300 narrows x and z by 300 in all. In height, softYsize
  // comes off both ends.
  return Shrunk(HardBoundary(upperOffsetCoefficient, minY + softYsize, maxY - softYsize), SoftBoundarySize / 2);
}

float CameraZoomParameters::InverseScreenAspectRatio() {
  return static_cast<float>(engine::Screen::Height()) / static_cast<float>(engine::Screen::Width());
}

float CameraZoomParameters::CalculateCoefficientFromHardY(float y) const {
  // Equal limits would divide by zero. With limits 100 and 400, a y of 175 gives 0.25.
  if (MaxHardCameraY == MinHardCameraY) return 0;
  return engine::Clamp01((y - MinHardCameraY) / (MaxHardCameraY - MinHardCameraY));
}
