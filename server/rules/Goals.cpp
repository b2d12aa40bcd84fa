/*
 * Refills the goals that a command has used up: a task, a contract or the reward of a task list.
 * Replacing a task takes two steps: AvoidTask notes the kind of the old one in the memory of the
 * game, and GiveTask reads the note, clears it and picks another kind. New tasks and contracts get
 * their ids from counters in the same memory and reach the models as pushed events.
 */
#include "server/rules/Goals.h"

#include "model/definitions/ActionDefinition.h"
#include "model/goals/ContractListModel.h"
#include "model/goals/TaskListModel.h"
#include "model/ships/ShipModel.h"
#include "model/values/SpecialArticles.h"
#include "server/rules/Cargo.h"
#include "server/rules/City.h"
#include "server/rules/Containers.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

// The highest number that a task asks for, gold aside. IsOpen uses it too, so that a task for
// upgrades comes only when even the largest could be finished.
constexpr std::int32_t MostOfTask = 5;

/// Ships come to who has the dock, and a growing city may be complete.
bool IsOpen(const World& game, const ActionDefinition& action) {
  if (action.ActionType == "city_upgrade") return HasBuildingUpgrades(game, MostOfTask);
  // Every kind other than ships and upgrades is open at any level.
  return action.ActionType != "ship_accept" || LevelOf(game) >= game.Models().Get<ShipModel>()->MinLevel();
}

constexpr const char* ReplacedTaskMemory = "replaced kind of task";

/// From 1 on.
std::int32_t PlaceOf(const World& game, const std::string& actionType) {
  // Counting from 1 leaves 0 free for "nothing replaced". A kind that is not in the table gets the
  // number after the last, which matches no action.
  const auto actions = game.Definitions().Get<ActionDefinition>();
  const auto action = std::ranges::find(actions, actionType, [](const auto& row) { return row->ActionType; });
  return static_cast<std::int32_t>(action - actions.begin()) + 1;
}

// Has to run while the list still holds the old task. If the list or the task is not found, the
// memory stays as it was.
void AvoidTask(const Turn& turn) {
  const Shared<TaskListData> list = turn.Game.Models().Get<TaskListModel>()->FindTaskList(turn.Text("TaskListId"));
  const Shared<TaskSessionData> task = list ? list->GetTask(turn.Text("Id")) : nullptr;
  if (task) turn.Game.Memory(ReplacedTaskMemory) = PlaceOf(turn.Game, task->Type);
}

/// A new task of the list that has lost one, of a kind that the list does not hold. Its stars count in competitions.
void GiveTask(const Turn& turn) {
  World& game = turn.Game;
  const std::string listId = turn.Text("TaskListId");
  for (const json::value& list : ListOf(game.Section("task_lists"))) {
    if (TextOf(list, "TaskListId") != listId) continue;
    const json::array tasks = ListOf(list, "Tasks");
    // Read and cleared in one go, so the kind is barred for this one task. After a plain collect
    // the value is 0, which bars nothing.
    const std::int32_t replaced = std::exchange(game.Memory(ReplacedTaskMemory), 0);
    // A kind must pass three checks: it can be done now, it was not just replaced, and no task in
    // the list has it already.
    const auto actions = game.Definitions().Get<ActionDefinition>([&](const ActionDefinition& action) {
      return IsOpen(game, action) && PlaceOf(game, action.ActionType) != replaced &&
             std::ranges::none_of(tasks,
                                  [&](const json::value& task) { return TextOf(task, "Type") == action.ActionType; });
    });
    // With no kind left the list stays one task short.
    if (actions.empty()) return;
    const auto& action = AnyOf(game, actions);
    // Gold counts in coins rather than deeds, hence its own number. Other kinds ask for 2 up to
    // MostOfTask.
    const std::int32_t required = action->ActionType == "gold_collect" ? 500 : 2 + game.Random(MostOfTask - 1);
    const RewardVO reward({Articles(SpecialArticles::Star, 5), Articles(SpecialArticles::Keys, 5),
                           Articles(SpecialArticles::Xp, 5 + LevelOf(game))});
    const json::object task{{"Id", "task-" + std::to_string(++game.Memory("tasks"))},
                            {"Type", action->ActionType},
                            {"Progress", 0},
                            {"RequiredProgress", required},
                            {"Reward", Json(reward)},
                            {"LevelFrom", 1},
                            {"DescriptionLocaKey", action->DescriptionLocaKey},
                            {"AvailableTo", DateTime::MaxValue().ToText()}};
    // Leaves the loop as well: the list is found, and one task is enough.
    return game.Push("TaskList:NewTask",
                     json::object{{"TaskListId", listId}, {"TaskListType", TextOf(list, "Type")}, {"Task", task}});
  }
}

/// The other contracts of the list want something else: what the player lacks would gather there.
ArticleVO NewWishOf(World& game, std::int32_t contractList) {
  // Without a contract list nothing is taken, and any raw material may come.
  std::vector<std::int32_t> taken;
  if (const ContractList* contracts = game.Models().Get<ContractListModel>()->TryGetContractList(contractList)) {
    for (const auto& contract : *contracts) taken.push_back(contract->Conditions.Id);
  }
  return RandomCargo(game, ArticleType::RawMaterial, taken);
}

void GiveContract(const Turn& turn) {
  World& game = turn.Game;
  const std::int32_t list = turn.Number("ContractListId");
  // Drawn once and used twice below, so that the reward is worked out from the very cargo that the
  // contract asks for.
  const ArticleVO wanted = NewWishOf(game, list);
  // The counter starts above 1000, so the first contract made here is 1001.
  const json::object contract{{"ContractId", 1000 + ++game.Memory("contracts")},
                              {"ContractListId", list},
                              {"Reward", Json(RewardVO(LightFor(WorthOf(game, {wanted}))))},
                              {"Conditions", Json(wanted)}};
  game.Push("ContractList:NewTask", json::object{{"ContractListId", list}, {"ContractData", contract}});
}

// Works because the collected reward is gone from the list by then; otherwise FillTaskListRewards
// would leave the list alone.
void RenewTaskListReward(const Turn& turn) { FillTaskListRewards(turn.Game); }

}  // namespace

void FillTaskListRewards(World& game) {
  const Shared<TaskListData> list = game.Models().Get<TaskListModel>()->FindTaskListByType(TaskListTypes::Tutorial);
  // A reward that still waits is kept, so calling this again changes nothing.
  if (!list || list->SessionData->TaskListReward) return;
  const TaskListReward reward{Articles(SpecialArticles::Star, 25),
                              RewardVO(ItemVO{ItemType::Container, ContainerId::Crate, 1})};
  game.Push("TaskList:NewReward", json::object{{"TaskListId", list->Id()},
                                               {"TaskListType", list->SessionData->Type},
                                               {"TaskListReward", Json(reward)}});
}

// Both ways to replace a task note its kind first. Collecting does not, so the kind just finished
// may come again.
void RegisterGoalRules(Rules& rules) {
  rules.Add({
      {"Task:Collect", &GiveTask},
      {"Task:Replace", &GiveTask, &AvoidTask},
      {"Task:ReplaceInstantly", &GiveTask, &AvoidTask},
      {"TaskList:Reward:Collect", &RenewTaskListReward},
      {"Contract:Collect", &GiveContract},
  });
}

}  // namespace server
