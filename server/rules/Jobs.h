#pragma once
#include "model/values/ItemVO.h"

namespace server {

class World;

/// One job for each slot that the player's level opens, each at a place of its own.
void FillJobs(World& game);
/// Errands that are begun, and wish for trains that the player has no more, take any of their region.
void ForgiveWishes(World& game);
/// Between sessions only: no push takes a job away.
void DropExpiredJobs(World& game);
/// What the player can collect for the jobs of a region. It counts as collected then.
void TakeJobRewards(World& game, std::int32_t regionId, std::vector<ItemVO>& prizes);

}  // namespace server
