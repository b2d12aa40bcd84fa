/*
 * Puts the finished tasks of the tutorial and competition lists, and the finished achievements, on
 * their badges. It counts once when made and takes all three counts again after any task list or
 * achievement event, whichever of them changed.
 */
#include "app/badges/AchievementNotificationHelper.h"

#include "model/goals/AchievementModel.h"
#include "model/goals/TaskListModel.h"
#include "ui/framework/badges/NotificationConstants.h"

AchievementNotificationHelper::AchievementNotificationHelper(PresentationContext& context)
    : NotificationHelper(context) {
  RefreshOn<TaskListEvents::ITaskListChangeEvent, AchievementModel::IAchievementChangeEvent>();
  UpdateModel();
}

void AchievementNotificationHelper::UpdateModel() {
  Set(NotificationConstants::TutorialTaskList, Model<ITaskListModel>()->CountFinishedTasks(TaskListTypes::Tutorial));
  Set(NotificationConstants::CompetitionTaskList,
      Model<ITaskListModel>()->CountFinishedTasks(TaskListTypes::Competition));
  Set(NotificationConstants::CollectableAchievements, Model<IAchievementModel>()->CountFinishedAchievements());
}
