#include "ui/framework/layout/ShrinkToFitBehaviour.h"

engine::LineLayoutGroup* ShrinkToFitBehaviour::Group() const {
  for (engine::ILayoutController* controller : GetTransform().AsRect()->Layout.Controllers) {
    if (auto* group = dynamic_cast<engine::LineLayoutGroup*>(controller)) return group;
  }
  return nullptr;
}

engine::LayoutSize ShrinkToFitBehaviour::Measure(engine::Axis axis) {
  const engine::LineLayoutGroup* group = Group();
  return {.Min = group != nullptr && axis == group->Direction() ? 0.0f : -1.0f};
}

void ShrinkToFitBehaviour::Arrange(engine::Axis axis) {
  constexpr float RoundingError = 0.001f;
  engine::LineLayoutGroup* group = Group();
  if (group == nullptr || axis != group->Direction()) return;
  const engine::RectTransform& rect = *GetTransform().AsRect();
  const float room = rect.Size()[axis];
  const float needed = group->Measure(axis).Min;
  const bool isShort = room > 0 && room < needed - RoundingError;
  ScaleTo(isShort ? room / needed : 1);
  if (!isShort) return;

  // The group let them begin at the left or at the top. What is scaled stays in place at the pivot alone.
  engine::Vector2 shift(0);
  shift[axis] = axis == engine::Horizontal ? (room - needed) * rect.Pivot().x : (needed - room) * (1 - rect.Pivot().y);
  for (const engine::SceneObject* child : Object().Children()) {
    engine::RectTransform* place = engine::ActiveRect(*child);
    if (place != nullptr && !place->Layout.IsIgnored) place->SetAnchoredPosition(place->AnchoredPosition() + shift);
  }
}

void ShrinkToFitBehaviour::ScaleTo(float share) {
  engine::Transform& transform = GetTransform();
  // A scale that is not from here was set for a reason: that one is now the whole.
  if (transform.LocalScale() != _givenScale) _wholeScale = transform.LocalScale();
  _givenScale = _wholeScale * engine::Vector3(share, share, 1);
  transform.SetLocalScale(_givenScale);
}
