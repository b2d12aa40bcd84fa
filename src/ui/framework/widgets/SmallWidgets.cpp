/*
 * Holds small components that adapt an object to its surroundings: its activity, button state,
 * scroll page, or size. Most act on engine callbacks such as enabling, dragging or updating;
 * ActivePanel can also be asked directly.
 */
#include "ui/framework/widgets/SmallWidgets.h"

#include "engine/ui/Canvas.h"

using engine::RectTransform;
using engine::Ref;
using engine::Vector2;

void InvertObjectActivityBehaviour::SetOthersActive(bool active) const {
  for (const Ref<engine::SceneObject>& other : InvertObjects) {
    // A listed object may be unset or already destroyed by the time this one is switched off.
    if (other && !other->IsDestroyed()) other->SetActive(active);
  }
}

void MixedTransitionButton::ShowState(engine::ControlState state, bool atOnce) {
  const Ref<engine::Graphic> graphic = TargetGraphic ? *TargetGraphic : GetComponent<engine::Graphic>();
  if (!graphic) return;
  graphic->FadeTint(Colors->Of(state), atOnce ? 0 : Colors->FadeSeconds);
  if (auto* image = dynamic_cast<engine::Image*>(graphic.get())) image->OverrideSprite = Sprites->Of(state);
}

int PanelChangeEventDispatcher::ActivePanel() const {
  const RectTransform& content = *(MainScrollRect ? MainScrollRect : GetComponent<engine::ScrollView>())->Content;
  // Keeps the division below from a zero width and the clamp from an upper bound under 0.
  if (NumberOfPanels < 1 || content.Width() <= 0) return 0;
  // With 5 panels on a width of 5000, a position of -1900 gives 1.9 and so panel 2; -5200 gives 5,
  // clamped to 4.
  const float panels = -content.AnchoredPosition().x / (content.Width() / static_cast<float>(NumberOfPanels));
  return std::clamp(engine::RoundToInt(panels), 0, NumberOfPanels - 1);
}

void PanelChangeEventDispatcher::OnDrag(engine::PointerEventData&) {
  const int panel = ActivePanel();
  // Reports only a change. The remembered panel starts at 0, so a drag that stays on the first
  // reports nothing.
  if (std::exchange(_reportedPanel, panel) != panel) OnPanelChanged(panel);
}

void StretchToScreenBehaviour::OnEnable() {
  RectTransform& rect = *GetTransform().AsRect();
  const RectTransform* parent = rect.ParentRect();
  const Ref<engine::Canvas> canvas =
      parent != nullptr ? parent->Object().GetComponentInParent<engine::Canvas>() : nullptr;
  if (!canvas) return;

  const RectTransform& screen = *canvas->GetTransform().AsRect();
  const std::array<engine::Vector3, 4> corners = screen.WorldCorners();
  const Vector2 min = parent->PointToLocal(corners[0]);
  const Vector2 max = parent->PointToLocal(corners[2]);
  const engine::Rect around = parent->LocalRect();
  rect.SetAnchors({0, 0}, {1, 1});
  // Offsets count from the parent's edges: a canvas edge at -300 and a parent edge at -100 give
  // -200, which reaches beyond the parent.
  rect.SetOffsetMin(min - Vector2(around.X, around.Y));
  rect.SetOffsetMax(max - Vector2(around.XMax(), around.YMax()));
}

void WidthByTextBehaviour::Update() {
  if (const auto text = GetComponent<engine::Text>())
    text->GetRect().SetSize(engine::Horizontal, text->PreferredWidth() + 1);
}
