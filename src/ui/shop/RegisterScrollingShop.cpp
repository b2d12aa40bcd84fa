/*
 * Registers with the engine the component types of the scrolling shop: the popup with its
 * sections, the offer cards, the dispatcher cards and the special offer packs, along with the
 * modules that belong to them. One call does it all and keeps no state. The types are passed as
 * template arguments, so a new one needs its header included above and its name in one of the
 * lists.
 */
#include "ui/shop/RegisterScrollingShop.h"

#include "ui/shop/ShopPopupBehaviour.h"
#include "ui/shop/cards/OfferDisplayModules.h"
#include "ui/shop/cards/OfferNavigateToRouletteModuleBehaviour.h"
#include "ui/shop/cards/OfferPaymentModuleBehaviour.h"
#include "ui/shop/packs/PackButtonModules.h"
#include "ui/shop/packs/PackDisplayModules.h"
#include "ui/shop/packs/SpecialOfferStagedModuleBehaviour.h"
#include "ui/shop/sections/ContainerCategoryBehaviour.h"
#include "ui/shop/sections/DailyCategoryBehaviour.h"
#include "ui/shop/sections/DispatcherCategoryBehaviour.h"
#include "ui/shop/sections/GemCategoryBehaviour.h"
#include "ui/shop/sections/GoldCategoryBehaviour.h"
#include "ui/shop/sections/SpecialOfferCategoryBehaviour.h"

void RegisterScrollingShop() {
  using engine::RegisterComponents;
  engine::RegisterAssets<ShopButtonNotifications>();
  // There is one section class here for each of the six values of ShopCategory.
  RegisterComponents<ShopPopupBehaviour, ShopCategoryButtonBehaviour, ShopCategoryHeaderBehaviour,
                     ContainerCategoryBehaviour, DailyCategoryBehaviour, GemCategoryBehaviour, GoldCategoryBehaviour,
                     DispatcherCategoryBehaviour, SpecialOfferCategoryBehaviour>();
  RegisterComponents<ShopOfferBehaviour, OfferAvailabilityModuleBehaviour, OfferExpirationModuleBehaviour,
                     OfferLevelFromModuleBehaviour, OfferNameModuleBehaviour, OfferNotificationModuleBehaviour,
                     OfferRewardModuleBehaviour, OfferTrainModuleBehaviour, OfferPaymentModuleBehaviour,
                     OfferNavigateToRouletteModuleBehaviour, RegionBadgeBehaviour, CapacityBadgeBehaviour,
                     RarityBadgeBehaviour>();
  // The temporary and the event card share the base TimedDispatcherOfferBehaviour, which is not
  // listed because only the finished cards are registered.
  RegisterComponents<PermanentDispatcherOfferBehaviour, TemporaryDispatcherOfferBehaviour,
                     EventDispatcherOfferBehaviour>();
  // Packs have modules of their own beside those of the offer cards: OfferNameModuleBehaviour and
  // SpecialOfferNameModuleBehaviour, for instance, are separate types, and each needs its own
  // entry.
  RegisterComponents<SpecialOfferBehaviour, StagedSpecialOfferBehaviour, SpecialOfferPackBehaviour,
                     SpecialOfferStagedModuleBehaviour, SpecialOfferNameModuleBehaviour,
                     SpecialOfferImageModuleBehaviour, SpecialOfferBadgeModuleBehaviour,
                     SpecialOfferExpirationModuleBehaviour, SpecialOfferRewardModuleBehaviour,
                     SpecialOfferPrimaryRewardModuleBehaviour, SpecialOfferRewardIconsModuleBehaviour,
                     SpecialOfferTrainModuleBehaviour, SpecialOfferNavigateToRouletteModuleBehaviour,
                     SpecialOfferPaymentModuleBehaviour, SpecialOfferOpenInEmulatorModuleBehaviour,
                     SpecialOfferEmulationModuleBehaviour>();
}
