/*
 * Drives three overlays of the tutorial: a hand that points or drags, a frame that follows a
 * rectangle of the interface, and a ring that runs down. Each one is switched on by the method
 * that sets it up and switched off by its hide or stop method. The hand and the ring advance in
 * Update, while the frame follows its rectangle in a routine of its own.
 */
#include "ui/tutorial/TutorialOverlay.h"

#include "app/presentation/PresentationContext.h"
#include "engine/frame/Time.h"
#include "utils/maths/MathUtils.h"

void TutorialHandBehavior::PointHandOnPosition(engine::Vector3 position, HandDirection direction, bool flipX,
                                               bool flipY) {
  using enum HandDirection;
  // Stops Update from moving the hand away from the place set next.
  _isDragging = false;
  GetTransform().SetPosition(position);
  Object().SetActive(true);
  HandHolder->SetLocalScale({flipX ? -1 : 1, flipY ? -1 : 1, 1});
  HandHolder->SetLocalEulerAngles({0, 0,
                                   direction == Top     ? 180
                                   : direction == Left  ? 90
                                   : direction == Right ? 270
                                                        : 0});
}

void TutorialHandBehavior::DragHandOnPosition(engine::Vector3 start, engine::Vector3 end) {
  _startPosition = start;
  _endPosition = end;
  // Only the first call sets up the drag. Later ones just replace the ends, which Update uses from
  // its next frame on, so a moving target can be followed.
  if (std::exchange(_isDragging, true)) return;
  HandHolder->SetLocalPosition({0, 0, 0});
  HandHolder->SetLocalEulerAngles({0, 0, 0});
  StartDraggingAnimation();
  Object().SetActive(true);
}

void TutorialHandBehavior::StartDraggingAnimation() {
  _time = 0;
  GetTransform().SetPosition(_startPosition);
}

void TutorialHandBehavior::Update() {
  constexpr float secondsPerPass = 1.2f;
  if (!_isDragging) return;
  // Frame time becomes a share of the pass: a frame of 0.12 seconds adds 0.1, so ten such frames
  // make one sweep.
  _time += engine::Time::FrameTime() / secondsPerPass;
  if (_time >= 1) return StartDraggingAnimation();
  GetTransform().SetPosition(_startPosition + (_endPosition - _startPosition) * _time);
}

void TutorialHandBehavior::SetAdditionalSprite(const engine::Ref<engine::Sprite>& sprite, engine::Vector2 size,
                                               engine::Vector2 offset) const {
  AdditionalImage->Object().SetActive(static_cast<bool>(sprite));
  if (!sprite) return;
  AdditionalImage->Sprite = sprite;
  AdditionalImage->GetRect().SetSize(size);
  AdditionalImage->GetRect().SetLocalPosition({offset, 0});
}

void TutorialHandBehavior::HideHand() {
  _isDragging = false;
  Object().SetActive(false);
}

void TutorialClickableMaskBehavior::SetMask(const engine::Ref<engine::RectTransform>& area,
                                            engine::Delegate<> onClick) {
  _referenceSourceMaskedAreaTransform = area;
  Object().SetActive(true);
  // A routine from an earlier call would go on beside the new one.
  StopAllRoutines();
  StartRoutine(Follow());
  // Tested before the move below empties the caller's delegate into the button.
  Button->Object().SetActive(static_cast<bool>(onClick));
  Button->OnClick.Set(std::move(onClick));
}

engine::Routine TutorialClickableMaskBehavior::Follow() {
  SetMaskArea();
  // Without a rectangle the loop is skipped and the frame is placed just once.
  while (_referenceSourceMaskedAreaTransform) {
    co_await engine::RealSeconds(0.25);
    SetMaskArea();
  }
}

void TutorialClickableMaskBehavior::SetMaskArea() const {
  const engine::Ref<engine::RectTransform>& source = _referenceSourceMaskedAreaTransform;
  engine::RectTransform& rect = *GetTransform().AsRect();
  // Both anchors lie on the same point, and this value also serves as the pivot when there is no
  // rectangle.
  const engine::Vector2 middle(0.5f);
  rect.SetAnchors(middle, middle);
  rect.SetPivot(source ? source->Pivot() : middle);
  rect.SetSize(source ? source->Size() : engine::Vector2(0));
  rect.SetLocalScale(source ? source->LocalScale() : engine::Vector3(1));
  rect.SetPosition(source ? source->Position() : MathUtils::ScreenCenter());
}

void TutorialClickableMaskBehavior::HideMask() {
  Button->Object().SetActive(false);
  Button->OnClick.Clear();
  Object().SetActive(false);
}

void TutorialTimerBehaviour::StartTimer(float seconds) {
  // Measuring from a server time, not adding up frames, keeps the ring right even if frames were
  // missed.
  _startTime = Context()->ServerTime();
  _duration = seconds;
  Object().SetActive(true);
}

void TutorialTimerBehaviour::StopTimer() {
  _duration = 0;
  Object().SetActive(false);
}

float TutorialTimerBehaviour::GetCurrentProgress(DateTime time) const {
  // A duration under 0.1 seconds counts as finished, which also avoids a division by zero after
  // StopTimer. The result is not clamped: 12 seconds into a 10 second timer it is 1.2.
  return std::abs(_duration) < 0.1f ? 1 : static_cast<float>((time - _startTime).TotalSeconds()) / _duration;
}

void TutorialTimerBehaviour::Update() {
  const float progress = GetCurrentProgress(Context()->ServerTime());
  // The ring shows what is left: 4 of 10 seconds give a progress of 0.4 and a fill of 0.6. The
  // clamp keeps a progress above 1 from making it negative.
  RadialLoadingImage->FillAmount = engine::Clamp01(1 - progress);
  if (progress >= 1) StopTimer();
}
