/*
 * Lays a frame over a rectangle of the interface and keeps it there while that rectangle moves.
 * SetMask stores the rectangle and starts a routine that copies its geometry at intervals;
 * HideMask takes the clicks away and hides the frame.
 */
#include "ui/tutorial/TutorialClickableMaskBehavior.h"

#include "app/presentation/PresentationContext.h"
#include "ui/framework/animation/Fader.h"
#include "utils/maths/MathUtils.h"

void TutorialClickableMaskBehavior::SetMask(const engine::Ref<engine::RectTransform>& area,
                                            engine::Delegate<> onClick) {
  _referenceSourceMaskedAreaTransform = area;
  Fader::SetShown(Object(), true);
  // Ends the routine of an earlier SetMask, so that not more than one follows at a time.
  StopAllRoutines();
  StartRoutine(Follow());
  // Has to be asked before the next line moves the callback away.
  Button->Object().SetActive(static_cast<bool>(onClick));
  Button->OnClick.Set(std::move(onClick));
}

engine::Routine TutorialClickableMaskBehavior::Follow() {
  SetMaskArea();
  while (_referenceSourceMaskedAreaTransform) {
    co_await engine::RealSeconds(0.25);
    // If the rectangle vanished during the wait, this last call puts the frame back to a point in
    // the middle of the screen, and the loop ends.
    SetMaskArea();
  }
}

void TutorialClickableMaskBehavior::SetMaskArea() const {
  const engine::Ref<engine::RectTransform>& source = _referenceSourceMaskedAreaTransform;
  engine::RectTransform& rect = *GetTransform().AsRect();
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
  Fader::SetShown(Object(), false);
}
