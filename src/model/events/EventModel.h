#pragma once
#include <vector>

#include "model/events/EventData.h"

class GameModelContext;
struct EventShopItemDefinition;

/// What waits for the player in one live event: the numbers and marks on its buttons and tabs.
class EventModel {
 public:
  EventModel(const GameModelContext& context, Shared<EventData> event) : _context(context), _event(std::move(event)) {}

  std::int32_t EventId() const { return _event ? _event->Id() : 0; }
  std::int32_t GetUnclaimedEventMilestoneRewards() const;
  std::int32_t GetUnclaimedEventCommunityMilestoneRewards() const;
  std::int32_t GetFilteredUnclaimedMilestonesCount(std::int32_t eventId, bool communityOnly) const;
  /// Whether the player has to choose a team first.
  bool JoinRequired() const;
  std::int32_t CountEventCalendarUnclaimedDays() const;
  /// About the event's ships.
  bool CanActivateOrCompleteContract() const;
  std::int32_t CountCompletedContracts() const;
  bool ClaimableCommunityLeaderBoardRewards() const;
  bool ClaimableContributionLeaderBoardRewards() const;
  /// Whether the event's screens have a prize for the player.
  bool HasClaimableRewards() const;
  bool CanPurchaseTreasure() const;
  /// What the event's shop has for the player's level, by slot.
  std::vector<Row<EventShopItemDefinition>> GetShopItemDefinitions(std::int32_t eventId) const;

 private:
  bool IsValid() const;

  const GameModelContext& _context;
  Shared<EventData> _event;
};
