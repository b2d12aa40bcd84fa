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
  MainPanel->SetActive(!groups.empty());
  if (groups.empty()) return;
  DateTime firstEnd = DateTime::MaxValue();
  for (const auto& group : groups) firstEnd = std::min(firstEnd, group->Availability().ExpiresAt);
  CountDownText->Value = FormatExtensions::FormatTime(firstEnd - Context()->ServerTime());
}

void SpecialOfferButtonBehaviour::OnMainButtonClicked() {
  Context()->ScreenNavigatorManager->NavigateToShop(ShopCategoryOrder::SpecialOffer, {});
}
