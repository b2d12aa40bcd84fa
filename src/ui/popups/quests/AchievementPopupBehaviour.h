#pragma once

#include <memory>

#include "model/goals/AchievementModel.h"
#include "ui/competition/CompetitionTaskListElementBehaviour.h"
#include "ui/framework/tabs/TabbedPopup.h"

class AchievementInstanceBehaviour;
class TaskRewardElementBehaviour;

/// Achievements and goals; its two tabs do all the work.
class AchievementPopupBehaviour : public TabbedPopup {
  BOOST_DESCRIBE_CLASS(AchievementPopupBehaviour, (TabbedPopup), (), (), ())
};

class AchievementsTabBehaviour : public PopupTab {
 public:
  engine::Ref<engine::RectTransform> AchievementsParent;
  engine::Ref<AchievementInstanceBehaviour> AchievementInstancePrefab;

  void Init() override;
  void Show() override;
  void Close() override;
  bool HasContent() const override { return !Achievements().empty(); }
  std::string GetHeaderText() const override;
  int EvaluateNotification() const override;

 private:
  static IAchievementModel::List Achievements();
  void Refresh();
  void OnCollectAchievementReward(const AchievementModel::OnAchievementRewardCollectedEvent& event);
  static void AnimateCollect(const RewardVO& reward);

  BOOST_DESCRIBE_CLASS(AchievementsTabBehaviour, (PopupTab), (AchievementsParent, AchievementInstancePrefab), (), ())
};

/// One task list, and the reward that its tasks add up to.
class GoalsTabBehaviour : public PopupTab {
 public:
  engine::Ref<TaskRewardElementBehaviour> TaskRewardElement;
  engine::Ref<engine::RectTransform> TaskListElementParent;
  engine::Ref<CompetitionTaskListElementBehaviour> TaskListElementPrefab;
  std::string TaskListType;

  void Awake() override;
  void Init() override;
  void Show() override;
  void Close() override;
  bool HasContent() const override;
  std::string GetHeaderText() const override;
  int EvaluateNotification() const override;

 private:
  bool Shows(const TaskListEvents::ITaskListChangeEvent& event) const;
  void ShowReward(const std::optional<TaskListReward>& reward) const;
  void OnTaskChange(const TaskListEvents::ITaskListChangeEvent& event);
  void OnRewardChanged(const TaskListEvents::OnTaskListRewardChanged& event);
  void OnRewardClaimed(const TaskListEvents::OnTaskListRewardClaimed& event);

  std::unique_ptr<TaskRows> _layoutAnimator;
  Shared<TaskListData> _taskListData;

  BOOST_DESCRIBE_CLASS(GoalsTabBehaviour, (PopupTab),
                       (TaskRewardElement, TaskListElementParent, TaskListElementPrefab, TaskListType), (), ())
};

/// A badge that counts what can be collected in the popup.
class AchievementPopupNotificationBehaviour : public VornethBehavior<PresentationContext> {
 public:
  enum NotificationType : std::int32_t { None = 0, TaskList = 1, Achievements = 2 };

  std::int32_t Notification = None;  ///< a sum of NotificationType
  engine::Ref<engine::Text> Counter;
  engine::Ref<engine::SceneObject> Badge;
  bool ShowExclamationMark = false;
  std::string TaskListType;

  void OnEnable() override;
  void OnDisable() override;

 private:
  void Evaluate() const;
  void OnTaskChange(const TaskListEvents::ITaskListChangeEvent&) { Evaluate(); }
  void OnAchievementChange(const AchievementModel::IAchievementChangeEvent&) { Evaluate(); }

  BOOST_DESCRIBE_CLASS(AchievementPopupNotificationBehaviour, (),
                       (Notification, Counter, Badge, ShowExclamationMark, TaskListType), (), ())
};
