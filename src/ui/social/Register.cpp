/*
 * Makes the components of the avatar picker, the guild popup with its tabs and chat log, and the
 * two name popups known to the engine, all in one call that takes no arguments.
 */
#include "ui/social/AvatarPickerBehaviour.h"
#include "ui/social/GuildPopupBehaviour.h"
#include "ui/social/GuildPopupChatTabBehaviour.h"
#include "ui/social/GuildPopupManageTabBehaviour.h"
#include "ui/social/PlayerNamePopupBehaviour.h"
#include "ui/social/ProfileEditPopupBehaviour.h"

void RegisterUiSocial() {
  engine::RegisterComponents<AvatarPickerBehaviour, AvatarPickerInstance, GuildButtonBehaviour,
                             GuildChatPopupLogBaseBehaviour, GuildChatPopupLogMessageBehaviour, GuildPopupBehaviour,
                             GuildPopupChatTabBehaviour, GuildPopupManageTabBehaviour, GuildPopupTabButtonBehaviour,
                             PlayerNamePopupBehaviour, ProfileEditPopupBehaviour>();
}
