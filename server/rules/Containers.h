#pragma once
#include "model/values/ItemVO.h"

namespace server {

class World;

/// What of a reward only the server can give.
void Deliver(World& game, const ItemVO& item);
/// Shows the content of a container, or the one train when the container holds nothing else.
void OpenContainers(World& game, std::int32_t containerId, std::int32_t count);
void DeliverTrain(World& game, std::int32_t definitionId);

}  // namespace server
