/*
 * Fills in parts of a board row and carries a claim through two steps. OnClaim only opens the
 * popup and gives it the claim delegate; OnRewardClaimed runs from that delegate, after its
 * command has succeeded.
 */
#include "ui/competition/LeaderBoardRow.h"

#include "app/screens/PopupManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "ui/framework/game/rewards/ClaimedReward.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "ui/rewards/ClaimGiftPopupBehaviour.h"

void LeaderBoardRow::SetItemRewards(const std::vector<engine::Ref<engine::Image>>& images, const RewardVO& reward) {
  ItemExtensions::SetRewardVisuals(images, ClaimedReward::Without(ItemType::Article, reward), false, *Context());
}

std::string LeaderBoardRow::PlaceText(std::int32_t position) {
  return LocalizationProvider::Translate("GUI406", position);
}

void LeaderBoardRow::OnClaim(const RewardVO& reward, const std::string& description, const engine::Delegate<>& claim) {
  Context()->PopupManager->Open<ClaimGiftPopupBehaviour>()->Init(reward, description, claim);
}

void LeaderBoardRow::OnRewardClaimed(const RewardVO& reward, bool isMoreWaiting) {
  // A container in the reward keeps the popups open, even when nothing more waits. Closing comes
  // before Show, so CloseAll cannot take away anything that Show opens.
  if (!isMoreWaiting && !reward.HasItems(ItemType::Container)) Context()->PopupManager->CloseAll();
  ClaimedReward::Show(LocalizationProvider::Translate("GUI182"), reward);
}
