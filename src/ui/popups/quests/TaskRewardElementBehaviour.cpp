/*
 * Shows a task list's reward and what it costs, as a row of icons lit as far as the warehouse
 * covers them. Init draws this and starts listening, and each article change draws it again until
 * OnDisable.
 */
#include "ui/popups/quests/TaskRewardElementBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "ui/framework/lists/ShownCount.h"
#include "utils/scene/ObjectPool.h"

void TaskRewardElementBehaviour::Init(const std::string& taskListId, const std::optional<TaskListReward>& reward) {
  if (!reward) return;
  _requiredItem = reward->RequiredItem;
  if (!reward->Reward.IsEmpty()) RewardItem->Init(reward->Reward[0]);
  UpdateRequirements();
  // The id is copied into the lambda, because a click can come after the caller's string is gone.
  ClaimButton->OnClick.Set([taskListId] { Context()->ProcessCommand(ClaimTaskListRewardInput{taskListId}); });
  RegisterEvent<&TaskRewardElementBehaviour::OnArticleChanged>();
}

void TaskRewardElementBehaviour::OnDisable() { UnregisterEvent<&TaskRewardElementBehaviour::OnArticleChanged>(); }

void TaskRewardElementBehaviour::UpdateRequirements() {
  // Earlier icons go back first, or they would pile up with each redraw.
  ObjectPool::ReturnAllChildrenInstancesToPool(*RequirementsParent, RequirementElementPrefab);
  if (_requiredItem.Id != ItemType::Article) {
    ClaimButton->Interactable = false;
    return;
  }
  const std::int32_t owned = Context()->GetModel<IWarehouseModel>()->GetAmount(_requiredItem.Value);
  ClaimButton->Interactable = owned >= _requiredItem.Amount;
  const engine::Ref<engine::Sprite> sprite = ItemExtensions::GetVisuals(_requiredItem, *Context()).Sprite;
  // With 5 units shown and 3 owned, units 0 to 2 are lit and 3 and 4 are grey.
  for (std::int32_t unit = 0; unit < ShownCount(_requiredItem.Amount); ++unit) {
    ObjectPool::RetrieveInstanceFromPool(*RequirementsParent, RequirementElementPrefab).Init(sprite, unit < owned);
  }
}
