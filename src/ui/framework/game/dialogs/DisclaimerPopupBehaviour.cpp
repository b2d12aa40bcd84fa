/*
 * Stores the player's acceptance of the disclaimer when the popup closes.
 */
#include "ui/framework/game/dialogs/DisclaimerPopupBehaviour.h"

#include "app/settings/PlayerPrefsManager.h"

void DisclaimerPopupBehaviour::OnClose() { Context()->PlayerPrefsManager->AcceptDisclaimer(); }
