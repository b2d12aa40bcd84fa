/*
 * Keeps a badge in step with what can be collected in the goals and achievements tabs. Both tabs
 * lend it their static counting functions, so it works without a tab being open.
 */
#include "ui/popups/quests/AchievementPopupNotificationBehaviour.h"

#include "ui/popups/quests/AchievementsTabBehaviour.h"
#include "ui/popups/quests/GoalsTabBehaviour.h"

void AchievementPopupNotificationBehaviour::OnEnable() {
  // Nothing is registered while the object is disabled, so the count is brought up to date here
  // before events take over.
  Evaluate();
  RegisterEvent<&AchievementPopupNotificationBehaviour::OnTaskChange>();
  RegisterEvent<&AchievementPopupNotificationBehaviour::OnAchievementChange>();
}

void AchievementPopupNotificationBehaviour::OnDisable() {
  UnregisterEvent<&AchievementPopupNotificationBehaviour::OnTaskChange>();
  UnregisterEvent<&AchievementPopupNotificationBehaviour::OnAchievementChange>();
}

void AchievementPopupNotificationBehaviour::Evaluate() const {
  int count = 0;
  // The list is looked up by type on each evaluation and may be null, which counts as 0.
  if ((Notification & TaskList) != 0)
    count +=
        GoalsTabBehaviour::CountCollectable(Context()->GetModel<ITaskListModel>()->FindTaskListByType(TaskListType));
  if ((Notification & Achievements) != 0) count += AchievementsTabBehaviour::CountCollectable();
  // With no bit set in Notification the count stays 0 and the badge is hidden.
  Badge->SetActive(count > 0);
  Counter->Value = ShowExclamationMark ? "!" : std::to_string(count);
}
