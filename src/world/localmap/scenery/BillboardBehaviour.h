#pragma once
#include "engine/world/Camera.h"

/// Turns its object towards the camera that is about to draw.
class BillboardBehaviour : public engine::Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Face(engine::Camera& camera);

  BOOST_DESCRIBE_CLASS(BillboardBehaviour, (), (), (), ())
};
