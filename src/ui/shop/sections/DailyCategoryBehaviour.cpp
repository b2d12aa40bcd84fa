/*
 * Shows the slots of the daily offer and keeps them current. Fill listens for a new offer, asks
 * for a refresh and schedules a refill for the moment the present one ends. Both the event and the
 * schedule lead to Refill, and both are dropped when the section returns to the pool.
 */
#include "ui/shop/sections/DailyCategoryBehaviour.h"

#include "app/badges/NotificationManager.h"
#include "backend/tracking/EventTracking.h"
#include "model/player/AbTestModel.h"
#include "ui/shop/ShopPopupBehaviour.h"
#include "ui/shop/ShopStock.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/sections/ShopOffers.h"

OfferCategoryBehaviour::Offers DailyCategoryBehaviour::CreateOffers() const {
  Offers offers;
  if (const auto& slots = Context()->GetModel<IShopModel>()->GetDailyOffer()->OfferItems) {
    for (const auto& slot : *slots) {
      // The number of offers made so far is the index of the slot: for the third slot it is 2.
      const std::int32_t levelFrom = Context()->Definitions().GetOfferDailyUnlockLevel(std::ssize(offers));
      offers.push_back(MakeShared<DailyOffer>(*Context(), slot, levelFrom, _offerColor));
    }
  }
  return offers;
}

void DailyCategoryBehaviour::Fill() {
  RegisterEvent<&DailyCategoryBehaviour::OnDailyOfferReceived>();
  ShopStock::RefreshDailyOffer(*Context());
  const DateTime end = Context()->GetModel<IShopModel>()->GetDailyOffer()->ExpireAt;
  if (_header) _header->Init(Category(), end);
  // An end that has already passed schedules nothing; the next offer then comes through the event.
  if (end > Context()->ServerTime()) ScheduleOnce<&DailyCategoryBehaviour::Refill>(end);
  // With no cards there was nothing to see, so the offer and its badge stay unseen.
  if (!InitOffers().empty()) {
    ShopStock::MarkDailyOfferSeen(*Context());
    Context()->NotificationManager->MarkAsSeen(NotificationConstants::DailyOfferItems);
  }
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateDailyOffer());
}

void DailyCategoryBehaviour::Refill() {
  // Measured before Init, which may change the number of cards. The sections are refitted only if
  // the width did change.
  const float width = CardParts::SizeOf(*this).x;
  Init(Category());
  if (CardParts::SizeOf(*this).x != width) Context()->PopupManager->Get<ShopPopupBehaviour>()->RefitSections();
}

void DailyCategoryBehaviour::OnReturnToPool() {
  UnregisterEvent<&DailyCategoryBehaviour::OnDailyOfferReceived>();
  Unschedule<&DailyCategoryBehaviour::Refill>();
  OfferCategoryBehaviour::OnReturnToPool();
}
