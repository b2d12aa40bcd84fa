/*
 * Builds the track of an event pass and handles what happens when a reward is tapped. Init takes
 * the pass and its free counterpart, converts them into columns and passes these to ShowTrack,
 * which sets up the columns, the bar and the scrolling. A tap leads by state to a text, a preview
 * or a claim. A claim goes to the model as a command, and its event comes back to OnClaimed, which
 * shows the reward and rebuilds the track after a delay. Input is switched off during such changes
 * and comes back on at the end of ShowTrack.
 */
#include "ui/popups/events/track/EventPassScrollablePanelBehaviour.h"

#include <stdexcept>

#include "app/badges/NotificationManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/AssetManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/ModelContextUtils.h"
#include "model/definitions/ContainerDefinition.h"
#include "ui/popups/events/EventPopupTab.h"
#include "ui/popups/events/EventUtils.h"
#include "ui/popups/events/track/EventPassSegmentCalculator.h"
#include "ui/rewards/RewardReceivedPopup.h"
#include "ui/rewards/RewardVisualisationPopupBehaviour.h"
#include "utils/maths/MathUtils.h"

void EventPassScrollablePanelBehaviour::Init(Shared<MilestoneData> eventPass, Shared<MilestoneData> freePass,
                                             engine::Delegate<> returnToPopupCallback) {
  _eventPassData = std::move(eventPass);
  _freePassData = std::move(freePass);
  _returnToPopupCallback = std::move(returnToPopupCallback);
  // Both milestones are used straight away, so neither may be null. The value is also the starting
  // point that AnimateProgress measures from.
  _lastProgress = GetTotalProgress(*_eventPassData, *_freePassData);
  const EventPassDataConverter converter(*Context(), RewardClick());
  ShowTrack(converter.ConvertToGroupData(_lastProgress, *_eventPassData, *_freePassData), _lastProgress,
            _freePassData->Id(), _eventPassData->GetMilestoneArticle());
}

// Init takes its arguments by value, so the fields are copied before they are assigned again.
void EventPassScrollablePanelBehaviour::ReInit() { Init(_eventPassData, _freePassData, _returnToPopupCallback); }

void EventPassScrollablePanelBehaviour::ShowTrack(const std::vector<EventPassVerticalGroupVO>& columns,
                                                  std::int32_t totalProgress, std::int32_t milestoneId,
                                                  ArticleVO article) {
  std::vector<std::int32_t> marks;
  for (const EventPassVerticalGroupVO& column : columns) marks.push_back(column.Milestone);
  // Bar and scrolling get the same calculator, so that a progress value means the same position to
  // both.
  const EventPassSegmentCalculator calculator(std::move(marks), RewardGroupHandler->GetVerticalGroupWidth());

  // An open bubble belongs to a reward of the old columns, which are about to be recycled.
  ClaimBubble->Hide();
  RewardGroupHandler->InstantiateRewards(columns, milestoneId);
  CommonProgressBar->Init(calculator);
  ScrollAnimationBehaviour->Init(calculator);
  CommonProgressBar->AnimateProgress(totalProgress, Context()->AssetManager->GetArticleSprite(article));
  // Comes after the columns are in place, since scrolling rebuilds the layout and measures it.
  ScrollAnimationBehaviour->ExecuteScroll(columns, totalProgress);
  InteractionHandler->Interactable = true;
}

// A mismatch is logged but does not stop the track: with 300 and 350 it goes on with 350.
std::int32_t EventPassScrollablePanelBehaviour::GetTotalProgress(const MilestoneData& eventPass,
                                                                 const MilestoneData& freePass) {
  if (eventPass.Progress() != freePass.Progress())
    Log::Error("Event pass progress does not match with milestone progress!");
  return std::max(eventPass.Progress(), freePass.Progress());
}

float EventPassScrollablePanelBehaviour::AnimateProgress() {
  // Nothing in this method turns input on again; that is left to the next ShowTrack.
  InteractionHandler->Interactable = false;
  const ArticleVO progress = _freePassData->GetMilestoneArticle();
  CommonProgressBar->AnimateProgress(progress.Amount, Context()->AssetManager->GetArticleSprite(progress));
  ScrollAnimationBehaviour->ScrollToProgress(progress.Amount);
  // The answer grows with the gain: from 200 to 700 it is 500 / 200 * 0.4, which is 1. The cast
  // comes before the division, so smaller gains keep their fraction.
  return static_cast<float>(progress.Amount - _lastProgress) / 200 * 0.4f;
}

const char* EventPassScrollablePanelBehaviour::GetAssignedEventPopupTab() const {
  return EventPopupTabs::RewardsWithPass;
}

// VideoReward has no case and would throw, as the item claims that reward itself.
void EventPassScrollablePanelBehaviour::OnRewardClick(Row<MilestoneRewardDefinition> reward,
                                                      EventPassRewardItemState state) {
  using enum EventPassRewardItemState;
  switch (state) {
    case Hidden:
    case Claimed: return;
    case Locked: return ShowPreviewOrText(*reward, LocalizationProvider::Translate("GUI769"));
    case Unlocked: return ShowPreviewOrText(*reward, GetNotReachedText(*reward));
    case Claimable: return OnClaim(reward);
    case PremiumShip: return ShowTurntablePreview(*reward);
    default: throw std::out_of_range("state");
  }
}

// An amount is named only where the track counts event points; for other articles a general text
// is used.
std::string EventPassScrollablePanelBehaviour::GetNotReachedText(const MilestoneRewardDefinition& reward) const {
  const bool countsPoints = _freePassData->Definition->ArticleIdToCollect == SpecialArticles::EventPoint;
  return countsPoints ? GetMissingMarkText(reward) : LocalizationProvider::Translate("GUI166");
}

// The number is the full mark of the reward, not the rest still to go: a mark of 500 reads as 500
// at a progress of 320 too.
std::string EventPassScrollablePanelBehaviour::GetMissingMarkText(const MilestoneRewardDefinition& reward) const {
  return LocalizationProvider::Translate(ClaimFailedLocaKey(),
                                         std::to_string(reward.MilestoneMarkAmount) + ProgressPostfix);
}

// A reward of nothing but articles gets the text. Otherwise the preview opens with the first entry
// of the reward, and the text is not used.
void EventPassScrollablePanelBehaviour::ShowPreviewOrText(const MilestoneRewardDefinition& reward,
                                                          const std::string& text) const {
  if (!reward.Reward().HasItemsExcept(ItemType::Article))
    return Context()->NotificationManager->ShowFloatingText(text, 2);
  Context()->PopupManager->Open<RewardVisualisationPopupBehaviour>()->Init(reward.Reward()[0]);
}

void EventPassScrollablePanelBehaviour::ShowTurntablePreview(const MilestoneRewardDefinition& reward) {
  const auto container = EventUtils::FindTrainContainer(reward.Reward(), *Context());
  // Without a train container there is nothing for the turntable, so the tap is treated like one
  // on a locked reward.
  if (!container) return ShowPreviewOrText(reward, LocalizationProvider::Translate("GUI769"));
  EventUtils::PreviewTrain(*container, Object(), *Context());
}

// The order of the checks matters: a container is claimed as it is, before doubling or a video is
// considered.
void EventPassScrollablePanelBehaviour::OnClaim(const Row<MilestoneRewardDefinition>& reward) {
  if (reward->Reward().HasItems(ItemType::Container)) return ExecuteClaim(*reward, DateTime::MinValue(), false);
  // The pass doubles the free row; without it a video does.
  if (!Context()->GetModel<IMilestoneModel>()->IsMilestoneLocked(*_eventPassData))
    return ExecuteClaim(*reward, DateTime::MinValue(), reward->MilestoneId != _eventPassData->Id());
  // The delegate runs later, when the player has chosen, so it holds its own copy of the row. It
  // captures the panel as well, and OwnedBy ties it to that panel.
  ClaimBubble->Init(
      reward->Reward().HasItems(ItemType::Article),
      engine::Delegate<DateTime>([this, reward](DateTime time) { ExecuteClaim(*reward, time, false); }).OwnedBy(this));
}

// DateTime::MinValue stands for a claim without a video. A double claim is checked first, so the
// time plays no part in it.
void EventPassScrollablePanelBehaviour::ExecuteClaim(const MilestoneRewardDefinition& reward, DateTime videoClaimTime,
                                                     bool isDouble) {
  // The three kinds of claim differ only in their command; all report back to OnClaimed.
  const auto claim = [this](const CommandInput& input) {
    ModelContextUtils::ProcessCommand<MilestoneModel::OnMilestoneCollectedEvent>(
        Context()->GameModel(), input, engine::Bind<&EventPassScrollablePanelBehaviour::OnClaimed>(this));
  };
  if (isDouble) return claim(CollectMilestoneDoubleCommandInput{{reward.MilestoneId}});
  if (videoClaimTime > DateTime::MinValue()) return claim(CollectMilestoneViaVideoCommandInput{{reward.MilestoneId}});
  claim(CollectMilestoneCommandInput{reward.MilestoneId});
}

void EventPassScrollablePanelBehaviour::OnClaimed(const MilestoneModel::OnMilestoneCollectedEvent& event) {
  // A video can outlast the popup.
  if (Object().IsActive()) StartRoutine(DelayedReInit());
  const RewardVO& reward = event.RewardDef->Reward();
  // A container leaves for the turntable screen, taking along the callback for the return, so
  // neither the collect animation nor the reward popup is shown.
  if (reward.HasItems(ItemType::Container)) {
    Context()->ScreenNavigatorManager->NavigateToTurntableContainer(_returnToPopupCallback);
    return TriggerEventAsync(MilestoneModel::OnMilestoneCollectedEvent());
  }
  // The first article flies from the selected object; a reward without one falls through to the
  // popup below.
  if (const auto article = EventUtils::FirstArticle(EventUtils::Scaled(reward, *Context()))) {
    return Context()->ArticleAnimatorManager->AnimateCollect(
        *article, MathUtils::TryGetSelectedObjectPosition(),
        {.StartDelay = ClaimAnimationDelay, .ScaleToDouble = event.DoubleReward});
  }
  Context()->PopupManager->Open<RewardReceivedPopup>()->Init(LocalizationProvider::Translate("GUI182"), reward);
}

// Waits as long as the collect animation holds back its start, so the old columns stay on screen
// until then. Input is off meanwhile, because a tap could claim from columns that are about to be
// replaced.
engine::Routine EventPassScrollablePanelBehaviour::DelayedReInit() {
  InteractionHandler->Interactable = false;
  co_await engine::Seconds(ClaimAnimationDelay);
  ReInit();
}
