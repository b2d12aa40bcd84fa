/*
 * Takes a popup through opening, closing and hiding. Opening switches it on, puts it last among
 * its siblings, admits taps and plays an animation; closing refuses taps and plays another. The
 * object stays active until LateUpdate finds the animator in "Close", and _isClosing remains set
 * after that until the next opening.
 */
#include "ui/framework/popups/PopupBehaviour.h"

#include "engine/ui/Canvas.h"

void PopupBehaviour::Awake() { HandleCloseButtons(); }

void PopupBehaviour::LateUpdate() {
  if (!MainAnimator) return;
  // A closed popup that is merely switched on again takes no taps and would never end.
  const bool isStranded = _isClosing && (MainAnimator->IsInState("Idle") || MainAnimator->IsInState("Opened"));
  if (isStranded || MainAnimator->IsInState("Close")) Object().SetActive(false);
}

void PopupBehaviour::OnOpenPopup(const PopupArgs&) {
  // One that is in the middle of closing gets past this and is opened anew.
  if (IsActiveAndEnabled() && !_isClosing) return;
  _isClosing = false;
  SetActiveAsLastSibling();
  HandleInteractivity(true);
  PlayAnim("PopupOpen");
}

void PopupBehaviour::OnClosePopup() {
  if (!IsActiveAndEnabled() || _isClosing) return;
  _isClosing = true;
  HandleInteractivity(false);
  PlayAnim("PopupClose");
}

void PopupBehaviour::HandleCloseButtons() {
  for (const engine::Ref<engine::Button>& button : CloseButtons) HandleCloseButton(button);
}

void PopupBehaviour::HandleCloseButton(const engine::Ref<engine::Button>& button) {
  // A pointer to a virtual method calls the override, so a button runs the derived class's
  // closing.
  if (button) button->OnClick.Set(engine::Bind<&PopupBehaviour::OnClosePopup>(this));
}

void PopupBehaviour::HandleInteractivity(bool value) {
  Object().GetOrAddComponent<engine::CanvasGroup>().Interactable = value;
}

void PopupBehaviour::PlayAnim(const std::string& name) {
  UpdateAnimator();
  if (MainAnimator) MainAnimator->Play(name);
}

void PopupBehaviour::UpdateAnimator() {
  if (!MainAnimator) MainAnimator = Object().GetComponentInChildren<engine::Animator>();
}

bool PopupBehaviour::IsPlayingAnim(std::string_view name) const {
  // An animator can rest in a state that has played to its end; that no longer counts as playing.
  return MainAnimator && MainAnimator->IsInState(name) && MainAnimator->NormalizedTime() < 1;
}

void PopupBehaviour::SetActiveAsLastSibling() {
  SetEnabled(true);
  Object().SetActive(true);
  Object().SetAsLastSibling();
}
