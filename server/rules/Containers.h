#pragma once
#include "model/values/ItemVO.h"

namespace server {

class World;

/// Containers of the game data that rules give by themselves.
namespace ContainerId {
constexpr std::int32_t Crate = 1;
constexpr std::int32_t OakChest = 2;
constexpr std::int32_t PartsBox = 4;
constexpr std::int32_t FernholtChest = 9;
}  // namespace ContainerId

/// What of a reward only the server can give.
void Deliver(World& game, const ItemVO& item);
/// Shows the content of a container, or the one train when the container holds nothing else.
void OpenContainers(World& game, std::int32_t containerId, std::int32_t count);
void DeliverTrain(World& game, std::int32_t definitionId);

}  // namespace server
