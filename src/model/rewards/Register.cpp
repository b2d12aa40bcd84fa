/*
 * Registers the events of four reward models with the event catalogue in one call. Just the types
 * named in the list are registered, so a new event must be added by hand.
 */
#include "framework/events/IEvent.h"
#include "model/rewards/CalendarModel.h"
#include "model/rewards/DailyRewardModel.h"
#include "model/rewards/MessageBoardModel.h"
#include "model/rewards/MonthlyRewardsModel.h"

void RegisterModelRewards() {
  EventCatalogue::Register<CalendarModel::OnEventCalendarDayCollected, DailyRewardModel::OnDailyRewardClaimed,
                           MessageBoardModel::OnMessageBoardChangedEvent, MonthlyRewardsModel::OnMonthlyRewardClaimed,
                           MonthlyRewardsModel::OnMonthlyRewardsChanged>();
}
