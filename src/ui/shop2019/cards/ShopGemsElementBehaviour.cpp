/*
 * Fills a card for a pack of gems from its offer row: title, picture, gem count and a button that
 * stays disabled. Init does all the work and keeps the row, which HasId compares later.
 */
#include "ui/shop2019/cards/ShopGemsElementBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferGemDefinition.h"
#include "model/shop/ShopModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"

void ShopGemsElementBehaviour::Init(const Row<OfferGemDefinition>& offer) {
  _offer = offer;
  OfferDisplay::SetText(TitleText, LocalizationProvider::Translate(offer->LocaKey));
  OfferImage->Sprite = Context()->AssetManager->GetSprite(offer->SpriteId);
  const RewardVO& reward = offer->Reward();
  // Takes the first gem item of the reward; with none, the label shows 0.
  const auto gems =
      std::ranges::find_if(reward, [](const ItemVO& item) { return item.ToArticle().Id == SpecialArticles::Gems; });
  OfferDisplay::SetTitle(GemCountLabel, std::to_string(gems == reward.end() ? 0 : gems->Amount), offer->Id, *Context());
  BuyButton->InitBuyWithHardCurrency({}, LocalizationProvider::Translate("SHOP_NOT_FOR_SALE")).SetEnabled(false);
}

// Reads the row kept by Init, so Init must come first.
bool ShopGemsElementBehaviour::HasId(std::int32_t id) const { return _offer->Id == id; }
