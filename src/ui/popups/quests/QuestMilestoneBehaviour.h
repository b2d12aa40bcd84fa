#pragma once
#include "engine/ui/Button.h"
#include "model/regions/RegionModel.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/popups/quests/QuestElements.h"

/// The reward of one milestone, above a quest's bar. Some kinds can be tapped for a closer look.
class QuestMilestoneBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<QuestLockElementBehaviour> LockElement;
  engine::Ref<engine::Image> ClaimedImage;
  engine::Ref<engine::Image> BackgroundImage;
  engine::Ref<ArticleItemBehaviour> Reward;
  engine::Color BackgroundColor;
  engine::Color UnlockedContentColor;
  float RewardBackgroundAlpha = 0.5f;
  engine::Ref<engine::Button> PreviewButton;

  void Init(Row<RegionQuestMilestoneDefinition> milestone, bool isClaimed);

 private:
  void UpdateReward(const ItemVO& item) const;
  /// Of the reward's background, with its alpha.
  engine::Color GetBackgroundColor(const ItemVO& item) const;
  /// None: the preview's own.
  std::optional<std::string> PreviewDescription(const ItemVO& item) const;
  void OnPreviewClicked() const;

  Row<RegionQuestMilestoneDefinition> _definition;
  bool _isClaimed = false;

  BOOST_DESCRIBE_CLASS(QuestMilestoneBehaviour, (),
                       (LockElement, ClaimedImage, BackgroundImage, Reward, BackgroundColor, UnlockedContentColor,
                        RewardBackgroundAlpha, PreviewButton),
                       (), ())
};
