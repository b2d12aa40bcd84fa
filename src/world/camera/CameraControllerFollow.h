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
  const engine::Ref<engine::Transform>& FollowObject() const { return _followObject; }

 private:
  static constexpr float _followStrength = 2;

  void Approach(engine::Vector3 object);
  void LetGoWhenOutOfSight(engine::Vector3 object);

  engine::Ref<engine::Transform> _followObject;
  std::optional<engine::Vector2> _desiredPositionOnScreen;  ///< none: its middle
  bool _followObjectWasOnScreen = false;
  bool _autoDisableIfObjectLeavesScreen = true;
};
