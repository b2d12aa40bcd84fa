#include "ui/framework/game/info/ModularInfoButtonBehaviour.h"
#include "ui/framework/game/info/ModularInfoPopupBehaviour.h"

void RegisterUiFrameworkGameInfo() {
  engine::RegisterComponents<ModularInfoButtonBehaviour, ModularInfoInstanceBehaviour, ModularInfoPopupBehaviour>();
}
