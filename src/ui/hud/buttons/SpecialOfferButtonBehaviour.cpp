/*
 * Shows a countdown button for special offers and leads to the matching shop category. Special
 * groups take precedence; dispatcher packs are looked at only when there are no groups.
 * RefreshCountDown settles visibility, time and target together, and the click uses the target it
 * left behind.
 */
#include "ui/hud/buttons/SpecialOfferButtonBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "ui/shop/ShopStock.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void SpecialOfferButtonBehaviour::Start() {
  MainButton->OnClick.Set(engine::Bind<&SpecialOfferButtonBehaviour::OnMainButtonClicked>(this));
  RegisterEvent<&SpecialOfferButtonBehaviour::OnOfferReceived>();
  RefreshCountDown();
}

void SpecialOfferButtonBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) RefreshCountDown();
}

void SpecialOfferButtonBehaviour::RefreshCountDown() {
  const SpecialOfferGroupList groups = ShopStock::SpecialGroups(*Context());
  bool isVisible = !groups.empty();
  DateTime firstEnd = DateTime::MaxValue();
  for (const auto& group : groups) firstEnd = std::min(firstEnd, group->Availability().ExpiresAt);
  _onlyDispatcherOffers = groups.empty();
  if (_onlyDispatcherOffers) {
    // Event packs don't show the button by themselves, but their ends count. With an event pack
    // ending in 1 hour and another pack in 3, the button shows and counts down from 1 hour.
    for (const auto& [offer, eventDispatcher] : ShopStock::DispatcherPacks(*Context())) {
      isVisible |= !eventDispatcher;
      firstEnd = std::min(firstEnd, offer->GroupData->Availability().ExpiresAt);
    }
  }
  MainPanel->SetActive(isVisible);
  // Skipped while hidden, when firstEnd may still be MaxValue.
  if (isVisible) CountDownText->Value = FormatExtensions::FormatTime(firstEnd - Context()->ServerTime());
}

void SpecialOfferButtonBehaviour::OnMainButtonClicked() {
  Context()->ScreenNavigatorManager->NavigateToShop(
      _onlyDispatcherOffers ? ShopCategoryOrder::Dispatcher : ShopCategoryOrder::SpecialOffer, {});
}
