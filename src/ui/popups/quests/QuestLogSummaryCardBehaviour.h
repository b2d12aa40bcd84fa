/*
 * Declares the summary tab of a region. It shares ownership of the progression data and keeps the
 * delegate that opens a quest's tab; both are set in Init before anything is drawn.
 */
#pragma once
#include "model/regions/RegionModel.h"
#include "ui/popups/events/TabControllerBehaviour.h"
#include "ui/popups/quests/QuestElements.h"
#include "ui/popups/quests/QuestSummaryItemBehaviour.h"

class RewardProgressStatusBubbleBehaviour;

/// A region's own reward, and a row for each of its quests.
class QuestLogSummaryCardBehaviour : public TabBehaviour<QuestId> {
 public:
  engine::Ref<QuestHeaderElementBehaviour> HeaderElement;
  engine::Ref<QuestRegionRewardElementBehaviour> ProgressionReward;
  engine::Ref<engine::RectTransform> QuestsParent;
  engine::Ref<QuestSummaryItemBehaviour> QuestSummaryPrefab;
  engine::Ref<RewardProgressStatusBubbleBehaviour> ClaimBubble;

  // The delegate is called with the id of the quest whose row was chosen.
  void Init(Shared<RegionProgressionData> progression, const engine::Delegate<QuestId>& onGoToTabClicked);

 private:
  void UpdateQuestSummary();
  // Rebuilds all rows; later events do not call it, so changes within a row are not handled by
  // this card.
  void UpdateQuestCards();
  /// With its bar and its button.
  void UpdateReward();
  void OnClaimButtonClick(DateTime time);
  void OnRegionProgressionUpdated(const RegionModel::OnRegionProgressionUpdated& event);
  void OnRegionQuestUpdated(const RegionModel::OnRegionQuestUpdated& event);

  Shared<RegionProgressionData> _regionProgressionData;
  engine::Delegate<QuestId> _onGoToTabClicked;

  BOOST_DESCRIBE_CLASS(QuestLogSummaryCardBehaviour, (TabBehaviour<QuestId>),
                       (HeaderElement, ProgressionReward, QuestsParent, QuestSummaryPrefab, ClaimBubble), (), ())
};
