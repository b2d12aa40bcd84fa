#include "ui/competition/LeaderBoardRow.h"

#include "app/screens/PopupManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "ui/framework/game/rewards/ClaimedReward.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "ui/rewards/ClaimGiftPopupBehaviour.h"

void LeaderBoardRow::SetItemRewards(const std::vector<engine::Ref<engine::Image>>& images, const RewardVO& reward) {
  ItemExtensions::SetRewardVisuals(images, ClaimedReward::Without(ItemType::Article, reward), false, *Context());
}

void LeaderBoardRow::OnClaim(const RewardVO& reward, std::int32_t position, const engine::Delegate<>& claim) {
  Context()->PopupManager->Open<ClaimGiftPopupBehaviour>()->Init(
      reward, LocalizationProvider::Translate("GUI406", position), claim);
}

void LeaderBoardRow::OnRewardClaimed(const RewardVO& reward) {
  if (!reward.HasItems(ItemType::Container)) Context()->PopupManager->CloseAll();
  ClaimedReward::Show(LocalizationProvider::Translate("GUI182"), reward);
}
