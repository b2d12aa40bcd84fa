/*
 * Fills a pooled shop card from an offer and hands the same offer to the modules on the card,
 * which take care of their own parts. A purchase runs Init of the modules again, so they must bear
 * repeated calls with no return to the pool in between. The card is subscribed to one offer at a
 * time, and ReleaseOffer ends that before another offer or the pool takes over.
 */
#include "ui/shop/cards/ShopOfferBehaviour.h"

#include "model/player/PlayerModel.h"
#include "ui/shop/cards/CardParts.h"

bool OfferModuleBehaviour::IsBoughtInRoulette(const IOffer& offer) {
  const RewardVO reward = offer.Reward();
  return !offer.Price().IsInAppPurchase() && reward.Count() == 1 && reward.HasOnlyItems(ItemType::Container);
}

bool OfferModuleBehaviour::IsAvailable(const IOffer& offer) {
  return Context()->GetModel<IPlayerModel>()->Level() >= offer.LevelFrom() && offer.AvailableCount() != 0;
}

void ShopOfferBehaviour::Init(const Shared<IOffer>& offer) {
  ReleaseOffer();
  _offer = offer;
  if (CardParts::Show(_debugText, Context()->IsDebug())) _debugText->Value = "[" + std::to_string(offer->Id()) + "]";
  if (_backgroundColorImage) _backgroundColorImage->Color = offer->BackgroundColor();
  CardParts::ShowSprite(_backgroundImage, offer->BackgroundSpriteId());
  CardParts::ShowSprite(_offerImage, offer->SpriteId());
  // A list set in the template wins over the search.
  if (_modules.empty()) _modules = Object().GetComponentsInChildren<OfferModuleBehaviour>(true);
  InitModules();
  offer->OnPurchased.Add(engine::Bind<&ShopOfferBehaviour::InitModules>(this));
}

void ShopOfferBehaviour::InitModules() {
  for (const auto& module : _modules) module->Init(_offer);
}

void ShopOfferBehaviour::OnReturnToPool() {
  for (const auto& module : _modules) module->OnReturnToPool();
  ReleaseOffer();
}

void ShopOfferBehaviour::ReleaseOffer() {
  // Has to name the same method and object as the Add in Init.
  if (_offer) _offer->OnPurchased.Remove(engine::Bind<&ShopOfferBehaviour::InitModules>(this));
  _offer = nullptr;
}
