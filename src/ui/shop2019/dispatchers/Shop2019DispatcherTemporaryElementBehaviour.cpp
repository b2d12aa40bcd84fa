/*
 * Runs the card of one dispatcher for hire. Init stores the definition and fills name and
 * portrait; Refresh then looks up his offers and chooses between two paid buttons, one video
 * button, or an event state with neither. RefreshActivityText handles what changes with time,
 * namely whether he is active, locked or inactive, and Update calls it again at a low rate. Paid
 * clicks pass through PayAndHire while video claims go straight to Hire, where both meet to send
 * the command and choose an animation.
 */
#include "ui/shop2019/dispatchers/Shop2019DispatcherTemporaryElementBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferTemporaryDispatcherDefinition.h"
#include "model/definitions/TemporaryDispatcherDefinition.h"
#include "model/dispatchers/DispatcherCommands.h"
#include "model/player/PlayerModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/ShopPayment.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "utils/time/UpdateState.h"

void Shop2019DispatcherTemporaryElementBehaviour::Init(const Row<TemporaryDispatcherDefinition>& definition,
                                                       std::optional<std::int32_t> unlockedByDispatcherId) {
  // Both fields have to be set before Refresh, which reads the definition's id to find the offers.
  _temporaryDispatcherDefinition = definition;
  _unlockedByDispatcherId = unlockedByDispatcherId;

  OfferDisplay::SetTitle(DispatcherNameText, LocalizationProvider::Translate(definition->NameLocaKey), definition->Id,
                         *Context());
  ShowPortrait(DispatcherImage, definition->AssetName);
  Refresh();
}

void Shop2019DispatcherTemporaryElementBehaviour::Update() {
  // The definition is empty until Init, and RefreshActivityText reads its id without a check of
  // its own.
  if (_temporaryDispatcherDefinition && UpdateState::LowPriorityPrimeUpdate()) RefreshActivityText();
}

void Shop2019DispatcherTemporaryElementBehaviour::Refresh() {
  const auto offers =
      Context()->Definitions().GetOfferTemporaryDispatcherDefinitions(_temporaryDispatcherDefinition->Id);
  // Cleared first, so that no row from an earlier Refresh outlives a change of the offers.
  // UpdateDurationTexts relies on null to tell that there is nothing to sell.
  _shortDispatcher = _longDispatcher = _videoDispatcher = nullptr;
  // Position decides: the first offer is the short one, the second the long one. Their durations
  // are not compared, and further offers are ignored.
  if (offers.size() >= 2) {
    _shortDispatcher = offers[0];
    _longDispatcher = offers[1];
    InitBuyButtons();
  } else if (offers.size() == 1 && offers[0]->ArticleId == SpecialArticles::VideoReward) {
    _videoDispatcher = offers[0];
    InitVideoButton();
  } else {
    // Reached with no offer at all, or with a single one whose article is not the video reward.
    DispatcherTypeStateMachine->CheckAndSetState(State_EventDispatcher);
  }
  RefreshActivityText();
}

void Shop2019DispatcherTemporaryElementBehaviour::InitVideoButton() {
  DispatcherTypeStateMachine->CheckAndSetState(State_VideoAdDispatcher);
  // The available time is asked for without a dispatcher id, so it does not belong to this card
  // alone.
  VideoRewardButton->Init(VideoRewardButtonBehaviour::Type::Claim, VideoRewardType::TemporaryDispatcher,
                          Context()->GetModel<IDispatcherModel>()->GetTemporaryDispatcherVideoRewardAvailableTime(),
                          engine::Bind<&Shop2019DispatcherTemporaryElementBehaviour::OnVideoDispatcherClaimed>(this));
  VideoRewardDurationText->Value = DispatcherModel::GetFormattedTime(_videoDispatcher->Duration);
}

void Shop2019DispatcherTemporaryElementBehaviour::InitBuyButtons() {
  using Card = Shop2019DispatcherTemporaryElementBehaviour;
  DispatcherTypeStateMachine->CheckAndSetState(State_GemDispatcher);
  // Price and handler are set again on each Refresh, so a button follows the offer row it stands
  // for.
  BuyShortButton->InitBuyWithArticles(_shortDispatcher->PriceArticle(),
                                      engine::Bind<&Card::OnBuyShortButtonClicked>(this));
  BuyLongButton->InitBuyWithArticles(_longDispatcher->PriceArticle(),
                                     engine::Bind<&Card::OnBuyLongButtonClicked>(this));
}

void Shop2019DispatcherTemporaryElementBehaviour::OnVideoDispatcherClaimed(DateTime) {
  // The video is the price, so this path skips ShopPayment. The time passed in is not needed.
  Hire(_videoDispatcher->Id, *VideoRewardButton);
}

void Shop2019DispatcherTemporaryElementBehaviour::PayAndHire(const HireOffer& offer,
                                                             const engine::Ref<BuyButtonPrefabBehaviour>& button) {
  // The offer's id is copied now, because the parameter refers to a field that a Refresh may
  // replace before the payment is done. The button is kept by its own copy of the Ref.
  const auto hire = [this, button, id = offer->Id] { Hire(id, *button); };
  ShopPayment::Pay(*Context(), offer->PriceArticle(), engine::Delegate<>(hire).OwnedBy(this));
}

void Shop2019DispatcherTemporaryElementBehaviour::RefreshActivityText() {
  const auto dispatchers = Context()->GetModel<IDispatcherModel>();
  const DateTime now = Context()->ServerTime();
  const DateTime expiry = dispatchers->GetTemporaryDispatcherExpireAt(_temporaryDispatcherDefinition->Id);
  // An expiry equal to the server time already counts as over.
  const bool isActive = expiry > now;
  // His own work comes first. At 12:00, if the other one left at 11:00 but his own time runs to
  // 13:00, he is still active; if his own time ended at 11:30, he is locked.
  const bool isLocked = !isActive && _unlockedByDispatcherId &&
                        dispatchers->GetTemporaryDispatcherExpireAt(*_unlockedByDispatcherId) < now;

  TextsStateMachine->CheckAndSetState(isActive ? State_Active : isLocked ? State_Locked : State_Inactive);
  // Both buttons are set whatever kind of offer he has, so they must be assigned on video and
  // event cards too.
  BuyShortButton->SetEnabled(!isLocked);
  BuyLongButton->SetEnabled(!isLocked);
  UpdateDurationTexts(isActive);
  OfferDisplay::ShowTimeLeft(ActiveTimeText, expiry, *Context());
  // Past this line the id surely has a value, because isLocked includes that test.
  if (!isLocked) return;
  const auto other = Context()->Definitions().Get<TemporaryDispatcherDefinition>(*_unlockedByDispatcherId);
  DispatcherLockedText->Value =
      LocalizationProvider::Translate("GUI434", LocalizationProvider::Translate(other->NameLocaKey));
}

void Shop2019DispatcherTemporaryElementBehaviour::UpdateDurationTexts(bool isActive) {
  // Video and event dispatchers have neither row, so there are no two durations to write.
  if (!_shortDispatcher || !_longDispatcher) return;
  // The prefix is there only while he is at work; otherwise the bare duration stands alone.
  const std::string prefix = isActive ? LocalizationProvider::Translate("GUI640") + " " : "";
  ShortDurationText->Value = prefix + DispatcherModel::GetFormattedTime(_shortDispatcher->Duration);
  LongDurationText->Value = prefix + DispatcherModel::GetFormattedTime(_longDispatcher->Duration);
}

void Shop2019DispatcherTemporaryElementBehaviour::Hire(std::int32_t offerId, const engine::Component& button) {
  // Read before the command, which can move the expiry. Afterwards a dispatcher hired just now
  // would look as if he had been at work already, and the wrong animation would play.
  const bool isAtWork = Context()->GetModel<IDispatcherModel>()->GetTemporaryDispatcherExpireAt(
                            _temporaryDispatcherDefinition->Id) > Context()->ServerTime();
  if (!Context()->ProcessCommand(TemporaryDispatcherHireInput{offerId})) return;
  isAtWork ? AnimateActiveTimeText() : StartDispatcherPurchasedAnimation(button);  // he stays longer, or comes
}
