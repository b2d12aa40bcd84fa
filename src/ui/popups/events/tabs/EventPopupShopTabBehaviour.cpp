/*
 * Draws one pooled card for each item the event sells at the player's level. PostInit reads the
 * items, and Show puts the old cards back before it takes new ones. Show also reports the opening
 * and listens for purchases and level-ups until Hide.
 */
#include "ui/popups/events/tabs/EventPopupShopTabBehaviour.h"

#include "backend/tracking/EventTracking.h"
#include "ui/popups/events/EventUtils.h"
#include "ui/popups/events/tabs/EventPopupShopTabElementBehaviour.h"
#include "utils/scene/ObjectPool.h"

void EventPopupShopTabBehaviour::PostInit() {
  _shopItems =
      Context()->Definitions().GetEventShopItems(_eventData->Id(), Context()->GetModel<IPlayerModel>()->Level());
}

bool EventPopupShopTabBehaviour::HasContent() const {
  // While a community must still be joined the shop has no content, even with items to sell.
  return !_shopItems.empty() && !EventUtils::JoinRequired(*_eventData, *Context());
}

void EventPopupShopTabBehaviour::Show() {
  // Also a card that has hidden itself for a look at the turntable.
  ObjectPool::ReturnAllChildrenInstancesToPool(*ShopElementParent, ShopElementPrefab);
  for (const Row<EventShopItemDefinition>& item : _shopItems) {
    auto& card = ObjectPool::RetrieveInstanceFromPool(*ShopElementParent, ShopElementPrefab);
    // A card can come back from the pool inactive, as one that led to the roulette has switched
    // itself off.
    card.Object().SetActive(true);
    card.Init(_eventData, item, _eventData->GetShopItemData(item->Slot));
  }
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateEventShop(_eventData->Id()));
  RegisterEvent<&EventPopupShopTabBehaviour::OnShopPurchase>();
  RegisterEvent<&EventPopupShopTabBehaviour::OnPlayerLevelUp>();
}

void EventPopupShopTabBehaviour::Hide() {
  UnregisterEvent<&EventPopupShopTabBehaviour::OnShopPurchase>();
  UnregisterEvent<&EventPopupShopTabBehaviour::OnPlayerLevelUp>();
}
