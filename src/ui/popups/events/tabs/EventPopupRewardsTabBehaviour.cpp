/*
 * Shows the event's milestone track as one progress bar and lets the player claim its rewards.
 * PostInit picks the track, Show turns its levels into marks and rewards, and a claim goes out as
 * a command whose result comes back to OnClaimed. That draws the bar again before it presents the
 * reward.
 */
#include "ui/popups/events/tabs/EventPopupRewardsTabBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/ModelContextUtils.h"
#include "ui/framework/game/milestones/RewardProgressBarBehaviour.h"
#include "ui/popups/events/EventUtils.h"

void EventPopupRewardsTabBehaviour::PostInit() {
  _milestoneData = EventUtils::FindTrack(*_eventData, *Context(), [](const MilestoneDefinition&) { return true; });
}

void EventPopupRewardsTabBehaviour::ForgetEvent() {
  EventPopupTab::ForgetEvent();
  // Without this HasContent would stay true for the event just dropped.
  _milestoneData = nullptr;
}

void EventPopupRewardsTabBehaviour::Show() {
  if (!_milestoneData) return Log::Error("No milestone data has been defined. EventId=" + SecondaryNotificationId());
  const ArticleVO benchmark = _milestoneData->GetMilestoneArticle();
  MainLabel->Value = LocalizationProvider::Translate("GUI467", benchmark.Amount);

  // Both lists are filled in one loop and must stay in step: entry 2 of the rewards belongs to
  // entry 2 of the marks.
  std::vector<int> marks;
  std::vector<RewardVO> rewards;
  for (const Row<MilestoneRewardDefinition>& level : _milestoneData->RewardDefinitions) {
    marks.push_back(level->MilestoneMarkAmount);
    rewards.push_back(EventUtils::Scaled(level->Reward(), *Context()));
  }
  RewardProgressBar->Init(benchmark, _milestoneData->LastMilestoneClaimIndex(), marks, rewards,
                          engine::Bind<&EventPopupRewardsTabBehaviour::OnClaim>(this),
                          _eventData->CommonDefinition()->BackgroundColor());
}

// The index from the bar is not used: the command carries the id of the track alone, and its type
// tells a video claim from an ordinary one.
void EventPopupRewardsTabBehaviour::OnClaim(int, bool isVideoRewardClaim) {
  const auto claim = [this](const CommandInput& input) {
    ModelContextUtils::ProcessCommand<MilestoneModel::OnMilestoneCollectedEvent>(
        Context()->GameModel(), input, engine::Bind<&EventPopupRewardsTabBehaviour::OnClaimed>(this));
  };
  if (isVideoRewardClaim) return claim(CollectMilestoneViaVideoCommandInput{{_milestoneData->Id()}});
  claim(CollectMilestoneCommandInput{_milestoneData->Id()});
}

void EventPopupRewardsTabBehaviour::OnClaimed(const MilestoneModel::OnMilestoneCollectedEvent& event) {
  // The bubble moves on, or it would offer the same reward again.
  Show();
  const RewardVO& reward = event.RewardDef->Reward();
  if (reward.HasItems(ItemType::Container)) {
    Context()->ScreenNavigatorManager->NavigateToTurntableContainer(
        engine::Bind<&EventPopupRewardsTabBehaviour::ReopenRewards>(this));
  }
  // A double reward counts twice in the animation: an article of 50 is shown as 100.
  if (const auto article = EventUtils::FirstArticle(EventUtils::Scaled(reward, *Context())))
    Context()->ArticleAnimatorManager->AnimateCollect(*article * (event.DoubleReward ? 2 : 1));
}

void EventPopupRewardsTabBehaviour::ReopenRewards() const { EventUtils::Reopen(_eventData, Identifier(), *Context()); }
