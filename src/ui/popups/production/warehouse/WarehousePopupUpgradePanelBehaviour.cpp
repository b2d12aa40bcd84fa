/*
 * Shows or hides the upgrade panel, and sets up its capacity bar again whenever it is shown.
 */
#include "ui/popups/production/warehouse/WarehousePopupUpgradePanelBehaviour.h"

#include "app/presentation/PresentationContext.h"

void WarehousePopupUpgradePanelBehaviour::SetActive(bool value) {
  Object().SetActive(value);
  if (value) Capacity.Init(*Context());
}
