/*
 * Fills one achievement row and its stars from the achievement data. Init wires the two collect
 * buttons, keeps the data, registers for updates and then calls Fill; a later update for the same
 * achievement calls Fill again on the same row. The buttons send commands and leave the row as it
 * is, so the display changes through the update event. OnDisable ends the registration that Init
 * began.
 */
#include "ui/popups/quests/AchievementInstanceBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/IfUnchanged.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ActionDefinition.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/Score.h"
#include "utils/text/DebugId.h"

void StarsControllerBehaviour::Init(std::int32_t enabledStars, std::int32_t allStars) {
  // Stars from an earlier call go back first, so a reused row does not pile them up.
  _stars.ReturnAll();
  // Levels count from 0, so with 2 enabled of 5 the stars 0 and 1 are lit and 2 to 4 are not. More
  // enabled than exist just lights them all.
  for (std::int32_t level = 0; level < allStars; ++level)
    _stars.Take(&GetTransform(), StarPrefab).Color = level < enabledStars ? StarEnabledColor : StarDisabledColor;
}

void AchievementInstanceBehaviour::Init(const Shared<AchievementData>& achievement) {
  if (!achievement) {
    TitleText->Value = "Error";
    return Log::Error("AchievementInstanceBehaviour has got null argument while initializing.");
  }
  // The click handlers capture a copy of the id, as they run long after this call has returned.
  const std::string id = achievement->Id();
  CollectButton->OnClick.Set([id] { Context()->ProcessCommand(CollectAchievementRewardInput{id}); });
  VideoRewardButton->Init(
      VideoRewardButtonBehaviour::Type::ClaimDouble, VideoRewardType::Achievement, DateTime(),
      IfUnchanged([achievement] { return achievement->Level(); },
                  [id](DateTime) { Context()->ProcessCommand(CollectAchievementRewardWithVideoInput{id}); }));
  // Set before the registration, because the update handler uses it without a null check.
  _achievement = achievement;
  RegisterEvent<&AchievementInstanceBehaviour::OnAchievementUpdated>();
  Fill(*achievement);
}

void AchievementInstanceBehaviour::OnDisable() {
  UnregisterEvent<&AchievementInstanceBehaviour::OnAchievementUpdated>();
}

/// It keeps its place, as a finger may be on it.
void AchievementInstanceBehaviour::OnAchievementUpdated(const AchievementModel::OnAchievementUpdatedEvent& event) {
  // Every row hears every update, so the id picks out the one it belongs to.
  if (event.AchievementId == _achievement->Id()) Fill(*_achievement);
}

void AchievementInstanceBehaviour::Fill(const AchievementData& achievement) const {
  // Completed is tested first, so it wins if an achievement is both completed and collectable.
  const std::string& state = achievement.IsCompleted()     ? DoneState
                             : achievement.IsCollectable() ? CollectState
                                                           : ProgressState;
  ProgressStateMachine->SetState(state);
  RewardStateMachine->SetState(state);

  const Row<ActionDefinition> action = Context()->Definitions().GetActionDefinition(achievement.Id());
  const std::int32_t goal = achievement.NextLevelProgress();
  AssetImage->Sprite = Context()->AssetManager->GetSprite(action->MainSpriteId);
  TitleText->Value = LocalizationProvider::Translate(action->TitleLocaKey);
  // Has to follow the assignment of the title, which would overwrite the added id.
  if (Context()->IsDebug()) StringExtensions::AppendDebugId(*TitleText, achievement.Id());
  DescriptionText->Value = LocalizationProvider::Translate(action->DescriptionLocaKey, goal);
  ProgressText->Value = Score::OutOf(achievement.Progress(), goal);
  // The share is scaled to the range of the bar: 0.25 becomes 25.
  ProgressBar->Value = Score::Share(achievement.Progress(), goal) * 100;
  StarsController->Init(achievement.Level(), achievement.MaxLevel());

  const RewardVO reward = achievement.Reward();
  // An empty reward has no first item to read, so both article views get a default item instead.
  const ItemVO item = reward.IsEmpty() ? ItemVO() : reward[0];
  CollectArticle->Init(item);
  RewardArticle->Init(item);
}
