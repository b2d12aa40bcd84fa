/*
 * Shows one task of a competition with its progress, description and reward icons, and lets the
 * player collect or replace it. Init copies the task data, fills each part and connects both
 * buttons. Collecting sends a command and then looks into the task list to see whether it worked,
 * while replacing hands the data to another popup.
 */
#include "ui/competition/CompetitionTaskListElementBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ActionDefinition.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/lists/ShownCount.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/Score.h"
#include "ui/popups/common/ReplacePopupBehaviour.h"
#include "utils/scene/ObjectPool.h"

void CompetitionTaskListElementBehaviour::Init(const TaskRelationData& data) {
  _data = data;
  const TaskSessionData& task = *data.Task;
  const Row<ActionDefinition> action = Context()->Definitions().GetActionDefinition(task.Type);

  // Reaching the requirement is enough: 4 of 5 is in progress, 5 of 5 is collectable.
  MainStateMachine->SetState(task.Progress < task.RequiredProgress ? StateInProgress : StateCollectable);
  ProgressBar->Value = Score::Share(task.Progress, task.RequiredProgress);
  ProgressLabel->Value = Score::OutOf(task.Progress, task.RequiredProgress);
  MainTaskIcon->Sprite = Context()->AssetManager->GetSprite(action->MainSpriteId);
  // A description key of the task itself wins over that of its action.
  DescriptionLabel->Value = LocalizationProvider::Translate(
      task.DescriptionLocaKey.empty() ? action->DescriptionLocaKey : task.DescriptionLocaKey, task.RequiredProgress);
  if (LockedLabel) {
    LockedLabel->Value = LocalizationProvider::Translate("GUI078", task.LevelFrom);
    // With LevelFrom 10 the label shows at level 9 and is gone at level 10.
    LockedLabel->Object().SetActive(Context()->GetModel<IPlayerModel>()->Level() < task.LevelFrom);
  }

  CollectButton->OnClick.Set(engine::Bind<&CompetitionTaskListElementBehaviour::OnCollectClick>(this));
  ReplaceButton->OnClick.Set(engine::Bind<&CompetitionTaskListElementBehaviour::OnReplaceClick>(this));
  ReplaceButton->Object().SetActive(data.TaskList->Definition && data.TaskList->Definition->IsCancelable);
  SetRewardIcons(task.Reward);
}

void CompetitionTaskListElementBehaviour::SetRewardIcons(const RewardVO& reward) {
  // Init can run again on the same row, so the icons of the last task go back first.
  _rewardIcons.ReturnAll();
  // From the last line up: keys come by fives, which fill lines of their own.
  for (auto next = reward.end(); next != reward.begin();) {
    // The step back comes before the read, since end() is not an item.
    const ItemVO& item = *--next;
    if (item.Id != ItemType::Article || item.Value == SpecialArticles::Xp) continue;
    for (std::int32_t unit = 0; unit < ShownCount(item.Amount); ++unit)
      _rewardIcons.Take(RewardParent, RewardImagePrefab).Sprite = Context()->AssetManager->GetArticleSprite(item.Value);
  }
}

void CompetitionTaskListElementBehaviour::OnCollectClick() {
  // A copy, because the command may lead to Init giving this row other data before the lines below
  // read it.
  const TaskRelationData data = _data;
  Context()->ProcessCommand(CollectTaskInput{data.TaskList->Id(), data.Task->Id});
  // Success is read from the list: finding the very same task object under its id means that it
  // was not collected.
  const bool wasRefused = data.TaskList->GetTask(data.Task->Id) == data.Task;
  const std::optional<ItemVO> article = data.Task->Reward.First(ItemType::Article);
  if (AnimateCollect && article && !wasRefused) Context()->ArticleAnimatorManager->AnimateCollect(article->ToArticle());
}

void CompetitionTaskListElementBehaviour::OnReplaceClick() {
  Context()->PopupManager->Open<ReplacePopupBehaviour>()->Init(_data);
}
