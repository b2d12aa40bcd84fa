/*
 * Stands between a tap on a price and the purchase. PayOrWatch sends a video price to the ads and
 * everything else to Pay, which checks the stock and then either asks about gems or runs the
 * action at once. Nothing here deducts the price itself, so the action has to issue the purchase.
 */
#include "ui/shop/offers/ShopPayment.h"

#include "app/ads/AdSdkManager.h"
#include "app/payment/PaymentConfirmationManager.h"
#include "app/presentation/GameFormatUtils.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/trains/TrainModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/dialogs/ConfirmationPopupBehaviour.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/popups/depot/DepotPopup2019Behaviour.h"

bool ShopPayment::CheckStock(const PresentationContext& context, ArticleVO price) {
  // An empty price passes without asking the warehouse, so free things never raise the
  // notification.
  if (price.IsEmpty() || context.GetModel<IWarehouseModel>()->HasEnough(price)) return true;
  FloatingNotificationTextProvider::ShowText(GameFormatUtils::FormatMissing(price.Id));
  return false;
}

bool ShopPayment::CheckDepot(PresentationContext& context) {
  using Texts = LocalizationProvider;
  if (!context.GetModel<ITrainModel>()->IsDepotLimitReached()) return true;
  context.PopupManager->Open<ConfirmationPopupBehaviour>()->Show(ConfirmationCustomPopupProperties{
      // The delegate keeps a reference to the context, which must outlive the popup. The caller's
      // own action is not resumed after the visit to the depot.
      Texts::Translate("GUI157"), Texts::Translate("GUI001"), Texts::Translate("GUI159"),
      [&context] { context.PopupManager->Open<DepotPopup2019Behaviour>(); }});
  return false;
}

void ShopPayment::Pay(PresentationContext& context, ArticleVO price, engine::Delegate<> action) {
  if (!CheckStock(context, price)) return;
  if (price.Id == SpecialArticles::Gems) {
    // The action may run after Pay has returned, or not at all, so callers must put all follow-up
    // work inside it.
    context.PaymentConfirmationManager->PayWithGems(price.Amount, std::move(action));
  } else {
    action();
  }
}

void ShopPayment::PayOrWatch(PresentationContext& context, ArticleVO price, VideoRewardType video,
                             engine::Delegate<> action) {
  if (price.Id != SpecialArticles::VideoReward) return Pay(context, price, std::move(action));
  context.AdManager->ShowRewardedVideo(*context.Definitions().Get<VideoRewardDefinition>(video),
                                       [action](bool) { action(); });
}
