/*
 * Runs the dock popup as three states around one _shipData: trade, wait and call. Init stores the
 * ship and InitContent picks the state, by arrival first and by the ticket model second; Update
 * moves the wait on to the trade and closes an expired offer. In the call state the popup listens
 * for a removed ticket, which locks it, and for an added ship, which sends it through Init again.
 * Videos and payments answer later, so their callbacks check which ship is on show before they
 * touch the content.
 */
#include "ui/popups/harbour/ShipPopupBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "app/payment/PaymentConfirmationManager.h"
#include "app/presentation/IfUnchanged.h"
#include "model/articles/ArticleUtils.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "model/ships/ShipCommands.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/popups/LoadingPanelBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "ui/popups/harbour/CallShipElementBehaviour.h"
#include "ui/rewards/RewardArticleElementBehaviour.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/scene/ObjectPool.h"
#include "utils/scene/TransformExtensions.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void ShipPopupBehaviour::Init(Shared<ShipData> ship) {
  _shipData = std::move(ship);
  // Init runs again for a ship that OnShipAdded brings, so the click time and the doubling of the
  // ship before must not carry over.
  _timeAtClick.reset();
  _isDoubled = false;
  InitContent();
  AcceptButton->OnClick.Set(engine::Bind<&ShipPopupBehaviour::OnAcceptButtonClicked>(this));
  VideoRewardButton->Init(VideoRewardButtonBehaviour::Type::ClaimDouble, VideoRewardType::ShipAccepting,
                          DateTime::MinValue(), engine::Delegate<DateTime>([this, shown = _shipData](DateTime) {
                                                  // The callback remembers the ship it was made for,
                                                  // so a video that ends after another ship has taken
                                                  // its place does not double that one.
                                                  if (shown == _shipData) OnVideoRewardClaimed();
                                                }).OwnedBy(this));
  VideoRewardButton->SetOnShowRewardedVideo(engine::Bind<&ShipPopupBehaviour::OnVideoStarted>(this));
}

void ShipPopupBehaviour::InitContent() {
  // Clears what an earlier state may have left: event handlers, locked close buttons and the
  // loading panel. InitWaitForShip registers the handlers anew if they are needed.
  StopWaitingForCall();
  SetClosable(true);
  LoadingPanelBehaviour->Hide();
  if (_shipData && _shipData->Arrived(Context()->ServerTime())) return InitTradeAvailable();
  InitWaitForShip();
}

void ShipPopupBehaviour::InitTradeAvailable() {
  MainStateMachine->SetState(TradeAvailableState);
  const std::vector<ArticleVO>& conditions = _shipData->SessionData->Conditions;
  TransformExtensions::DestroyChildren(*RequiredArticlesList);
  for (const ArticleVO& article : conditions)
    GameObjectUtils::InstantiatePrefab(*RequiredArticlesList, RequiredArticleElementPrefab).Init(article, true);
  UpdateReward(false);
  ButtonsGroup->SetActive(Context()->GetModel<IWarehouseModel>()->HasEnough(conditions));
  UpdateRemainingTime();
}

void ShipPopupBehaviour::InitWaitForShip() {
  // Without active tickets there has to be a ship, because UpdateArrival reads its arrival time.
  if (!Context()->GetModel<ITicketModel>()->IsActive()) {
    MainStateMachine->SetState(WaitForShipState);
    return UpdateArrival();
  }
  MainStateMachine->SetState(CallShipState);
  CallShipPanel->Init(SpecialArticles::ShipTicket);
  RegisterEvent<&ShipPopupBehaviour::OnTicketRemoved>();
  RegisterEvent<&ShipPopupBehaviour::OnShipAdded>();
}

void ShipPopupBehaviour::UpdateReward(bool isDouble) {
  // The list is emptied in the same step that returns its rows, so no row is still held here once
  // the pool can hand it out again.
  ObjectPool::ReturnInstancesToPool(std::exchange(_rewardArticles, {}), RewardArticleElementPrefab);
  for (const ItemVO& item : _shipData->SessionData->Reward.Items.value_or(std::vector<ItemVO>())) {
    // Items of other types get no row, and since the collect animation walks the rows, they are
    // not animated either.
    if (item.Id != ItemType::Article) continue;
    auto& row = ObjectPool::RetrieveInstanceFromPool(*RewardArticlesParent, RewardArticleElementPrefab);
    row.Set(item.ToArticle(), isDouble);
    _rewardArticles.emplace_back(&row);
  }
}

void ShipPopupBehaviour::UpdateRemainingTime() {
  RemainingTimeText->Value = FormatExtensions::FormatTime(_shipData->RemainingTime(Context()->ServerTime()));
}

void ShipPopupBehaviour::UpdateArrival() {
  const TimeSpan time = _shipData->ArrivalInTime(Context()->ServerTime());
  ArriveInTimeText->Value = FormatExtensions::FormatTime(time);
  // Set anew on each call, because the price depends on the seconds left.
  SpeedUpButton->InitBuyWithArticles(GameModelExtensions::GetSpeedUpPrice(Context()->GameModel(), time.TotalSeconds()),
                                     engine::Bind<&ShipPopupBehaviour::OnSpeedUpClicked>(this));
}

void ShipPopupBehaviour::SetClosable(bool isClosable) {
  for (const engine::Ref<engine::Button>& button : CloseButtons) button->Interactable = isClosable;
}

void ShipPopupBehaviour::Update() {
  if (!_shipData || !UpdateState::HighPriorityPrimeUpdate()) return;
  const DateTime now = Context()->ServerTime();
  if (!_shipData->Arrived(now)) return UpdateArrival();
  // Activation and rebuild belong to the moment of arrival: InitContent leaves the wait state, so
  // the next pass goes straight to the remaining time.
  if (MainStateMachine->IsStateActive(WaitForShipState)) {
    // The player sees the offer from here on, so its time runs.
    if (_shipData->CanActivate(now)) Context()->ProcessCommand(ShipActivateInput{_shipData->SessionData->DefinitionId});
    InitContent();
  }
  UpdateRemainingTime();
  // A click on the video keeps the popup open past the expiry, and the offer can then be accepted
  // with that earlier time.
  if (_shipData->IsExpired(now) && !_timeAtClick) OnClosePopup();
}

void ShipPopupBehaviour::OnClose() {
  _shipData = nullptr;
  StopWaitingForCall();
}

void ShipPopupBehaviour::OnVideoStarted(DateTime clickTime) {
  if (!_timeAtClick) _timeAtClick = clickTime;
}

void ShipPopupBehaviour::OnVideoRewardClaimed() {
  if (!_shipData || !_timeAtClick) return;  // the popup was left meanwhile
  _isDoubled = true;
  VideoRewardButton->SetActive(false);
  UpdateReward(true);
  // The doubled reward has to be taken first: the close buttons stay locked until accept is
  // clicked.
  SetClosable(false);
}

void ShipPopupBehaviour::OnAcceptButtonClicked() {
  const DateTime acceptedAt = _timeAtClick.value_or(Context()->ServerTime());
  // Unlocked before anything else, so that a refused command does not leave the player shut in
  // after a doubled reward.
  SetClosable(true);
  // The command takes the first ship of the harbour, whichever is shown.
  const auto& ships = Context()->GetModel<IShipModel>()->GetShips();
  if (ships.empty() || ships.front() != _shipData) return OnClosePopup();
  const bool isAccepted = _isDoubled ? Context()->ProcessCommand(ShipAcceptWithVideoRewardInput{acceptedAt})
                                     : Context()->ProcessCommand(ShipAcceptInput{acceptedAt});
  if (isAccepted) AnimateArticlesAndClosePopup(_isDoubled ? 2 : 1);
}

void ShipPopupBehaviour::AnimateArticlesAndClosePopup(std::int32_t factor) {
  for (const auto& row : _rewardArticles) {
    Context()->ArticleAnimatorManager->AnimateCollect(
        row->Article() * factor, row->IconAndPrice.Image->GetTransform().Position(), {.StartDelay = 0.2f});
  }
  // Comes last, because the animations start from the positions of the rows on this popup.
  OnClosePopup();
}

void ShipPopupBehaviour::OnSpeedUpClicked() {
  const Shared<ShipData> ship = _shipData;
  const auto speedUp =
      IfUnchanged([ship] { return ship->SessionData->ArrivalAt; }, [this, ship] { OnSpeedUpConfirmed(ship); });
  Context()->PaymentConfirmationManager->PayForSpeedUp(ship->SessionData->ArrivalAt,
                                                       engine::Delegate<>(speedUp).OwnedBy(this));
}

// The ship is passed in because the popup may show another one, or none, when the payment is
// confirmed. The commands still go to the ship that was clicked, and the content is rebuilt if
// that ship is still on show.
void ShipPopupBehaviour::OnSpeedUpConfirmed(const Shared<ShipData>& ship) {
  const std::int32_t shipId = ship->SessionData->DefinitionId;
  if (Context()->ProcessCommand(ShipSpeedUpInput{shipId}))
    Context()->SoundManager->PlayAudioClip(GenericAudioClip::speed_up);
  Context()->ProcessCommand(ShipActivateInput{shipId});
  if (ship == _shipData) InitContent();
}

void ShipPopupBehaviour::OnTicketRemoved(const TicketModel::OnTicketRemoved&) {
  LoadingPanelBehaviour->ShowNow();
  SetClosable(false);
}

void ShipPopupBehaviour::OnShipAdded(const ShipModel::OnShipAddedEvent& event) {
  Context()->ProcessCommand(ShipActivateInput{event.Ship->SessionData->DefinitionId});
  Init(event.Ship);
}

void ShipPopupBehaviour::StopWaitingForCall() {
  UnregisterEvent<&ShipPopupBehaviour::OnTicketRemoved>();
  UnregisterEvent<&ShipPopupBehaviour::OnShipAdded>();
}
