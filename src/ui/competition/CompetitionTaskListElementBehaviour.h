/*
 * Binds one task to the widgets of a row and manages a list of such rows. TaskRows turns a
 * TaskListData into its single tasks and hands them to the pooled layout, and a row takes its task
 * through Init. Equality looks at Task alone, so two values for the same task are equal even when
 * the rest of their data differs. The widgets and settings of a row are public and described,
 * while its task data and its pool of reward pictures stay private.
 */
#pragma once
#include <string>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/goals/TaskListModel.h"
#include "utils/layout/LayoutAnimatorPooled.h"
#include "utils/scene/PooledElements.h"

class PresentationContext;
class StateMachineComponent;

/// A task keeps its row while it makes progress.
inline bool operator==(const TaskRelationData& left, const TaskRelationData& right) { return left.Task == right.Task; }

/// One task of a competition or of the player's goals.
class CompetitionTaskListElementBehaviour : public VornethBehavior<PresentationContext>,
                                            public ILayoutElementInitiator<TaskRelationData> {
 public:
  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateInProgress = "InProgress";
  std::string StateCollectable = "Collectable";
  engine::Ref<engine::Image> MainTaskIcon;
  engine::Ref<engine::Slider> ProgressBar;
  engine::Ref<engine::Text> ProgressLabel;
  engine::Ref<engine::Text> DescriptionLabel;
  engine::Ref<engine::Text> LockedLabel;  ///< may be none
  engine::Ref<engine::RectTransform> RewardParent;
  engine::Ref<engine::Image> RewardImagePrefab;
  engine::Ref<engine::Button> CollectButton;
  engine::Ref<engine::Button> ReplaceButton;
  bool AnimateCollect = true;

  void Init(const TaskRelationData& data) override;

 private:
  void SetRewardIcons(const RewardVO& reward);
  void OnCollectClick();
  void OnReplaceClick();

  TaskRelationData _data;
  PooledElements _rewardIcons;

  // Lists the public members only, so code that walks this description does not see _data or
  // _rewardIcons. A new public field has to be added here to be found that way.
  BOOST_DESCRIBE_CLASS(CompetitionTaskListElementBehaviour, (),
                       (MainStateMachine, StateInProgress, StateCollectable, MainTaskIcon, ProgressBar, ProgressLabel,
                        DescriptionLabel, LockedLabel, RewardParent, RewardImagePrefab, CollectButton, ReplaceButton,
                        AnimateCollect),
                       (), ())
};

/// The rows of one task list.
class TaskRows : public LayoutAnimatorPooled<CompetitionTaskListElementBehaviour, TaskRelationData> {
 public:
  TaskRows(engine::Transform& parent, const engine::Ref<CompetitionTaskListElementBehaviour>& prefab)
      : LayoutAnimatorPooled(parent, prefab, WithoutCulling) {}

  /// None empties it.
  void Show(const Shared<TaskListData>& list) {
    // The tasks are asked for only when there is a list to take them from.
    if (!list) return RemoveAllInstances();
    SetInstances(TaskRelationData::GetTasks(list));
  }
};
