/*
 * Registers the three component classes of the info popups, with the headers of the types that the
 * popup only forward-declares.
 */
#include "graph/runtime/OstrelController.h"
#include "ui/framework/game/info/ModularInfoButtonBehaviour.h"
#include "ui/framework/game/info/ModularInfoPopupBehaviour.h"
#include "ui/framework/tabs/SlideIndicatorBehaviour.h"

void RegisterUiFrameworkGameInfo() {
  engine::RegisterComponents<ModularInfoButtonBehaviour, ModularInfoInstanceBehaviour, ModularInfoPopupBehaviour>();
}
