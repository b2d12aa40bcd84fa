#pragma once
#include <span>
#include <string>
#include <vector>

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"
#include "engine/tweens/Tween.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/RectTransform.h"
#include "model/values/ArticleVO.h"
#include "model/values/RewardVO.h"

class RewardProgressRewardItemBehaviour;
class RewardProgressStatusBubbleBehaviour;

enum class RewardProgressStatusBubbleBehaviourEnum { AlwaysShow, HideWhenCanNotCollect, DoNotShow };

/// A track of evenly spaced milestones with their rewards, a stripe up to what the player has collected, and a bubble
/// with that amount or with the buttons that claim the next reward.
class RewardProgressBarBehaviour : public engine::Component {
 public:
  /// With the milestone's amount, and whether a video has doubled its reward.
  using ClaimCallback = engine::Delegate<int, bool>;

  int LeftPadding = 150;
  int RightPadding = 150;
  float Spacing = 300;
  /// The row glides to the last claimed milestone unless that lies this near an end.
  float AnimThreshold = 600;
  float AnimLength = 1;
  bool AnimateParent = true;
  engine::Ref<engine::HorizontalLayoutGroup> LayoutGroup;
  engine::Ref<engine::RectTransform> ProgressTransform;
  std::vector<engine::Ref<engine::RectTransform>> TransformsToStretch;
  engine::Ref<RewardProgressStatusBubbleBehaviour> StatusBubble;
  engine::Ref<engine::RectTransform> RewardItemParent;
  engine::Ref<RewardProgressRewardItemBehaviour> RewardItemPrefab;

  /// The last claimed index is -1 before the first claim. Throws unless each milestone has its reward.
  void Init(ArticleVO benchmarkArticle, int lastClaimedIndex, std::span<const int> milestones,
            std::span<const RewardVO> rewards, ClaimCallback onClaim, engine::Color themeColor);
  void SetLocked(bool isLocked) const;

  // These count from the next Init on.
  void SetLeftPadding(int padding) { LeftPadding = padding; }
  void SetMilestoneUnitPostfix(std::string postfix) { _milestoneUnitPostfix = std::move(postfix); }
  void SetStatusBubbleBehaviour(RewardProgressStatusBubbleBehaviourEnum behaviour) {
    _statusBubbleBehaviour = behaviour;
  }

  float GetLastScrollPosition() const { return _scrollPos; }
  float GetWidth(std::size_t milestoneCount) const;
  float GetMilestoneIndexPosition(int index) const {
    return Spacing * static_cast<float>(index) + static_cast<float>(LeftPadding);
  }
  /// Never beyond the track's end.
  float GetMilestonePosition(std::span<const int> milestones, int index) const;
  /// Where the stripe ends for this amount.
  float GetProgressPosition(std::span<const int> milestones, int amount) const;

 private:
  void LayOut(float width) const;
  void ShowAmount(ArticleVO collected, float position) const;
  void ShowClaim(int milestone, const RewardVO& reward, float position, const ClaimCallback& onClaim) const;
  void ScrollTo(float position, float width);
  std::string MilestoneText(int amount) const { return std::to_string(amount) + _milestoneUnitPostfix; }

  float _scrollPos = 0;
  engine::TweenHandle _scroll;
  std::string _milestoneUnitPostfix;
  RewardProgressStatusBubbleBehaviourEnum _statusBubbleBehaviour = RewardProgressStatusBubbleBehaviourEnum::AlwaysShow;

  BOOST_DESCRIBE_CLASS(RewardProgressBarBehaviour, (),
                       (LeftPadding, RightPadding, Spacing, AnimThreshold, AnimLength, AnimateParent, LayoutGroup,
                        ProgressTransform, TransformsToStretch, StatusBubble, RewardItemParent, RewardItemPrefab),
                       (), ())
};
