/*
 * Registers the profile's components with the engine in a single call. The types are template
 * arguments, so each needs its header above, and a new component has to be added to the list as
 * well.
 */
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/popups/profile/CompanyRankElements.h"
#include "ui/popups/profile/CompanyStatElements.h"
#include "ui/popups/profile/PrestigePopupBehaviour.h"
#include "ui/popups/profile/ProfileCompetitionTabBehaviour.h"
#include "ui/popups/profile/ProfileInfoTabBehaviour.h"
#include "ui/popups/profile/ProfilePopupBehaviour.h"
#include "ui/popups/profile/ProfileRankTabBehaviour.h"

void RegisterUiPopupsProfile() {
  engine::RegisterComponents<
      CompanyPlacementElementBehaviour, CompanyRankElementBehaviour, CompanyRankNotificationBadgeBehaviour,
      CompanyRankProgressElementBehaviour, CompanyStatElementBehaviour, PlacementShowcaseElementBehaviour,
      PlayerAvatarNotificationBadgeBehaviour, PrestigePopupBehaviour, ProfileCompetitionTabBehaviour,
      ProfileInfoTabBehaviour, ProfilePopupBehaviour, ProfileRankTabBehaviour>();
}
