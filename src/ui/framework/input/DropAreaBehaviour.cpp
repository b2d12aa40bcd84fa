/*
 * Switches graphics and a highlight colour as a dragged element comes and goes, and on a drop
 * hands the element's data to the registered action. The element is found through the event
 * system's selection, not through the pointer data.
 */
#include "ui/framework/input/DropAreaBehaviour.h"

#include "app/audio/SoundManager.h"
#include "engine/ui/EventSystem.h"
#include "ui/framework/input/DraggableUIElementBehaviour.h"

void DropAreaBehaviour::OnHoverEnter() {
  for (const engine::Ref<engine::Graphic>& graphic : GraphicsToDisableOnHover) graphic->SetEnabled(false);
  if (!HoverImage) return;
  // Must be read before the next line overwrites it, as leaving may restore this colour.
  _colorOnHoverBegin = HoverImage->Color;
  HoverImage->Color = HoverColor;
}

void DropAreaBehaviour::OnHoverExit() {
  for (const engine::Ref<engine::Graphic>& graphic : GraphicsToDisableOnHover) graphic->SetEnabled(true);
  if (HoverImage) HoverImage->Color = GrabColorOnHoverEnter ? _colorOnHoverBegin : NormalColor;
}

void DropAreaBehaviour::OnDrop(engine::PointerEventData&) {
  const engine::Ref<engine::SceneObject> selected = engine::EventSystem::Current()->Selected();
  if (!_action || !selected) return;
  const auto dragged = selected->GetComponent<DraggableUIElementBehaviour>();
  if (!dragged || !dragged->IsEnabled()) return;
  _action(dragged->TransferData);
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::drop);
}
