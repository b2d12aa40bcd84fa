#pragma once
#include "engine/scene/Component.h"

/// A camera for preview scenes: a click chooses what it circles, the middle button turns it, the wheel zooms.
class MouseOrbitImproved : public engine::Component {
 public:
  engine::Ref<engine::Transform> Target;
  float Distance = 2;
  float SpeedX = 20;
  float SpeedY = 20;
  float ZoomSpeed = 10;
  float MinZoomDistance = 5;
  float MaxZoomDistance = 1000;
  float xRot = 45;  ///< pitch
  float yRot = 45;  ///< yaw

  void SetTarget(engine::Ref<engine::Transform> target) { Target = std::move(target); }
  void LateUpdate() override;

 private:
  static bool IsTouchOverUi();
  void PickTarget();
  void ReadMouse();

  engine::Vector3 _lastTargetPos{0, 0, 0};

  BOOST_DESCRIBE_CLASS(MouseOrbitImproved, (),
                       (Target, Distance, SpeedX, SpeedY, ZoomSpeed, MinZoomDistance, MaxZoomDistance, xRot, yRot), (),
                       ())
};
