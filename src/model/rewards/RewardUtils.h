#pragma once
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/values/RewardVO.h"

/// Whether the player has watched a video for it.
enum VideoReward : bool { NoVideo, WithVideo };

/// The one way in which the model grants a reward.
namespace GameModelExtensions {

/// Hands each item to the model that owns its kind, and gives the kinds that were granted. Articles of a video reward
/// count twice. Containers, trains and buildings come from the server; the presentation is told to expect them.
RewardContent AddReward(GameModelContext& context, const RewardVO& reward, VideoReward isVideoReward = NoVideo);
/// Whether each article, on its own, fits the warehouse.
bool CanAddReward(const IGameModelContext& context, const RewardVO& reward);
/// A dispatcher until the event ends; nothing when the event is not running.
void ExtendEventDispatcher(GameModelContext& context, std::int32_t dispatcherId, std::int32_t eventId);

}  // namespace GameModelExtensions

namespace RewardUtils {

RewardContent GetContent(const RewardVO& reward);
bool IsFirstItemOfType(const RewardVO& reward, ItemType itemType);
/// The values of all items of a kind, in order.
std::vector<std::int32_t> Get(const RewardVO& reward, ItemType category);

}  // namespace RewardUtils
