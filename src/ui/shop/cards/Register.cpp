/*
 * Makes the components of the shop cards known to the engine, all in a single call.
 */
#include "ui/shop/cards/EventDispatcherOfferBehaviour.h"
#include "ui/shop/cards/OfferDisplayModules.h"
#include "ui/shop/cards/OfferNavigateToRouletteModuleBehaviour.h"
#include "ui/shop/cards/OfferPaymentModuleBehaviour.h"
#include "ui/shop/cards/PermanentDispatcherOfferBehaviour.h"
#include "ui/shop/cards/ShopOfferBehaviour.h"
#include "ui/shop/cards/TemporaryDispatcherOfferBehaviour.h"
#include "ui/shop/cards/TrainBadges.h"

// A new card or module that the engine is to create belongs in this list as well.
// TimedDispatcherOfferBehaviour has no place in it: its pure virtual Refresh makes it abstract, so
// the two cards derived from it are listed instead.
void RegisterUiShopCards() {
  engine::RegisterComponents<CapacityBadgeBehaviour, EventDispatcherOfferBehaviour, OfferAvailabilityModuleBehaviour,
                             OfferExpirationModuleBehaviour, OfferLevelFromModuleBehaviour, OfferNameModuleBehaviour,
                             OfferNavigateToRouletteModuleBehaviour, OfferNotificationModuleBehaviour,
                             OfferPaymentModuleBehaviour, OfferRewardModuleBehaviour, OfferTrainModuleBehaviour,
                             PermanentDispatcherOfferBehaviour, RarityBadgeBehaviour, RegionBadgeBehaviour,
                             ShopOfferBehaviour, TemporaryDispatcherOfferBehaviour>();
}
