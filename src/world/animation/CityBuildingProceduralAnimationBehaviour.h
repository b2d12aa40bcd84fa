#pragma once
#include <limits>

#include "engine/animation/AnimationCurve.h"
#include "engine/scene/Component.h"

/// Lets a building hop to a new place and rotation. Its own object is active only meanwhile.
class CityBuildingProceduralAnimationBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Transform> AnimatedRoot;
  float AnimationTime = 1;
  float PositionAnimationHeight = 5;
  /// Both from 0 to 1.
  engine::AnimationCurve PositionAnimationCurve{{{0, 0, 0, 0}, {1, 1, 0, 0}}};
  engine::AnimationCurve RotationAnimationCurve{{{0, 0, 0, 0}, {1, 1, 0, 0}}};

  void Play(engine::Vector3 newPosition, engine::Quaternion newRotation);
  bool IsFinished() const { return _animationTime >= AnimationTime; }
  void Update() override;
  /// What is hidden on the way is there when it is seen again.
  void OnDisable() override;

 private:
  void ShowAt(float seconds);
  engine::Vector3 PositionAt(float progress) const;

  engine::Vector3 _sourcePosition{0, 0, 0};
  engine::Quaternion _sourceRotation{1, 0, 0, 0};
  engine::Vector3 _targetPosition{0, 0, 0};
  engine::Quaternion _targetRotation{1, 0, 0, 0};
  float _animationTime = std::numeric_limits<float>::max();

  BOOST_DESCRIBE_CLASS(CityBuildingProceduralAnimationBehaviour, (),
                       (AnimatedRoot, AnimationTime, PositionAnimationHeight, PositionAnimationCurve,
                        RotationAnimationCurve),
                       (), ())
};
