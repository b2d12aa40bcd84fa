/*
 * Turns a payment into an action built in layers and runs the outermost one. At the core lies the
 * caller's action; the stock check may put the way to the shop in its place, and a question may be
 * laid around the result. Stock and settings are read while the layers are built, not when the
 * player answers. Payments in other articles go another way: one popup offers the lacking part for
 * gems, and the stock is counted again at the answer.
 */
#include "app/payment/PaymentConfirmationManager.h"

#include "app/screens/InputManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/screens/TutorialManager.h"
#include "app/settings/SettingsManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/articles/ArticleUtils.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/dialogs/ConfirmArticlesPopupBehaviour.h"
#include "ui/framework/game/screens/InputManagerBehaviour.h"
#include "ui/framework/input/GameStandaloneInputModule.h"

using namespace GameSettingConst;

namespace {

std::string OrUsual(const PaymentConfirmationManager::Question& text) {
  return text ? *text : LocalizationProvider::Translate("GUI029");
}

/// The player's switch saves the question about what was clicked, not about what has just come under the mouse.
bool AsksBeforeGems(const PresentationContext& context) {
  // With the setting off, the question still comes when the input module reports the second of two
  // clicks or a fresh arrival, as such a click may not have been meant for this button.
  const GameStandaloneInputModule& input = context.InputManager->ActiveBehaviour->InputModule();
  return context.SettingsManager->PaymentGemConfirmationEnabled() || input.IsSecondOfTwoClicks() ||
         input.HasJustArrived();
}

}  // namespace

void PaymentConfirmationManager::PayForAction(ArticleVO price, Action successAction,
                                              const Question& customConfirmationText, bool ignoreConfirmationSetting) {
  // Gold skips the question altogether, so the custom text and the flag have no effect in this
  // branch.
  if (price.Id == SpecialArticles::Gold) {
    WrapNotEnough(price, successAction)();
  } else if (price.Id == SpecialArticles::Gems) {
    // The stock check lies inside the question: a player with too few gems who is asked at all
    // sees the question first and reaches the shop offer after agreeing.
    const Action pay = WrapNotEnough(price, successAction);
    WrapGemPaymentConfirmation(price.Amount, pay, customConfirmationText, ignoreConfirmationSetting)();
  } else {
    // The span over the parameter is enough, because PayInArticles copies the price before it
    // returns. The action here takes no argument, so the caller does not learn whether gems are to
    // be taken.
    PayInArticles(std::span(&price, 1), [successAction](bool) { successAction(); });
  }
}

void PaymentConfirmationManager::PayWithGems(std::int32_t gemPrice, Action successAction,
                                             const Question& customConfirmationText) {
  WrapGemPaymentConfirmation(gemPrice, std::move(successAction), customConfirmationText, false)();
}

void PaymentConfirmationManager::PayForArticles(const std::optional<MissingArticlesVO>& missingArticles,
                                                Action successAction, Action cancelAction) {
  // Nothing missing means success at once, without a popup. Missing articles that are not valid
  // end in the log, and then neither of the two actions runs.
  if (!missingArticles) {
    successAction();
  } else if (missingArticles->IsValid()) {
    Context().PopupManager->Open<ConfirmArticlesPopupBehaviour>()->Show(*missingArticles, successAction, cancelAction);
  } else {
    Log::Error("Something is trying to pay with gems for articles without gem price!");
  }
}

void PaymentConfirmationManager::PayInArticles(std::span<const ArticleVO> price, engine::Delegate<bool> successAction,
                                               Action cancelAction) {
  // The price is copied since the span may be gone when the popup is answered, and this count runs
  // again then.
  const auto countMissing = [this, price = std::vector(price.begin(), price.end())] {
    const auto warehouse = Context().GetModel<IWarehouseModel>();
    return warehouse->HasEnough(price) ? std::nullopt : warehouse->GetMissing(price);
  };
  const std::optional<MissingArticlesVO> missing = countMissing();
  // The stock can change while the popup is open. If 3 pieces were lacking and one has come in
  // since, the count of 2 differs from the offer and the whole method starts over with a new
  // popup. If nothing is lacking any more, the new round succeeds without asking and passes false.
  const auto answer = [=, this, price = std::vector(price.begin(), price.end())] {
    if (countMissing() != missing) return PayInArticles(price, successAction, cancelAction);
    successAction(missing.has_value());
  };
  PayForArticles(missing, Action(answer).OwnedBy(this), cancelAction);
}

void PaymentConfirmationManager::PayForSpeedUp(DateTime finishTime, std::int32_t priceCoefficient, Action successAction,
                                               const Question& customConfirmationText) {
  // Exactly 0 seconds left is not yet past and takes the free branch. Without the setting the
  // limit is 0, so that moment alone is free; with a limit of 300, 299.5 seconds are free and 301
  // are priced.
  const double remaining = (finishTime - Context().ServerTime()).TotalSeconds();
  if (remaining < 0) return;
  if (remaining <= Context().Definitions().GetGameSettingIntOrDefault(MODULE_GAME, SPEED_UP_FREE_LIMIT, 0)) {
    successAction();
    return;
  }
  // The stock is checked against the price of this moment, while the question gets the finish time
  // and the coefficient instead of a fixed amount.
  const ArticleVO price = GameModelExtensions::GetSpeedUpPrice(Context().GameModel(), remaining, priceCoefficient);
  const Action pay = WrapNotEnough(price, std::move(successAction));
  WrapSpeedUpPaymentConfirmation(finishTime, priceCoefficient, pay, customConfirmationText)();
}

void PaymentConfirmationManager::PayForTrainSpeedUp(DateTime finishTime, Action successAction,
                                                    const Question& customConfirmationText) {
  // A question is handed on in either case, so the usual one from OrUsual is not reached from
  // here.
  const std::string text = customConfirmationText.value_or("");
  PayForSpeedUp(finishTime, std::move(successAction), text.empty() ? LocalizationProvider::Translate("GUI360") : text);
}

// Opens nothing yet: the popup appears when the returned action is run. The wrapped action travels
// inside the properties, for the popup to run on consent.
template <class Properties>
PaymentConfirmationManager::Action PaymentConfirmationManager::AskFirst(Properties question) {
  return [this, question] { Context().PopupManager->Open<ConfirmationPopupBehaviour>()->Show(question); };
}

PaymentConfirmationManager::Action PaymentConfirmationManager::WrapGemPaymentConfirmation(
    std::int32_t amount, Action action, const Question& text, bool ignoreConfirmationSetting) {
  if (!ignoreConfirmationSetting && !AsksBeforeGems(Context())) return action;
  return AskFirst(ConfirmationGemsPopupProperties{OrUsual(text), amount, std::move(action)});
}

PaymentConfirmationManager::Action PaymentConfirmationManager::WrapSpeedUpPaymentConfirmation(
    DateTime finishTime, std::int32_t priceCoefficient, Action action, const Question& text) {
  // A running tutorial suppresses this question even for a fresh arrival under the mouse. Plain
  // gem payments have no such exception.
  if (!AsksBeforeGems(Context()) || Context().TutorialManager->IsTutorialActive()) return action;
  return AskFirst(ConfirmationSpeedUpPopupProperties{OrUsual(text), finishTime, priceCoefficient, std::move(action)});
}

// When the stock falls short the given action is dropped, not postponed: after a visit to the shop
// the player has to start the payment again.
PaymentConfirmationManager::Action PaymentConfirmationManager::WrapNotEnough(ArticleVO price, Action action) {
  if (Context().GetModel<IWarehouseModel>()->HasEnough(price)) return action;
  return Action([this, price] { OfferShop(price); }).OwnedBy(this);
}

void PaymentConfirmationManager::OfferShop(ArticleVO price) {
  const bool forGems = price.Id == SpecialArticles::Gems;
  // Counted when the offer opens, so a change of stock during the question before it is taken in.
  const ArticleVO missing = Context().GetModel<IWarehouseModel>()->GetMissing(price);
  // The close comes before the open, so that it cannot hit the offer itself.
  Context().PopupManager->CloseActual();
  Context().PopupManager->Open<ConfirmArticlesPopupBehaviour>()->ShowGoToShop(
      missing, Action([this, forGems] { VisitShop(forGems); }).OwnedBy(this), forGems ? "GUI037" : "GUI168");
}

void PaymentConfirmationManager::VisitShop(bool forGems) {
  // A price in anything but gems leads to the gold category.
  Context().ScreenNavigatorManager->NavigateToShop(forGems ? ShopCategoryOrder::Gems : ShopCategoryOrder::Gold);
}
