/*
 * Registers the components of the settings with the engine: the popups, the language button and
 * the developer buttons. DeveloperSwitch itself is abstract and therefore not in the list.
 */
#include "ui/framework/game/settings/DeveloperSwitches.h"
#include "ui/framework/game/settings/MultilineLocalizationBehaviour.h"
#include "ui/framework/game/settings/SettingsLanguagePopupBehaviour.h"
#include "ui/framework/game/settings/SettingsPopupBehaviour.h"

void RegisterUiFrameworkGameSettings() {
  engine::RegisterComponents<DebugActivateAdFailBehaviour, DebugLockedRegionVisitModeBehaviour,
                             MultilineLocalizationBehaviour, OpenRedeemGiftCodeBehaviour,
                             SettingsLanguageButtonBehaviour, SettingsLanguagePopupBehaviour, SettingsPopupBehaviour>();
}
