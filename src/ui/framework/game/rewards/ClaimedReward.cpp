/*
 * Filters a claimed reward and announces the rest in a popup, at once or through the popup queue.
 */
#include "ui/framework/game/rewards/ClaimedReward.h"

#include <algorithm>

#include "ui/framework/game/screens/PopupQueueBehaviour.h"
#include "ui/rewards/RewardReceivedPopup.h"

RewardVO ClaimedReward::Without(ItemType type, const RewardVO& reward) {
  std::vector<ItemVO> items;
  std::ranges::copy_if(reward, std::back_inserter(items), [&](const ItemVO& item) { return item.Id != type; });
  return RewardVO(std::move(items));
}

void ClaimedReward::Show(const std::string& title, const RewardVO& reward) {
  const RewardVO rest = Without(ItemType::Container, reward);
  if (rest.IsEmpty()) return;
  // Captures copies, since the queue may run it long after Show has returned.
  const auto show = [title, rest] {
    RewardReceivedPopup::Context()->PopupManager->Open<RewardReceivedPopup>()->Init(title, rest);
  };
  // Asks the full reward, because rest has lost its containers. A container with gold queues a
  // popup for the gold; a container alone has returned above.
  if (reward.HasItems(ItemType::Container)) return PopupQueueBehaviour::Enqueue(show);
  show();
}
