/*
 * Keeps a trade train on the quay for ship offers in the ship model. New ships come in by event
 * and by a periodic sweep of the model, and both ways end in SpawnTrain, which filters out ships
 * that already had a train. Accepting or rejecting an offer sends the train off and turns its taps
 * off until the next train is spawned. Taps on the train or the dock go on to ShipOffers.
 */
#include "world/ships/ShipManagerBehaviour.h"

#include <algorithm>

#include "model/ships/TicketModel.h"
#include "utils/time/UpdateState.h"
#include "world/ships/ShipOffers.h"
#include "world/spawners/TradeTrainSpawner.h"

namespace {
constexpr double SecondsForTheLastTrainToLeave = 10;
}  // namespace

void ShipManagerBehaviour::Start() {
  SpawnTrainsFromModel();
  RegisterEvent<&ShipManagerBehaviour::OnShipAdded>();
  RegisterEvent<&ShipManagerBehaviour::OnShipRejected>();
  RegisterEvent<&ShipManagerBehaviour::OnShipAccepted>();
}

void ShipManagerBehaviour::Update() {
  Spawner->ClearNavigationCaches();
  // The field is emptied before the attempt, so a ship added while hidden is tried here once. If
  // it has not arrived yet, the sweep on the next line picks it up later.
  if (_newTrain) SpawnTrain(std::exchange(_newTrain, nullptr));
  if (UpdateState::LowPriorityPrimeUpdate()) SpawnTrainsFromModel();
}

void ShipManagerBehaviour::SpawnTrainsFromModel() {
  for (const Shared<ShipData>& ship : Context()->GetModel<IShipModel>()->GetShips()) {
    if (std::ranges::count(_heldBack, ship) == 0) SpawnTrain(ship);
  }
}

void ShipManagerBehaviour::SpawnTrain(const Shared<ShipData>& ship) {
  const DateTime now = Context()->ServerTime();
  // _spawned is not pruned here, so a ship gets at most one train from this object, even after
  // that train has left. It also lets the sweep and the routine both ask for the same ship.
  if (std::ranges::count(_spawned, ship) > 0 || !ship->Arrived(now) || ship->IsExpired(now)) return;
  // One that was accepted in this second has not expired yet.
  if (std::ranges::count(Context()->GetModel<IShipModel>()->GetShips(), ship) == 0) return;
  Log::Debug("Spawning trade train.");
  Spawner->SpawnTrain(false, {"I", "J"}, {}, engine::Delegate<>([this, ship] { OnTrainClicked(ship); }).OwnedBy(this));
  _spawned.push_back(ship);
  _clickablePopup = true;
}

void ShipManagerBehaviour::DeSpawnTradeTrain() {
  Spawner->SendSpawnedTrain("J", "K");
  _clickablePopup = false;
}

engine::Routine ShipManagerBehaviour::WaitForTrainToGoAway(Shared<ShipData> ship) {
  // Without this entry the sweep in Update would spawn the new train during the wait, while the
  // last one is still leaving. If no train was ever spawned there is nothing to wait for, and the
  // sweep may come first.
  if (!_spawned.empty()) _heldBack.push_back(ship);
  co_await engine::Seconds(SecondsForTheLastTrainToLeave);
  std::erase(_heldBack, ship);
  SpawnTrain(ship);
}

void ShipManagerBehaviour::OnShipAdded(const ShipModel::OnShipAddedEvent& event) {
  Spawner->ClearNavigationCaches();
  if (Object().IsActive()) {
    StartRoutine(WaitForTrainToGoAway(event.Ship));
  } else {
    _newTrain = event.Ship;
  }
}

void ShipManagerBehaviour::OnTrainClicked(const Shared<ShipData>& ship) {
  if (!_clickablePopup) return;
  ShipOffers::TryActivate(*Context(), *ship);
  ShipOffers::OpenPopup(*Context(), ship);
}

void ShipManagerBehaviour::OnDockClicked() {
  // This is a copy of the list, so the iterator found below stays valid even if the activation
  // command changes the model's own list.
  const std::vector<Shared<ShipData>> ships = Context()->GetModel<IShipModel>()->GetShips();
  if (ships.empty() && Context()->GetModel<ITicketModel>()->IsActive()) return ShipOffers::OpenPopup(*Context(), {});
  const auto ship =
      std::ranges::find_if(ships, [](const auto& each) { return !each->IsExpired(Context()->ServerTime()); });
  if (ship == ships.end()) return;
  ShipOffers::TryActivate(*Context(), **ship);
  ShipOffers::OpenPopup(*Context(), *ship);
}
