/*
 * Keeps task lists with their tasks and an optional reward for the whole list, and carries out
 * collecting and replacing. Init wraps the server's sessions with their definitions; after that,
 * tasks, rewards and progress arrive through the backend commands. Data and _taskLists share the
 * same session objects, so a change through either is seen in both. Player commands do the checks
 * and payments shown in them and leave the change of the list to the model, which triggers the
 * events. Replacing only removes a task and may start a waiting time; a new task comes in
 * separately through AddTask.
 */
#include "model/goals/TaskListModel.h"

#include "framework/logging/Log.h"
#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/Records.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/ReplacementDefinition.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "model/rewards/RewardUtils.h"
#include "model/warehouse/WarehouseModel.h"

Shared<TaskSessionData> TaskListData::GetTask(const std::string& taskId) const {
  // Empty when no task has this id; the first one if several share it.
  return FindFirst(SessionData->Tasks, [&](const TaskSessionData& task) { return task.Id == taskId; });
}

std::vector<TaskRelationData> TaskRelationData::GetTasks(const Shared<TaskListData>& list) {
  std::vector<TaskRelationData> tasks;
  // Each entry carries its list along with the task. The result is a snapshot, so tasks added or
  // removed later do not change it.
  for (const Shared<TaskSessionData>& task : list->SessionData->Tasks) tasks.push_back({list, task});
  return tasks;
}

std::int32_t TaskListData::CountDoneTasks(DateTime serverTime) const {
  return static_cast<std::int32_t>(
      std::ranges::count_if(SessionData->Tasks, [&](const auto& task) { return task->IsDone(serverTime); }));
}

void TaskListModel::Init() {
  if (!Data) {
    Log::Debug("No task list data received from server");
    // FindOrAdd appends to Data without a check, so an empty one is needed even when the server
    // sent nothing.
    Data = MakeShared<SessionData>();
  }
  for (const Shared<TaskListSessionData>& session : *Data) AddTaskListToModel(session);
}

Shared<TaskListData> TaskListModel::AddTaskListToModel(const Shared<TaskListSessionData>& session) {
  const auto definition = Context().Definitions().Find<TaskListDefinition>(
      [&](const TaskListDefinition& row) { return row.ListType == session->Type; });
  // A missing definition is logged, but the list is still added, so its tasks remain reachable.
  // Code that reads Definition therefore has to allow for an empty one, as CanReplaceTask does.
  if (!definition) Log::Error("TaskListDefinition for type=" + session->Type + " not found.");
  return _taskLists.emplace_back(MakeShared<TaskListData>(TaskListData{session, definition}));
}

Shared<TaskListData> TaskListModel::FindOrAdd(const std::string& taskListId, const std::string& type) {
  // A known list is returned as it is: the type passed in matters only when a list is created.
  if (const Shared<TaskListData> known = FindTaskList(taskListId)) return known;
  const auto session = MakeShared<TaskListSessionData>(TaskListSessionData{.TaskListId = taskListId, .Type = type});
  // The same session goes into Data and into the wrapper in _taskLists. Adding it to just one
  // would leave the stored data and the queries out of step.
  Data->push_back(session);
  return AddTaskListToModel(session);
}

Shared<TaskListData> TaskListModel::FindTaskList(const std::string& correspondingId) const {
  return FindFirst(_taskLists, [&](const TaskListData& list) { return list.Id() == correspondingId; });
}

TaskListData& TaskListModel::GetTaskList(const std::string& taskListId) const {
  const Shared<TaskListData> list = FindTaskList(taskListId);
  // Throws where FindTaskList would return an empty pointer, so use that one when an unknown id is
  // an expected case.
  if (!list) throw std::invalid_argument("Trying to update a task with unknown TaskListId: " + taskListId);
  // The reference outlives the local pointer because _taskLists also holds the object. Adding more
  // lists moves only the pointers, not the objects.
  return *list;
}

Shared<TaskListData> TaskListModel::FindTaskListByType(const std::string& taskListType) const {
  // Several lists may have the same type; the first one added is returned.
  return FindFirst(_taskLists, [&](const TaskListData& list) { return list.SessionData->Type == taskListType; });
}

std::int32_t TaskListModel::CountFinishedTasks(const std::string& taskListType) const {
  const Shared<TaskListData> list = FindTaskListByType(taskListType);
  if (!list) return 0;
  const auto& reward = list->SessionData->TaskListReward;
  // The list reward counts once the warehouse holds what it costs, whether or not the tasks are
  // done. Three done tasks and an affordable reward give 4.
  const bool hasReward = reward && Context().Get<WarehouseModel>()->HasEnough(reward->RequiredItem.ToArticle());
  return list->CountDoneTasks(Context().ServerTime()) + (hasReward ? 1 : 0);
}

DateTime TaskListModel::GetNextVideoReplaceAt(const std::string& taskListId) const {
  return GetTaskList(taskListId).SessionData->NextVideoReplaceAt;
}

bool TaskListModel::CanReplaceTask(const std::string& taskListId, DateTime serverTime) const {
  const TaskListData& list = GetTaskList(taskListId);
  // Without a definition, or with one that does not allow cancelling, the answer is false at all
  // times. Otherwise replacing is possible from the very moment of NextReplaceAt.
  return list.Definition && list.Definition->IsCancelable && serverTime >= list.SessionData->NextReplaceAt;
}

TimeSpan TaskListModel::GetRemainingTimeToNextTaskReplacement(const std::string& taskListId,
                                                              DateTime serverTime) const {
  if (CanReplaceTask(taskListId, serverTime)) return TimeSpan::Zero();
  return GetTaskList(taskListId).SessionData->NextReplaceAt - serverTime;
}

void TaskListModel::AddTask(const std::string& taskListId, const std::string& type,
                            const Shared<TaskSessionData>& task) {
  // Creates the list on its first task. Ids are not compared with the tasks already there, so
  // adding the same id twice keeps both, and lookups find the first.
  FindOrAdd(taskListId, type)->SessionData->Tasks.push_back(task);
  Context().Trigger(TaskListEvents::OnTaskAdded{{.TaskListId = taskListId}, task});
}

void TaskListModel::RemoveTask(const std::string& taskListId, const std::string& taskId) {
  auto& tasks = GetTaskList(taskListId).SessionData->Tasks;
  // Only the first task with this id is removed, unlike RemoveTask of the contract lists, which
  // erases all matches.
  const auto found = std::ranges::find_if(tasks, [&](const auto& task) { return task->Id == taskId; });
  if (found != tasks.end()) tasks.erase(found);
  // Triggered even when no task was found, so listeners cannot take it as proof that the list has
  // changed.
  Context().Trigger(TaskListEvents::OnTaskRemoved{{.TaskListId = taskListId}, taskId});
}

void TaskListModel::UpdateTask(const std::string& taskListId, const std::string& taskId, std::int32_t progress) {
  const Shared<TaskSessionData> task = GetTaskList(taskListId).GetTask(taskId);
  // A missing task is an error here; a caller that may be late has to look for the task first, as
  // TaskUpdateReceivedCommand does.
  if (!task) throw std::invalid_argument("Trying to update non existent task. Id: " + taskId);
  task->Progress = progress;
  Context().Trigger(TaskListEvents::OnTaskUpdated{{.TaskListId = taskListId}, taskId});
}

void TaskListModel::ReplaceTask(const std::string& taskListId, const std::string& taskId, DateTime serverTime) {
  const auto replacement = Context().Definitions().GetReplacementDefinition(ReplacementType::TaskList);
  // The waiting time belongs to the whole list, not to the task. With a delay of 3600 seconds, a
  // replacement at 10:00 makes the next one possible at 11:00. It is set before RemoveTask
  // triggers its event, so the new time is already in place by then.
  GetTaskList(taskListId).SessionData->NextReplaceAt = serverTime.AddSeconds(replacement->DelayAfterReplaced);
  RemoveTask(taskListId, taskId);
}

void TaskListModel::ReplaceTaskInstantly(const std::string& taskListId, const std::string& taskId, DateTime serverTime,
                                         std::int32_t articleId) {
  // Only a replacement paid with a video starts the video waiting time. NextReplaceAt is left
  // alone for every article, so an instant replacement does not delay the normal one.
  if (articleId == SpecialArticles::VideoReward) {
    const auto video = Context().Definitions().Get<VideoRewardDefinition>(VideoRewardType::TaskListReplacement);
    GetTaskList(taskListId).SessionData->NextVideoReplaceAt = serverTime.AddSeconds(video->CoolDownDuration);
  }
  RemoveTask(taskListId, taskId);
}

void TaskListModel::AddTaskListReward(const std::string& taskListId, const std::string& type,
                                      const TaskListReward& reward) {
  // Overwrites a reward that is still waiting; a list holds one at most.
  FindOrAdd(taskListId, type)->SessionData->TaskListReward = reward;
  Context().Trigger(TaskListEvents::OnTaskListRewardChanged{{.TaskListId = taskListId}, reward});
}

void TaskListModel::CreateDebugTaskList() {
  // Serves both as the id and as the type of the list, so repeated calls find the same list and
  // add the three tasks again.
  constexpr const char* List = TaskListTypes::Tutorial;
  const auto add = [&](const char* id, const char* type, std::int32_t progress, std::int32_t required,
                       ArticleVO reward) {
    AddTask(List, List,
            MakeShared<TaskSessionData>(TaskSessionData{.Id = id,
                                                        .Type = type,
                                                        .Progress = progress,
                                                        .RequiredProgress = required,
                                                        .Reward = RewardVO(ItemVO::FromArticle(reward)),
                                                        .AvailableTo = DateTime::MaxValue()}));
  };
  add("001", "send_train_to_job_rarity_rare", 5, 10, {SpecialArticles::Gold, 2});
  add("002", "finish_city_tasks", 8, 12, {SpecialArticles::Gems, 1});
  // Progress lies beyond the goal, 576 of 500, while the two tasks above are still short of theirs
  // with 5 of 10 and 8 of 12.
  add("003", "send_train_to_job_era_electric", 576, 500, {SpecialArticles::Keys, 3});
  AddTaskListReward(List, List,
                    {.RequiredItem = ItemVO::FromArticle({34, 7}),
                     .Reward = RewardVO(ItemVO::FromArticle({SpecialArticles::Gems, 666}))});
}

void TaskListModel::RemoveTaskListReward(const std::string& taskListId) {
  const Shared<TaskListData> list = FindTaskList(taskListId);
  // With no list or no reward left it returns without events, so a second call does not report
  // another claim.
  if (!list || !list->SessionData->TaskListReward) return;
  // Takes the reward out and clears the field in one step. Both events below are triggered with
  // the list already without its reward, and the copy lets the second one still say what was
  // claimed.
  const RewardVO reward = std::exchange(list->SessionData->TaskListReward, std::nullopt)->Reward;
  Context().Trigger(TaskListEvents::OnTaskListRewardChanged{{.TaskListId = taskListId}, std::nullopt});
  Context().Trigger(TaskListEvents::OnTaskListRewardClaimed{{.TaskListId = taskListId}, reward});
}

class CollectTaskCommand : public CommandBase<GameModelContext, CollectTaskInput> {
  const CommandOutput* Execute(const CollectTaskInput& input) override {
    const auto lists = Context().Get<TaskListModel>();
    const Shared<TaskSessionData> task = lists->GetTaskList(input.TaskListId).GetTask(input.Id);
    // An unknown task ends quietly here, but an unknown list makes GetTaskList throw on the line
    // above.
    if (!task) return nullptr;
    // The task is held by the local pointer, so its reward stays readable whatever happens to the
    // list.
    GameModelExtensions::AddReward(Context(), task->Reward);
    lists->RemoveTask(input.TaskListId, input.Id);
    return CommandOutput::Server();
  }
};

class ClaimTaskListRewardCommand : public CommandBase<GameModelContext, ClaimTaskListRewardInput> {
  const CommandOutput* Execute(const ClaimTaskListRewardInput& input) override {
    const auto lists = Context().Get<TaskListModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    const Shared<TaskListData> list = lists->FindTaskList(input.TaskListId);
    if (!list || !list->SessionData->TaskListReward) return nullptr;
    // Has to be a copy: RemoveTaskListReward clears the stored reward before it is granted below.
    const TaskListReward reward = *list->SessionData->TaskListReward;
    const ArticleVO price = reward.RequiredItem.ToArticle();
    // The type test comes first, so nothing is paid for a required item that is not an article.
    // TryPay is the last condition because it takes the price when it succeeds; nothing after it
    // may refuse the claim.
    if (reward.RequiredItem.Id != ItemType::Article || !warehouse->TryPay(price)) return nullptr;
    lists->RemoveTaskListReward(input.TaskListId);
    GameModelExtensions::AddReward(Context(), reward.Reward);
    return CommandOutput::Server();
  }
};

class ReplaceTaskCommand : public CommandBase<GameModelContext, ReplaceTaskInput> {
  const CommandOutput* Execute(const ReplaceTaskInput& input) override {
    Context().Get<TaskListModel>()->ReplaceTask(input.TaskListId, input.Id, Context().ServerTime());
    return CommandOutput::Server();
  }
};

class ReplaceTaskInstantlyCommand : public CommandBase<GameModelContext, ReplaceTaskInstantlyInput> {
  const CommandOutput* Execute(const ReplaceTaskInstantlyInput& input) override {
    const auto lists = Context().Get<TaskListModel>();
    // Checked before paying, so no gems are spent on a task that has already gone.
    if (!lists->GetTaskList(input.TaskListId).GetTask(input.Id)) return nullptr;
    if (input.ArticleId == SpecialArticles::Gems) {
      const auto warehouse = Context().Get<WarehouseModel>();
      const auto replacement = Context().Definitions().GetReplacementDefinition(ReplacementType::TaskList);
      // The amount comes from the replacement definition; the input names only the article.
      const ArticleVO price{SpecialArticles::Gems, replacement->ReplaceGemAmount};
      if (!warehouse->TryPay(price)) return nullptr;
    }
    // The article id is passed on because the model decides by it whether the video waiting time
    // starts.
    lists->ReplaceTaskInstantly(input.TaskListId, input.Id, Context().ServerTime(), input.ArticleId);
    return CommandOutput::Server();
  }
};

void RegisterTaskListCommands(Commands& commands) {
  commands.Add<CollectTaskCommand>({.CommandName = "Task:Collect"});
  commands.Add<ClaimTaskListRewardCommand>({.CommandName = "TaskList:Reward:Collect"});
  commands.Add<ReplaceTaskCommand>({.CommandName = "Task:Replace"});
  commands.Add<ReplaceTaskInstantlyCommand>({.CommandName = "Task:ReplaceInstantly"});
}

struct NewTaskReceivedData {
  std::string TaskListId;
  std::string TaskListType;
  Shared<TaskSessionData> Task;
};
BOOST_DESCRIBE_STRUCT(NewTaskReceivedData, (), (TaskListId, TaskListType, Task))

class NewTaskReceivedCommand : public BackendCommandBase<GameModelContext, NewTaskReceivedData> {
  void Execute(const NewTaskReceivedData& data) override {
    // The type travels with the message because the list may not exist yet and AddTask needs it to
    // create one.
    Context().Get<TaskListModel>()->AddTask(data.TaskListId, data.TaskListType, data.Task);
  }
};

struct NewTaskListRewardReceivedData {
  std::string TaskListId;
  std::string TaskListType;
  ::TaskListReward TaskListReward;
};
BOOST_DESCRIBE_STRUCT(NewTaskListRewardReceivedData, (), (TaskListId, TaskListType, TaskListReward))

class NewTaskListRewardReceivedCommand : public BackendCommandBase<GameModelContext, NewTaskListRewardReceivedData> {
  void Execute(const NewTaskListRewardReceivedData& data) override {
    // Can also create the list, so a reward may arrive before the first task.
    Context().Get<TaskListModel>()->AddTaskListReward(data.TaskListId, data.TaskListType, data.TaskListReward);
  }
};

struct ReceivedTaskProgress {
  std::string TaskListId;
  std::string Id;
  std::int32_t Progress = 0;
  std::int32_t RequiredProgress = 0;
  std::string Type;
};
BOOST_DESCRIBE_STRUCT(ReceivedTaskProgress, (), (TaskListId, Id, Progress, RequiredProgress, Type))

struct TaskUpdateReceivedData {
  ReceivedTaskProgress Progress;
};
BOOST_DESCRIBE_STRUCT(TaskUpdateReceivedData, (), (Progress))

class TaskUpdateReceivedCommand : public BackendCommandBase<GameModelContext, TaskUpdateReceivedData> {
  void Execute(const TaskUpdateReceivedData& data) override {
    const auto lists = Context().Get<TaskListModel>();
    // The names are bound by position, so they must follow the order and number of the fields in
    // ReceivedTaskProgress. Swapping two fields of the same type there would compile and silently
    // mix up their values here.
    const auto& [listId, id, progress, required, type] = data.Progress;
    // Progress can arrive after the player has collected or replaced the task. UpdateTask would
    // throw in that case, so the message is logged and dropped. An unknown list still throws.
    if (!lists->GetTaskList(listId).GetTask(id)) return Log::Debug("Task " + id + " was collected or replaced before");
    lists->UpdateTask(listId, id, progress);
  }
};

// These commands bring server changes into the model: new tasks, new list rewards and progress.
void RegisterTaskListBackendCommands(BackendCommands& commands) {
  commands.Add<NewTaskReceivedCommand>({.CommandName = "TaskList:NewTask"});
  commands.Add<NewTaskListRewardReceivedCommand>({.CommandName = "TaskList:NewReward"});
  commands.Add<TaskUpdateReceivedCommand>({.CommandName = "Task:Update"});
}
