#pragma once
#include <cstdint>
#include <vector>

namespace server {

class World;

/// Whether the player has the city whose people come by the hour and travel.
bool HasGrowingCity(const World& game);
void DeliverBuilding(World& game, std::int32_t definitionId);
/// A building may have been complete before the game data let it grow further.
void FillLoopTasks(World& game);
/// Whether the player's buildings can still be upgraded so often.
bool HasBuildingUpgrades(const World& game, std::int32_t count);
/// The tools and plans that its next steps take and of which the player has too few.
std::vector<std::int32_t> ToolsForGrowingCity(World& game);

}  // namespace server
