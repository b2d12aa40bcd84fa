/*
 * Registers the events of the achievement, contract list, prestige, task list and unlocked content
 * models with the event catalogue in one call. The common change events of achievements, contract
 * lists and task lists are registered too, next to the specific ones.
 */
#include "framework/events/IEvent.h"
#include "model/goals/AchievementModel.h"
#include "model/goals/ContractListModel.h"
#include "model/goals/PrestigeModel.h"
#include "model/goals/TaskListModel.h"
#include "model/goals/UnlockedContentModel.h"

void RegisterModelGoals() {
  EventCatalogue::Register<
      AchievementModel::IAchievementChangeEvent, AchievementModel::OnAchievementRewardCollectedEvent,
      AchievementModel::OnAchievementUpdatedEvent, ContractListModel::IContractListChangeEvent,
      ContractListModel::OnContractListContractAddedEvent, ContractListModel::OnContractListContractRemovedEvent,
      PrestigeModel::OnPrestigePopupInit, TaskListEvents::ITaskListChangeEvent, TaskListEvents::OnTaskAdded,
      TaskListEvents::OnTaskListRewardChanged, TaskListEvents::OnTaskListRewardClaimed, TaskListEvents::OnTaskRemoved,
      TaskListEvents::OnTaskUpdated, UnlockedContentModel::OnContentUnlocked>();
}
