/*
 * Fills three popups: one that explains an article, one that also sells it from the stock, and a
 * tooltip with a single message. The first two resolve their argument through ArticleOf and leave
 * the shortcut buttons to ArticleInfoHelper. The selling popup keeps its row and runs in a loop:
 * Refresh binds the buttons to amounts, SellArticle sends the command, and Refresh runs again
 * until the stock is zero.
 */
#include "ui/popups/common/ArticlePopups.h"

#include "app/managers/AssetManager.h"
#include "app/managers/SettingsManager.h"
#include "backend/localization/LocalizationBehaviour.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/warehouse/WarehouseCommands.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/popups/common/ArticleInfoHelper.h"
#include "utils/scene/GameObjectUtils.h"

namespace {

// Accepts an article id or a row as the first argument. An id is looked up in the definitions;
// anything that is neither makes the second cast throw std::bad_any_cast.
Row<ArticleDefinition> ArticleOf(const PopupArgs& args, const Definitions& definitions) {
  if (const auto* id = std::any_cast<std::int32_t>(&args.at(0))) return definitions.Get<ArticleDefinition>(*id);
  return std::any_cast<Row<ArticleDefinition>>(args[0]);
}

}  // namespace

void ArticleInfoPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  const Row<ArticleDefinition> article = ArticleOf(args, Context()->Definitions());
  GamePopupBehaviour::OnOpenPopup(args);
  ArticleImage->Sprite = Context()->AssetManager->GetArticleSprite(article->Id);
  LocalizationBehaviour::Handle(ArticleText, "GUI135")
      ->AddSuffix(" " + std::to_string(Context()->GetModel<IWarehouseModel>()->GetAmount(article->Id)));
  HeaderText->Value = LocalizationProvider::Translate(article->LocaKey);
  // The locked text is used only when a destination was found and is locked; an article without
  // one gets the unlocked text.
  InfoText->Value = LocalizationProvider::Translate(
      ArticleInfoHelper::IsDestinationLocked(*article, *Context()) ? LockedLocaKey : UnlockedLocaKey);
  ArticleInfoHelper::InitArticleShortcutButtons(*article, {NavigateButton, InfoObtainText},
                                                {NavigateButton2, InfoObtainText2}, *InfoObtainOtherText, *Context());
}

void ArticlePopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  // Has to come before Refresh, which reads the row without a check.
  _articleDefinition = ArticleOf(args, Context()->Definitions());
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
  for (const engine::Ref<engine::Image>& image : ArticleImages)
    image->Sprite = Context()->AssetManager->GetArticleSprite(_articleDefinition->Id);
  ArticleInfoHelper::InitArticleShortcutButtons(*_articleDefinition, {NavigateButton, NavigateText},
                                                {NavigateButton2, NavigateText2}, *NavigateTextOther, *Context());

  // From stock 12 this sells 10. The next Refresh finds 2 and offers "- 2". At stock 1 the amount
  // is 0, the button is off and the label goes back to "- 10".
  const std::int32_t several = stock >= 2 ? std::min(stock, 10) : 0;
  SetSellButton(SellOneButton, std::min(stock, 1));
  SetSellButton(SellTenButton, several);
  SellTenText->Value = fmt::format("- {}", several == 0 ? 10 : several);
  SetSellButton(SellAllButton, stock);
  // Selling the whole stock at once is offered in development mode only, though the button is
  // bound in either case.
  SellAllButton->Object().SetActive(Context()->SettingsManager->IsDevelopmentMode());
}

void ArticlePopupBehaviour::SetSellButton(const engine::Ref<engine::Button>& button, std::int32_t amount) {
  button->Interactable = amount > 0;
  // The action holds the amount by value, so it stays right only until the stock changes; Refresh
  // then binds it again.
  GameObjectUtils::SetOnClickListener(button, [this, amount] { SellArticle(amount); });
}

void ArticlePopupBehaviour::SellArticle(std::int32_t amount) {
  Context()->ProcessCommand(SellArticleInput{.ArticleId = _articleDefinition->Id, .Amount = amount});
  // The stock is asked for again instead of being worked out from the amount, so the popup follows
  // what the command really did.
  if (Stock() == 0) return OnClosePopup();
  Refresh();
}

void CityPlansTooltipBehaviour::Init() {
  TopMessage->Value = LocalizationProvider::Translate(TopMessageLoca, HighlightTagsBegin, HighlightTagsEnd);
}
