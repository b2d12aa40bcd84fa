/*
 * Answers from the events model which valid event belongs to a board entry, and whether a
 * community still has rewards to claim.
 */
#include "ui/popups/events/community/CommunityRowBase.h"

#include <algorithm>

#include "model/events/EventsModel.h"

Shared<EventData> CommunityRowBase::ValidEventOf(const ProgressData& entry) {
  const Shared<EventData> event = Context()->GetModel<IEventsModel>()->GetByCommunityId(entry.CommunityId);
  return event && event->Availability().IsValid(Context()->ServerTime()) ? event : nullptr;
}

bool CommunityRowBase::IsMoreWaiting(std::int32_t communityId) {
  const auto events = Context()->GetModel<IEventsModel>()->GetEventModels(
      [&](const EventData& event) { return event.Definition->CommunityId == communityId; });
  // One event with a claimable reward is enough; a community without events gives false.
  return std::ranges::any_of(events, [](const Shared<EventModel>& event) { return event->HasClaimableRewards(); });
}
