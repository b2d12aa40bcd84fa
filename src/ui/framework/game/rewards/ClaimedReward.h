#pragma once
#include <string>

#include "model/values/RewardVO.h"

namespace ClaimedReward {

RewardVO Without(ItemType type, const RewardVO& reward);

/// Tells the player what a claim has brought. Containers lead to the turntable by themselves; what came with them is
/// told once the player is back.
void Show(const std::string& title, const RewardVO& reward);

}  // namespace ClaimedReward
