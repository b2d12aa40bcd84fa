/*
 * Treats closing the popup as accepting the disclaimer, through the PlayerPrefsManager.
 */
#include "ui/framework/dialogs/DisclaimerPopupBehaviour.h"

#include "app/managers/PlayerPrefsManager.h"

void DisclaimerPopupBehaviour::OnClose() { Context()->PlayerPrefsManager->AcceptDisclaimer(); }
