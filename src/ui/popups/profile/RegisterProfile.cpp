/*
 * Registers the components of the profile and the prestige popups, in groups of related types. A
 * new component needs its header among the includes and its type in one of the calls. Some headers
 * only forward declare the types they refer to, such as EventPassAnimatorBehaviour in the pass
 * tab, and the includes here make those types complete.
 */
#include "ui/popups/profile/RegisterProfile.h"

#include "engine/graphics/Material.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/popups/events/track/EventPassAnimatorBehaviour.h"
#include "ui/popups/events/track/EventPassLeftPanelBehaviour.h"
#include "ui/popups/profile/CompanyRankElements.h"
#include "ui/popups/profile/CompanyStatElements.h"
#include "ui/popups/profile/PrestigePopupBehaviour.h"
#include "ui/popups/profile/ProfileCompetitionTabBehaviour.h"
#include "ui/popups/profile/ProfileInfoTabBehaviour.h"
#include "ui/popups/profile/ProfilePopupBehaviour.h"
#include "ui/popups/profile/ProfileRankTabBehaviour.h"
#include "ui/popups/profile/prestige/PrestigeCompetitionTimerPanelBehaviour.h"
#include "ui/popups/profile/prestige/PrestigeInfoButtonBehaviour.h"
#include "ui/popups/profile/prestige/PrestigeInfoTabBehaviour.h"
#include "ui/popups/profile/prestige/PrestigePopupCompetitionTabBehaviour.h"
#include "ui/popups/profile/prestige/PrestigePopupRewardsTabBehaviour.h"
#include "ui/popups/profile/prestige/PrestigePremiumPassTabBehaviour.h"
#include "ui/popups/profile/prestige/PrestigeRewardNotificationBadgeBehaviour.h"
#include "ui/popups/profile/prestige/PrestigeRewardsScrollablePanelBehaviour.h"

void RegisterProfile() {
  engine::RegisterComponents<ProfilePopupBehaviour, ProfileInfoTabBehaviour, ProfileRankTabBehaviour,
                             ProfileCompetitionTabBehaviour>();
  // The info tab refers to the rank element, the rank tab to the progress element.
  engine::RegisterComponents<CompanyRankElementBehaviour, CompanyRankProgressElementBehaviour,
                             CompanyRankNotificationBadgeBehaviour, PlayerAvatarNotificationBadgeBehaviour>();
  // The first two are the row prefabs of the rank and competition lists, the third is the
  // showcase's.
  engine::RegisterComponents<CompanyStatElementBehaviour, CompanyPlacementElementBehaviour,
                             PlacementShowcaseElementBehaviour>();
  // PrestigePopupCompetitionTabBehaviour adds no members to its base class but is a type of its
  // own, so it is registered separately.
  engine::RegisterComponents<PrestigePopupBehaviour, PrestigePopupCompetitionTabBehaviour, PrestigeInfoTabBehaviour,
                             PrestigeInfoButtonBehaviour, PrestigeCompetitionTimerPanelBehaviour>();
  // Both reward tabs hold a reference to the scrollable panel registered with them.
  engine::RegisterComponents<PrestigeRewardsScrollablePanelBehaviour, PrestigePopupRewardsTabBehaviour,
                             PrestigePremiumPassTabBehaviour, PrestigeRewardNotificationBadgeBehaviour>();
}
