/*
 * Shows one ship contract slot on a card and turns clicks into commands, payment dialogs or
 * popups. Init looks up the definitions and the player's data; without data it offers the slot for
 * sale or shows it waiting, and with data it fills in conditions, reward, buttons and times.
 * Update then follows the clock and runs Init again when the ship comes in. Only Init assigns
 * _data, so whatever depends on fresh data goes back through it.
 */
#include "ui/popups/events/tabs/ShipContractInstance.h"

#include "app/audio/SoundManager.h"
#include "app/badges/NotificationManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "app/payment/PaymentConfirmationManager.h"
#include "app/presentation/AssetManager.h"
#include "app/presentation/IfUnchanged.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/articles/ArticleUtils.h"
#include "model/definitions/ShipContractListDefinition.h"
#include "model/definitions/ShipContractSlotDefinition.h"
#include "model/ships/ShipContractCommands.h"
#include "model/ships/ShipContractExtensions.h"
#include "model/shop/SpecialOffer.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/common/ReplacePopupBehaviour.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "ui/popups/events/EventUtils.h"
#include "ui/rewards/RewardArticleElementBehaviour.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "utils/scene/ObjectPool.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

namespace {

/// For after a dialog or a video: the card may show another slot by then.
engine::Delegate<> PurchaseOfSlot(ShipContractId id) {
  // Captures the id alone and takes the context from the static accessor, so the callback doesn't
  // depend on the card at all.
  return [id] {
    PresentationContext& context = *ShipContractInstance::Context();
    // The slot may have become the player's in the meantime; it is then not bought a second time.
    if (!context.GetModel<IShipContractModel>()->TryGet(id)) context.ProcessCommand(ShipContractPurchaseInput{id});
  };
}

}  // namespace

void ShipContractInstance::OnEnable() {
  // Tied to enabling and not to Init, which runs again on every ReInit and would register anew
  // each time.
  RegisterEvent<&ShipContractInstance::OnShipContractAccepted>();
  RegisterEvent<&ShipContractInstance::OnContentUnlocked>();
}

void ShipContractInstance::OnDisable() {
  UnregisterEvent<&ShipContractInstance::OnShipContractAccepted>();
  UnregisterEvent<&ShipContractInstance::OnContentUnlocked>();
}

void ShipContractInstance::Init(const ShipContractId& id) {
  _contractId = id;
  // The picture, the pass button and the texts below read _definition and _list, so these lookups
  // have to come first.
  _definition = Context()->Definitions().Find<ShipContractSlotDefinition>(
      [&](const ShipContractSlotDefinition& slot) { return slot.ShipContractId() == id; });
  _list = Context()->Definitions().Get<ShipContractListDefinition>(id.ContractListId);
  _data = Context()->GetModel<IShipContractModel>()->TryGet(id);

  DebugText->Object().SetActive(Context()->IsDebug());
  DebugText->Value = fmt::format("[{}][{}]", id.ContractListId, id.Slot);
  UpdateContractVisuals();
  UpdateEventPassButton();
  LocalizeTexts();
  // Everything after this point dereferences _data, so a slot the player doesn't own ends here. It
  // is for sale only while its event is active.
  if (!_data)
    return IsAssociatedEventActive() ? SelectPurchaseState() : StateMachine->CheckAndSetState(WaitingStateName);

  UpdateStateMachine();
  UpdateRequiredArticlesList();
  UpdateReward();
  UpdateButtons();
  UpdateTexts();
  if (_data->CanActivate(Context()->ServerTime())) Context()->ProcessCommand(ShipContractActivateInput{_contractId});
}

void ShipContractInstance::Update() {
  // A slot without data has nothing that moves with time; for the others, the second test thins
  // out the refreshes.
  if (!_data || !UpdateState::LowPriorityPrimeUpdate()) return;
  // Must be read before UpdateStateMachine changes the state. Comparing before and after catches
  // just the step into the active state: on the next refresh wasActive is true, and ReInit isn't
  // run again.
  const bool wasActive = StateMachine->IsStateActive(ActiveStateName);
  UpdateStateMachine();
  UpdateTexts();
  UpdateSpeedUpButton();  // its price falls as the ship comes closer
  // A ship that comes in before the player's eyes could not be accepted otherwise.
  if (!wasActive && StateMachine->IsStateActive(ActiveStateName)) ReInit();
}

bool ShipContractInstance::IsAssociatedEventActive() const {
  return ShipContractExtensions::IsEventActive(_contractId.ContractListId, Context()->GameModel());
}

bool ShipContractInstance::NeedsPass() const {
  // An UnlockedBy of 0 means that no pass is needed. With 7, say, the answer is true until content
  // 7 is unlocked.
  return _definition->UnlockedBy != 0 &&
         !Context()->GetModel<IUnlockedContentModel>()->IsUnlocked(_definition->UnlockedBy);
}

void ShipContractInstance::UpdateContractVisuals() const {
  ContractImage->Sprite = Context()->AssetManager->GetSprite(_definition->SpriteName);
}

void ShipContractInstance::UpdateEventPassButton() {
  EventPassButton->Interactable = NeedsPass();
  EventPassButton->OnClick.Set(engine::Bind<&ShipContractInstance::OnEventPassClicked>(this));
}

void ShipContractInstance::SelectPurchaseState() {
  StateMachine->CheckAndSetState(PurchaseStateName);
  UpdateUnlockButton();
}

void ShipContractInstance::LocalizeTexts() const {
  const ShipContractPresentationDefinition& texts = *_list->PresentationData();
  BuyShipText->Value =
      LocalizationProvider::Translate(_definition->IsOneTimeContract ? "GUI740" : texts.PurchaseLocaKey);
  PassButtonText->Value = LocalizationProvider::Translate(texts.PassButtonLocaKey);
  AcceptButtonText->Value = LocalizationProvider::Translate(texts.AcceptButtonLocaKey);
  SpeedUpText->Value = LocalizationProvider::Translate(texts.SpeedUpLocaKey);
  for (const engine::Ref<engine::Text>& text : AwayTexts)
    text->Value = LocalizationProvider::Translate(texts.AwayLocaKey);
}

// Shows exactly one of three buttons, and a missing pass outranks the price. A slot with a video
// price shows EventPassButton while the pass is missing and RentButton afterwards; with another
// price, UnlockButton takes that place.
void ShipContractInstance::UpdateUnlockButton() {
  const ArticleVO price = _definition->Price();
  const bool needsPass = NeedsPass();
  const bool isForVideo = price.Id == SpecialArticles::VideoReward;
  EventPassButton->Object().SetActive(needsPass);
  RentButton->SetActive(!needsPass && isForVideo);
  UnlockButton->Object().SetActive(!needsPass && !isForVideo);
  // The other two buttons are hidden now, so they need no handler. Init comes through here again
  // once the pass is unlocked.
  if (needsPass) return;

  const auto unlock = engine::Bind<&ShipContractInstance::OnUnlockClicked>(this);
  if (isForVideo) {
    // Watching the video is the payment, so this path goes straight to the purchase and skips the
    // payment confirmation of OnUnlockClicked. The time handed to the callback isn't needed.
    RentButton->Init(VideoRewardButtonBehaviour::Type::Claim, VideoRewardType::ShipContractRent,
                     Context()->GetModel<IShipContractModel>()->NextVideoRentAt(),
                     [purchase = PurchaseOfSlot(_contractId)](DateTime) { purchase(); });
  } else if (price.IsEmpty() || price.Id == SpecialArticles::Free) {
    // Free slots show a claim text in place of a price, but a click still takes the same route as
    // a paid one.
    UnlockButton->InitBuyWithCustomText(UnlockButton->ClaimBackground, LocalizationProvider::Translate("GUI004"),
                                        unlock);
  } else {
    UnlockButton->InitBuyWithArticles(price, unlock);
  }
}

void ShipContractInstance::UpdateRequiredArticlesList() const {
  // Init can run many times on one card; without handing back the old rows first, each run would
  // add another set.
  ObjectPool::ReturnAllChildrenInstancesToPool(*RequiredArticlesList, RequiredArticleElementPrefab);
  for (const ArticleVO& article : _data->Session->Conditions)
    ObjectPool::RetrieveInstanceFromPool(*RequiredArticlesList, RequiredArticleElementPrefab).Init(article, true);
}

void ShipContractInstance::UpdateReward() const {
  // Emptied first for the same reason as the list of conditions.
  ObjectPool::ReturnAllChildrenInstancesToPool(*RewardArticlesParent, RewardArticleElementPrefab);
  for (const ArticleVO& article : EventUtils::Articles(_data->Session->Reward))
    ObjectPool::RetrieveInstanceFromPool(*RewardArticlesParent, RewardArticleElementPrefab).Set(article, false);
}

void ShipContractInstance::UpdateButtons() {
  UpdateAcceptButton();
  ReplaceButton->OnClick.Set(engine::Bind<&ShipContractInstance::OnReplaceClicked>(this));
  UpdateSpeedUpButton();
}

void ShipContractInstance::UpdateAcceptButton() {
  // Worked out in Init and not in Update, so goods gained while the card is open don't enable the
  // button until the next Init.
  AcceptButton->Interactable =
      _data->WasActivated() && Context()->GetModel<IWarehouseModel>()->HasEnough(_data->Session->Conditions);
  AcceptButton->OnClick.Set(engine::Bind<&ShipContractInstance::OnAcceptClicked>(this));
}

void ShipContractInstance::UpdateSpeedUpButton() {
  // Read once, so that the price and the arrival test below speak of the same moment.
  const DateTime now = Context()->ServerTime();
  const ArticleVO price = GameModelExtensions::GetSpeedUpPrice(
      Context()->GameModel(), _data->ArrivalInTime(now).TotalSeconds(), _list->SpeedUpPriceCoefficient);
  // Enabled only with an arrival time set, the ship still on its way and enough in the warehouse
  // to pay.
  SpeedUpButton->InitBuyWithArticles(price, engine::Bind<&ShipContractInstance::OnSpeedUpClicked>(this))
      .SetEnabled(_data->Session->ArrivalAt && !_data->Arrived(now) &&
                  Context()->GetModel<IWarehouseModel>()->HasEnough(price));
}

void ShipContractInstance::UpdateTexts() const {
  const DateTime now = Context()->ServerTime();
  // Blank before activation, as the contract's time isn't running yet.
  RemainingTimeText->Value =
      _data->WasActivated()
          ? LocalizationProvider::Translate("GUI116", FormatExtensions::FormatTime(_data->RemainingTime(now)))
          : "";
  ArriveInTimeText->Value = FormatExtensions::FormatTime(_data->ArrivalInTime(now));
}

void ShipContractInstance::UpdateStateMachine() const {
  const DateTime now = Context()->ServerTime();
  // A contract that was activated outlives its event: with the event over, it stays on show as
  // long as it is valid and the ship isn't away. One that was never activated falls back to
  // waiting.
  const bool hasShip = (IsAssociatedEventActive() || _data->WasActivated()) && !_data->IsAway() && _data->IsValid(now);
  if (!hasShip) return StateMachine->CheckAndSetState(WaitingStateName);
  StateMachine->CheckAndSetState(_data->Arrived(now) && !_data->IsExpired(now) ? ActiveStateName : SpeedUpStateName);
}

void ShipContractInstance::OnUnlockClicked() const {
  // Spares the player a payment dialog for a slot already owned. PurchaseOfSlot tests again,
  // because the dialog takes time.
  if (Context()->GetModel<IShipContractModel>()->TryGet(_contractId)) return;
  Context()->PaymentConfirmationManager->PayForAction(_definition->Price(), PurchaseOfSlot(_contractId));
}

void ShipContractInstance::OnAcceptClicked() const {
  const ShipContractSlotSessionData& contract = *_data->Session;
  // Reward and conditions are tested together, so the check covers the whole exchange. If it
  // fails, a warning appears and no command is sent.
  if (!Context()->GetModel<IWarehouseModel>()->SimulateChanges(EventUtils::Articles(contract.Reward),
                                                               contract.Conditions))
    return Context()->ArticleAnimatorManager->ShowWarehouseFullWarning();
  Context()->ProcessCommand(ShipContractAcceptInput{_contractId});
}

void ShipContractInstance::OnSpeedUpClicked() const {
  // ArrivalAt can be empty, and it is dereferenced below.
  if (!_data->Session->ArrivalAt) return;
  // Reads through the captured session, so it gives that session's arrival time at the moment of
  // the call, whatever slot the card shows by then.
  const auto arrival = [session = _data->Session] { return session->ArrivalAt; };
  Context()->PaymentConfirmationManager->PayForSpeedUp(
      *arrival(), _list->SpeedUpPriceCoefficient, IfUnchanged(arrival, [id = _contractId] {
        // The sound plays only when the command succeeds.
        if (Context()->ProcessCommand(ShipContractSpeedUpInput{id}))
          Context()->SoundManager->PlayAudioClip(GenericAudioClip::speed_up);
      }));
}

void ShipContractInstance::OnEventPassClicked() {
  const Shared<SpecialOffer> offer = EventUtils::GetSpecialOfferForEventPass(_definition->UnlockedBy, *Context());
  if (SpecialOfferExtensions::IsNullOrEmpty(offer))
    return Context()->NotificationManager->ShowFloatingText("No active offer for Event Pass", 2);
  // ReInit goes along as the callback because a pass gained there changes which button the card
  // must show.
  Context()->PopupManager->Open<SpecialOfferPopup>()->Init(offer, engine::Bind<&ShipContractInstance::ReInit>(this));
}

void ShipContractInstance::OnReplaceClicked() const {
  Context()->PopupManager->Open<ReplacePopupBehaviour>()->Init(_data);
}

void ShipContractInstance::OnShipContractAccepted(const ShipContractModel::OnShipContractAcceptedEvent& event) {
  // Every enabled card hears of every accepted contract, so the others drop out here.
  if (event.ShipContractId != _contractId) return;
  // Asks the model again, since _data is only as fresh as the last Init.
  const Shared<ShipContractSlotData> slot = Context()->GetModel<IShipContractModel>()->TryGet(_contractId);
  if (!slot) return;
  for (const ArticleVO& article : EventUtils::Articles(slot->Session->Reward))
    Context()->ArticleAnimatorManager->AnimateCollect(article, RewardArticlesParent->Position());
}

void ShipContractInstance::OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event) {
  // Listening starts in OnEnable, which may come before the first Init, so _definition can still
  // be empty here.
  if (_definition && event.UnlockId == _definition->UnlockedBy) ReInit();
}
