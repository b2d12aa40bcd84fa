/*
 * Moves a building from where it stands to a new place along an arc while it turns. Play stores
 * both ends and activates the object, Update advances the time, and ShowAt turns that time into a
 * pose.
 */
#include "world/animation/CityBuildingProceduralAnimationBehaviour.h"

#include "engine/frame/Time.h"

void CityBuildingProceduralAnimationBehaviour::Play(engine::Vector3 newPosition, engine::Quaternion newRotation) {
  _sourcePosition = AnimatedRoot->Position();
  _sourceRotation = AnimatedRoot->Rotation();
  _targetPosition = newPosition;
  _targetRotation = glm::dot(_sourceRotation, newRotation) < 0 ? -newRotation : newRotation;  // the short way round
  _animationTime = 0;
  Object().SetActive(true);
  // Under a hidden parent Update would not run, so the building goes straight to its end.
  if (!IsActiveAndEnabled()) ShowAt(AnimationTime);
}

void CityBuildingProceduralAnimationBehaviour::Update() {
  if (!IsFinished()) ShowAt(_animationTime + engine::Time::FrameTime());
  if (IsFinished()) Object().SetActive(false);
}

void CityBuildingProceduralAnimationBehaviour::OnDisable() {
  if (AnimatedRoot && !IsFinished()) ShowAt(AnimationTime);
}

void CityBuildingProceduralAnimationBehaviour::ShowAt(float seconds) {
  _animationTime = std::min(seconds, AnimationTime);
  // Testing for the end first also avoids dividing by an AnimationTime of 0.
  const float time = IsFinished() ? 1 : _animationTime / AnimationTime;
  const float turn = engine::Clamp01(RotationAnimationCurve.Evaluate(time));
  AnimatedRoot->SetPosition(PositionAt(PositionAnimationCurve.Evaluate(time)));
  // A linear blend of two rotations is shorter than unit length, hence the normalizing.
  AnimatedRoot->SetRotation(glm::normalize(glm::lerp(_sourceRotation, _targetRotation, turn)));
}

engine::Vector3 CityBuildingProceduralAnimationBehaviour::PositionAt(float progress) const {
  const float peak = PositionAnimationHeight + std::min(AnimatedRoot->Position().y, _targetPosition.y);
  engine::Vector3 position = glm::mix(_sourcePosition, _targetPosition, engine::Clamp01(progress));
  // Up in the first half and down in the second: progress 0.25 is halfway to the peak, 0.75
  // halfway down from it.
  position.y = progress < 0.5f ? engine::Lerp(_sourcePosition.y, peak, 2 * progress)
                               : engine::Lerp(peak, _targetPosition.y, 2 * progress - 1);
  return position;
}
