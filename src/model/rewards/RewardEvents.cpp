#include "model/rewards/RewardEvents.h"

#include "model/rewards/CalendarModel.h"
#include "model/rewards/DailyRewardModel.h"
#include "model/rewards/MessageBoardModel.h"
#include "model/rewards/MonthlyRewardsModel.h"
