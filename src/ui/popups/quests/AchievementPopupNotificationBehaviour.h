/*
 * Declares a badge that recounts from the models on every task list or achievement change while it
 * is enabled, and keeps no count of its own.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/goals/AchievementModel.h"
#include "model/goals/TaskListModel.h"

/// A badge that counts what can be collected in the popup.
class AchievementPopupNotificationBehaviour : public VornethBehavior<PresentationContext> {
 public:
  // Separate bits, so 1 + 2 = 3 asks for both counts. The default of None counts nothing.
  enum NotificationType : std::int32_t { None = 0, TaskList = 1, Achievements = 2 };

  std::int32_t Notification = None;  ///< a sum of NotificationType
  engine::Ref<engine::Text> Counter;
  engine::Ref<engine::SceneObject> Badge;
  bool ShowExclamationMark = false;
  // Matters only when the TaskList bit is set, as it picks the list to count.
  std::string TaskListType;

  void OnEnable() override;
  void OnDisable() override;

 private:
  void Evaluate() const;
  // The event is ignored, so a change to any task list leads to a recount.
  void OnTaskChange(const TaskListEvents::ITaskListChangeEvent&) { Evaluate(); }
  void OnAchievementChange(const AchievementModel::IAchievementChangeEvent&) { Evaluate(); }

  BOOST_DESCRIBE_CLASS(AchievementPopupNotificationBehaviour, (),
                       (Notification, Counter, Badge, ShowExclamationMark, TaskListType), (), ())
};
