/*
 * Routes a tap on the button through the click sound to the derived class's OnClick, and switches
 * the button between usable and grey.
 */
#include "ui/framework/tabs/TabButtonBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/graphics/Material.h"

void TabButtonBase::Awake() { GetComponent<engine::Button>()->OnClick.Set(engine::Bind<&TabButtonBase::OnTap>(this)); }

void TabButtonBase::OnTap() {
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::ok_clicked);
  OnClick();
}

void TabButtonBase::SetInteractable(bool interactable) {
  const engine::Ref<engine::Button> button = GetComponent<engine::Button>();
  // The button's own target graphic is greyed if it has one, else the graphic on the same object.
  const engine::Ref<engine::Graphic> face =
      *button->TargetGraphic ? *button->TargetGraphic : GetComponent<engine::Graphic>();
  button->Interactable = interactable;
  // Switching on clears the material, whatever the face had before.
  face->Material = interactable ? nullptr : Context()->SharedMaterialManager->GrayScaleUiMaterial();
}
