/*
 * Decides how a buy button looks and whether a tap goes through. Init dresses the button and sets
 * its state, which is refreshed later by a change of the price's article or when the time of a
 * claim comes. A tap on a price in articles can lead through two dialogs, one to pay for missing
 * articles and one to confirm spending gems, before the callback gets its answer.
 */
#include "ui/framework/buttons/BuyButtonStrategies.h"

#include "app/managers/AssetManager.h"
#include "app/managers/PaymentConfirmationManager.h"
#include "app/managers/SettingsManager.h"
#include "app/presentation/GameFormatUtils.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/dialogs/ConfirmationPopupBehaviour.h"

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
  const auto warehouse = Context.GetModel<IWarehouseModel>();
  if (warehouse->HasEnough(_price)) return Confirm(callback);
  // The warehouse takes a list of prices, so the single one is passed as a span of length 1.
  const std::optional<MissingArticlesVO> missing = warehouse->GetMissing(std::span(&_price, 1));
  if (!missing || !missing->IsValid()) {
    callback(false);
  } else if (!IsAvailable()) {
    callback(true);  // for the action of the disabled button
  } else {
    // Confirm reads members, so this action is tied to the strategy, while the refusal needs only
    // the callback.
    Context.PaymentConfirmationManager->PayForArticles(
        missing, engine::Delegate<>([this, callback] { Confirm(callback); }).OwnedBy(this),
        [callback] { callback(false); });
  }
}

void BuyWithArticlesStrategy::Confirm(const Outcome& callback) {
  // Only gems are asked about, and only if the setting wants it. An unavailable article skips the
  // question, as there is no purchase to confirm.
  if (_price.Id != SpecialArticles::Gems || !Context.SettingsManager->PaymentGemConfirmationEnabled() ||
      !IsAvailable()) {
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
  // This has to follow UpdateState, whose caption would otherwise replace the countdown. The
  // scheduled UpdateState brings the caption back.
  if (_showTimer) button.SetContent(_availableFrom);
}

void ClaimStrategy::UpdateState() {
  // The scheduled call may come when there is no button any more.
  if (!Button) return;
  Button->SetEnabled(_availableFrom <= Context.ServerTime());
  Button->SetContent(LocalizationProvider::Translate(CaptionKeyOf(_type)));
}
