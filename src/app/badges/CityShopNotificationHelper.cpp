#include "app/badges/CityShopNotificationHelper.h"

#include "app/badges/PlayerMemory.h"
#include "model/city/CityBuildingModel.h"
#include "model/city/CityModelEvents.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/badges/NotificationConstants.h"

CityShopNotificationHelper::CityShopNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  RefreshOn<PlayerModel::OnPlayerLevelUpEvent, CityModelEvents::OnCityBuildingMovedToInventoryEvent,
            CityModelEvents::OnCityBuildingAddedEvent, CityModelEvents::OnCityBuildingPopup,
            CityModelEvents::OnCityBuildingMovedFromInventoryEvent>();
  UpdateModel();
}

void CityShopNotificationHelper::UpdateModel() {
  const engine::Ref<ICityBuildingModel> city = Model<ICityBuildingModel>();
  Set(NotificationConstants::NewCityBuildingsInInventory, city->CountNewCityBuildingsInInventory());
  Set(NotificationConstants::CityBuildingsShopOffers, city->CountCityBuildingsShopOffers(PlayerMemory(Context())));
}
