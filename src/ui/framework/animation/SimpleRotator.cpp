/*
 * Turns the target a little each frame; scaling by frame time makes the speed independent of the
 * frame rate.
 */
#include "ui/framework/animation/SimpleRotator.h"

void SimpleRotator::Update() {
  engine::Transform& target = Target ? *Target : GetTransform();
  target.SetLocalRotation(
      glm::normalize(target.LocalRotation() * engine::FromEuler(Eulers * engine::Time::FrameTime())));
}
