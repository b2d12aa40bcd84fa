#include "ui/tutorial/actions/TutorialActionHighlightObject.h"

#include "app/managers/TutorialManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/world/Camera.h"
#include "ui/tutorial/TutorialClickableMaskBehavior.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"
#include "ui/tutorial/actions/TutorialActionProceedWhenObjAvailable.h"
#include "utils/maths/MathUtils.h"

void TutorialActionHighlightObject::Activate() {
  const engine::Ref<engine::SceneObject> target = ObjectToHighlight.GetReferencedObject(*Context());
  if (!target) {
    // What the step waits for may have come by itself: a train that arrived needs no speeding up.
    const auto goal = GetComponent<TutorialActionProceedWhenObjAvailable>();
    if (goal && goal->IsAvailable()) return;
    const ReferencableGameObject& reference = ObjectToHighlight.CustomGameObject;
    return Log::Error(
        fmt::format("Tried to highlight {} ({}). In Sequence name: {} Step Index: {}. But target object was "
                    "not found. Maybe it does not exist yet.",
                    reference.SavedName(), reference.ReferenceGuid(), Sequence->Object().Name, Sequence->StepIndex()),
        "TutorialActionHighlightObject");
  }
  const engine::Ref<TutorialHandBehavior> hand = Context()->TutorialManager->GetTutorialHand();
  hand->SetAdditionalSprite(AdditionalSprite, AdditionalSpriteSize, AdditionalSpriteOffset);
  switch (TypeOfHighlight) {
    case HighlightType::RectangularMask:
      return Context()->TutorialManager->GetTutorialMask()->SetMask(target->GetTransform().AsRect());
    case HighlightType::HandGesture:
      return RepeatWhileActive(
          [=, this] { hand->PointHandOnPosition(GetMarkerPosition(target), HandDirection, FlipX, FlipY); });
    case HighlightType::HandDragGesture:
      return RepeatWhileActive([=, this, end = DragTargetObject.GetReferencedObject(*Context())] {
        hand->DragHandOnPosition(GetMarkerPosition(target), end->GetTransform().Position());
      });
  }
  throw std::out_of_range("TypeOfHighlight");
}

void TutorialActionHighlightObject::Deactivate() {
  Context()->TutorialManager->GetTutorialHand()->HideHand();
  Context()->TutorialManager->GetTutorialMask()->HideMask();
}

engine::Vector3 TutorialActionHighlightObject::GetMarkerPosition(const engine::Ref<engine::SceneObject>& object) const {
  if (!object) return MathUtils::ScreenCenter();
  const engine::Vector3 point = object->GetTransform().PointToWorld({HandOffset, 0});
  if (object->GetTransform().AsRect() != nullptr) return point;
  const engine::Ref<engine::Camera> camera = engine::Camera::Main();
  return camera ? engine::Vector3(engine::Vector2(camera->WorldToScreen(point)), 0) : MathUtils::ScreenCenter();
}
