/*
 * Shows a pack of gold and sells it. Init asks the shop model how much gold the offer gives and
 * binds the button. A tap goes through ShopPayment, then the buy command, and ends with the
 * collect animation. The steps after the tap work on copies, not on the card.
 */
#include "ui/shop2019/cards/ShopGoldElementBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/AssetManager.h"
#include "app/presentation/IfUnchanged.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferGoldDefinition.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/ShopPayment.h"

void ShopGoldElementBehaviour::Init(const Row<OfferGoldDefinition>& offer) {
  _offer = offer;
  OfferDisplay::SetText(TitleText, LocalizationProvider::Translate(offer->LocaKey));
  const std::int32_t gold = Context()->GetModel<IShopModel>()->CalculateGoldFromOffer(*offer);
  OfferImage->Sprite = Context()->AssetManager->GetSprite(offer->SpriteId);
  OfferDisplay::SetTitle(GoldCountLabel, std::to_string(gold), offer->Id, *Context());
  PriceText->Value = std::to_string(offer->PriceArticleAmount);
  BuyButton->OnClick.Set(engine::Bind<&ShopGoldElementBehaviour::OnBuyButtonClicked>(this));
}

bool ShopGoldElementBehaviour::HasId(std::int32_t id) const { return _offer->Id == id; }

void ShopGoldElementBehaviour::OnBuyButtonClicked() {
  // The lambdas capture this local row instead of the card, so they don't touch its fields if it
  // is gone or refilled by then.
  const Row<OfferGoldDefinition> offer = _offer;
  const auto gold = [offer] { return Context()->GetModel<IShopModel>()->CalculateGoldFromOffer(*offer); };
  // The gold is worked out again on confirmation, before the buy command runs, and that figure is
  // animated.
  ShopPayment::Pay(*Context(), offer->Price(),
                   IfUnchanged(gold, [offer, gold] { OnPaymentConfirmationSuccess(offer->Id, gold()); }));
}

void ShopGoldElementBehaviour::OnPaymentConfirmationSuccess(std::int32_t offerId, std::int32_t gold) {
  // A refused command ends here, so no gold flies without a purchase.
  if (!Context()->ProcessCommand(BuyGoldInput{offerId})) return;
  Context()->ArticleAnimatorManager->AnimateCollect({SpecialArticles::Gold, gold}, 0.5f);
}
