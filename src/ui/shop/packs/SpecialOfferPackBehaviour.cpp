/*
 * Passes an offer from a card to the modules on it. Each module keeps the offer, shows it at once
 * and, if it has not expired, shows it again when its group ends. The way back to the pool runs
 * through the same modules, which drop the offer and their pending call.
 */
#include "ui/shop/packs/SpecialOfferPackBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/offers/OfferContents.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"

void SpecialOfferPackModuleBehaviour::Init(const Shared<SpecialOffer>& offer) {
  Offer = offer;
  Show();
  // For an offer that has already expired, the Show above has drawn the final state, so nothing is
  // left to wait for.
  if (!SpecialOfferPurchase::HasExpired(*offer, *Context()))
    ScheduleOnce<&SpecialOfferPackModuleBehaviour::Show>(offer->GroupData->Availability().ExpiresAt);
}

void SpecialOfferPackModuleBehaviour::OnReturnToPool() {
  Offer = nullptr;
  // A call left pending would run Show on a pooled module, whose Offer is null.
  Unschedule<&SpecialOfferPackModuleBehaviour::Show>();
}

void SpecialOfferPackModuleBehaviour::OpenContainersOf(const SpecialOffer& offer) {
  if (!offer.Definition->Reward().HasItems(ItemType::Container)) return;
  // The close action captures nothing, so it does not depend on the card or the offer still being
  // there when the roulette closes.
  Context()->ScreenNavigatorManager->NavigateToTrainRoulette(ScreenNavigatorManager::CloseAction(
      [] { Context()->ScreenNavigatorManager->NavigateToShop(ShopCategoryOrder::SpecialOffer); }));
}

engine::Ref<SpecialOfferPackBehaviour> SpecialOfferPackBehaviour::LoadPrefab(const std::string& shopElement) {
  return AssetManager::LoadPrefab<SpecialOfferPackBehaviour>(Folder + shopElement);
}

void SpecialOfferPackBehaviour::Init(const Shared<SpecialOffer>& offer) {
  if (_description) _description->Value = Description(*offer);
  if (_badge) _badge->Init(*offer->Definition);
  // Looked up on the first Init and kept for later ones, as a pooled card is given one offer after
  // another. The description and the badge are set before the modules run.
  if (_modules.empty()) _modules = Object().GetComponentsInChildren<SpecialOfferPackModuleBehaviour>(true);
  for (const auto& module : _modules) module->Init(offer);
}

std::string SpecialOfferPackBehaviour::Description(const SpecialOffer& offer) {
  const std::string& key = offer.Definition->DescriptionLocaKey;
  const Row<ContainerDefinition> container = OfferContents::GetFirstContainer(offer.Definition->Reward(), *Context());
  // The count is passed only for this element and only if the reward has a container: one with 3
  // specific trains passes 3 to the text. In other cases the text is translated without an
  // argument.
  if (!container || offer.GroupData->Definition->ShopElement != "special_offer_lucky") {
    return LocalizationProvider::Translate(key);
  }
  return LocalizationProvider::Translate(key, static_cast<std::int32_t>(container->SpecificTrains().size()));
}

void SpecialOfferPackBehaviour::OnReturnToPool() {
  // The call is virtual, so a module that registered for events can undo that before its offer is
  // cleared.
  for (const auto& module : _modules) module->OnReturnToPool();
}
