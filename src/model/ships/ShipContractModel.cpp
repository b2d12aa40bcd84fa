/*
 * Keeps the player's contract slots in a map by id and moves them through arrival, opening,
 * acceptance and removal. Init fills the map from the saved data and StoreData writes it back,
 * while the waiting times for replacements and video rents are kept in Data directly. Slots come
 * in through AddShipContract, and the replacements end in RemoveShipContract, so the rules for
 * one-time slots sit in one place. Changes to a slot are announced by events that carry its id.
 */
#include "model/ships/ShipContractModel.h"

#include <fmt/format.h>

#include "framework/logging/Log.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/EventDefinition.h"
#include "model/definitions/ReplacementDefinition.h"
#include "model/definitions/ShipContractListDefinition.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "model/ships/ShipContractExtensions.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

// No instant counts as no wait. With an instant of 12:00, the result is 15 minutes at 11:45 and
// zero, not minus 10 minutes, at 12:10.
TimeSpan Until(const std::optional<DateTime>& instant, DateTime now) {
  return instant ? std::max(*instant - now, TimeSpan::Zero()) : TimeSpan::Zero();
}

}  // namespace

// Arrival and expiry stay unset, which makes IsAway true until a filled record replaces this one.
Shared<ShipContractSlotSessionData> ShipContractSlotSessionData::CreateEmpty(const ::ShipContractId& id) {
  return MakeShared<ShipContractSlotSessionData>(
      ShipContractSlotSessionData{.Slot = id.Slot, .ContractListId = id.ContractListId});
}

bool ShipContractSlotData::IsValid(DateTime serverTime) const {
  // The window includes its start but not its end. A slot without a session passes, whereas the
  // other time checks read the session and need one.
  return !Session || (Session->AvailableFrom <= serverTime && serverTime < Session->AvailableTo);
}

TimeSpan ShipContractSlotData::ArrivalInTime(DateTime serverTime) const {
  return Until(Session->ArrivalAt, serverTime);
}
TimeSpan ShipContractSlotData::RemainingTime(DateTime serverTime) const { return Until(Session->ExpireAt, serverTime); }

void ShipContractModel::Init() {
  if (!Data) Data = MakeShared<ShipContractListSessionData>();
  // AddShipContract writes to the map and not to Data->Contracts, so the list can be walked
  // meanwhile. An added event is triggered for each loaded slot.
  for (const Shared<ShipContractSlotSessionData>& session : Data->Contracts) AddShipContract(session);
}

void ShipContractModel::StoreData() {
  // The list is rebuilt from the map, because added and erased slots reach Data->Contracts only
  // here. Changes inside a session are shared by both.
  Data->Contracts.clear();
  for (const auto& [id, slot] : _shipContracts) Data->Contracts.push_back(slot->Session);
}

void ShipContractModel::AddShipContract(const Shared<ShipContractSlotSessionData>& session) {
  if (!session) return;
  const ShipContractId id = session->ShipContractId();
  const auto definition = ShipContractExtensions::GetDefinition(id, Context());
  // The slot is kept even without a definition, so saved progress is not lost. It then cannot be
  // activated, and its removal empties it instead of erasing it.
  if (!definition) {
    Log::Error(fmt::format("Ship contract slot definition for contractListId={} and slot={} not found!",
                           id.ContractListId, id.Slot));
  }
  // A new object replaces the old one, so a pointer obtained earlier from TryGet still shows the
  // earlier record.
  _shipContracts[id] = MakeShared<ShipContractSlotData>(ShipContractSlotData{session, definition});
  Context().Trigger(OnShipContractAddedEvent{{.ShipContractId = id}});
}

bool ShipContractModel::ActivateShipContract(const ShipContractId& id, DateTime serverTime) {
  const Shared<ShipContractSlotData> slot = TryGet(id);
  if (!slot || !slot->Definition || slot->Session->AvailableTo < serverTime) return false;
  // The stay is cut at AvailableTo. Opened at 10:00 with AvailableFor 3600 and AvailableTo 10:30,
  // the contract expires at 10:30, not at 11:00. A repeated call counts the time anew, which
  // ShipContractSpeedUp relies on.
  slot->Session->ExpireAt = std::min(serverTime.AddSeconds(slot->Definition->AvailableFor), slot->Session->AvailableTo);
  Context().Trigger(OnShipContractActivatedEvent{{.ShipContractId = id}});
  return true;
}

bool ShipContractModel::AcceptShipContract(const ShipContractId& id, DateTime serverTime) {
  const Shared<ShipContractSlotData> slot = TryGet(id);
  if (!slot) return false;
  StartRentCoolDown(*slot, serverTime);
  // Ends the stay at once. Payment and reward are the caller's part, and the slot stays in the map
  // until RemoveShipContract is called.
  slot->Session->ExpireAt = serverTime;
  Context().Trigger(OnShipContractAcceptedEvent{{.ShipContractId = id}});
  return true;
}

bool ShipContractModel::RemoveShipContract(const ShipContractId& id, DateTime serverTime) {
  const Shared<ShipContractSlotData> slot = TryGet(id);
  if (!slot) return false;
  slot->Session->ArrivalAt.reset();
  slot->Session->ExpireAt.reset();
  // A one-time slot leaves the map, while a lasting one stays empty for its next ship. The local
  // pointer keeps the erased slot alive for the cool-down below.
  if (slot->Definition && slot->Definition->IsOneTimeContract) _shipContracts.erase(id);
  StartRentCoolDown(*slot, serverTime);
  Context().Trigger(OnShipContractRemovedEvent{{.ShipContractId = id}});
  return true;
}

/// The player can rent the slot for a video again after a while, if it was one for a single contract.
void ShipContractModel::StartRentCoolDown(const ShipContractSlotData& slot, DateTime serverTime) {
  if (!slot.Definition || !slot.Definition->IsOneTimeContract) return;
  if (slot.Definition->PriceArticleId != SpecialArticles::VideoReward) return;
  const auto video = Context().Definitions().Find<VideoRewardDefinition>(VideoRewardType::ShipContractRent);
  // With a cool-down of 600 seconds, a slot removed at 10:00 can be rented again from 10:10.
  // Without a definition the instant is now, so there is no wait.
  Data->NextVideoRentAt = serverTime.AddSeconds(video ? video->CoolDownDuration : 0);
}

bool ShipContractModel::ReplaceShipContract(const ShipContractId& id, DateTime serverTime) {
  // Checked before the instant is set, so that a missing slot does not cost the player the next
  // free replacement. CanReplaceContract is left to the caller.
  if (!TryGet(id)) return false;
  const auto replacement = Context().Definitions().Find<ReplacementDefinition>(ReplacementType::ShipContract);
  Data->NextReplaceAt = serverTime.AddSeconds(replacement ? replacement->DelayAfterReplaced : 0);
  return RemoveShipContract(id, serverTime);
}

bool ShipContractModel::ReplaceShipContractInstantly(const ShipContractId& id, DateTime serverTime,
                                                     std::int32_t articleId) {
  if (!TryGet(id)) return false;
  if (articleId == SpecialArticles::VideoReward) {
    // A video is allowed again at the very instant stored. Gems skip this block and leave the
    // waiting time as it is.
    if (NextVideoReplaceAt() > serverTime) return false;
    const auto video = Context().Definitions().Get<VideoRewardDefinition>(VideoRewardType::ShipContractReplacement);
    Data->NextVideoReplaceAt = serverTime.AddSeconds(video->CoolDownDuration);
  }
  return RemoveShipContract(id, serverTime);
}

bool ShipContractModel::ShipContractSpeedUp(const ShipContractId& id, DateTime serverTime) {
  const Shared<ShipContractSlotData> slot = TryGet(id);
  if (!slot) return false;
  slot->Session->ArrivalAt = serverTime;
  ActivateShipContract(id, serverTime);
  return true;
}

void ShipContractModel::RemoveShipContracts(std::int32_t contractListId, DateTime serverTime) {
  // ContractsOf returns a list of its own, so erasing one-time slots from the map does not disturb
  // this loop.
  for (const Shared<ShipContractSlotData>& slot : ContractsOf(contractListId)) {
    RemoveShipContract(slot->Session->ShipContractId(), serverTime);
  }
}

void ShipContractModel::ActivateEvent(const EventDefinition& event) {
  const auto list = Context().Definitions().Find<ShipContractListDefinition>(event.ShipContractListId);
  if (!list) return;
  for (const std::int32_t slot : list->StartingSlots()) {
    // An empty record overwrites one already held under the same id, so a second call for the same
    // event would drop contracts that have arrived since.
    AddShipContract(ShipContractSlotSessionData::CreateEmpty({list->Id, slot}));
  }
}

bool ShipContractModel::IsContractCompleted(const Shared<ShipContractSlotData>& slot) const {
  const DateTime now = Context().ServerTime();
  // The contract need not be opened: IsExpired is false without ExpireAt. An empty slot fails at
  // Arrived, before its conditions are compared with the stock.
  return slot && slot->IsValid(now) && !slot->IsExpired(now) && slot->Arrived(now) &&
         Context().Get<WarehouseModel>()->HasEnough(slot->Session->Conditions);
}

Shared<ShipContractSlotData> ShipContractModel::TryGet(const ShipContractId& id) const {
  const auto found = _shipContracts.find(id);
  return found == _shipContracts.end() ? nullptr : found->second;
}

std::vector<Shared<ShipContractSlotData>> ShipContractModel::GetContracts() const {
  std::vector<Shared<ShipContractSlotData>> contracts;
  for (const auto& [id, slot] : _shipContracts) contracts.push_back(slot);
  return contracts;
}

std::vector<Shared<ShipContractSlotData>> ShipContractModel::ContractsOf(std::int32_t contractListId) const {
  std::vector<Shared<ShipContractSlotData>> contracts = GetContracts();
  std::erase_if(contracts, [&](const auto& slot) { return slot->Session->ContractListId != contractListId; });
  return contracts;
}

bool ShipContractModel::CanReplaceContract(DateTime serverTime) const {
  // True at the stored instant itself, just when GetTimeUntilNextContractReplacement reaches zero.
  return !Data->NextReplaceAt || *Data->NextReplaceAt <= serverTime;
}

TimeSpan ShipContractModel::GetTimeUntilNextContractReplacement(DateTime serverTime) const {
  return Until(Data->NextReplaceAt, serverTime);
}

Row<ShipContractListDefinition> ShipContractModel::GetActiveList(DateTime serverTime) const {
  for (const auto& list : Context().Definitions().Get<ShipContractListDefinition>()) {
    // If seasons overlap, the first valid list in the definitions wins.
    if (ShipContractExtensions::IsValid(list, serverTime)) return list;
  }
  return {};
}

bool ShipContractModel::IsAnyContractCompletedOrCanBeActivated(std::int32_t contractListId) const {
  return std::ranges::any_of(ContractsOf(contractListId), [&](const Shared<ShipContractSlotData>& slot) {
    // Also counts a ship that has arrived but is not opened, whatever is in stock.
    return IsContractCompleted(slot) || slot->CanActivate(Context().ServerTime());
  });
}

bool ShipContractModel::IsAnyContractCompleted(std::int32_t contractListId) const {
  return std::ranges::any_of(ContractsOf(contractListId),
                             [&](const Shared<ShipContractSlotData>& slot) { return IsContractCompleted(slot); });
}
