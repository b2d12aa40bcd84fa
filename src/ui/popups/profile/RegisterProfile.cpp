#include "ui/popups/profile/RegisterProfile.h"

#include "engine/graphics/Material.h"
#include "ui/popups/profile/CompanyRankElements.h"
#include "ui/popups/profile/CompanyStatElements.h"
#include "ui/popups/profile/PrestigePopupBehaviour.h"
#include "ui/popups/profile/PrestigeTabBehaviours.h"
#include "ui/popups/profile/ProfilePopupBehaviour.h"
#include "ui/popups/profile/ProfileTabBehaviours.h"

void RegisterProfile() {
  engine::RegisterComponents<ProfilePopupBehaviour, ProfileInfoTabBehaviour, ProfileRankTabBehaviour,
                             ProfileCompetitionTabBehaviour>();
  engine::RegisterComponents<CompanyRankElementBehaviour, CompanyRankProgressElementBehaviour,
                             CompanyRankNotificationBadgeBehaviour, PlayerAvatarNotificationBadgeBehaviour>();
  engine::RegisterComponents<CompanyStatElementBehaviour, CompanyPlacementElementBehaviour,
                             PlacementShowcaseElementBehaviour>();
  engine::RegisterComponents<PrestigePopupBehaviour, PrestigePopupCompetitionTabBehaviour, PrestigeInfoTabBehaviour>();
}
