/*
 * Works out the counts and marks of one live event by passing the ids in its definition to the
 * models that own the content. Nothing is cached, so each call reads the current state. The event
 * may be null, as when EventsModel::JoinRequired wraps a failed lookup, and questions about it
 * then answer 0 or false. HasClaimableRewards combines several of the other answers into one mark.
 */
#include "model/events/EventModel.h"

#include "model/communities/CommunityModel.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/EventShopItemDefinition.h"
#include "model/definitions/VoucherDefinition.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/ContractListModel.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/CalendarModel.h"
#include "model/ships/ShipContractModel.h"
#include "model/warehouse/WarehouseModel.h"

// Includes the null check, so callers may use _event freely once this has returned true.
bool EventModel::IsValid() const { return _event && _event->Availability().IsValid(_context.ServerTime()); }

std::int32_t EventModel::GetUnclaimedEventMilestoneRewards() const {
  return GetFilteredUnclaimedMilestonesCount(EventId(), false);
}

std::int32_t EventModel::GetUnclaimedEventCommunityMilestoneRewards() const {
  return GetFilteredUnclaimedMilestonesCount(EventId(), true);
}

std::int32_t EventModel::GetFilteredUnclaimedMilestonesCount(std::int32_t eventId, bool communityOnly) const {
  // Answers only for the event held here; the id of another event gives 0.
  if (!_event || eventId != EventId()) return 0;
  const auto milestones = _context.Get<MilestoneModel>();
  std::int32_t count = 0;
  for (const std::int32_t id : _event->Milestones()) {
    const bool isCommunity = milestones->GetMilestoneById(id)->Definition->Type() == MilestoneType::Community;
    // Each milestone falls on one side only. With 2 rewards waiting on personal milestones and 3
    // on community ones, false gives 2 and true gives 3, so the two counts can be added without
    // overlap.
    if (isCommunity == communityOnly) count += milestones->GetUnclaimedMilestonesCount(id);
  }
  return count;
}

bool EventModel::JoinRequired() const {
  // An event without a community never asks for a team, and the community model is not consulted
  // for it.
  return _event && _event->IsGlobal() &&
         !_context.Get<CommunityModel>()->HasPlayerJoinedTeam(_event->Definition->CommunityId);
}

std::int32_t EventModel::CountEventCalendarUnclaimedDays() const {
  if (!IsValid() || _event->Definition->CalendarId == 0) return 0;
  return _context.Get<CalendarModel>()->GetUnclaimedDays(_event->Definition->CalendarId);
}

std::int32_t EventModel::CountCompletedContracts() const {
  if (!IsValid() || _event->Definition->ContractListId <= 0) return 0;
  return _context.Get<ContractListModel>()->CountCompletedContracts(_event->Definition->ContractListId);
}

bool EventModel::CanActivateOrCompleteContract() const {
  if (!IsValid()) return false;
  const auto ships = _context.Get<ShipContractModel>();
  const DateTime now = _context.ServerTime();
  return std::ranges::any_of(ships->GetContracts(), [&](const Shared<ShipContractSlotData>& slot) {
    // The slot must come from this event's own ship list and be valid now; after that, either
    // being ready to start or being completed is enough.
    return slot->Session->ContractListId == _event->Definition->ShipContractListId && slot->IsValid(now) &&
           (slot->CanActivate(now) || ships->IsContractCompleted(slot));
  });
}

bool EventModel::ClaimableCommunityLeaderBoardRewards() const {
  return _event && _context.Get<CommunityModel>()->IsCommunityRewardClaimable(_event->Definition->CommunityId);
}

bool EventModel::ClaimableContributionLeaderBoardRewards() const {
  // Contribution rewards wait for the end of the event, while the community check above has no
  // such condition here.
  return _event && _event->Availability().HasEnded(_context.ServerTime()) &&
         _context.Get<CommunityModel>()->IsContributionRewardClaimable(_event->Definition->CommunityId);
}

bool EventModel::HasClaimableRewards() const {
  // Contracts and the treasure are left out: they have their own questions and do not light this
  // mark.
  return ClaimableCommunityLeaderBoardRewards() || ClaimableContributionLeaderBoardRewards() ||
         GetUnclaimedEventMilestoneRewards() > 0 || GetUnclaimedEventCommunityMilestoneRewards() > 0 ||
         CountEventCalendarUnclaimedDays() > 0;
}

bool EventModel::CanPurchaseTreasure() const {
  // A voucher id of 0 means no treasure, and has to be ruled out before the definition is looked
  // up.
  if (!_event || _event->Definition->VoucherId == 0) return false;
  const auto voucher = _context.Definitions().Get<VoucherDefinition>(_event->Definition->VoucherId);
  return _context.Get<WarehouseModel>()->HasEnough(voucher->Price());
}

std::vector<Row<EventShopItemDefinition>> EventModel::GetShopItemDefinitions(std::int32_t eventId) const {
  return _context.Definitions().GetEventShopItems(eventId, _context.Get<PlayerModel>()->Level());
}
