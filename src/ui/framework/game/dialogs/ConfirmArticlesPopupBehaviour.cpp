/*
 * Fills a popup that asks about a list of articles, with a gem price, a plain confirm button, or
 * both. The shorter ways to show it all end in the longest Show, which sets every part anew, so
 * nothing remains from an earlier question. Both buttons lead to OnConfirm, which passes on to the
 * base class or, when gems are short, turns the same popup into a way to the shop.
 * _gemPriceOfMissing decides whether gems are checked.
 */
#include "ui/framework/game/dialogs/ConfirmArticlesPopupBehaviour.h"

#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"

namespace {

// An empty key stays empty and is not looked up.
std::string TextOf(const std::string& key) { return key.empty() ? key : LocalizationProvider::Translate(key); }

// The result is used without a test, so each button needs a text among its children.
engine::Text& LabelOf(const engine::Ref<engine::Button>& button) {
  return *button->Object().GetComponentInChildren<engine::Text>(true);
}

}  // namespace

void ConfirmArticlesPopupBehaviour::Awake() {
  QuestionPopupBehaviour::Awake();
  GemsButton->OnClick.Set(engine::Bind<&ConfirmArticlesPopupBehaviour::OnConfirm>(this));
  ConfirmButton->OnClick.Set(engine::Bind<&ConfirmArticlesPopupBehaviour::OnConfirm>(this));
}

void ConfirmArticlesPopupBehaviour::Show(const std::string& headerLoca, const std::string& moreInfoLoca,
                                         const std::string& confirmBtnLoca, const std::vector<ArticleVO>& articles,
                                         ArticleVO price, engine::Delegate<> confirmAction,
                                         engine::Delegate<> cancelAction, bool showArticles) {
  // Dropped first, or the price of an earlier question would make OnConfirm check gems for this
  // one.
  _gemPriceOfMissing.reset();
  _confirmAction = std::move(confirmAction);
  _cancelAction = std::move(cancelAction);
  HeaderText->Value = TextOf(headerLoca);
  MoreInfoText->Value = TextOf(moreInfoLoca);
  LabelOf(ConfirmButton).Value = TextOf(confirmBtnLoca);
  LabelOf(GemsButton).Value = std::to_string(price.Amount);
  SetArticles(articles);
  // An empty key hides its panel: the form for missing articles passes two, which leaves the gem
  // button as the one way to confirm.
  MoreInfoPanel->SetActive(!moreInfoLoca.empty());
  ConfirmPanel->SetActive(!confirmBtnLoca.empty());
  GemsPanel->SetActive(price.IsValid());
  Articles->SetActive(showArticles);
}

void ConfirmArticlesPopupBehaviour::Show(const std::string& headerLoca, const std::string& moreInfoLoca,
                                         const std::string& confirmBtnLoca, const std::vector<ArticleVO>& articles,
                                         engine::Delegate<> confirmAction) {
  Show(headerLoca, moreInfoLoca, confirmBtnLoca, articles, {}, std::move(confirmAction), {}, false);
}

void ConfirmArticlesPopupBehaviour::Show(const MissingArticlesVO& missingArticles, engine::Delegate<> confirmAction,
                                         engine::Delegate<> cancelAction) {
  Show("GUI845", "", "", missingArticles.Articles, missingArticles.GemPrice, std::move(confirmAction),
       std::move(cancelAction), false);
  // Only after Show, which clears it.
  _gemPriceOfMissing = missingArticles.GemPrice;
}

void ConfirmArticlesPopupBehaviour::ShowGoToShop(ArticleVO missingGems, engine::Delegate<> confirmAction,
                                                 const std::string& headerLocaKey) {
  // The cancel action is passed by value, so it is copied before Show overwrites the member, and
  // cancelling still runs the action of the first question.
  Show(headerLocaKey, "CONFIRMATION_MISSING", "GUI002", {missingGems}, {}, std::move(confirmAction), _cancelAction,
       false);
}

void ConfirmArticlesPopupBehaviour::SetArticles(const std::vector<ArticleVO>& articles) {
  for (engine::SceneObject* old : ArticlesParent->Children()) {
    // Hidden as well as destroyed, so old items do not appear beside the new ones if their removal
    // takes effect later.
    old->SetActive(false);
    old->Destroy();
  }
  ArticlesParent->SetActive(!articles.empty());
  for (const ArticleVO& article : articles) engine::Instantiate(ArticlePrefab, ArticlesParent.get()).Init(article);
}

void ConfirmArticlesPopupBehaviour::OnConfirm() {
  const auto warehouse = Context()->GetModel<IWarehouseModel>();
  // The stock is read at the tap, not when the popup opened. With a price of 30 and 12 gems in
  // stock, the popup asks again for the missing 18. That Show also clears the price, so the next
  // confirm goes straight to the base class.
  if (!_gemPriceOfMissing || warehouse->HasEnough(*_gemPriceOfMissing)) return QuestionPopupBehaviour::OnConfirm();
  const auto openShop = [] { Context()->ScreenNavigatorManager->NavigateToShop(ShopCategoryOrder::Gems); };
  // Opening the shop replaces the confirm action, so the first purchase is not carried out by this
  // route.
  ShowGoToShop(warehouse->GetMissing(*_gemPriceOfMissing), openShop, "GUI037");
}
