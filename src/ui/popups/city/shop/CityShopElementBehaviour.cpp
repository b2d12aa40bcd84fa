/*
 * Fills what the shop cards have in common: title, new label, price list and the single button
 * that serves for buying and for placing. InitCommonElements comes first and sets the id and the
 * button by which the list finds a card. The choice between paying normally, paying with hard
 * currency and a disabled button is made once, in InitBuyButton.
 */
#include "ui/popups/city/shop/CityShopElementBehaviour.h"

#include "app/badges/PlayerMemory.h"
#include "app/payment/PaymentConfirmationManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/player/PlayerModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/city/shop/CityShopPriceArticleBehaviour.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/text/DebugId.h"

void CityShopElementBehaviour::InitCommonElements(std::int32_t id) {
  _id = id;
  ElementButton = BuyButton->ButtonElement;
}

void CityShopElementBehaviour::InitTitle(const std::string& locaKey, std::int32_t definitionId) {
  TitleText->Value = LocalizationProvider::Translate(locaKey);
  if (Context()->IsDebug()) StringExtensions::AppendDebugId(*TitleText, definitionId);
}

void CityShopElementBehaviour::InitNewLabel(std::int32_t unlockLevel) {
  // The level must match exactly: at level 7 a building unlocked at level 5 is no longer new.
  NewLabel->SetActive(!PlayerMemory(*Context()).HasVisitedCityShop() &&
                      Context()->GetModel<IPlayerModel>()->Level() == unlockLevel);
}

bool CityShopElementBehaviour::InitPricePanel(std::span<const ArticleVO> price,
                                              const engine::Ref<CityShopPriceArticleBehaviour>& prefab) {
  PricePanel->SetActive(true);
  bool isShown = false;
  for (const ArticleVO& article : price) {
    // A price of 20 Population and 500 of another article gives one entry and true. Population
    // alone gives no entry and false, though the panel itself stays active.
    if (article.Id == SpecialArticles::Population || article.Id == SpecialArticles::Free) continue;
    GameObjectUtils::InstantiatePrefab(*PriceArticlesParent, prefab).Init(article);
    isShown = true;
  }
  return isShown;
}

void CityShopElementBehaviour::InitBuyButton(const std::vector<ArticleVO>& price, bool isUnlocked,
                                             const char* captionKey, const char* disabledKey,
                                             engine::Delegate<> onBuy) {
  const auto warehouse = Context()->GetModel<IWarehouseModel>();
  // The click comes after this call has returned, so the price and the action are copied.
  // CheckRoom runs at the click, not now, and stops before any payment is asked for.
  const auto pay = [this, price, onBuy] {
    if (!CheckRoom()) return;
    Context()->PaymentConfirmationManager->PayInArticles(price, [onBuy](bool) { onBuy(); });
  };
  const bool hasEnough = warehouse->HasEnough(price);
  // Hard currency can replace missing articles but not an unmet condition, so a locked card never
  // takes this way. It returns early and leaves the enabled state and the disabled label as they
  // are.
  if (isUnlocked && !hasEnough && warehouse->GetMissing(price).value_or(MissingArticlesVO{}).IsValid()) {
    BuyButton->InitBuyWithHardCurrency(pay, LocalizationProvider::Translate("GUI311"));
    return;
  }
  BuyButton->InitBuyWithSoftCurrency(pay, LocalizationProvider::Translate(captionKey));
  // Here something may be missing that hard currency cannot replace, so being unlocked is not
  // enough.
  BuyButton->SetEnabled(isUnlocked && hasEnough);
  BuyButton->OverrideDisabledLabel(LocalizationProvider::Translate(disabledKey));
}

// Placing costs nothing: the action goes to the button directly, without CheckRoom or a payment.
void CityShopElementBehaviour::InitPlaceButton(engine::Delegate<> onPlace) {
  BuyButton->InitBuyWithSoftCurrency(std::move(onPlace), LocalizationProvider::Translate("GUI341"));
}
