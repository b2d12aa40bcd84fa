#pragma once
#include <optional>

#include "world/camera/CameraController.h"

/// Draws the camera after an object, until that stands at a chosen point of the screen.
class CameraControllerFollow : public CameraController {
 public:
  using CameraController::CameraController;

  void StartFollowing(engine::Ref<engine::Transform> followObject, bool autoDisableIfObjectLeavesScreen,
                      std::optional<engine::Vector2> screenPosition);
  void LateUpdateController() override;

 private:
  static constexpr float _followStrength = 2;

  void Approach(engine::Vector3 object);
  void LetGoWhenOutOfSight(engine::Vector3 object);

  engine::Ref<engine::Transform> _followObject;
  engine::Vector2 _desiredPositionOnScreen{0, 0};
  bool _followObjectWasOnScreen = false;
  bool _autoDisableIfObjectLeavesScreen = true;
};
