/*
 * Draws the product buttons, the ingredients of one product and the player's stock against the
 * need. A product button starts locked or deselected, and its clicks switch its own state before
 * they pass the product to the handlers given in Init. The info panel builds a row for each
 * ingredient and reports back through one handler when it is closed. Stock figures are read when
 * the parts are set up or SetAmount is called, not on a timer.
 */
#include "ui/popups/production/ProductButtons.h"

#include "app/managers/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/popups/common/ArticleTiles.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/scene/TransformExtensions.h"
#include "utils/text/DebugId.h"
#include "utils/text/FormatExtensions.h"
#include "utils/text/RichTextUtils.h"

void ProductButtonBehaviour::Init(const Row<ProductDefinition>& product, Action onSelect, Action onConfirm) {
  _product = product;
  const auto article = Context()->Definitions().Get<ArticleDefinition>(product->Id);
  ArticleIcon->Sprite = Context()->AssetManager->GetArticleSprite(article->Id);

  // The required level itself is enough: for level 8, a player at 7 is locked out and one at 8 is
  // not.
  const bool isLocked = Context()->GetModel<IPlayerModel>()->Level() < article->LevelRequirement;
  SelectButton->Interactable = !isLocked;
  MainStateMachine->SetState(isLocked ? StateLocked : StateDeselected);
  if (isLocked) {
    LevelRequirementText->Value =
        fmt::format("{}\n{}", LocalizationProvider::Translate("GUI129"), article->LevelRequirement);
    // A locked button needs no duration, amount or click handlers, since it is not interactable.
    return;
  }
  DurationText->Value = FormatExtensions::FormatTime(TimeSpan::FromSeconds(product->CraftTime));
  ArticleAmountText->Value = fmt::format("{}x", product->Product().Amount);
  SelectButton->OnClick.Set([this, onSelect] {
    // The state changes before the handler runs, so the handler has the last word on it.
    Select(true);
    onSelect(_product);
  });
  ConfirmButton->OnClick.Set([this, onConfirm] {
    Select(false);
    onConfirm(_product);
  });
}

void ProductButtonBehaviour::Select(bool isSelected) {
  MainStateMachine->SetState(isSelected ? StateSelected : StateDeselected);
  if (isSelected) ConfirmButton->Select();
}

void ProductInfoArticleBehaviour::Init(const ArticleVO& ingredient) {
  ArticleButton->Init(ingredient, true);
  SetAmount(ingredient);
}

void ProductInfoArticleBehaviour::SetAmount(const ArticleVO& ingredient) {
  const std::int32_t owned = Context()->GetModel<IWarehouseModel>()->GetAmount(ingredient.Id);
  std::string stock = owned < 1000 ? std::to_string(owned) : "999+";
  // Compares the real count, not the capped text: 1100 owned of 1200 needed reads 999+/1200, with
  // the stock in red.
  if (owned < ingredient.Amount) stock = RichTextUtils::Colorize(stock, {1, 0, 0, 1});
  ArticleText->Value = fmt::format("{}/{}", stock, ingredient.Amount);
}

void ProductInfoBehaviour::Init(const Row<ProductDefinition>& product, engine::Delegate<> onDeselect) {
  // Stored before the check, so Product() is empty too once the panel hides for lack of one.
  _product = product;
  _onDeselect = std::move(onDeselect);
  if (!product) return Object().SetActive(false);

  TransformExtensions::DestroyChildren(*ArticlesParent);
  ProductName->Value =
      LocalizationProvider::Translate(Context()->Definitions().Get<ArticleDefinition>(product->Id)->LocaKey);
  // Appended to the name, so it has to follow the assignment above.
  if (Context()->IsDebug()) StringExtensions::AppendDebugId(*ProductName, product->Id);
  for (const ArticleVO& ingredient : product->Articles())
    GameObjectUtils::InstantiatePrefab(*ArticlesParent, ArticlePrefab).Init(ingredient);
  YouOwnText->Value = fmt::format("{} {}", LocalizationProvider::Translate("GUI135"),
                                  Context()->GetModel<IWarehouseModel>()->GetAmount(product->Id));
  CloseButton->OnClick.Set(engine::Bind<&ProductInfoBehaviour::OnDeselect>(this));
}

void ProductInfoBehaviour::OnDeselect() {
  Object().SetActive(false);
  _onDeselect();
}
