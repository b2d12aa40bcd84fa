#include "model/rewards/RewardEvents.h"

#include "model/rewards/CalendarModel.h"
#include "model/rewards/DailyRewardModel.h"
#include "model/rewards/MessageBoardModel.h"
#include "model/rewards/MonthlyRewardsModel.h"

void RegisterRewardEvents() {
  EventCatalogue::Register<DailyRewardModel::OnDailyRewardClaimed, MonthlyRewardsModel::OnMonthlyRewardClaimed,
                           MonthlyRewardsModel::OnMonthlyRewardsChanged, CalendarModel::OnEventCalendarDayCollected,
                           MessageBoardModel::OnMessageBoardChangedEvent>();
}
