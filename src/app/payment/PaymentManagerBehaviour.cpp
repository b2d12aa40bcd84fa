/*
 * Queues the rewards of purchased special offers and tries the foremost one every frame, so that
 * packs bought together are shown one after another.
 */
#include "app/payment/PaymentManagerBehaviour.h"

#include "model/definitions/Definitions.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "ui/framework/game/screens/ScreenTransitionPopupBehaviour.h"
#include "ui/rewards/PackReceivedPopupBehaviour.h"

void PaymentManagerBehaviour::Start() { RegisterEvent<&PaymentManagerBehaviour::OnPackPurchased>(); }

void PaymentManagerBehaviour::Update() {
  // The pack leaves the queue after its popup has opened; until then the next frame tries again.
  if (!_waitingPacks.empty() && ShowClaimPopup(_waitingPacks.front())) _waitingPacks.pop_front();
}

void PaymentManagerBehaviour::OnPackPurchased(const ShopModel::OnSpecialOfferPurchasedEvent& event) {
  const RewardVO& reward = Context()->Definitions().Get<OfferSpecialPackDefinition>(event.OfferId)->Reward();
  // One such item keeps the whole pack out of the queue: a pass together with an article gets no
  // popup here, a pass alone does.
  const auto showsItself = [](const ItemVO& item) {
    return item.Id == ItemType::Article || item.Id == ItemType::Container || item.Id == ItemType::Train;
  };
  if (reward.Count() > 0 && std::ranges::none_of(reward, showsItself)) _waitingPacks.push_back(reward);
}

bool PaymentManagerBehaviour::ShowClaimPopup(const RewardVO& reward) {
  PopupManager& popups = *Context()->PopupManager;
  if (!popups.HasActiveBehaviour() || popups.IsVisible<PackReceivedPopupBehaviour>()) return false;
  if (popups.IsVisible<ScreenTransitionPopupBehaviour>()) return false;  // on the way to the place that was bought
  popups.Open<PackReceivedPopupBehaviour>()->Init(reward);
  return true;
}
