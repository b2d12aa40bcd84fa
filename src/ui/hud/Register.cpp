/*
 * Registers PanelBehaviourBase itself, so it can be used without a subclass.
 */
#include "ui/hud/PanelBehaviourBase.h"

void RegisterUiHud() { engine::RegisterComponents<PanelBehaviourBase>(); }
