/*
 * Runs the dock's marker as a small state machine. Events and Init lead to Evaluate, which picks
 * the ship to follow, derives the state and redraws. Update redraws the current state as time
 * passes and makes one change of its own, from Unlocked to Ship. RefreshLook branches on
 * CurrentState, so the state must be set before it is called.
 */
#include "ui/framework/game/markers/station/DockMarkerBehaviour.h"

#include "model/player/PlayerModel.h"
#include "model/ships/ShipModel.h"
#include "model/ships/TicketModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

using FormatExtensions::FormatTime;

void DockMarkerBehaviour::Init(engine::Delegate<> onClickAction) {
  _clickAction = std::move(onClickAction);
  // Update does nothing before this is set, so no look is drawn from the default state.
  _isInitialised = true;
  RegisterEvent<&DockMarkerBehaviour::OnChanged<PlayerModel::OnPlayerLevelUpEvent>>();
  RegisterEvent<&DockMarkerBehaviour::OnChanged<ShipModel::OnShipAddedEvent>>();
  RegisterEvent<&DockMarkerBehaviour::OnChanged<ShipModel::OnShipRejectedEvent>>();
  Evaluate();
}

DockMarkerStates DockMarkerBehaviour::GetNewState() const {
  const engine::Ref<IShipModel> ships = Context()->GetModel<IShipModel>();
  // The level is tested first: below the minimum the dock is Locked whatever ships or tickets
  // there are.
  if (PlayerLevel() < ships->MinLevel()) return DockMarkerStates::Locked;
  if (ships->GetShips().empty()) {
    return Context()->GetModel<ITicketModel>()->IsActive() ? DockMarkerStates::Ticket : DockMarkerStates::Unlocked;
  }
  // A ship returned here keeps the dock Unlocked, with its countdown; null while ships exist means
  // Ship.
  return ships->GetShipWithEarliestArrival() ? DockMarkerStates::Unlocked : DockMarkerStates::Ship;
}

void DockMarkerBehaviour::Evaluate() {
  const auto& ships = Context()->GetModel<IShipModel>()->GetShips();
  // Ship is derived only from a list that is not empty, so _shipData is set whenever ShowShip
  // dereferences it.
  _shipData = ships.empty() ? nullptr : ships.front();
  SetState(GetNewState());
  RefreshLook();
}

void DockMarkerBehaviour::SetState(DockMarkerStates state) {
  CurrentState = state;
  // The enumerator's name is the state's name, so Ticket selects the state called "Ticket".
  DockUnlockStateMachine->SetState(boost::describe::enum_to_string(state, ""));
}

void DockMarkerBehaviour::Update() {
  if (!_isInitialised || !UpdateState::LowPriorityPrimeUpdate()) return;
  // Arrival is noticed here by the clock, without waiting for an event.
  if (CurrentState == DockMarkerStates::Unlocked && _shipData && _shipData->Arrived(Context()->ServerTime())) {
    SetState(DockMarkerStates::Ship);
  }
  RefreshLook();
}

void DockMarkerBehaviour::RefreshLook() {
  switch (CurrentState) {
    case DockMarkerStates::Locked:
      LevelRequiredImage->FillAmount = 1;
      LevelRequiredText->Value = std::to_string(Context()->GetModel<IShipModel>()->MinLevel());
      return;
    case DockMarkerStates::Unlocked:
      OfferInProgressImage->FillAmount = 0;
      // Without a ship the text is cleared, or an old countdown would stay on screen.
      RemainingTimeText->Value = _shipData ? FormatTime(_shipData->ArrivalInTime(Context()->ServerTime())) : "";
      return;
    case DockMarkerStates::Ticket: return ShowTickets();
    case DockMarkerStates::Ship: return ShowShip();
  }
}

void DockMarkerBehaviour::ShowTickets() {
  const engine::Ref<ITicketModel> tickets = Context()->GetModel<ITicketModel>();
  const DateTime now = Context()->ServerTime();
  TicketCountText->Value = std::to_string(tickets->GetCount(SpecialArticles::ShipTicket, now));
  const std::optional<TimeSpan> nextIn = tickets->NextIn(SpecialArticles::ShipTicket, now);
  // No value means no next ticket to wait for, so the text is emptied.
  NextTicketText->Value = nextIn ? FormatTime(*nextIn) : "";
}

void DockMarkerBehaviour::ShowShip() {
  const DateTime now = Context()->ServerTime();
  // A ship that can be activated needs no cargo check or countdown, so the rest is skipped.
  if (_shipData->CanActivate(now)) {
    ShipIcon->Sprite = ShipActivateSprite;
    ShipOfferInProgress->FillAmount = 1;
    ShipRemainingTimeText->Object().SetActive(false);
    return;
  }
  const bool isEnough = Context()->GetModel<IWarehouseModel>()->HasEnough(_shipData->SessionData->Conditions);
  ShipIcon->Sprite = isEnough ? ShipCargoReadySprite : ShipOfferActivatedSprite;
  // With enough cargo the fill is fixed at 1; otherwise it follows the share of time that remains.
  ShipOfferInProgress->FillAmount = isEnough ? 1 : _shipData->RemainingPercents(now);
  ShipRemainingTimeText->Value = FormatTime(_shipData->RemainingTime(now));
  ShipRemainingTimeText->Object().SetActive(!isEnough);
  ShipBackgroundClickable->Object().SetActive(!isEnough);
}
