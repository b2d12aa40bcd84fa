#include "app/badges/CompetitionNotificationHelper.h"

#include "model/competitions/CompetitionModel.h"
#include "model/goals/TaskListModel.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/badges/NotificationConstants.h"

CompetitionNotificationHelper::CompetitionNotificationHelper(PresentationContext& context)
    : NotificationHelper(context) {
  RefreshOn<PlayerModel::OnPlayerLevelUpEvent, TaskListEvents::OnTaskUpdated, TaskListEvents::OnTaskRemoved>();
  UpdateModel();
  ScheduleAfterCompetitionEnds();
}

void CompetitionNotificationHelper::UpdateModel() {
  Set(NotificationConstants::FinishedCompetitionTasks,
      Model<ICompetitionModel>()->GetCompletedTaskCount(CompetitionType::Default));
}

void CompetitionNotificationHelper::ScheduleAfterCompetitionEnds() {
  const Shared<CompetitionData> competition =
      Model<ICompetitionModel>()->FindActualCompetition(CompetitionType::Default);
  if (!competition || competition->Availability.HasEnded(Context().ServerTime())) return;
  Context().Scheduler()->ScheduleOnce(engine::Bind<&CompetitionNotificationHelper::UpdateModel>(this),
                                      competition->Availability.EndsAt);
}
