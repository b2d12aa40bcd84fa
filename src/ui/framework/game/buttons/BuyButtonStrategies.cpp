/*
 * Two ways to pay behind a buy button: a price in one article, and a claim that is free from a
 * time on. Init runs the base first, because UpdateState works on Button, and then fills in
 * content and state. The price follows the stock through events, the claim is refreshed once by
 * the scheduler. A tap on a price answers through its callback, with true to go on and false to
 * stop.
 */
#include "ui/framework/game/buttons/BuyButtonStrategies.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/GameFormatUtils.h"
#include "app/settings/SettingsManager.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/dialogs/ConfirmationPopupBehaviour.h"
#include "ui/shop/offers/ShopPayment.h"

void BuyWithArticlesStrategy::Init(BuyButtonBehaviour& button) {
  BuyButtonStrategy::Init(button);
  button.SetStyle(_price.Id == SpecialArticles::Gems ? ButtonStyle::PositiveLarge : ButtonStyle::NeutralLarge);
  button.SetContent(GameFormatUtils::FormatArticle(_price), Context.AssetManager->GetArticleSprite(_price.Id));
  UpdateState();
  Context.EventAggregator()->Register(engine::Bind<&BuyWithArticlesStrategy::OnArticleChanged>(this));
}

void BuyWithArticlesStrategy::UpdateState() {
  Button->SetEnabled(Context.GetModel<IWarehouseModel>()->HasEnough(_price) && IsAvailable());
}

void BuyWithArticlesStrategy::OnArticleChanged(const WarehouseModel::OnArticleChanged& event) {
  if (Button && event.ArticleId == _price.Id) UpdateState();
}

void BuyWithArticlesStrategy::OnButtonClick(const Outcome& callback) {
  // Asked again at the tap, since UpdateState runs only at Init and when the stock of this article
  // changes.
  if (!IsAvailable()) {
    callback(true);  // for the action of the disabled button
  } else if (ShopPayment::CheckStock(Context, _price)) {
    Confirm(callback);
  } else {
    callback(false);
  }
}

// With the setting on, a price of 50 gems opens the popup and its answer becomes the outcome; 50
// of another article passes at once.
void BuyWithArticlesStrategy::Confirm(const Outcome& callback) {
  if (_price.Id != SpecialArticles::Gems || !Context.SettingsManager->PaymentGemConfirmationEnabled()) {
    callback(true);
    return;
  }
  Context.PopupManager->Open<ConfirmationPopupBehaviour>()->Show(
      ConfirmationGemsPopupProperties{LocalizationProvider::Translate("GUI029"), _price.Amount,
                                      [callback] { callback(true); }, [callback] { callback(false); }});
}

void ClaimStrategy::Init(BuyButtonBehaviour& button) {
  BuyButtonStrategy::Init(button);
  UpdateState();
  if (_availableFrom <= Context.ServerTime()) return;
  Context.Scheduler()->ScheduleOnce(engine::Bind<&ClaimStrategy::UpdateState>(this), _availableFrom);
  // Has to follow UpdateState, which sets the caption; the scheduled run puts the caption back
  // when the time has come.
  if (_showTimer) button.SetContent(_availableFrom);
}

void ClaimStrategy::UpdateState() {
  if (!Button) return;
  Button->SetEnabled(_availableFrom <= Context.ServerTime());
  Button->SetContent(LocalizationProvider::Translate(CaptionKeyOf(_type)));
}
