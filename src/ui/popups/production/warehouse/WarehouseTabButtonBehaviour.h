/*
 * Names the two warehouse tabs and binds the generic tab button to them, adding no behaviour.
 */
#pragma once
#include "ui/framework/tabs/TabButtonBehaviour.h"

enum class WarehouseTabs { Materials, CityTools };
BOOST_DESCRIBE_ENUM(WarehouseTabs, Materials, CityTools)

class WarehouseTabButtonBehaviour : public TabButtonBehaviour<WarehouseTabs> {
  BOOST_DESCRIBE_CLASS(WarehouseTabButtonBehaviour, (TabButtonBehaviour<WarehouseTabs>), (), (), ())
};
