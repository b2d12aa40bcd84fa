/*
 * Registers the settings components with the engine in a single call. A further component for the
 * settings has to join the template list to be registered along with them.
 */
#include "ui/framework/settings/RegisterSettings.h"

#include "ui/framework/settings/DeveloperSwitches.h"
#include "ui/framework/settings/MultilineLocalizationBehaviour.h"
#include "ui/framework/settings/SettingsPopupBehaviour.h"

void RegisterSettings() {
  engine::RegisterComponents<SettingsPopupBehaviour, SettingsLanguagePopupBehaviour, SettingsLanguageButtonBehaviour,
                             MultilineLocalizationBehaviour, DebugActivateAdFailBehaviour,
                             DebugLockedRegionVisitModeBehaviour, OpenRedeemGiftCodeBehaviour>();
}
