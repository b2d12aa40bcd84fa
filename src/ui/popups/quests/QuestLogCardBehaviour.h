#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "model/regions/RegionModel.h"
#include "ui/framework/game/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/popups/events/TabControllerBehaviour.h"
#include "ui/popups/quests/QuestElements.h"
#include "ui/popups/quests/QuestMilestoneBehaviour.h"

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

  void Init(Shared<RegionQuestData> quest);

 private:
  void UpdateHeader() const;
  std::string Description() const;
  /// Along the bar by their progress, but never upon one another. A bar that is too short for them grows, and scrolls.
  void PlaceMilestones();
  void ShowNextMilestone() const;
  engine::ScrollView& Scroll() const;
  void UpdateProgression();
  void UpdateProgressBar() const;
  bool IsClaimed(const RegionQuestMilestoneDefinition& milestone) const;
  bool IsNextMilestoneToClaim(const RegionQuestMilestoneDefinition& milestone) const;
  /// The last one waits for its time.
  ClaimButtonType GetClaimButtonTypeForMilestone(const Row<RegionQuestMilestoneDefinition>& milestone) const;
  /// From 0 to 1 of the bar's width.
  float PlaceOnBar(std::int32_t progress) const;
  void UpdateClaimButton(const Row<RegionQuestMilestoneDefinition>& milestone, float x);
  void OnClaimButtonClick(DateTime time);
  void OnRegionQuestUpdated(const RegionModel::OnRegionQuestUpdated& event);

  Shared<RegionQuestData> _questData;
  std::vector<float> _places;  ///< of the milestones, from 0 to 1 of the bar's width

  BOOST_DESCRIBE_CLASS(QuestLogCardBehaviour, (TabBehaviour<QuestId>),
                       (HeaderElement, QuestIconsParent, QuestIconPrefab, QuestProgressBar, QuestProgressText,
                        ProgressbarFill, ProgressbarRegularColor, ProgressbarFinishedColor, ProgressbarEndOffset,
                        QuestMilestonePrefab, QuestMilestonesParent, ClaimBubble),
                       (), ())
};
