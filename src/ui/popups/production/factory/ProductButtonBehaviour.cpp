/*
 * Fills a product button and turns its two taps into callbacks. Init compares the player's level
 * with the article's requirement and leaves the button either locked or deselected. On an open
 * button the first tap selects and reports the product, and the confirm tap deselects it and then
 * reports it.
 */
#include "ui/popups/production/factory/ProductButtonBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "utils/text/FormatExtensions.h"

void ProductButtonBehaviour::Init(const Row<ProductDefinition>& product, Action onSelect, Action onConfirm) {
  _product = product;
  const auto article = Context()->Definitions().Get<ArticleDefinition>(product->Id);
  ArticleIcon->Sprite = Context()->AssetManager->GetArticleSprite(article->Id);

  // A requirement of 5 locks the button at level 4 and opens it at level 5.
  const bool isLocked = Context()->GetModel<IPlayerModel>()->Level() < article->LevelRequirement;
  SelectButton->Interactable = !isLocked;
  MainStateMachine->SetState(isLocked ? StateLocked : StateDeselected);
  if (isLocked) {
    LevelRequirementText->Value =
        fmt::format("{}\n{}", LocalizationProvider::Translate("GUI129"), article->LevelRequirement);
    // A locked button leaves here with its icon and level text; its click handlers, duration and
    // amount are not set.
    return;
  }
  DurationText->Value = FormatExtensions::FormatTime(TimeSpan::FromSeconds(product->CraftTime));
  ArticleAmountText->Value = fmt::format("{}x", product->Product().Amount);
  SelectButton->OnClick.Set([this, onSelect] {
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
