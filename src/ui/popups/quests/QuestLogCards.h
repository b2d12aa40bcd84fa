/*
 * Declares the two tabs of a quest log, both keyed by a QuestId: the card of one quest and the
 * summary of a region. The public references are wired from outside and listed in the describe
 * macros, while the private members hold the model data and the pooled elements in use. Init has
 * to run before anything else, as the update methods and event handlers read the data it stores.
 */
#pragma once

#include "ui/popups/events/TabControllerBehaviour.h"
#include "ui/popups/quests/QuestMilestoneBehaviour.h"

// A forward declaration is enough here, since the bubble is only held by reference; the source
// file includes the full type.
class RewardProgressStatusBubbleBehaviour;

/// One quest: its bar, the milestones along it, and the button over the next one to claim.
class QuestLogCardBehaviour : public TabBehaviour<QuestId> {
 public:
  engine::Ref<QuestHeaderElementBehaviour> HeaderElement;
  engine::Ref<engine::RectTransform> QuestIconsParent;
  engine::Ref<QuestIconElementBehaviour> QuestIconPrefab;
  engine::Ref<engine::Slider> QuestProgressBar;
  engine::Ref<engine::Text> QuestProgressText;
  engine::Ref<engine::Image> ProgressbarFill;
  engine::Color ProgressbarRegularColor;
  engine::Color ProgressbarFinishedColor;
  /// The share of the bar at each end that no milestone lies in.
  float ProgressbarEndOffset = 0.05f;
  engine::Ref<QuestMilestoneBehaviour> QuestMilestonePrefab;
  engine::Ref<engine::RectTransform> QuestMilestonesParent;
  engine::Ref<RewardProgressStatusBubbleBehaviour> ClaimBubble;

  // Takes a share in the quest data, which keeps it alive while the card listens for updates.
  void Init(Shared<RegionQuestData> quest);

 private:
  void UpdateHeader() const;
  std::string Description() const;
  // Draws bar, milestones and claim bubble together, so they cannot show different states of the
  // quest.
  void UpdateProgression();
  /// From 0 to 1 of the bar's width.
  float PlaceOnBar(std::int32_t progress) const;
  void ShowClaimBubble(const Row<RegionQuestMilestoneDefinition>& milestone, float x);
  void OnClaimButtonClick(DateTime time);
  void OnRegionQuestUpdated(const RegionModel::OnRegionQuestUpdated& event);

  Shared<RegionQuestData> _questData;
  // The elements on loan from the pool, replaced as a whole by each UpdateProgression.
  std::vector<engine::Ref<QuestMilestoneBehaviour>> _milestones;

  BOOST_DESCRIBE_CLASS(QuestLogCardBehaviour, (TabBehaviour<QuestId>),
                       (HeaderElement, QuestIconsParent, QuestIconPrefab, QuestProgressBar, QuestProgressText,
                        ProgressbarFill, ProgressbarRegularColor, ProgressbarFinishedColor, ProgressbarEndOffset,
                        QuestMilestonePrefab, QuestMilestonesParent, ClaimBubble),
                       (), ())
};

/// A region's own reward, and a row for each of its quests.
class QuestLogSummaryCardBehaviour : public TabBehaviour<QuestId> {
 public:
  engine::Ref<QuestHeaderElementBehaviour> HeaderElement;
  engine::Ref<QuestRegionRewardElementBehaviour> ProgressionReward;
  engine::Ref<engine::RectTransform> QuestsParent;
  engine::Ref<QuestSummaryItemBehaviour> QuestSummaryPrefab;
  engine::Ref<RewardProgressStatusBubbleBehaviour> ClaimBubble;

  // The delegate receives the id of the quest whose row asks to be opened.
  void Init(Shared<RegionProgressionData> progression, const engine::Delegate<QuestId>& onGoToTabClicked);

 private:
  void UpdateReward();
  void OnClaimButtonClick(DateTime time);
  void OnRegionProgressionUpdated(const RegionModel::OnRegionProgressionUpdated& event);
  void OnRegionQuestUpdated(const RegionModel::OnRegionQuestUpdated& event);

  Shared<RegionProgressionData> _regionProgressionData;
  // The rows on loan from the pool; the next Init gives them back before it takes new ones.
  std::vector<engine::Ref<QuestSummaryItemBehaviour>> _rows;

  BOOST_DESCRIBE_CLASS(QuestLogSummaryCardBehaviour, (TabBehaviour<QuestId>),
                       (HeaderElement, ProgressionReward, QuestsParent, QuestSummaryPrefab, ClaimBubble), (), ())
};
