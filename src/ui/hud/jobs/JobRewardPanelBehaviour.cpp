/*
 * Fills the reward part of a job card with pooled items, in the order in which the reward lists
 * them. Init hides the panel while the article is locked and decides whether amounts may be seen;
 * CreateRewardItems clears the old items, and CreateRewardItem chooses between a train item and an
 * article item for each entry, or shows none.
 */
#include "ui/hud/jobs/JobRewardPanelBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/RarityDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/jobs/JobModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "utils/scene/ObjectPool.h"

void RewardPanelTrainItemBehaviour::Init(std::int32_t trainDefinitionId) {
  const Definitions& definitions = Context()->Definitions();
  const Row<TrainDefinition> train = definitions.Get<TrainDefinition>(trainDefinitionId);
  // The rarity's enum value doubles as the id of its definition row, which supplies the colour.
  TrainBackground->Color =
      definitions.Get<RarityDefinition>(static_cast<std::int32_t>(train->Rarity))->UiBackgroundColor();
  TrainImage->Sprite = Context()->AssetManager->GetTrainSprite(*train);
  TrainName->Value = LocalizationProvider::Translate(train->LocaKey);
}

void JobRewardPanelBehaviour::Init(const Shared<JobData>& job) {
  Object().SetActive(!IsProductLocked(*job));
  if (!Object().IsActiveSelf()) return;
  // The state machine is optional; a panel without one goes straight to its items.
  if (_mainStateMachine) _mainStateMachine->SetState(_stateOrdinaryReward);
  // Amounts are held back only for a single-expedition job that is not finished yet.
  CreateRewardItems(job->Reward(), !job->JobType->IsSingleExpedition || job->IsFinished());
}

void JobRewardPanelBehaviour::CreateRewardItems(const RewardVO& reward, bool showArticleCounts) {
  // Both templates share one parent, so the items of both go back before new ones are taken.
  ObjectPool::ReturnAllChildrenInstancesToPool(*_rewardItemParent, _rewardItemPrefab);
  ObjectPool::ReturnAllChildrenInstancesToPool(*_rewardItemParent, _rewardTrainItemPrefab);
  for (const ItemVO& item : reward) CreateRewardItem(item, showArticleCounts);
}

void JobRewardPanelBehaviour::CreateRewardItem(const ItemVO& item, bool showArticleCounts) {
  // An instance leaves the pool only when the lambda is called, so entries that return early leave
  // no empty item behind.
  const auto articleItem = [&]() -> auto& {
    return ObjectPool::RetrieveInstanceFromPool(*_rewardItemParent, _rewardItemPrefab);
  };
  const auto trainItem = [&]() -> auto& {
    return ObjectPool::RetrieveInstanceFromPool(*_rewardItemParent, _rewardTrainItemPrefab);
  };
  switch (item.Id) {
    case ItemType::GenerateJob: return;
    case ItemType::Train: return trainItem().Init(item.Value);
    case ItemType::Container:
      // A container that names a train is shown as that train; a TrainId of 0 falls through to the
      // ordinary item.
      if (const std::int32_t train = Context()->Definitions().Get<ContainerDefinition>(item.Value)->TrainId)
        return trainItem().Init(train);
      break;
    case ItemType::Article:
      if (item.Value == SpecialArticles::Xp) {
        const std::int32_t most = Context()->GetModel<IJobModel>()->GetMaxJobXp();
        // The shown experience is capped: an amount of 500 with a maximum of 300 reads 300. With a
        // maximum below 1 no item appears. This returns before the check on hidden amounts, so
        // experience keeps its number there.
        if (most >= 1) articleItem().Init(ArticleVO{SpecialArticles::Xp, std::min(item.Amount, most)});
        return;
      }
      // The article's picture still appears, with a blank in place of its amount.
      if (!showArticleCounts)
        return articleItem().SetValues(Context()->AssetManager->GetArticleSprite(item.Value), " ");
      break;
    default: break;
  }
  // Reached by articles with a visible amount, containers without a train and all types not named
  // above.
  articleItem().Init(item);
}
