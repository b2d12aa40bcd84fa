/*
 * Tints the target graphic, or else the button's own, for the new state. Only an image also gets a
 * sprite; other graphics show the tint alone.
 */
#include "ui/framework/buttons/MixedTransitionButton.h"

#include "engine/ui/Graphic.h"

using engine::Ref;

void MixedTransitionButton::ShowState(engine::ControlState state, bool atOnce) {
  const Ref<engine::Graphic> graphic = TargetGraphic ? *TargetGraphic : GetComponent<engine::Graphic>();
  if (!graphic) return;
  graphic->FadeTint(Colors->Of(state), atOnce ? 0 : Colors->FadeSeconds);
  if (auto* image = dynamic_cast<engine::Image*>(graphic.get())) image->OverrideSprite = Sprites->Of(state);
}
