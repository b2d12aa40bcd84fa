/*
 * Hands the components of the prestige popup to the engine in one call, so that a single function
 * covers the whole group.
 */
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/popups/events/track/EventPassAnimatorBehaviour.h"
#include "ui/popups/events/track/EventPassLeftPanelBehaviour.h"
#include "ui/popups/profile/prestige/PrestigeCompetitionTimerPanelBehaviour.h"
#include "ui/popups/profile/prestige/PrestigeInfoButtonBehaviour.h"
#include "ui/popups/profile/prestige/PrestigeInfoTabBehaviour.h"
#include "ui/popups/profile/prestige/PrestigePopupCompetitionTabBehaviour.h"
#include "ui/popups/profile/prestige/PrestigePopupRewardsTabBehaviour.h"
#include "ui/popups/profile/prestige/PrestigePremiumPassTabBehaviour.h"
#include "ui/popups/profile/prestige/PrestigeRewardNotificationBadgeBehaviour.h"
#include "ui/popups/profile/prestige/PrestigeRewardsScrollablePanelBehaviour.h"

// The types are passed as template arguments, so a new component needs its header among the
// includes and its name in this list. The call stands inside a plain function, so nothing is
// registered until that function is called.
void RegisterUiPopupsProfilePrestige() {
  engine::RegisterComponents<PrestigeCompetitionTimerPanelBehaviour, PrestigeInfoButtonBehaviour,
                             PrestigeInfoTabBehaviour, PrestigePopupCompetitionTabBehaviour,
                             PrestigePopupRewardsTabBehaviour, PrestigePremiumPassTabBehaviour,
                             PrestigeRewardNotificationBadgeBehaviour, PrestigeRewardsScrollablePanelBehaviour>();
}
