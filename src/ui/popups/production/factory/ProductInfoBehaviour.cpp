/*
 * Fills the panel for a selected product with its name, its ingredients and the amount owned. Each
 * ingredient gets its own element, which compares the warehouse stock with the amount needed.
 * Closing the panel hides it and reports back through the delegate given to Init.
 */
#include "ui/popups/production/factory/ProductInfoBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/scene/TransformExtensions.h"
#include "utils/text/DebugId.h"
#include "utils/text/RichTextUtils.h"

void ProductInfoArticleBehaviour::Init(const ArticleVO& ingredient) {
  ArticleButton->Init(ingredient, true);
  SetAmount(ingredient);
}

void ProductInfoArticleBehaviour::SetAmount(const ArticleVO& ingredient) {
  const std::int32_t owned = Context()->GetModel<IWarehouseModel>()->GetAmount(ingredient.Id);
  // 999 is written out, 1000 becomes "999+".
  std::string stock = owned < 1000 ? std::to_string(owned) : "999+";
  // Compares the real stock, not the shortened text: 1500 owned of 2000 needed gives a coloured
  // "999+" before "/2000".
  if (owned < ingredient.Amount) stock = RichTextUtils::Colorize(stock, MissingColor);
  ArticleText->Value = fmt::format("{}/{}", stock, ingredient.Amount);
}

void ProductInfoBehaviour::Init(const Row<ProductDefinition>& product, engine::Delegate<> onDeselect) {
  _product = product;
  _onDeselect = std::move(onDeselect);
  // No product hides the panel and leaves its old content; a product fills it but does not
  // activate it.
  if (!product) return Object().SetActive(false);

  // The elements of the previous product have to go before new ones are added.
  TransformExtensions::DestroyChildren(*ArticlesParent);
  ProductName->Value =
      LocalizationProvider::Translate(Context()->Definitions().Get<ArticleDefinition>(product->Id)->LocaKey);
  if (Context()->IsDebug()) StringExtensions::AppendDebugId(*ProductName, product->Id);
  for (const ArticleVO& ingredient : product->Articles())
    GameObjectUtils::InstantiatePrefab(*ArticlesParent, ArticlePrefab).Init(ingredient);
  YouOwnText->Value = fmt::format("{} {}", LocalizationProvider::Translate("GUI135"),
                                  Context()->GetModel<IWarehouseModel>()->GetAmount(product->Id));
  CloseButton->OnClick.Set(engine::Bind<&ProductInfoBehaviour::OnDeselect>(this));
}

void ProductInfoBehaviour::OnDeselect() {
  // Hidden first, so the callback already finds the panel closed.
  Object().SetActive(false);
  _onDeselect();
}
