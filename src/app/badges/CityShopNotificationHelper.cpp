/*
 * Sets two badges, new buildings in the inventory and offers in the shop, for whichever city is in
 * play. The ordinary city's model does its own counting; for the growing city the counts are made
 * here from its inventory and offer definitions. Events and a timer of one second both lead to
 * UpdateModel.
 */
#include "app/badges/CityShopNotificationHelper.h"

#include "app/badges/PlayerMemory.h"
#include "model/city/CityBuildingModel.h"
#include "model/city/CityLoopModel.h"
#include "model/city/CityModelEvents.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/badges/NotificationConstants.h"

CityShopNotificationHelper::CityShopNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  RefreshOn<PlayerModel::OnPlayerLevelUpEvent, CityModelEvents::OnCityBuildingMovedToInventoryEvent,
            CityModelEvents::OnCityBuildingAddedEvent, CityModelEvents::OnCityBuildingPopup,
            CityModelEvents::OnCityBuildingMovedFromInventoryEvent>();
  RefreshEverySecond();
  UpdateModel();
}

void CityShopNotificationHelper::UpdateModel() {
  // Both cities write the same two badges, so just one of them may do so in a pass.
  if (Model<ICityLoopModel>()->IsActive()) return UpdateGrowingCity(*Model<ICityLoopModel>());
  const engine::Ref<ICityBuildingModel> city = Model<ICityBuildingModel>();
  Set(NotificationConstants::NewCityBuildingsInInventory, city->CountNewCityBuildingsInInventory());
  Set(NotificationConstants::CityBuildingsShopOffers, city->CountCityBuildingsShopOffers(PlayerMemory(Context())));
}

/// Offers count until the player has looked at the shop, as in the other city.
void CityShopNotificationHelper::UpdateGrowingCity(const ICityLoopModel& city) {
  const auto stored = city.GetBuildingsInInventory();
  const auto offers = Context().Definitions().Get<CityLoopBuildingOfferDefinition>();
  const std::int32_t level = Model<IPlayerModel>()->Level();
  const auto isOpen = [&](const auto& row) {
    const Shared<CityLoopShopOfferData> offer = city.GetOfferById(row->Id);
    // An offer without data is left out. One that unlocks at level 10 counts from level 10 on,
    // while at least one piece is available.
    return offer && offer->AvailableCount() > 0 && offer->UnlockLevel() <= level;
  };
  const bool hasLooked = PlayerMemory(Context()).HasVisitedCityShop();
  Set(NotificationConstants::NewCityBuildingsInInventory,
      static_cast<std::int32_t>(std::ranges::count_if(stored, [](const auto& building) { return building->IsNew; })));
  Set(NotificationConstants::CityBuildingsShopOffers,
      hasLooked ? 0 : static_cast<std::int32_t>(std::ranges::count_if(offers, isOpen)));
}
