/*
 * Shows the cards for gems and for gold. Init fills a card from its offer, and HasId compares with
 * that offer's id, so Init has to come first. Gem cards show the amount but sell nothing. A gold
 * card goes from click to payment to command, and then animates the gold it calculated in Init.
 */
#include "ui/shop2019/cards/CurrencyCards.h"

#include "app/managers/ArticleAnimatorManager.h"
#include "app/managers/AssetManager.h"
#include "app/presentation/TryProcessCommand.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferGemDefinition.h"
#include "model/definitions/OfferGoldDefinition.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/ShopPayment.h"

void ShopGemsElementBehaviour::Init(const Row<OfferGemDefinition>& offer) {
  _offer = offer;
  OfferImage->Sprite = Context()->AssetManager->GetSprite(offer->SpriteId);
  const RewardVO& reward = offer->Reward();
  // The reward can hold several items, so the gems are searched for; without them the title says
  // 0.
  const auto gems =
      std::ranges::find_if(reward, [](const ItemVO& item) { return item.ToArticle().Id == SpecialArticles::Gems; });
  OfferDisplay::SetTitle(GemCountLabel, std::to_string(gems == reward.end() ? 0 : gems->Amount), offer->Id, *Context());
  // No action lies behind this button: it carries the not-for-sale text and is disabled.
  BuyButton->InitBuyWithHardCurrency({}, LocalizationProvider::Translate("SHOP_NOT_FOR_SALE")).SetEnabled(false);
}

bool ShopGemsElementBehaviour::HasId(std::int32_t id) const { return _offer->Id == id; }

void ShopGoldElementBehaviour::Init(const Row<OfferGoldDefinition>& offer) {
  _offer = offer;
  // Kept, so that the animation after the purchase shows the same amount as the title.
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
  // A refused command ends here, so that no gold is animated that the player did not get.
  if (!TryProcessCommand(*Context(), BuyGoldInput{_offer->Id})) return;
  Context()->ArticleAnimatorManager->AnimateCollect({SpecialArticles::Gold, _goldValue}, 0.5f);
}
