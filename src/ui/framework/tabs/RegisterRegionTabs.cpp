/*
 * Registers only the region tabs, their panel and the slide indicator, for use without the tabbed
 * popup.
 */
#include "ui/framework/tabs/RegisterRegionTabs.h"

#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/tabs/RegionTabs.h"
#include "ui/framework/tabs/SlideIndicatorBehaviour.h"

void RegisterRegionTabs() {
  engine::RegisterComponents<RegionTabsGenericItemBehaviour, RegionTabsRegionItemBehaviour, RegionTabsPanelBehaviour,
                             SlideIndicatorBehaviour>();
}
