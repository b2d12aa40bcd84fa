#pragma once
#include <cstdint>
#include <string_view>

#include "model/definitions/RegionQuestDefinition.h"

namespace server {

class World;

/// Counts what the player did for achievements, tasks and the company.
void CountAction(World& game, std::string_view action, std::int32_t amount);
/// Counts an article for the milestones, competitions and communities that collect it.
void CountArticle(World& game, std::int32_t articleId, std::int32_t amount);
/// Counts a finished job for its region.
void CountJob(World& game, std::int32_t jobLocationId, RegionQuestType type);
/// The teams of an event go on while the player rests, and so do the tracks that they fill together.
void TellSharedTracks(World& game);
/// An event's tracks once had a step more before their last: who has counted it is a step ahead.
void RecountSteps(World& game);
/// The quests of a region appear with the player level that opens it.
void OpenRegions(World& game);
/// A track with a reward of its own gives it for a video, again and again.
void OpenFreeVideos(World& game);

}  // namespace server
