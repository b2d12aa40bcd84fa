#pragma once
#include <vector>

#include "engine/core/Listeners.h"
#include "engine/core/Ray.h"
#include "engine/scene/Component.h"
#include "reflect/FunctionRef.h"

namespace engine {

/// Sees the world along its object's forward axis and fills the whole screen. Screen points are in pixels from the
/// bottom left, with the distance in front of the camera as z.
class Camera : public Component {
 public:
  float FieldOfView = 60;  ///< from bottom to top, in degrees
  float Near = 0.3f;
  float Far = 1000;
  int Depth = 0;  ///< lower ones draw first
  Color Background{0, 0, 0, 1};
  bool DepthTexture = false;  ///< shaders may read how far each pixel is

  /// The first active one whose object is tagged "MainCamera"; none when there is none.
  static Ref<Camera> Main();
  /// All active ones, in the order in which they draw.
  static std::vector<Ref<Camera>> Active();
  /// The one that draws at this moment.
  static Ref<Camera> Current();
  /// Hear of each camera just before it draws.
  static Listeners<Camera&>& BeforeDraw();
  /// Runs `draw` as the picture of this camera.
  void Draw(reflect::FunctionRef<void()> draw);

  int PixelWidth() const;
  int PixelHeight() const;
  Rect PixelRect() const;
  float Aspect() const;

  Matrix4 ViewMatrix() const;
  Matrix4 ProjectionMatrix() const;
  Frustum FrustumPlanes() const { return FrustumOf(ProjectionMatrix() * ViewMatrix()); }

  Vector3 WorldToScreen(Vector3 point) const;
  Vector3 ScreenToWorld(Vector3 point) const;
  /// The world point of a screen point on the near plane.
  Vector3 ScreenToNearPlane(Vector2 point) const;
  /// From the near plane through the screen point.
  Ray ScreenToRay(Vector2 point) const;

  void Connect() override;
  void Disconnect() override;

  BOOST_DESCRIBE_CLASS(Camera, (), (FieldOfView, Near, Far, Depth, Background, DepthTexture), (), ())
};

}  // namespace engine
