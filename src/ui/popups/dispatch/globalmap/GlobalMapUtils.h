#pragma once
#include <limits>

#include "engine/core/Shared.h"
#include "model/definitions/DefinitionBase.h"

struct DestinationDefinition;
struct RegionDefinition;
struct RegionProgressionData;

/// What the parts of the global map ask alike.
namespace GlobalMapUtils {

constexpr std::int32_t AnyLevel = std::numeric_limits<std::int32_t>::max();

/// The game's highest level; AnyLevel when the game data names none.
std::int32_t MaxLevel();
bool IsVisited(std::int32_t regionId);
bool AwaitsUnlock(const DestinationDefinition& destination);
/// In whole percent, rounded down.
std::string ProgressText(const Shared<RegionProgressionData>& progression);
/// A first visit begins with a welcome.
void TravelTo(const Row<RegionDefinition>& region);

}  // namespace GlobalMapUtils
