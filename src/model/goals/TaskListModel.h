#pragma once
#include <optional>
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/definitions/TaskListDefinition.h"
#include "model/values/RewardVO.h"

namespace TaskListTypes {
constexpr const char* Tutorial = "tutorial";
constexpr const char* Competition = "competition";
}  // namespace TaskListTypes

/// A goal: so much of something, for a reward.
struct TaskSessionData {
  std::string Id;
  std::string Type;
  std::int32_t Progress = 0;
  std::int32_t RequiredProgress = 0;
  RewardVO Reward;
  std::int32_t LevelFrom = 0;
  std::string DescriptionLocaKey;
  DateTime AvailableTo;

  bool IsReplaceable() const { return Progress < RequiredProgress; }
  bool IsValid(DateTime time) const { return time < AvailableTo; }
  bool IsDone(DateTime time) const { return Progress >= RequiredProgress && IsValid(time); }
};
BOOST_DESCRIBE_STRUCT(TaskSessionData, (),
                      (Id, Type, Progress, RequiredProgress, Reward, LevelFrom, DescriptionLocaKey, AvailableTo))

/// What a whole list pays when the player hands an item in.
struct TaskListReward {
  ItemVO RequiredItem;
  RewardVO Reward;
};
BOOST_DESCRIBE_STRUCT(TaskListReward, (), (RequiredItem, Reward))

struct TaskListSessionData {
  std::string TaskListId;
  std::string Type;
  DateTime NextReplaceAt;
  DateTime NextVideoReplaceAt;
  std::vector<Shared<TaskSessionData>> Tasks;
  std::optional<::TaskListReward> TaskListReward;
};
BOOST_DESCRIBE_STRUCT(TaskListSessionData, (),
                      (TaskListId, Type, NextReplaceAt, NextVideoReplaceAt, Tasks, TaskListReward))

struct TaskListData {
  Shared<TaskListSessionData> SessionData;
  Row<TaskListDefinition> Definition;  ///< empty for an unknown type

  const std::string& Id() const { return SessionData->TaskListId; }
  Shared<TaskSessionData> GetTask(const std::string& taskId) const;
  std::int32_t CountDoneTasks(DateTime serverTime) const;
};

/// A task with its list, for the screens that replace it.
struct TaskRelationData {
  Shared<TaskListData> TaskList;
  Shared<TaskSessionData> Task;
  /// Those of a list, in its order.
  static std::vector<TaskRelationData> GetTasks(const Shared<TaskListData>& list);
  bool IsValid() const { return TaskList && Task; }
};

struct TaskListEvents {
  struct ITaskListChangeEvent : IEvent {
    std::string TaskListId;
    using Groups = EventGroup<ITaskListChangeEvent, IEvent>;
  };
  struct OnTaskAdded : ITaskListChangeEvent {
    Shared<TaskSessionData> Task;
  };
  struct OnTaskRemoved : ITaskListChangeEvent {
    std::string TaskId;
  };
  struct OnTaskUpdated : ITaskListChangeEvent {
    std::string TaskId;
  };
  struct OnTaskListRewardChanged : ITaskListChangeEvent {
    std::optional<::TaskListReward> TaskListReward;
  };
  struct OnTaskListRewardClaimed : ITaskListChangeEvent {
    RewardVO Reward;
  };
};

/// Times and tasks of an unknown list throw.
class ITaskListModel : public IReadOnlyModel {
 public:
  virtual Shared<TaskListData> FindTaskList(const std::string& correspondingId) const = 0;
  virtual DateTime GetNextVideoReplaceAt(const std::string& taskListId) const = 0;
  virtual bool CanReplaceTask(const std::string& taskListId, DateTime serverTime) const = 0;
  virtual TimeSpan GetRemainingTimeToNextTaskReplacement(const std::string& taskListId, DateTime serverTime) const = 0;
  virtual Shared<TaskListData> FindTaskListByType(const std::string& taskListType) const = 0;
  /// With the reward of the list itself, when it can be had.
  virtual std::int32_t CountFinishedTasks(const std::string& taskListType) const = 0;
};

/// The player's lists of goals. Tasks come from the server and leave when they are collected or replaced.
class TaskListModel final : public ModelOf<std::vector<Shared<TaskListSessionData>>>, public ITaskListModel {
 public:
  void Init() override;
  /// Makes the list when there is none of this id.
  void AddTask(const std::string& taskListId, const std::string& type, const Shared<TaskSessionData>& task);
  void RemoveTask(const std::string& taskListId, const std::string& taskId);
  void UpdateTask(const std::string& taskListId, const std::string& taskId, std::int32_t progress);
  void ReplaceTask(const std::string& taskListId, const std::string& taskId, DateTime serverTime);
  /// After a video the next one has to wait.
  void ReplaceTaskInstantly(const std::string& taskListId, const std::string& taskId, DateTime serverTime,
                            std::int32_t articleId);
  void AddTaskListReward(const std::string& taskListId, const std::string& type, const TaskListReward& reward);
  /// Three tasks and a reward, to try the screens with.
  void CreateDebugTaskList();
  void RemoveTaskListReward(const std::string& taskListId);
  /// Throws for an unknown list.
  TaskListData& GetTaskList(const std::string& taskListId) const;

  Shared<TaskListData> FindTaskList(const std::string& correspondingId) const override;
  DateTime GetNextVideoReplaceAt(const std::string& taskListId) const override;
  bool CanReplaceTask(const std::string& taskListId, DateTime serverTime) const override;
  TimeSpan GetRemainingTimeToNextTaskReplacement(const std::string& taskListId, DateTime serverTime) const override;
  Shared<TaskListData> FindTaskListByType(const std::string& taskListType) const override;
  std::int32_t CountFinishedTasks(const std::string& taskListType) const override;

 private:
  Shared<TaskListData> AddTaskListToModel(const Shared<TaskListSessionData>& session);
  Shared<TaskListData> FindOrAdd(const std::string& taskListId, const std::string& type);

  std::vector<Shared<TaskListData>> _taskLists;
};

struct CollectTaskInput {
  std::string TaskListId;
  std::string Id;
};
BOOST_DESCRIBE_STRUCT(CollectTaskInput, (), (TaskListId, Id))

struct ClaimTaskListRewardInput {
  std::string TaskListId;
};
BOOST_DESCRIBE_STRUCT(ClaimTaskListRewardInput, (), (TaskListId))

struct ReplaceTaskInput {
  std::string TaskListId;
  std::string Id;
};
BOOST_DESCRIBE_STRUCT(ReplaceTaskInput, (), (TaskListId, Id))

struct ReplaceTaskInstantlyInput {
  std::string TaskListId;
  std::string Id;
  std::int32_t ArticleId = 0;  ///< gems, or a video that has been watched
};
BOOST_DESCRIBE_STRUCT(ReplaceTaskInstantlyInput, (), (TaskListId, Id, ArticleId))
