#pragma once
#include <functional>
#include <string>
#include <vector>

#include "model/definitions/ContainerDefinition.h"
#include "model/values/RewardVO.h"
#include "utils/collections/ArrayUtils.h"

class PresentationContext;

/// What the cards of both layouts ask about the reward of an offer.
namespace OfferContents {

/// None for a reward without containers.
Row<ContainerDefinition> GetFirstContainer(const RewardVO& reward, const PresentationContext& context);

/// The first item of each type and value, with the number of such items; their amounts do not count.
std::vector<ArrayUtils::Counted<ItemVO>> GroupByKind(const RewardVO& reward);

/// Tells which temporary dispatchers of a pack are at work already, and which start with it. Empty when none is at
/// work.
std::string ActiveDispatchersWarning(const RewardVO& reward, const PresentationContext& context,
                                     const std::function<std::string(std::int32_t seconds)>& formatTime);

}  // namespace OfferContents
