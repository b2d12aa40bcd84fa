/*
 * Fills a pooled milestone view in one call to Init and opens a popup for its reward on a tap.
 * Init keeps the reward in _reward, which OnClicked reads later, and shows just its first item
 * through RewardItemBehaviour. Since the view is reused, Init writes the unclaimed, unlocked and
 * empty cases too, not only their opposites.
 */
#include "ui/framework/game/milestones/RewardProgressRewardItemBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/rewards/RewardVisualisationPopupBehaviour.h"

// Items come from a pool: also one without a reward is filled all through.
void RewardProgressRewardItemBehaviour::Init(ArticleVO benchmarkArticle, const std::string& milestoneText,
                                             const RewardVO& reward, bool isClaimed, engine::Color themeColor,
                                             bool isLocked) {
  _reward = reward;
  if (reward.IsEmpty()) {
    // Without a sprite SetValues turns the icon off, so the picture of an earlier reward does not
    // stay.
    RewardItemBehaviour->SetValues(nullptr, "Empty");
  } else {
    RewardItemBehaviour->Init(reward[0]);
  }
  MainPanel->SetActive(true);
  BenchmarkArticle.Set(Context()->AssetManager->GetArticleSprite(benchmarkArticle), milestoneText);
  ClaimedSymbol->SetActive(isClaimed);
  MainButton->OnClick.Set(engine::Bind<&RewardProgressRewardItemBehaviour::OnClicked>(this));
  // A reward of gold alone gives StatePassive; a container beside the gold makes it
  // StateInteractable.
  InteractableStateMachine->SetState(reward.HasItemsExcept(ItemType::Article) ? StateInteractable : StatePassive);
  for (const engine::Ref<engine::Graphic>& graphic : GraphicsToTint) graphic->Color = themeColor;
  SetLocked(isLocked);
}

void RewardProgressRewardItemBehaviour::SetLocked(bool isLocked) const {
  if (LockedRepresentation) LockedRepresentation->SetActive(isLocked);
}

void RewardProgressRewardItemBehaviour::OnClicked() {
  // The test keeps _reward[0] from reading an item that an empty reward does not have.
  if (!_reward.IsEmpty()) Context()->PopupManager->Open<RewardVisualisationPopupBehaviour>()->Init(_reward[0]);
}
