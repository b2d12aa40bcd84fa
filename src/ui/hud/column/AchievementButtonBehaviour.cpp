/*
 * Opens the achievement popup and initialises it each time the button is clicked.
 */
#include "ui/hud/column/AchievementButtonBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "ui/popups/quests/AchievementPopupBehaviour.h"

void AchievementButtonBehaviour::OnClicked() { Context()->PopupManager->Open<AchievementPopupBehaviour>()->Init(); }
