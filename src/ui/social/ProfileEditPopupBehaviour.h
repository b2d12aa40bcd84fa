#pragma once

#include "model/player/PlayerModel.h"
#include "ui/social/PlayerNamePopupBehaviour.h"

class AvatarPickerBehaviour;

/// The name, and the avatar as well.
class ProfileEditPopupBehaviour : public PlayerNamePopupBehaviour {
 public:
  engine::Ref<engine::Image> PlayerAvatarImage;
  engine::Ref<engine::SceneObject> AvatarsPanel;
  engine::Ref<AvatarPickerBehaviour> AvatarPicker;
  engine::Ref<engine::Button> ChangeAvatarButton;

  void OnOpenPopup(const PopupArgs& args) override;
  void OnClose() override;

 private:
  void SetInteractable(bool isInteractable) override;
  void SetAvatar(std::int32_t avatarId) const;
  void OnAvatarChanged(const PlayerModel::OnPlayerAvatarChanged& event) { SetAvatar(event.AvatarId); }
  void OnChangeAvatarClicked() const;

  BOOST_DESCRIBE_CLASS(ProfileEditPopupBehaviour, (PlayerNamePopupBehaviour),
                       (PlayerAvatarImage, AvatarsPanel, AvatarPicker, ChangeAvatarButton), (), ())
};
