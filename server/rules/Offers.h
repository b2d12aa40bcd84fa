#pragma once
#include <cstdint>
#include <vector>

#include "engine/time/DateTime.h"

namespace server {

class World;

/// The first one, and one for a player who comes back: the shop asks only for the successor of one that it shows.
void FillDailyOffer(World& game);
/// For a player who has none yet, or whose first slot opens. One that has run out is renewed when the player asks, and
/// so only once.
void OpenDailyOffer(World& game);
/// They grow with the player's region, also those that came before it.
void RestateBargains(World& game);
/// The special offer that comes with the player's new level, if any.
void MakeLevelOffer(World& game);
/// Those of earlier levels come and go, one after the other.
void RepeatLevelOffer(World& game);
/// Earlier versions sold them for longer.
void EndOffersWithEvents(World& game);
/// The offers that unlock a track of this event, until it ends.
void OfferEventPass(World& game, std::int32_t eventId);
/// Near the end of a track, the offer that sells what is missing.
void OfferRestOfTrack(World& game, std::int32_t milestoneId, std::int32_t progress);
void OfferPasses(World& game, const std::vector<std::int32_t>& tracks, DateTime until);

}  // namespace server
