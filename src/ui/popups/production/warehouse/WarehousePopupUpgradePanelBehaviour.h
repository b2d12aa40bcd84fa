/*
 * Keeps the capacity bar of the warehouse popup current: a refresh passes the presentation context
 * on to the bar, and the panel stores no warehouse numbers itself.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "ui/popups/production/warehouse/WarehouseCapacityBar.h"
#include "ui/popups/production/warehouse/WarehouseListenerBehaviour.h"

class WarehousePopupUpgradePanelBehaviour : public WarehouseListenerBehaviour {
 public:
  void SetActive(bool value);
  void Refresh() override { Capacity.RefreshDynamicContent(*Context()); }

 private:
  WarehouseCapacityBar Capacity;

  BOOST_DESCRIBE_CLASS(WarehousePopupUpgradePanelBehaviour, (), (), (), (Capacity))
};
