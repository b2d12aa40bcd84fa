#pragma once
#include "model/competitions/CompetitionModel.h"
#include "model/competitions/PlacementsModel.h"

namespace server {

class World;

/// A board with the player among rivals.
LeaderboardData Board(const World& game, const std::string& category, const std::string& id, std::int32_t bracket);
/// As the teams' standings add up.
std::int32_t CatchOfAllTeams(World& game, std::int32_t communityId);
/// Gives the player's entry in a competition its position.
void RankAmongRivals(const Shared<ProgressData>& own, const CompetitionSessionData& competition, DateTime now);
/// What changes in the player's statistics with one more competition of this type.
std::vector<CompetitionPlacementEntry> Placements(const ::Definitions& definitions,
                                                  const std::vector<CompetitionPlacementEntry>& known,
                                                  CompetitionType type, float progress);
/// Badges count a competition's reward before the player has looked at its board.
void RankPlayer(World& game);
/// A client asks at its start for the boards of the rounds that have a winner.
void NoteWinners(World& game);
/// What the player can claim on the boards of a community. It counts as claimed then.
void TakeCommunityPrizes(World& game, std::int32_t communityId, std::vector<ItemVO>& prizes);
/// The same for a competition that has ended.
void TakeCompetitionPrize(World& game, const CompetitionData& competition, std::vector<ItemVO>& prizes);
void CountForCommunities(World& game, std::int32_t articleId, std::int32_t amount);

}  // namespace server
