#include "ui/framework/tabs/RegisterRegionTabs.h"

#include "ui/framework/tabs/RegionTabs.h"
#include "ui/framework/tabs/SlideIndicatorBehaviour.h"
#include "ui/framework/widgets/StateMachineComponent.h"

void RegisterRegionTabs() {
  engine::RegisterComponents<RegionTabsGenericItemBehaviour, RegionTabsRegionItemBehaviour, RegionTabsPanelBehaviour,
                             SlideIndicatorBehaviour>();
}
