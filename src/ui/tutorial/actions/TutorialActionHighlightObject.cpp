/*
 * Shows the player where to act, with a mask on the target or a hand that points or drags.
 * Activate looks the target up, deals with a missing one and picks the mode: the mask is set once,
 * while the hand is moved again and again as long as the action is active. Hand and mask come from
 * the tutorial manager, so Deactivate hides both, whichever was used. The interaction filter calls
 * IsMeantBy to learn whether a press was aimed at this target.
 */
#include "ui/tutorial/actions/TutorialActionHighlightObject.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/InputManager.h"
#include "app/screens/TutorialManager.h"
#include "engine/frame/Time.h"
#include "engine/ui/Selectable.h"
#include "engine/world/Camera.h"
#include "ui/tutorial/TutorialClickableMaskBehavior.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"
#include "ui/tutorial/actions/TutorialActionProceedWhenObjAvailable.h"
#include "utils/maths/MathUtils.h"

void TutorialActionHighlightObject::Activate() {
  const engine::Ref<engine::SceneObject> target = ObjectToHighlight.Follow(nullptr, *Context());
  if (!target && !GetComponent<TutorialActionProceedWhenObjAvailable>()) {
    ReportMissingTarget();
  } else if (!target) {
    // What the step waits for may be coming by itself: a train that has arrived needs no speeding up.
    StartRoutine(ReportUnlessStepEnds());
  }
  const engine::Ref<TutorialHandBehavior> hand = Context()->TutorialManager->GetTutorialHand();
  hand->SetAdditionalSprite(AdditionalSprite, AdditionalSpriteSize, AdditionalSpriteOffset);
  switch (TypeOfHighlight) {
    case HighlightType::RectangularMask:
      if (target) Context()->TutorialManager->GetTutorialMask()->SetMask(target->GetTransform().AsRect());
      return;
    // The lambda is mutable because PointAt writes the object it finds back into known, which the
    // next call then starts from.
    case HighlightType::HandGesture: return RepeatWhileActive([this, known = target]() mutable { PointAt(known); });
    case HighlightType::HandDragGesture:
      if (!target) return;
      return RepeatWhileActive([=, this, end = DragTargetObject.GetReferencedObject(*Context())] {
        hand->DragHandOnPosition(GetMarkerPosition(target), end->GetTransform().Position());
      });
  }
  // The cases above all return, so only a value outside the enum gets here.
  throw std::out_of_range("TypeOfHighlight");
}

bool TutorialActionHighlightObject::IsMeantBy(const engine::SceneObject& pressed) const {
  const engine::Ref<engine::Selectable> control = pressed.GetComponentInParent<engine::Selectable>();
  // A press that hit no control, or a target that is not given by a custom reference, cannot be
  // told apart from the right one and counts as meant.
  if (!control || !ObjectToHighlight.CustomGameObject.HasValue()) return true;
  // The mark must sit on the control itself; one on a parent does not count, so a second button
  // inside the marked object is not taken for it.
  const engine::Ref<ReferencableBehaviour> mark = control->GetComponent<ReferencableBehaviour>();
  return mark && mark->GetReferenceGuid() == ObjectToHighlight.CustomGameObject.ReferenceGuid();
}

void TutorialActionHighlightObject::PointAt(engine::Ref<engine::SceneObject>& target) const {
  // The next step takes over in a moment: until then the hand stays, instead of finding something else.
  const auto awaited = GetComponent<TutorialActionProceedWhenObjAvailable>();
  if (awaited && awaited->IsAvailable()) return;
  target = ObjectToHighlight.Follow(target, *Context());
  const engine::Ref<TutorialHandBehavior> hand = Context()->TutorialManager->GetTutorialHand();
  // Hiding lasts only for this call: the target is looked up again at the next one, and the hand
  // returns once the target is there and uncovered.
  if (!target || Context()->InputManager->IsBehindPopup(*target)) return hand->HideHand();
  hand->PointHandOnPosition(GetMarkerPosition(target), HandDirection, FlipX, FlipY);
  const engine::Ref<engine::SceneObject> choice = ObjectToLight.Value();
  hand->LightUp((choice ? choice : target)->GetTransform().AsRect());
}

engine::Routine TutorialActionHighlightObject::ReportUnlessStepEnds() {
  constexpr double Patience = 3;
  const double end = engine::Time::Now() + Patience;
  while (engine::Time::Now() < end) co_await engine::NextFrame();
  // By now the step may have ended or the target may have come; either makes the report needless.
  if (IsEnabled() && !ObjectToHighlight.Follow(nullptr, *Context())) ReportMissingTarget();
}

void TutorialActionHighlightObject::ReportMissingTarget() const {
  const ReferencableGameObject& reference = ObjectToHighlight.CustomGameObject;
  Log::Error(
      fmt::format("Tried to highlight {} ({}). In Sequence name: {} Step Index: {}. But target object was "
                  "not found. Maybe it does not exist yet.",
                  reference.SavedName(), reference.ReferenceGuid(), Sequence->Object().Name, Sequence->StepIndex()),
      "TutorialActionHighlightObject");
}

void TutorialActionHighlightObject::Deactivate() {
  Context()->TutorialManager->GetTutorialHand()->HideHand();
  Context()->TutorialManager->GetTutorialMask()->HideMask();
}

engine::Vector3 TutorialActionHighlightObject::GetMarkerPosition(const engine::Ref<engine::SceneObject>& object) const {
  if (!object) return MathUtils::ScreenCenter();
  // The offset is applied before the projection, so it turns with the target.
  const engine::Vector3 point = object->GetTransform().PointToWorld({HandOffset, 0});
  // A target with a rect is used as it is; others lie in the world and go through the main camera,
  // with the depth set to 0.
  if (object->GetTransform().AsRect() != nullptr) return point;
  const engine::Ref<engine::Camera> camera = engine::Camera::Main();
  return camera ? engine::Vector3(engine::Vector2(camera->WorldToScreen(point)), 0) : MathUtils::ScreenCenter();
}
