/*
 * Registers the concrete tab components with the engine. NavigationElementBehaviour and
 * TabButtonBehaviour are templates, so the classes derived from them are registered where they are
 * defined.
 */
#include "ui/framework/tabs/PanelChangeEventDispatcher.h"
#include "ui/framework/tabs/RegionTabs.h"
#include "ui/framework/tabs/SlideIndicatorBehaviour.h"
#include "ui/framework/tabs/TabbedPopup.h"

void RegisterUiFrameworkTabs() {
  engine::RegisterComponents<PanelChangeEventDispatcher, PopupTab, PopupTabButton, RegionTabsGenericItemBehaviour,
                             RegionTabsPanelBehaviour, RegionTabsRegionItemBehaviour, SlideIndicatorBehaviour,
                             TabbedPopup>();
}
