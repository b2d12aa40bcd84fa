#include "ui/hud/buttons/SpecialOfferButtonBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "model/definitions/OfferSpecialDefinition.h"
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
  using namespace SpecialOfferShopElement;
  const DateTime now = Context()->ServerTime();
  bool isVisible = false;
  DateTime firstEnd = DateTime::MaxValue();
  _onlyDispatcherOffers = true;
  for (const auto& group : Context()->GetModel<IShopModel>()->GetAvailableSpecialOfferGroups(now)) {
    const std::string& element = group->Definition->ShopElement;
    isVisible |= element != SPECIAL_OFFER_FACTORY && element != SPECIAL_OFFER_EVENTPASS;
    _onlyDispatcherOffers &= element == SPECIAL_OFFER_FACTORY || element == TEMPORARY_DISPATCHER;
    firstEnd = std::min(firstEnd, group->Availability().ExpiresAt);
  }
  MainPanel->SetActive(isVisible);
  if (isVisible) CountDownText->Value = FormatExtensions::FormatTime(firstEnd - now);
}

void SpecialOfferButtonBehaviour::OnMainButtonClicked() {
  Context()->ScreenNavigatorManager->NavigateToShop(
      _onlyDispatcherOffers ? ShopCategoryOrder::Dispatcher : ShopCategoryOrder::SpecialOffer, {});
}
