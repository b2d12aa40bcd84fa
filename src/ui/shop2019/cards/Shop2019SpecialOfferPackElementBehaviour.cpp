/*
 * Shows a special offer pack and sells it directly from the card. Init fills in the parts that
 * stay fixed for an offer, while Update renews the remaining time and compares two remembered
 * values with the offer to see whether the count, overlay and button need a rebuild. A click may
 * first lead through a confirmation popup, and both ways end in the same purchase step. The card
 * learns of the result through the next Update that sees a changed purchase count.
 */
#include "ui/shop2019/cards/Shop2019SpecialOfferPackElementBehaviour.h"

#include <fmt/ranges.h>

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/RarityDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/framework/game/dialogs/ConfirmationPopupBehaviour.h"
#include "ui/shop/offers/OfferContents.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"
#include "ui/shop2019/ChanceInfoTemporaryPopupBehaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"

void Shop2019SpecialOfferPackElementBehaviour::Init(const Shared<SpecialOffer>& offer) {
  _specialOffer = offer;
  const OfferSpecialPackDefinition& pack = *offer->Definition;
  OfferDisplay::SetTitle(TitleText, LocalizationProvider::Translate(pack.NameLocaKey), pack.Id, *Context());
  OfferDisplay::Tint(BackgroundImages, pack.UiBackgroundColor());
  if (ShopRewardItemIconsPanel) ShopRewardItemIconsPanel->Init(pack);
  // Article amounts depend on the player's region, so the amounts panel gets the scaled reward,
  // while the icons panel above works from the pack itself.
  const RewardVO reward = Context()->GetModel<IShopModel>()->ScaleRewardArticlesByPlayerRegion(pack.Reward());
  if (ShopRewardAmountsPanel) ShopRewardAmountsPanel->Init(reward);
  // Hidden for a pack of nothing but temporary dispatchers.
  ChanceInfoButton->Object().SetActive(reward.HasItemsExcept(ItemType::TemporaryDispatcher));
  ChanceInfoButton->OnClick.Set(engine::Bind<&Shop2019SpecialOfferPackElementBehaviour::OnChanceInfoButtonClick>(this));
  BadgePrefab->Init(*offer);
  // Called outright because Update skips the rebuild when the remembered values happen to match
  // the new offer, which would leave the count and button of the previous one.
  UpdateAvailableCount();
  Update();
}

void Shop2019SpecialOfferPackElementBehaviour::Update() {
  // Update can run before Init has supplied an offer.
  if (!_specialOffer) return;
  OfferDisplay::ShowTimeLeftOrExpired(RemainingTimeText, _specialOffer->GroupData->Availability().ExpiresAt,
                                      *Context());
  // The button is set up again only on a change: with one purchase shown and two made, or when the
  // offer can no longer be bought. Otherwise just the time text is renewed.
  if (_specialOffer->PurchaseCount() != _shownPurchaseCount ||
      SpecialOfferPurchase::CanBuy(*_specialOffer, *Context()) != _shownAsBuyable) {
    UpdateAvailableCount();
  }
}

bool Shop2019SpecialOfferPackElementBehaviour::HasId(std::int32_t id) const {
  return _specialOffer->DefinitionId() == id;
}

void Shop2019SpecialOfferPackElementBehaviour::UpdateAvailableCount() {
  // Both values are stored here, next to the parts drawn from them, so the test in Update compares
  // with what the card really shows.
  _shownPurchaseCount = _specialOffer->PurchaseCount();
  _shownAsBuyable = SpecialOfferPurchase::CanBuy(*_specialOffer, *Context());
  OfferDisplay::SetText(AvailableCountText, OfferDisplay::Availability(*_specialOffer));
  SoldOutOverlay->SetActive(!IsOfferActive());
  SpecialOfferPurchase::InitButton(*BuyButton, *_specialOffer, *Context(),
                                   engine::Bind<&Shop2019SpecialOfferPackElementBehaviour::OnBuyButtonClicked>(this));
}

void Shop2019SpecialOfferPackElementBehaviour::OnBuyButtonClicked() {
  // The offer may have run out since the button was last set up.
  if (SpecialOfferPurchase::HasExpired(*_specialOffer, *Context())) return;
  const std::string warning =
      OfferContents::ActiveDispatchersWarning(_specialOffer->Definition->Reward(), *Context(), GetFormattedTime);
  // Holds the offer and not the card, because the confirmation popup may call it after the card
  // has moved on to another offer.
  const auto buy = [offer = _specialOffer] {
    SpecialOfferPurchase::Buy(offer, *Context(), [offer] { SpecialOfferPurchase::AnimateReward(*offer, *Context()); });
  };
  // An empty warning means there is nothing to confirm, so the purchase starts at once.
  if (warning.empty()) return buy();
  Context()->PopupManager->Open<ConfirmationPopupBehaviour>()->Show(ConfirmationPopupProperties{warning, buy});
}

std::string Shop2019SpecialOfferPackElementBehaviour::GetFormattedTime(std::int32_t seconds) {
  constexpr std::int32_t Hour = 3600;
  // The limit is 25 hours so that a full day still reads as hours: 86400 gives 24 hours, 90000
  // gives 1 day and 172800 gives 2. Whole division drops the rest, so 5400 seconds count as 1
  // hour.
  if (seconds < 25 * Hour) return fmt::format("{} {}", seconds / Hour, LocalizationProvider::Translate("GUI644"));
  return fmt::format("{} {}", seconds / (24 * Hour), LocalizationProvider::Translate("GUI643"));
}

void Shop2019SpecialOfferPackElementBehaviour::OnChanceInfoButtonClick() {
  Context()->PopupManager->Open<ChanceInfoTemporaryPopupBehaviour>();
}

bool Shop2019SpecialOfferPackElementBehaviour::IsOfferActive() const { return _specialOffer->IsAvailable(); }
