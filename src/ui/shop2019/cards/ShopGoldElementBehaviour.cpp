#include "ui/shop2019/cards/ShopGoldElementBehaviour.h"

#include "app/managers/ArticleAnimatorManager.h"
#include "app/managers/AssetManager.h"
#include "app/presentation/TryProcessCommand.h"
#include "model/definitions/OfferGoldDefinition.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/ShopPayment.h"

void ShopGoldElementBehaviour::Init(const Row<OfferGoldDefinition>& offer) {
  _offer = offer;
  _goldValue = Context()->GetModel<IShopModel>()->CalculateGoldFromOffer(*offer);
  OfferImage->Sprite = Context()->AssetManager->GetSprite(offer->SpriteId);
  OfferDisplay::SetTitle(GoldCountLabel, std::to_string(_goldValue), offer->Id, *Context());
  PriceText->Value = std::to_string(offer->PriceArticleAmount);
  BuyButton->OnClick.Set(engine::Bind<&ShopGoldElementBehaviour::OnBuyButtonClicked>(this));
}

bool ShopGoldElementBehaviour::HasId(std::int32_t id) const { return _offer->Id == id; }

void ShopGoldElementBehaviour::OnBuyButtonClicked() {
  ShopPayment::Pay(*Context(), _offer->Price(),
                   engine::Bind<&ShopGoldElementBehaviour::OnPaymentConfirmationSuccess>(this));
}

void ShopGoldElementBehaviour::OnPaymentConfirmationSuccess() {
  if (!TryProcessCommand(*Context(), BuyGoldInput{_offer->Id})) return;
  Context()->ArticleAnimatorManager->AnimateCollect({SpecialArticles::Gold, _goldValue}, 0.5f);
}
