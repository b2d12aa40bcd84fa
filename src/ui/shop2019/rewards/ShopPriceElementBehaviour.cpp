/*
 * Shows the price of an offer as text with the icon of its article, either through ShopOfferUtils
 * or directly from a pack.
 */
#include "ui/shop2019/rewards/ShopPriceElementBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "ui/framework/game/conditions/ShopOfferUtils.h"
#include "ui/shop/offers/OfferDisplay.h"

void ShopPriceElementBehaviour::Init(const OfferContainerDefinition& offer) {
  ShopOfferUtils::RefreshPriceText(PriceText, offer, *Context());
  ShopOfferUtils::RefreshPriceArticleIcon(PriceArticleImage, offer, *Context());
}

void ShopPriceElementBehaviour::Init(const OfferSpecialPackDefinition& pack) {
  // Set on every call, so an element hidden for a pack without a valid price reappears for the
  // next pack that has one.
  Object().SetActive(pack.Price().IsValid());
  PriceText->Value = OfferDisplay::Price(pack);
  PriceArticleImage->Sprite = Context()->AssetManager->GetArticleSprite(pack.Price());
}
