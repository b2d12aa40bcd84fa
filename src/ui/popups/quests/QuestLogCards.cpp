/*
 * Drives two kinds of quest log tab: a card for a single quest, and a summary of a region with its
 * reward and a row per quest. Both keep shared model data, draw themselves from it in Init and
 * then listen for model events, redrawing only progress or reward when an event matches their own
 * id. Clicks send commands to the context and do not touch the data here. Pooled elements are
 * remembered in a list, so that the next redraw can give back exactly those. The helpers at the
 * top serve both cards.
 */
#include "ui/popups/quests/QuestLogCards.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/RegionDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/RewardUtils.h"
#include "ui/competition/Score.h"
#include "ui/framework/milestones/RewardProgressStatusBubbleBehaviour.h"
#include "ui/framework/rewards/ItemExtensions.h"
#include "utils/scene/ObjectPool.h"

namespace {

using BubbleArrow = RewardProgressStatusBubbleBehaviour::ArrowSide;

// The empty check has to come first, since reward[0] needs an item. Further items in the reward
// are ignored.
std::string RewardName(const RewardVO& reward, PresentationContext& context) {
  return reward.IsEmpty() ? "N/A"
                          : LocalizationProvider::Translate(ItemExtensions::GetVisuals(reward[0], context).Name);
}

// Two choices combine: a first item of type UnlockedContent picks the unlock pair, anything else
// the claim pair, and isTimed picks the timed one of the two.
ClaimButtonType ClaimTypeOf(const RewardVO& reward, bool isTimed) {
  if (RewardUtils::IsFirstItemOfType(reward, ItemType::UnlockedContent))
    return isTimed ? ClaimButtonType::TimedUnlock : ClaimButtonType::Unlock;
  return isTimed ? ClaimButtonType::TimedClaim : ClaimButtonType::Claim;
}

/// Regions of events have no number of their own.
std::int32_t RegionNumberOr(std::int32_t ownNumber, const RegionDefinition& region,
                            const PresentationContext& context) {
  // Any region that is not Regular takes the ordering of the player's region instead, whatever
  // number the caller passes in.
  return region.RegionType == RegionType::Regular ? ownNumber : context.GetModel<IPlayerModel>()->Region()->Ordering;
}

}  // namespace

// The data is set first, since everything after it reads _questData, the event handler included.
void QuestLogCardBehaviour::Init(Shared<RegionQuestData> quest) {
  _questData = std::move(quest);
  UpdateHeader();
  UpdateProgression();
  RegisterEvent<&QuestLogCardBehaviour::OnRegionQuestUpdated>();
}

void QuestLogCardBehaviour::UpdateHeader() const {
  const std::int32_t regionId = _questData->Definition->RegionId;
  HeaderElement->Init(RegionNumberOr(regionId, *Context()->Definitions().Get<RegionDefinition>(regionId), *Context()),
                      LocalizationProvider::Translate(_questData->Definition->TitleLoca), Description());
  QuestExtensions::ShowIcons(_questData->QuestId(), *QuestIconsParent, QuestIconPrefab, *Context());
}

// Translates the description with an argument that suits the type: the region's name for a Job,
// the final reward's name for a StoryJob, none for a FactoryJob. A type without a case throws
// instead of showing a wrong text.
std::string QuestLogCardBehaviour::Description() const {
  const RegionQuestDefinition& quest = *_questData->Definition;
  switch (quest.QuestType) {
    case RegionQuestType::Job: {
      const Row<RegionDefinition> region = Context()->Definitions().Get<RegionDefinition>(quest.RegionId);
      return LocalizationProvider::Translate(quest.DescriptionLoca, LocalizationProvider::Translate(region->LocaKey));
    }
    case RegionQuestType::StoryJob: {
      // The row may be null; an empty reward then takes its place, and RewardName turns that into
      // "N/A".
      const Row<RegionQuestMilestoneDefinition> last = _questData->LastMilestone();
      return LocalizationProvider::Translate(quest.DescriptionLoca,
                                             RewardName(last ? last->Reward() : RewardVO(), *Context()));
    }
    case RegionQuestType::FactoryJob: return LocalizationProvider::Translate(quest.DescriptionLoca);
    default: throw std::out_of_range("Unknown quest type " + std::to_string(static_cast<int>(quest.QuestType)));
  }
}

// Redraws everything that depends on progress from scratch, so it can run after each update
// without regard to what was shown before.
void QuestLogCardBehaviour::UpdateProgression() {
  const RegionQuestData& quest = *_questData;
  const std::int32_t progress = quest.CurrentProgress();
  // Zero is a case of its own because PlaceOnBar(0) returns the end offset, which would show a
  // little fill. A finished quest gets the full bar, not the place of its last milestone.
  QuestProgressBar->Value = quest.IsFinished() ? 1 : progress > 0 ? PlaceOnBar(progress) : 0;
  ProgressbarFill->Color = quest.IsFinished() ? ProgressbarFinishedColor : ProgressbarRegularColor;
  QuestProgressText->Value =
      quest.IsFinished() ? LocalizationProvider::Translate("GUI182") : Score::OutOf(progress, quest.MaxProgress());

  // The exchange empties the list while handing the old elements back, so the loop below starts
  // with none and no element is returned twice.
  ObjectPool::ReturnInstancesToPool(std::exchange(_milestones, {}), QuestMilestonePrefab);
  // Has to come before the loop, which shows the bubble again if a milestone can be claimed.
  ClaimBubble->Object().SetActive(false);
  const engine::RectTransform& bar = QuestProgressBar->GetRect();
  for (const Row<RegionQuestMilestoneDefinition>& milestone : quest.MilestoneDefinitions) {
    QuestMilestoneBehaviour& element =
        ObjectPool::RetrieveInstanceFromPool(*QuestMilestonesParent, QuestMilestonePrefab);
    _milestones.push_back(&element);
    element.Init(milestone, quest.CurrentMilestone() >= milestone->Milestone);
    // Turns a place from 0 to 1 into an offset from the bar's middle. A quarter of the progress
    // with an end offset of 0.05 is place 0.275; on a bar 400 wide that is 90 left of the middle.
    const float x = bar.AnchoredPosition().x + (PlaceOnBar(milestone->Progress) - 0.5f) * bar.Width();
    element.GetTransform().AsRect()->SetAnchoredPosition({x, bar.AnchoredPosition().y});
    // Only the milestone right after the last claimed one qualifies, and only once its goal is
    // reached. Later ones that are reached too have to wait for their turn.
    if (quest.CurrentMilestone() + 1 == milestone->Milestone && progress >= milestone->Progress)
      ShowClaimBubble(milestone, x);
  }
}

// Squeezes the progress into the part between the end offsets: with 0.05, half the progress gives
// 0.05 + 0.9 * 0.5 = 0.5, and full progress gives 0.95. Fill and milestones share this formula, so
// the fill ends exactly at a milestone whose goal is just met.
float QuestLogCardBehaviour::PlaceOnBar(std::int32_t progress) const {
  return ProgressbarEndOffset + (1 - 2 * ProgressbarEndOffset) * Score::Share(progress, _questData->MaxProgress());
}

void QuestLogCardBehaviour::ShowClaimBubble(const Row<RegionQuestMilestoneDefinition>& milestone, float x) {
  engine::RectTransform& bubble = *ClaimBubble->GetTransform().AsRect();
  // Only x follows the milestone; the height set in the scene is kept.
  bubble.SetAnchoredPosition({x, bubble.AnchoredPosition().y});
  // The last milestone gets the timed button, which is why the session's completion time is passed
  // along.
  ClaimBubble->InitClaimable(ClaimTypeOf(milestone->Reward(), milestone == _questData->LastMilestone()), false,
                             BubbleArrow::Bottom, _questData->Session->CompleteTime,
                             engine::Bind<&QuestLogCardBehaviour::OnClaimButtonClick>(this));
  ClaimBubble->Object().SetActive(true);
}

void QuestLogCardBehaviour::OnClaimButtonClick(DateTime) {
  // Comes before the command, so that a redraw caused by it has the last word on whether the
  // bubble shows.
  ClaimBubble->Object().SetActive(false);
  Context()->ProcessCommand(CollectRegionQuestInput(_questData->QuestId()));
}

// The event reaches the cards of other quests too, hence the comparison of ids.
void QuestLogCardBehaviour::OnRegionQuestUpdated(const RegionModel::OnRegionQuestUpdated& event) {
  if (event.QuestId == _questData->QuestId()) UpdateProgression();
}

void QuestLogSummaryCardBehaviour::Init(Shared<RegionProgressionData> progression,
                                        const engine::Delegate<QuestId>& onGoToTabClicked) {
  _regionProgressionData = std::move(progression);
  const RegionProgressionDefinition& definition = *_regionProgressionData->Definition;
  const Row<RegionDefinition> region = Context()->Definitions().Get<RegionDefinition>(definition.RegionId);
  HeaderElement->Init(
      RegionNumberOr(region->Ordering, *region, *Context()), LocalizationProvider::Translate(definition.TitleLoca),
      LocalizationProvider::Translate(definition.DescriptionLoca, RewardName(definition.Reward(), *Context())));
  UpdateReward();

  // Rows of an earlier Init go back to the pool first; otherwise they would stay beside the new
  // ones.
  ObjectPool::ReturnInstancesToPool(std::exchange(_rows, {}), QuestSummaryPrefab);
  for (const Shared<RegionQuestData>& quest : _regionProgressionData->Quests) {
    _rows.push_back(&ObjectPool::RetrieveInstanceFromPool(*QuestsParent, QuestSummaryPrefab));
    // The delegate and the id are captured by value, as the row calls them long after this loop
    // and Init's arguments are gone.
    _rows.back()->Init(quest, [onGoToTabClicked, id = quest->QuestId()] { onGoToTabClicked(id); });
  }
  RegisterEvent<&QuestLogSummaryCardBehaviour::OnRegionProgressionUpdated>();
  RegisterEvent<&QuestLogSummaryCardBehaviour::OnRegionQuestUpdated>();
}

// Runs at Init and after each matching event. The bubble is set up every time, but shows only
// between finishing the region and claiming its reward.
void QuestLogSummaryCardBehaviour::UpdateReward() {
  const RegionProgressionData& region = *_regionProgressionData;
  const RewardVO& reward = region.Definition->Reward();
  ProgressionReward->Init(reward, region.GetProgress(), region.IsClaimed());
  ClaimBubble->InitClaimable(ClaimTypeOf(reward, false), false, BubbleArrow::Top, DateTime(),
                             engine::Bind<&QuestLogSummaryCardBehaviour::OnClaimButtonClick>(this));
  ClaimBubble->Object().SetActive(region.IsFinished() && !region.IsClaimed());
}

// Leaves the bubble as it is; it goes away when an update leads to UpdateReward and the region
// counts as claimed.
void QuestLogSummaryCardBehaviour::OnClaimButtonClick(DateTime) {
  Context()->ProcessCommand(CollectRegionProgressionInput{_regionProgressionData->RegionId()});
}

void QuestLogSummaryCardBehaviour::OnRegionProgressionUpdated(const RegionModel::OnRegionProgressionUpdated& event) {
  if (event.RegionId == _regionProgressionData->RegionId()) UpdateReward();
}

// Any quest of the region will do, because the region's progress and finished state are read anew
// for the reward.
void QuestLogSummaryCardBehaviour::OnRegionQuestUpdated(const RegionModel::OnRegionQuestUpdated& event) {
  if (event.QuestId.RegionId == _regionProgressionData->RegionId()) UpdateReward();
}
