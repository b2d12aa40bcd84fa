/*
 * Extends the renaming popup with an avatar that is shown beside the name and changed through a
 * panel. The name goes through the base class, while a new avatar arrives as a model event.
 */
#pragma once
#include "model/player/PlayerModel.h"
#include "ui/social/RenamingPopup.h"

class AvatarPickerBehaviour;

/// The name, and the avatar as well.
class ProfileEditPopupBehaviour : public RenamingPopup {
 public:
  engine::Ref<engine::TextInput> PlayerNameInput;
  engine::Ref<engine::Image> PlayerAvatarImage;
  engine::Ref<engine::SceneObject> AvatarsPanel;
  engine::Ref<AvatarPickerBehaviour> AvatarPicker;
  engine::Ref<engine::Button> ChangeAvatarButton;

  void OnOpenPopup(const PopupArgs& args) override;
  void OnClose() override;

 private:
  engine::TextInput& NameInput() const override { return *PlayerNameInput; }
  // The base calls this on opening, on sending and on the answer, so the avatar button rests
  // together with the name.
  void SetInteractable(bool isInteractable) override;
  void SetAvatar(std::int32_t avatarId) const;
  void OnAvatarChanged(const PlayerModel::OnPlayerAvatarChanged& event) { SetAvatar(event.AvatarId); }
  void OnChangeAvatarClicked() const;

  BOOST_DESCRIBE_CLASS(ProfileEditPopupBehaviour, (RenamingPopup),
                       (PlayerNameInput, PlayerAvatarImage, AvatarsPanel, AvatarPicker, ChangeAvatarButton), (), ())
};
