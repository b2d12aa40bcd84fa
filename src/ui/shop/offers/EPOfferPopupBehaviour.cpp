/*
 * Fills the popup through the shared ShowOffer, adds the remaining progress and a background
 * picture, reports the opening to tracking and marks the offer's group as presented.
 */
#include "ui/shop/offers/EPOfferPopupBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/events/MilestoneModel.h"
#include "model/shop/ShopModel.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"

void EPOfferPopupBehaviour::Init(const Shared<SpecialOffer>& offer, const Shared<MilestoneData>& milestone) {
  ShowOffer(offer);
  // Written once, at opening; this class does not update it while the popup stays open.
  RemainingProgress->Value = std::to_string(milestone->RemainingProgress());
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateEPOfferDetail(offer->TrackingReferenceId()));
  SpecialOfferPurchase::MarkPresented(*offer->GroupData, *Context());
  if (Background) Background->Sprite = Context()->AssetManager->GetSprite(offer->Definition->UiOfferImage);
}
