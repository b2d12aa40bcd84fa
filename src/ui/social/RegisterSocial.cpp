/*
 * Registers the social components with the engine in three calls: name and avatar, the guild popup
 * with its managing tab, and the guild chat. The calls share no data here.
 */
#include "ui/social/RegisterSocial.h"

#include "app/cloud/CloudServicesManager.h"
#include "engine/graphics/Material.h"
#include "ui/social/AvatarPickerBehaviour.h"
#include "ui/social/GuildPopupBehaviour.h"
#include "ui/social/GuildPopupChatTabBehaviour.h"
#include "ui/social/GuildPopupManageTabBehaviour.h"
#include "ui/social/PlayerNamePopupBehaviour.h"
#include "ui/social/ProfileEditPopupBehaviour.h"

void RegisterSocial() {
  engine::RegisterComponents<PlayerNamePopupBehaviour, ProfileEditPopupBehaviour, AvatarPickerBehaviour,
                             AvatarPickerInstance>();
  engine::RegisterComponents<GuildPopupBehaviour, GuildButtonBehaviour, GuildPopupTabButtonBehaviour,
                             GuildPopupManageTabBehaviour>();
  // The chat tab goes together with the base and message types of its log.
  engine::RegisterComponents<GuildPopupChatTabBehaviour, GuildChatPopupLogBaseBehaviour,
                             GuildChatPopupLogMessageBehaviour>();
}
