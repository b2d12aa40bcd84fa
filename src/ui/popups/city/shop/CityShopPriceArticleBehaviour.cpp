/*
 * Fills one price entry in a single pass: Init looks up the article's sprite and asks the
 * warehouse whether the stock covers the amount, then Show writes both and recolours the text only
 * when it does not.
 */
#include "ui/popups/city/shop/CityShopPriceArticleBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"

void CityShopPriceArticleBehaviour::Init(const ArticleVO& article) {
  Show(Context()->AssetManager->GetArticleSprite(article.Id), article.Amount,
       Context()->GetModel<IWarehouseModel>()->HasEnough(article));
}

void CityShopPriceArticleBehaviour::Show(const engine::Ref<engine::Sprite>& icon, std::int32_t amount, bool isEnough) {
  ImageAndText.Set(icon, std::to_string(amount));
  if (!isEnough) ImageAndText.Text->Color = NotEnoughArticlesColor;
}
