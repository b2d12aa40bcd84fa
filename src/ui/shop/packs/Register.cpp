/*
 * Hands the card modules, the pack card, the group behaviours and the emulator popup to the engine
 * in a single call. The staged variants have entries of their own beside the plain ones. The list
 * is kept in alphabetical order, which makes a missing or doubled type easy to spot.
 */
#include "ui/shop/packs/PackButtonModules.h"
#include "ui/shop/packs/PackDisplayModules.h"
#include "ui/shop/packs/SpecialOfferBehaviour.h"
#include "ui/shop/packs/SpecialOfferEmulatorPopupBehaviour.h"
#include "ui/shop/packs/SpecialOfferPackBehaviour.h"
#include "ui/shop/packs/SpecialOfferStagedModuleBehaviour.h"

void RegisterUiShopPacks() {
  engine::RegisterComponents<
      SpecialOfferBadgeModuleBehaviour, SpecialOfferBehaviour, SpecialOfferEmulationModuleBehaviour,
      SpecialOfferEmulatorPopupBehaviour, SpecialOfferExpirationModuleBehaviour, SpecialOfferImageModuleBehaviour,
      SpecialOfferNameModuleBehaviour, SpecialOfferNavigateToRouletteModuleBehaviour,
      SpecialOfferOpenInEmulatorModuleBehaviour, SpecialOfferPackBehaviour, SpecialOfferPaymentModuleBehaviour,
      SpecialOfferPrimaryRewardModuleBehaviour, SpecialOfferRewardIconsModuleBehaviour,
      SpecialOfferRewardModuleBehaviour, SpecialOfferStagedModuleBehaviour, SpecialOfferTrainModuleBehaviour,
      StagedSpecialOfferBehaviour>();
}
