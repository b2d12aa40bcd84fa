/*
 * Declares the goals tab, which holds on to one task list from Init and draws it through a row
 * animator. Its count is static and takes the list as an argument, so the tab can pass the one it
 * holds and a badge can pass one it has looked up itself.
 */
#pragma once
#include <memory>

#include "model/goals/TaskListModel.h"
#include "ui/competition/CompetitionTaskListElementBehaviour.h"
#include "ui/framework/tabs/TabbedPopup.h"

class TaskRewardElementBehaviour;

/// One task list, and the reward that its tasks add up to.
class GoalsTabBehaviour : public PopupTab {
 public:
  engine::Ref<TaskRewardElementBehaviour> TaskRewardElement;
  engine::Ref<engine::RectTransform> TaskListElementParent;
  engine::Ref<CompetitionTaskListElementBehaviour> TaskListElementPrefab;
  // Read in Init, so a change after that has no effect until the next Init.
  std::string TaskListType;

  void Awake() override;
  void Init() override;
  void Show() override;
  void Close() override;
  bool HasContent() const override;
  std::string GetHeaderText() const override;
  // Uses the list found in Init and does not look it up again.
  int EvaluateNotification() const override { return CountCollectable(_taskListData); }
  /// Its finished tasks, and its reward once that is earned. The list may be none.
  static int CountCollectable(const Shared<TaskListData>& list);

 private:
  bool Shows(const TaskListEvents::ITaskListChangeEvent& event) const;
  // An empty optional hides the element; a filled one requires _taskListData to be set.
  void ShowReward(const std::optional<TaskListReward>& reward) const;
  void OnTaskChange(const TaskListEvents::ITaskListChangeEvent& event);
  void OnRewardChanged(const TaskListEvents::OnTaskListRewardChanged& event);
  void OnRewardClaimed(const TaskListEvents::OnTaskListRewardClaimed& event);

  // Created in Awake, as it needs the parent and the prefab to be assigned.
  std::unique_ptr<TaskRows> _layoutAnimator;
  // May be null, so methods test it before reading through it.
  Shared<TaskListData> _taskListData;

  BOOST_DESCRIBE_CLASS(GoalsTabBehaviour, (PopupTab),
                       (TaskRewardElement, TaskListElementParent, TaskListElementPrefab, TaskListType), (), ())
};
