/*
 * Keeps the ships at the harbour in two lists that must match: the session records in Data, which
 * are saved, and _ships, which pairs each record with its definition. AddShip and RemoveShip
 * change both together, so no separate step is needed before saving. The other changes write to
 * the shared record and thus show in both lists.
 */
#include "model/ships/ShipModel.h"

#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/GameSettingDefinition.h"
#include "model/definitions/ShipDefinition.h"
#include "model/ships/ShipContractModel.h"
#include "model/ships/TicketModel.h"

using namespace GameSettingConst;

namespace {

TimeSpan Until(DateTime instant, DateTime now) { return std::max(instant - now, TimeSpan::Zero()); }

}  // namespace

TimeSpan ShipData::ArrivalInTime(DateTime serverTime) const { return Until(SessionData->ArrivalAt, serverTime); }
TimeSpan ShipData::RemainingTime(DateTime serverTime) const { return Until(SessionData->ExpireAt, serverTime); }

float ShipData::RemainingPercents(DateTime serverTime) const {
  const auto remaining = static_cast<float>(RemainingTime(serverTime).TotalSeconds());
  // Covers a ship that is not opened or has run out, and avoids a division by zero. Otherwise 50
  // seconds left of 200 give 0.25.
  if (remaining == 0 || Definition->AvailableFor == 0) return 0;
  return remaining / static_cast<float>(Definition->AvailableFor);
}

void ShipModel::Init() {
  _minLevel = Context().Definitions().GetGameSettingDefinition(MODULE_SHIP_LOOP, SHIP_LOOP_MIN_LEVEL)->TryGetInt();
  if (!Data) Data = MakeShared<SessionData>();
  // AddShip appends to *Data, so the saved records are moved out first; walking *Data itself would
  // break as it grows.
  for (const Shared<ShipSessionData>& session : std::exchange(*Data, {})) AddShip(session);
}

void ShipModel::AddShip(const Shared<ShipSessionData>& session) {
  if (!session) return;
  // The definition is looked up before either list changes, so a failed lookup leaves them
  // matching.
  const auto ship =
      MakeShared<ShipData>(ShipData{session, Context().Definitions().Get<ShipDefinition>(session->DefinitionId)});
  Data->push_back(session);
  _ships.push_back(ship);
  Context().Trigger(OnShipAddedEvent{.Ship = ship});
}

void ShipModel::ActivateShip(const Shared<ShipData>& ship, DateTime serverTime) {
  ship->SessionData->ExpireAt = serverTime.AddSeconds(ship->Definition->AvailableFor);
  Context().Trigger(OnShipActivatedEvent{.Ship = ship});
}

void ShipModel::AcceptShip(const Shared<ShipData>& ship, DateTime serverTime) {
  ship->SessionData->ExpireAt = serverTime;
  Context().Trigger(OnShipAcceptedEvent{.Ship = ship});
}

// Takes the pointer by value because the caller may pass an element of GetShips(), which the erase
// below would overwrite while it is still being compared.
void ShipModel::RemoveShip(Shared<ShipData> ship) {
  std::erase(*Data, ship->SessionData);
  std::erase(_ships, ship);
  Context().Trigger(OnShipRejectedEvent{});
}

void ShipModel::ShipSpeedUp(const Shared<ShipData>& ship, DateTime serverTime) {
  ship->SessionData->ArrivalAt = serverTime;
}

Shared<ShipData> ShipModel::GetShipByInstanceId(std::int32_t instanceId) const {
  const auto found =
      std::ranges::find(_ships, instanceId, [](const auto& ship) { return ship->SessionData->InstanceId(); });
  return found == _ships.end() ? nullptr : *found;
}

Shared<ShipData> ShipModel::GetShipWithEarliestArrival() const {
  const DateTime now = Context().ServerTime();
  Shared<ShipData> earliest;
  for (const Shared<ShipData>& ship : _ships) {
    if (ship->Arrived(now)) continue;
    // The strict comparison keeps the first ship of the list when two arrive at the same instant.
    if (!earliest || ship->SessionData->ArrivalAt < earliest->SessionData->ArrivalAt) earliest = ship;
  }
  return earliest;
}
