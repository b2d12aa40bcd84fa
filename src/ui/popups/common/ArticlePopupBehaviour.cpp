/*
 * Shows one stocked article and sells it in amounts taken from the stock. OnOpenPopup keeps the
 * row that all other methods need, so it has to run before them. Each sale sends a command and
 * then either refreshes the popup or closes it.
 */
#include "ui/popups/common/ArticlePopupBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/settings/SettingsManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/warehouse/WarehouseCommands.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/popups/common/ArticleInfoHelper.h"

void ArticlePopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  // Takes only a row; an article id in its place makes the cast throw std::bad_any_cast.
  _articleDefinition = std::any_cast<Row<ArticleDefinition>>(args.at(0));
  GamePopupBehaviour::OnOpenPopup(args);
  Refresh();
}

std::int32_t ArticlePopupBehaviour::Stock() const {
  return Context()->GetModel<IWarehouseModel>()->GetAmount(_articleDefinition->Id);
}

void ArticlePopupBehaviour::Refresh() {
  const std::int32_t stock = Stock();
  HeaderText->Value = LocalizationProvider::Translate(_articleDefinition->LocaKey);
  ArticleAmountText->Value = std::to_string(stock);
  StorageAmount->Value = std::to_string(stock);
  for (const engine::Ref<engine::Image>& image : ArticleImages)
    image->Sprite = Context()->AssetManager->GetArticleSprite(_articleDefinition->Id);
  ArticleInfoHelper::InitArticleShortcutButtons(*_articleDefinition, {NavigateButton, NavigateText},
                                                {NavigateButton2, NavigateText2}, *NavigateTextOther, *Context());

  // Stock 25 gives 10 and stock 7 gives 7. Stock 1 gives 0, which turns the button off because the
  // button for one covers that case; its label then reads "- 10".
  const std::int32_t several = stock >= 2 ? std::min(stock, 10) : 0;
  SetSellButton(SellOneButton, std::min(stock, 1));
  SetSellButton(SellTenButton, several);
  SellTenText->Value = fmt::format("- {}", several == 0 ? 10 : several);
  SetSellButton(SellAllButton, stock);
  SellAllButton->Object().SetActive(Context()->SettingsManager->IsDevelopmentMode());
}

void ArticlePopupBehaviour::SetSellButton(const engine::Ref<engine::Button>& button, std::int32_t amount) {
  button->Interactable = amount > 0;
  // The amount is fixed in the action, so the buttons have to be bound anew after each change of
  // the stock, as Refresh does.
  button->OnClick.Set([this, amount] { SellArticle(amount); });
}

void ArticlePopupBehaviour::SellArticle(std::int32_t amount) {
  Context()->ProcessCommand(SellArticleInput{.ArticleId = _articleDefinition->Id, .Amount = amount});
  // Reads the stock again after the command. At zero nothing is left to sell and the popup closes.
  if (Stock() == 0) return OnClosePopup();
  Refresh();
}
