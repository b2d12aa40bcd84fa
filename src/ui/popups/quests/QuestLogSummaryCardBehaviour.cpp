/*
 * Shows a region's summary: header, reward with its claim bubble, and one pooled row per quest.
 * Init draws all of it once and subscribes to region and quest updates, after which only the
 * reward part is refreshed here. A row leads to its quest through the delegate given to Init, and
 * a click on the bubble sends a command for the whole region.
 */
#include "ui/popups/quests/QuestLogSummaryCardBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/RegionDefinition.h"
#include "ui/framework/game/milestones/RewardProgressStatusBubbleBehaviour.h"
#include "ui/popups/quests/QuestExtensions.h"
#include "utils/scene/ObjectPool.h"

void QuestLogSummaryCardBehaviour::Init(Shared<RegionProgressionData> progression,
                                        const engine::Delegate<QuestId>& onGoToTabClicked) {
  _regionProgressionData = std::move(progression);
  // Stored before UpdateQuestCards, which copies it into each row.
  _onGoToTabClicked = onGoToTabClicked;
  UpdateQuestSummary();
  UpdateQuestCards();
  RegisterEvent<&QuestLogSummaryCardBehaviour::OnRegionProgressionUpdated>();
  RegisterEvent<&QuestLogSummaryCardBehaviour::OnRegionQuestUpdated>();
}

void QuestLogSummaryCardBehaviour::UpdateQuestSummary() {
  const RegionProgressionDefinition& definition = *_regionProgressionData->Definition;
  // The row is dereferenced below, so the progression's region has to exist in the definitions.
  const Row<RegionDefinition> region = Context()->Definitions().Get<RegionDefinition>(definition.RegionId);
  HeaderElement->Init(QuestExtensions::RegionNumber(*region, *Context()),
                      LocalizationProvider::Translate(definition.TitleLoca),
                      LocalizationProvider::Translate(definition.DescriptionLoca,
                                                      QuestExtensions::RewardName(definition.Reward(), *Context())));
  UpdateReward();
}

void QuestLogSummaryCardBehaviour::UpdateQuestCards() {
  // Clears the rows of an earlier Init, so that calling it again does not double the list.
  ObjectPool::ReturnAllChildrenInstancesToPool(*QuestsParent, QuestSummaryPrefab);
  for (const Shared<RegionQuestData>& quest : _regionProgressionData->Quests) {
    // Each row gets its own copy of the delegate and the id, so it depends neither on the loop
    // variable nor on this card's member.
    ObjectPool::RetrieveInstanceFromPool(*QuestsParent, QuestSummaryPrefab)
        .Init(quest, [goToTab = _onGoToTabClicked, id = quest->QuestId()] { goToTab(id); });
  }
}

void QuestLogSummaryCardBehaviour::UpdateReward() {
  const RegionProgressionData& region = *_regionProgressionData;
  const RewardVO& reward = region.Definition->Reward();
  ProgressionReward->Init(reward, region.GetProgress(), region.IsClaimed());
  // The region's reward is never timed, hence the false and the empty DateTime.
  ClaimBubble->InitClaimable(QuestExtensions::ClaimTypeOf(reward, false), false,
                             RewardProgressStatusBubbleBehaviour::ArrowSide::Top, DateTime(),
                             engine::Bind<&QuestLogSummaryCardBehaviour::OnClaimButtonClick>(this));
  // Covers both ends: hidden while quests are still open, and hidden again once the reward has
  // been claimed.
  ClaimBubble->Object().SetActive(region.IsFinished() && !region.IsClaimed());
}

// Changes nothing on the card itself; the update event that follows a claim redraws it through
// UpdateReward.
void QuestLogSummaryCardBehaviour::OnClaimButtonClick(DateTime) {
  Context()->ProcessCommand(CollectRegionProgressionInput{_regionProgressionData->RegionId()});
}

void QuestLogSummaryCardBehaviour::OnRegionProgressionUpdated(const RegionModel::OnRegionProgressionUpdated& event) {
  if (event.RegionId == _regionProgressionData->RegionId()) UpdateReward();
}

// Compares only the region, not the whole quest id, since a step in any of its quests can change
// the region's progress.
void QuestLogSummaryCardBehaviour::OnRegionQuestUpdated(const RegionModel::OnRegionQuestUpdated& event) {
  if (event.QuestId.RegionId == _regionProgressionData->RegionId()) UpdateReward();
}
