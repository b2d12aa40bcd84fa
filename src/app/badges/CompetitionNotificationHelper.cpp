#include "app/badges/CompetitionNotificationHelper.h"

#include "model/competitions/CompetitionModel.h"
#include "model/goals/TaskListModel.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/badges/NotificationConstants.h"

CompetitionNotificationHelper::CompetitionNotificationHelper(PresentationContext& context)
    : NotificationHelper(context) {
  RefreshOn<PlayerModel::OnPlayerLevelUpEvent, TaskListEvents::OnTaskUpdated, TaskListEvents::OnTaskRemoved>();
  RefreshEverySecond();
  UpdateModel();
}

void CompetitionNotificationHelper::UpdateModel() {
  Set(NotificationConstants::FinishedCompetitionTasks,
      Model<ICompetitionModel>()->GetCompletedTaskCount(CompetitionType::Default));
}
