#include "ui/shop/RegisterScrollingShop.h"

#include "ui/shop/cards/OfferButtonModules.h"
#include "ui/shop/cards/OfferDisplayModules.h"

void RegisterScrollingShop() {
  engine::RegisterComponents<ShopOfferBehaviour, OfferAvailabilityModuleBehaviour, OfferExpirationModuleBehaviour,
                             OfferLevelFromModuleBehaviour, OfferNameModuleBehaviour, OfferNotificationModuleBehaviour,
                             OfferRewardModuleBehaviour, OfferTrainModuleBehaviour, OfferPaymentModuleBehaviour,
                             OfferNavigateToRouletteModuleBehaviour, RegionBadgeBehaviour, CapacityBadgeBehaviour,
                             RarityBadgeBehaviour>();
}
