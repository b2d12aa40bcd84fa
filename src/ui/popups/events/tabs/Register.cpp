#include "ui/popups/events/tabs/CalendarDayElementBehaviour.h"
#include "ui/popups/events/tabs/CalendarDayStickerBehaviour.h"
#include "ui/popups/events/tabs/ContractListInstance.h"
#include "ui/popups/events/tabs/EventPopupCalendarTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupContractsTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupEventPassTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupGlobalRewardsTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupInfoTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupRewardsTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupShipContractsTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupShopTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupShopTabElementBehaviour.h"
#include "ui/popups/events/tabs/EventPopupTreasureTabBehaviour.h"
#include "ui/popups/events/tabs/ShipContractInstance.h"
#include "ui/popups/events/tabs/ShipContractsAvailableInBehaviour.h"

void RegisterUiPopupsEventsTabs() {
  engine::RegisterComponents<
      CalendarDayElementBehaviour, CalendarDayStickerBehaviour, ContractListInstance, EventPopupCalendarTabBehaviour,
      EventPopupContractsTabBehaviour, EventPopupEventPassTabBehaviour, EventPopupGlobalRewardsTabBehaviour,
      EventPopupInfoTabBehaviour, EventPopupRewardsTabBehaviour, EventPopupShipContractsTabBehaviour,
      EventPopupShopTabBehaviour, EventPopupShopTabElementBehaviour, EventPopupTreasureTabBehaviour,
      ShipContractInstance, ShipContractsAvailableInBehaviour>();
}
