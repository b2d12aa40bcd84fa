/*
 * Keeps a set of badges for each event and fetches the leaderboards that its rewards depend on.
 * Each pass first requests boards that have closed but are not yet final, then reads the counts
 * from the event models. Events from many models and a timer of one second start a pass; the timer
 * also notices round and event ends, which come by the clock alone.
 */
#include "app/badges/EventNotificationHelper.h"

#include "app/badges/NotificationManager.h"
#include "model/communities/CommunityModel.h"
#include "model/events/EventModel.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/ContractListModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/CalendarModel.h"
#include "model/ships/ShipContractModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/badges/NotificationConstants.h"

namespace {

/// Each board is asked for once it is final: only the server knows whom it pays.
void AskForFinalBoards(const EventData& event, const ICommunityModel& communities, DateTime now) {
  const Shared<CommunityData> community = communities.FindCommunity(event.Definition->CommunityId);
  // Without a community there are no boards to ask for, and after the event has expired they are
  // no longer asked for.
  if (!community || event.Availability().HasExpired(now)) return;
  const auto ask = [&](LeaderBoardHandler& board, DateTime end) {
    // The extra second lets the end pass on the server too: a board that ends at 12:00:00 is
    // requested from 12:00:01, until it is final for that same end.
    if (end.AddSeconds(1) <= now && !board.IsFinal(community->CommunityId(), end))
      board.RequestLeaderBoardUpdate(community->CommunityId(), {});
  };
  const auto& rounds = community->CommunityContestRoundDefinitions;
  // Each round closes at its own EndsAt, so its board can be due while the event still runs.
  for (const auto& round : rounds) ask(*community->GetTeamContestLeaderBoardHandler(round->Round), round->EndsAt);
  const DateTime end = event.Availability().EndsAt;
  // Contributions count for the whole event, so this board waits for the event's end.
  ask(*communities.ContributionLeaderBoard(), end);
  // Where there are contest rounds, the contest's winner board takes the place of the plain team
  // board.
  ask(rounds.empty() ? *communities.TeamLeaderBoard() : *community->TeamContestWinnerLeaderBoard, end);
}

}  // namespace

EventNotificationHelper::EventNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  RefreshOn<EventEvents::OnEventActivatedEvent, PlayerModel::OnPlayerLevelUpEvent,
            CalendarModel::OnEventCalendarDayCollected, WarehouseModel::OnArticleChanged,
            CommunityModel::OnLeaderBoardInitialUpdateCompleted, JobModel::OnJobRewardCollectedEvent,
            MilestoneModel::OnMilestoneProgressChangedEvent, MilestoneModel::OnMilestoneCollectedEvent,
            CommunityModel::OnCommunityRewardClaimedEvent, CommunityModel::OnContributionRewardClaimedEvent,
            ShipContractModel::IShipContractEvent, ContractListModel::IContractListChangeEvent,
            UnlockedContentModel::OnContentUnlocked>();
  RefreshEverySecond();
  UpdateModel();
}

void EventNotificationHelper::UpdateModel() {
  EventList events;
  Model<IEventsModel>()->GetEvents(events);
  // Goes over the event data, not the models used below, since the availability and the community
  // id are read from there.
  for (const Shared<EventData>& event : events)
    AskForFinalBoards(*event, *Model<ICommunityModel>(), Context().ServerTime());
  for (const Shared<EventModel>& event : Model<IEventsModel>()->GetEventModels()) {
    // Adds the event's id to the badge, so two events with the same badge keep separate numbers.
    const auto set = [&](const char* badgeId, std::int32_t value) {
      Context().NotificationManager->Set(badgeId, event->EventId(), value);
    };
    set(NotificationConstants::CalendarUnclaimedDays, event->CountEventCalendarUnclaimedDays());
    set(NotificationConstants::AvailableOrCompleteContract, event->CanActivateOrCompleteContract());
    set(NotificationConstants::HasCompletedContract, event->CountCompletedContracts());
    set(NotificationConstants::ClaimableLeaderBoardRewards, event->ClaimableCommunityLeaderBoardRewards());
    set(NotificationConstants::ClaimableProgressionRewards, event->GetUnclaimedEventMilestoneRewards());
    set(NotificationConstants::ClaimableCommunityProgressionRewards,
        event->GetUnclaimedEventCommunityMilestoneRewards());
    set(NotificationConstants::ClaimableContributionRewards, event->ClaimableContributionLeaderBoardRewards());
    set(NotificationConstants::CanPurchaseTreasure, event->CanPurchaseTreasure());
  }
}
