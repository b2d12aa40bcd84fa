/*
 * Lays out a row of milestones, fills a stripe up to the collected amount and places the bubble.
 * Init does it all in order: sizes first, then the items, then the bubble, the stripe and the
 * scroll. All positions come from the paddings and the spacing, so these must be set before Init.
 */
#include "ui/framework/game/milestones/RewardProgressBarBehaviour.h"

#include <fmt/format.h>

#include "ui/framework/game/milestones/RewardProgressRewardItemBehaviour.h"
#include "ui/framework/game/milestones/RewardProgressStatusBubbleBehaviour.h"
#include "utils/scene/ObjectPool.h"

using enum RewardProgressStatusBubbleBehaviourEnum;

void RewardProgressBarBehaviour::Init(ArticleVO benchmarkArticle, int lastClaimedIndex, std::span<const int> milestones,
                                      std::span<const RewardVO> rewards, ClaimCallback onClaim,
                                      engine::Color themeColor) {
  Log::Debug(fmt::format("BA:{};{}; CI:{}; RC:{}; MS:{}", benchmarkArticle.Id, benchmarkArticle.Amount,
                         lastClaimedIndex, rewards.size(), milestones.size()));
  // The same index reads both spans below, so they must be equally long.
  if (milestones.size() != rewards.size()) {
    throw std::logic_error("The length of milestones must be equal with the length of rewards");
  }
  const float width = GetWidth(milestones.size());
  LayOut(width);

  // Clamped before the cast, since a negative number would become a huge size. Index -1 gives 0
  // claimed, index 2 gives 3.
  const auto claimedCount = static_cast<std::size_t>(std::max(lastClaimedIndex + 1, 0));
  // Old items go back to the pool first, or a second Init would add to them.
  ObjectPool::ReturnAllChildrenInstancesToPool(*RewardItemParent, RewardItemPrefab);
  for (std::size_t index = 0; index < milestones.size(); ++index) {
    ObjectPool::RetrieveInstanceFromPool(*RewardItemParent, RewardItemPrefab)
        .Init(benchmarkArticle, MilestoneText(milestones[index]), rewards[index], index < claimedCount, themeColor,
              false);
  }

  const float progress = GetProgressPosition(milestones, benchmarkArticle.Amount);
  const float lastClaimed = GetMilestonePosition(milestones, lastClaimedIndex);
  // Must be tested first: once all are claimed, or there are none, claimedCount is past the end of
  // both spans.
  if (claimedCount >= milestones.size()) {
    ShowAmount(benchmarkArticle, lastClaimed);
  } else if (benchmarkArticle.Amount >= milestones[claimedCount]) {
    // Rewards are claimed in order, so the first unclaimed one is offered even if later milestones
    // are reached too.
    ShowClaim(milestones[claimedCount], rewards[claimedCount],
              GetMilestonePosition(milestones, static_cast<int>(claimedCount)), onClaim);
  } else {
    ShowAmount(benchmarkArticle, progress);
  }
  ProgressTransform->SetSize(engine::Horizontal, progress);
  ScrollTo(lastClaimed, width);
}

// Reaches only the items now in the row, so it has to follow Init.
void RewardProgressBarBehaviour::SetLocked(bool isLocked) const {
  for (const auto& item : RewardItemParent->Object().GetComponentsInChildren<RewardProgressRewardItemBehaviour>(true)) {
    item->SetLocked(isLocked);
  }
}

// With the default values, three milestones give 150 + 2 * 300 + 150 = 900.
float RewardProgressBarBehaviour::GetWidth(std::size_t milestoneCount) const {
  return GetMilestoneIndexPosition(static_cast<int>(milestoneCount) - 1) + static_cast<float>(RightPadding);
}

float RewardProgressBarBehaviour::GetMilestonePosition(std::span<const int> milestones, int index) const {
  return std::min(GetMilestoneIndexPosition(index), GetWidth(milestones.size()));
}

// Milestones must ascend. With 10, 30, 60 and the default values, 20 is halfway from 10 to 30 and
// gives 150 + 0.5 * 300 = 300; 5 gives 0.5 * 150 = 75; 60 fills the whole width.
float RewardProgressBarBehaviour::GetProgressPosition(std::span<const int> milestones, int amount) const {
  if (amount <= 0) return 0;
  const auto next = std::ranges::find_if(milestones, [&](int milestone) { return amount < milestone; });
  if (next == milestones.end()) return GetWidth(milestones.size());

  const int reached = static_cast<int>(next - milestones.begin()) - 1;
  const double from = reached < 0 ? 0 : next[-1];
  // Never divides by zero: the next milestone is greater than the amount, and from is not.
  const auto part = static_cast<float>((amount - from) / (*next - from));
  if (reached < 0) return part * static_cast<float>(LeftPadding);
  return GetMilestoneIndexPosition(reached) + part * Spacing;
}

void RewardProgressBarBehaviour::LayOut(float width) const {
  for (const auto& rect : TransformsToStretch) rect->SetSize(engine::Horizontal, width);
  // Changes a copy and writes it back, which keeps the other sides of the padding.
  engine::Padding padding = LayoutGroup->Padding;
  padding.Left = LeftPadding;
  padding.Right = RightPadding;
  LayoutGroup->Padding = padding;
  LayoutGroup->Spacing = Spacing;
}

void RewardProgressBarBehaviour::ShowAmount(ArticleVO collected, float position) const {
  StatusBubble->Object().SetActive(_statusBubbleBehaviour == AlwaysShow);
  StatusBubble->InitArticle(position, collected.Id, MilestoneText(collected.Amount));
}

void RewardProgressBarBehaviour::ShowClaim(int milestone, const RewardVO& reward, float position,
                                           const ClaimCallback& onClaim) const {
  // HideWhenCanNotCollect shows the bubble here but not in ShowAmount.
  StatusBubble->Object().SetActive(_statusBubbleBehaviour != DoNotShow);
  // Only the video button brings a time.
  StatusBubble->InitClaimable(position, reward.HasItems(ItemType::Article), [milestone, onClaim](DateTime clickedAt) {
    onClaim(milestone, clickedAt > DateTime::MinValue());
  });
}

void RewardProgressBarBehaviour::ScrollTo(float position, float width) {
  // Stored even when the row is not moved.
  _scrollPos = position;
  if (!AnimateParent) return;
  // Stops an earlier glide that would pull the row elsewhere.
  _scroll.Kill();
  const engine::Vector3 target{-position, 0, 0};
  // Ten milestones are 3000 wide by default, so index 2 at 750 glides while index 8 at 2550 jumps.
  if (position <= AnimThreshold || position >= width - AnimThreshold) return RewardItemParent->SetLocalPosition(target);
  _scroll = engine::TweenLocalPosition(*RewardItemParent, target, AnimLength).Start();
}
