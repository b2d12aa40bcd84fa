/*
 * Registers the same settings components as RegisterUiFrameworkGameSettings, in another order. The
 * language types come in through the header of the settings popup.
 */
#include "ui/framework/game/settings/RegisterSettings.h"

#include "ui/framework/game/settings/DeveloperSwitches.h"
#include "ui/framework/game/settings/MultilineLocalizationBehaviour.h"
#include "ui/framework/game/settings/SettingsPopupBehaviour.h"

void RegisterSettings() {
  engine::RegisterComponents<SettingsPopupBehaviour, SettingsLanguagePopupBehaviour, SettingsLanguageButtonBehaviour,
                             MultilineLocalizationBehaviour, DebugActivateAdFailBehaviour,
                             DebugLockedRegionVisitModeBehaviour, OpenRedeemGiftCodeBehaviour>();
}
