/*
 * Shows one card for each group of special offers and reports the groups shown to analytics. Fill
 * takes the groups from ShopStock, makes and initialises a card, marks the group as presented and
 * adds it to a SaleRecord, which is sent once after the loop. CardSizes walks the same groups and
 * skips the same ones, so that the measured section matches the filled one.
 */
#include "ui/shop/sections/SpecialOfferCategoryBehaviour.h"

#include "backend/tracking/EventTracking.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "ui/shop/ShopStock.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"

namespace {

/// What analytics hears of the groups shown, each entry once.
struct SaleRecord {
  ShopOpenEvent::References References;
  ShopOpenEvent::Numbers OfferIds;

  void HandleReferences(const ShopSpecialOfferGroupData& group) {
    // A linear search keeps the entries in the order first seen and drops repeats, also across
    // groups, since one record serves the whole Fill.
    const auto addOnce = [](auto& list, const auto& entry) {
      if (std::ranges::count(list, entry) == 0) list.push_back(entry);
    };
    const bool isStaged = group.Definition->ShopElement == SpecialOfferShopElement::STAGED;
    for (const Shared<SpecialOffer>& offer : group.SpecialOffers) {
      // In a staged group, packs without an in-app purchase are recorded under the group's id.
      // With group 7 and purchase ids 0, 0 and 55, OfferIds gains a single 7 and References gains
      // the entry of the third pack.
      if (isStaged && offer->Definition->InAppPurchaseId == 0) {
        addOnce(OfferIds, group.Definition->Id);
      } else {
        addOnce(References, offer->TrackingReferenceId());
      }
    }
  }
};

}  // namespace

void SpecialOfferCategoryBehaviour::Fill() {
  SaleRecord sale;
  for (const auto& group : ShopStock::SpecialGroups(*Context())) {
    const std::string& element = group->Definition->ShopElement;
    const auto packPrefab = SpecialOfferPackBehaviour::LoadPrefab(element);
    // Checked before the card is made, so a skipped group is neither marked as presented nor
    // reported.
    if (!packPrefab) {
      Log::Error("Missing pack prefab for shop element '" + element + "'. Skipping..", "SpecialOfferCategoryBehaviour");
      continue;
    }
    AddCard(_offers.GetPrefab(element)).Init(*group, Category(), packPrefab);
    SpecialOfferPurchase::MarkPresented(*group, *Context());
    sale.HandleReferences(*group);
  }
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateSale(sale.References, sale.OfferIds));
}

std::vector<engine::Vector2> SpecialOfferCategoryBehaviour::CardSizes() const {
  std::vector<engine::Vector2> sizes;
  for (const auto& group : ShopStock::SpecialGroups(*Context())) {
    const std::string& element = group->Definition->ShopElement;
    // Must skip exactly what Fill skips, or the section would reserve room for a card that never
    // appears.
    if (const auto packPrefab = SpecialOfferPackBehaviour::LoadPrefab(element)) {
      sizes.push_back(_offers.GetPrefab(element)->GetSizeRect(*group, *packPrefab));
    }
  }
  return sizes;
}
