/*
 * Fills the market popup and its offer cards. Init wraps each slot in a MarketOffer, gives it to a
 * pooled card and keeps it in _offers, so that the next Init or OnClose can dispose it. A purchase
 * comes back through OnRewardClaimed, which shows the reward and closes this popup.
 */
#include "ui/popups/containers/MarketPopupBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "ui/popups/containers/MarketOffer.h"
#include "ui/rewards/RewardReceivedPopup.h"
#include "ui/shop/cards/ShopOfferBehaviour.h"

void MarketPopupBehaviour::Init(const MarketPopupParameters& parameters) {
  _titleText->Value = LocalizationProvider::Translate(parameters.HeaderLocaKey);
  _descriptionText->Alignment = parameters.DescriptionAlignment;
  _descriptionText->Value = LocalizationProvider::Translate(parameters.DescriptionLocaKey);
  _iconPanel->SetActive(static_cast<bool>(parameters.Sprite));
  _icon->Sprite = parameters.Sprite;
  for (const auto& button : CloseButtons) button->Object().SetActive(!parameters.DisableCloseButtons);

  // Init may find cards from an earlier call; their offers must stop listening, or a purchase
  // would still reach this popup through them.
  DisposeOffers();
  ObjectPool::ReturnChildrenInstancesToPool(*_marketOffersParent, _offerPrefab);
  // Without a market only the texts and the icon are shown, with no cards and no timed close.
  if (!parameters.Market) return;
  ScheduleOnce<&MarketPopupBehaviour::OnClosePopup>(parameters.Market->ExpiresAt());
  for (const Shared<MarketOfferData>& slot : parameters.Market->Offers) {
    // The lambda holds its own copies of the slot and the close action, since the card can call it
    // long after Init has returned.
    const auto offer = MakeShared<MarketOffer>(
        *Context(), slot, [slot, onClose = parameters.OnTurntableClose] { OpenRoulette(slot, onClose); });
    offer->OnRewardClaimed.Add(engine::Bind<&MarketPopupBehaviour::OnRewardClaimed>(this));
    ObjectPool::RetrieveInstanceFromPool(*_marketOffersParent, _offerPrefab).Init(offer);
    _offers.push_back(offer);
  }
}

void MarketPopupBehaviour::OpenRoulette(const Shared<MarketOfferData>& offer, const engine::Delegate<>& onClose) {
  Context()->ScreenNavigatorManager->NavigateToTrainRoulette(offer, onClose);
}

void MarketPopupBehaviour::DisposeOffers() {
  // The list is emptied before the loop starts, so a second call finds nothing left to dispose.
  for (const Shared<MarketOffer>& offer : std::exchange(_offers, {})) offer->Dispose();
}

void MarketPopupBehaviour::OnRewardClaimed(const RewardVO& reward) {
  Context()->PopupManager->Open<RewardReceivedPopup>()->Init(LocalizationProvider::Translate("GUI880"), reward);
  OnClosePopup();
}
