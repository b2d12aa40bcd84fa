#pragma once
#include "engine/time/DateTime.h"

namespace server {

class World;

/// Whatever the player has won and not claimed when an event, a season or a competition expires waits for them as a
/// gift. It counts as claimed then.
void HandOverPrizes(World& game, DateTime now);

}  // namespace server
