/*
 * Moves the tutorial's hand, either resting at a place or sweeping from a start to an end, and
 * darkens the surroundings. _isDragging separates the two modes: Update moves the hand only while
 * it is set, and pointing or hiding clears it.
 */
#include "ui/tutorial/TutorialHandBehavior.h"

#include "app/presentation/PresentationContext.h"
#include "engine/frame/Time.h"
#include "ui/framework/animation/Fader.h"
#include "ui/tutorial/HoleImages.h"

void TutorialHandBehavior::PointHandOnPosition(engine::Vector3 position, HandDirection direction, bool flipX,
                                               bool flipY) {
  // Also lets the next DragHandOnPosition start a fresh pass.
  _isDragging = false;
  GetTransform().SetPosition(position);
  Fader::SetShown(Object(), true);
  HandHolder->SetLocalScale({flipX ? -1 : 1, flipY ? -1 : 1, 1});
  HandHolder->SetLocalEulerAngles({0, 0, AngleOf(direction)});
}

float TutorialHandBehavior::AngleOf(HandDirection direction) {
  switch (direction) {
    case HandDirection::Top: return 180;
    case HandDirection::Left: return 90;
    case HandDirection::Right: return 270;
    default: return 0;
  }
}

void TutorialHandBehavior::DragHandOnPosition(engine::Vector3 start, engine::Vector3 end) {
  _startPosition = start;
  _endPosition = end;
  // May be called in every frame with new ends: the running pass takes them over in Update without
  // starting again from 0.
  if (std::exchange(_isDragging, true)) return;
  // A drag has no single part to be pressed, so it gets the spotlight.
  LightUp(nullptr);
  HandHolder->SetLocalPosition({0, 0, 0});
  HandHolder->SetLocalEulerAngles({0, 0, 0});
  StartDraggingAnimation();
  Fader::SetShown(Object(), true);
}

void TutorialHandBehavior::StartDraggingAnimation() {
  _time = 0;
  GetTransform().SetPosition(_startPosition);
}

void TutorialHandBehavior::Update() {
  constexpr float secondsPerPass = 1.2f;
  if (!_isDragging) return;
  // _time is a share of the pass: 0.6 seconds in, it is 0.5 and the hand is halfway. From 1 on the
  // hand jumps back to the start.
  _time += engine::Time::FrameTime() / secondsPerPass;
  if (_time >= 1) return StartDraggingAnimation();
  GetTransform().SetPosition(_startPosition + (_endPosition - _startPosition) * _time);
}

void TutorialHandBehavior::SetAdditionalSprite(const engine::Ref<engine::Sprite>& sprite, engine::Vector2 size,
                                               engine::Vector2 offset) const {
  AdditionalImage->Object().SetActive(static_cast<bool>(sprite));
  // Size, offset and the old sprite stay untouched while the image is hidden.
  if (!sprite) return;
  AdditionalImage->Sprite = sprite;
  AdditionalImage->GetRect().SetSize(size);
  AdditionalImage->GetRect().SetLocalPosition({offset, 0});
}

void TutorialHandBehavior::LightUp(const engine::Ref<engine::RectTransform>& part) {
  // Spotlight and Light take turns: with a part Light is shown, without one the spotlight is.
  Spotlight->SetActive(!part);
  Fader::SetShown(Light->Object(), static_cast<bool>(part));
  if (!part) return;
  Light->TargetRect = part;
  Light->MarkDirty();  // it may have moved
}

void TutorialHandBehavior::HideHand() {
  _isDragging = false;
  Fader::SetShown(Light->Object(), false);
  Fader::SetShown(Object(), false);
}
