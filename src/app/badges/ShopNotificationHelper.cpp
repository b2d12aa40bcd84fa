/*
 * Keeps the shop's badges in step with the shop model and with what the player has already looked
 * at. A refresh runs UpdateModel, which sets the fixed badges and then one for each purchasable
 * offer. A visit to a category goes through SeenSpecialIdentifier instead, which clears the badges
 * of that category and counts the total again. Both paths share the notification manager, whose
 * entries of 0 tell what was seen.
 */
#include "app/badges/ShopNotificationHelper.h"

#include "app/badges/NotificationManager.h"
#include "app/badges/PlayerMemory.h"
#include "app/settings/PlayerPrefsManager.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/badges/NotificationConstants.h"
#include "ui/shop/ShopCategory.h"

namespace {

// Dispatcher has two rows because a visit there clears two badges. A category without a row clears
// none.
constexpr std::pair<ShopCategory, const char*> BadgesOfShopCategories[] = {
    {ShopCategory::SpecialOffer, NotificationConstants::SpecialOfferGroups},
    {ShopCategory::Daily, NotificationConstants::DailyOfferItems},
    {ShopCategory::Container, NotificationConstants::PurchasableOffers},
    {ShopCategory::Gem, NotificationConstants::OfferWallPromotions},
    {ShopCategory::Dispatcher, NotificationConstants::PermanentDispatchers},
    {ShopCategory::Dispatcher, NotificationConstants::TemporaryDispatchers}};

}  // namespace

ShopNotificationHelper::ShopNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  RefreshOn<PlayerModel::OnPlayerLevelUpEvent, PlayerPrefsManager::OnPlayerPrefsChangedEvent,
            ShopModel::OnDailyOfferReceivedEvent, ShopModel::OnSpecialOfferReceivedEvent,
            ShopModel::OnSpecialOfferPurchasedEvent>();
  RefreshEverySecond();
  Listen(engine::Bind<&ShopNotificationHelper::OnCategoryVisited>(this));
  UpdateModel();
}

void ShopNotificationHelper::UpdateModel() {
  const engine::Ref<IShopModel> shop = Model<IShopModel>();
  InitConstantIdentifiers(*shop);
  SetPurchasableIdentifiers(*shop);
}

void ShopNotificationHelper::InitConstantIdentifiers(const IShopModel& shop) const {
  // Lent to the counts that depend on what the player has seen; the others come from the shop
  // alone.
  const PlayerMemory memory(Context());
  Set(NotificationConstants::PermanentDispatchers, shop.CountPermanentDispatchers());
  Set(NotificationConstants::PurchasableOffers, shop.CountPurchasableOffers(memory));
  Set(NotificationConstants::DailyOfferItems, shop.CountDailyOfferItems(memory));
  Set(NotificationConstants::SpecialOfferGroups, shop.CountSpecialOfferGroups());
  Set(NotificationConstants::TemporaryDispatchers, shop.CountTemporaryDispatchers());
  Set(NotificationConstants::OfferWallPromotions, shop.CountOfferWallPromotions(memory));
  Set(NotificationConstants::AllShopItems, shop.CountAllShopItems(memory));
}

void ShopNotificationHelper::SetPurchasableIdentifiers(const IShopModel& shop) const {
  NotificationManager& badges = *Context().NotificationManager;
  for (const std::string& id : shop.GetPurchasableOffersId()) {
    const std::string element = NotificationConstants::PurchasableOfferElement + id;
    // An offer without an entry counts as unseen and gets 1. Once 0 is stored under this
    // identifier, each later refresh finds it seen and writes 0 again, so the badge does not come
    // back.
    const std::int32_t value = badges.HasSeenNotification(element) ? 0 : 1;
    Set(element, value);
    // The same value under a second identifier: for id "7" the first is the prefix followed
    // directly by "7", this one has the delimiter between, as in "prefix;7". Only the first is
    // asked whether it was seen, so clearing this one alone lasts until the next refresh.
    badges.Set(NotificationConstants::PurchasableOfferElement, id, value);  // on the card of the offer
  }
}

void ShopNotificationHelper::SeenSpecialIdentifier(std::int32_t tabbedButtonId) const {
  // Runs through the whole table without stopping at a match, since a category may have several
  // rows.
  for (const auto& [category, badgeId] : BadgesOfShopCategories) {
    if (category == static_cast<ShopCategory>(tabbedButtonId))
      Context().NotificationManager->MarkMultipleAsSeen(badgeId);
  }
  // Has to come after the marking: PlayerMemory reads the manager's current entries, so an earlier
  // count would still see the old ones.
  Set(NotificationConstants::AllShopItems, Model<IShopModel>()->CountAllShopItems(PlayerMemory(Context())));
}
