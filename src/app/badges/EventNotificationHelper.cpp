#include "app/badges/EventNotificationHelper.h"

#include "app/badges/NotificationManager.h"
#include "model/communities/CommunityModel.h"
#include "model/events/EventModel.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/CalendarModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/badges/NotificationConstants.h"

EventNotificationHelper::EventNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  RefreshOn<EventEvents::OnEventActivatedEvent, PlayerModel::OnPlayerLevelUpEvent,
            CalendarModel::OnEventCalendarDayCollected, WarehouseModel::OnArticleChanged,
            CommunityModel::OnLeaderBoardInitialUpdateCompleted, JobModel::OnJobRewardCollectedEvent,
            MilestoneModel::OnMilestoneProgressChangedEvent, MilestoneModel::OnMilestoneCollectedEvent>();
  UpdateModel();
}

void EventNotificationHelper::UpdateModel() {
  for (const Shared<EventModel>& event : Model<IEventsModel>()->GetEventModels()) {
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
