/*
 * Lets the player pick an avatar from a pooled list, split into unlocked and locked ones. Each
 * click on an unlocked avatar goes through a delegate to Select, which only remembers the choice
 * and builds the list anew. Apply sends the command for a changed choice, and both ways out end in
 * Close, which also clears the marks for new avatars.
 */
#include "ui/social/AvatarPickerBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PlayerPresenter.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/UnlockedContentDefinition.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/player/PlayerCommands.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "utils/scene/ObjectPool.h"

namespace {

// An avatar without a custom unlock is open to everyone, and UnlockedBy is read only for the
// others.
bool IsAvatarLocked(const AvatarDefinition& avatar, const PresentationContext& context) {
  return avatar.HasCustomUnlock() && !context.GetModel<IUnlockedContentModel>()->IsUnlocked(avatar.UnlockedBy);
}

}  // namespace

void AvatarPickerInstance::Init(Row<AvatarDefinition> avatar, bool isSelected,
                                engine::Delegate<std::int32_t> onSelected) {
  _definition = std::move(avatar);
  _onSelected = std::move(onSelected);
  _isLocked = IsAvatarLocked(*_definition, *Context());

  AvatarImage->Sprite = Context()->AssetManager->GetSprite(_definition->SpriteName);
  // The null material takes the gray off an instance that showed a locked avatar before.
  AvatarImage->Material = _isLocked ? GrayscaleMaterial : nullptr;
  BackgroundImage->Color = isSelected ? ActiveColor : InactiveColor;
  // The tick marks the avatar in the player model, while the background color marks the choice not
  // yet applied, so the two can be on different avatars.
  TickPanel->SetActive(_definition->Id == Context()->GetModel<IPlayerModel>()->Avatar());
  LockPanel->SetActive(_isLocked);
  NewPanel->SetActive(Context()->PlayerPresenter->IsRecentlyUnlocked(_definition->Id));
  SelectButton->OnClick.Set(engine::Bind<&AvatarPickerInstance::OnClicked>(this));
}

void AvatarPickerInstance::OnClicked() const {
  if (!_isLocked) {
    // Calls a copy, because Select returns this instance to the pool and may Init it again, which
    // replaces _onSelected while it is still running.
    engine::Delegate<std::int32_t>{_onSelected}(_definition->Id);
    return;
  }
  const auto unlock = Context()->Definitions().Find<UnlockedContentDefinition>(_definition->UnlockedBy);
  if (unlock && !unlock->LocaKey.empty())
    FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate(unlock->LocaKey));
}

void AvatarPickerBehaviour::Init(std::int32_t currentAvatarId) {
  _srvAvatar = currentAvatarId;
  Select(currentAvatarId);
  CloseAvatarButton->OnClick.Set(engine::Bind<&AvatarPickerBehaviour::Close>(this));
  ApplyAvatarButton->OnClick.Set(engine::Bind<&AvatarPickerBehaviour::Apply>(this));
}

void AvatarPickerBehaviour::Select(std::int32_t avatarId) {
  _newAvatar = avatarId;
  ObjectPool::ReturnChildrenInstancesToPool(*AvatarParent, AvatarPrefab);
  ObjectPool::ReturnChildrenInstancesToPool(*LockedAvatarParent, AvatarPrefab);

  std::vector<Row<AvatarDefinition>> avatars = Context()->Definitions().Get<AvatarDefinition>();
  std::ranges::sort(avatars, AvatarComparer());
  for (const Row<AvatarDefinition>& avatar : avatars) {
    const bool isLocked = IsAvatarLocked(*avatar, *Context());
    // Visible matters only for locked avatars; an unlocked one is listed in any case.
    if (isLocked && !avatar->Visible) continue;
    ObjectPool::RetrieveInstanceFromPool(isLocked ? *LockedAvatarParent : *AvatarParent, AvatarPrefab)
        .Init(avatar, avatar->Id == _newAvatar, engine::Bind<&AvatarPickerBehaviour::Select>(this));
  }
  engine::RebuildLayouts();
}

void AvatarPickerBehaviour::Apply() {
  // Starting from 3, a choice of 7 sends 7, while going to 7 and back to 3 sends nothing.
  if (_newAvatar != _srvAvatar) Context()->ProcessCommand(PlayerChangeAvatarInput{_newAvatar});
  Close();
}

void AvatarPickerBehaviour::Close() {
  Object().SetActive(false);
  Context()->PlayerPresenter->ClearRecentUnlocks();
}
