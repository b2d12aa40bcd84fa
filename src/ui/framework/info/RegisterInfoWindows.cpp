/*
 * Registers the components of the modular info windows, namely button, instance and popup, with
 * the engine in one call.
 */
#include "ui/framework/info/RegisterInfoWindows.h"

#include "graph/runtime/OstrelController.h"
#include "ui/framework/info/ModularInfoButtonBehaviour.h"
#include "ui/framework/info/ModularInfoPopupBehaviour.h"
#include "ui/framework/tabs/SlideIndicatorBehaviour.h"

void RegisterInfoWindows() {
  engine::RegisterComponents<ModularInfoButtonBehaviour, ModularInfoInstanceBehaviour, ModularInfoPopupBehaviour>();
}
