/*
 * A platform is free for use when nothing occupies it and the player's level has unlocked at least
 * as many rails as it requires.
 */
#include "world/station/PlayerStationPlatformBehaviour.h"

#include "model/definitions/Definitions.h"
#include "model/player/PlayerModel.h"

bool PlayerStationPlatformBehaviour::IsAvailable() const {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  return IsEmpty && Context()->Definitions().GetPlayerStationUnlockedRailsCount(level) >= RailsCountToUnlockPlatform;
}
