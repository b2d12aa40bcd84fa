#include "ui/hud/column/AchievementButtonBehaviour.h"

#include "app/managers/PopupManager.h"
#include "app/presentation/PresentationContext.h"
#include "ui/popups/quests/AchievementPopupBehaviour.h"

void AchievementButtonBehaviour::OnClicked() { Context()->PopupManager->Open<AchievementPopupBehaviour>()->Init(); }
