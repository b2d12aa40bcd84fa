/*
 * Adds an avatar picture and a panel for choosing another one to the renaming popup. The picture
 * is set from the player model on opening and then follows the avatar event, so the panel need not
 * report back to this popup.
 */
#include "ui/social/ProfileEditPopupBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "model/definitions/AvatarDefinition.h"
#include "ui/social/AvatarPickerBehaviour.h"

void ProfileEditPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  RenamingPopup::OnOpenPopup(args);
  AvatarsPanel->SetActive(false);
  SetAvatar(Context()->GetModel<IPlayerModel>()->Avatar());
  ChangeAvatarButton->OnClick.Set(engine::Bind<&ProfileEditPopupBehaviour::OnChangeAvatarClicked>(this));
  RegisterEvent<&ProfileEditPopupBehaviour::OnAvatarChanged>();
}

// Undoes the registration made in OnOpenPopup, so that each opening starts with a single handler.
void ProfileEditPopupBehaviour::OnClose() { UnregisterEvent<&ProfileEditPopupBehaviour::OnAvatarChanged>(); }

void ProfileEditPopupBehaviour::SetInteractable(bool isInteractable) {
  RenamingPopup::SetInteractable(isInteractable);
  ChangeAvatarButton->Interactable = isInteractable;
}

void ProfileEditPopupBehaviour::SetAvatar(std::int32_t avatarId) const {
  // An id without a definition leaves the picture as it was.
  if (const auto avatar = Context()->Definitions().Find<AvatarDefinition>(avatarId))
    PlayerAvatarImage->Sprite = Context()->AssetManager->GetSprite(avatar->SpriteName);
}

void ProfileEditPopupBehaviour::OnChangeAvatarClicked() const {
  AvatarsPanel->SetActive(true);
  AvatarPicker->Init(Context()->GetModel<IPlayerModel>()->Avatar());
}
