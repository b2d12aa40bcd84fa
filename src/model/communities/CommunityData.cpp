/*
 * Joins a player's community membership to its game data and sets up the leaderboards of the
 * contest: one for each round, one for round 0 and one for the winners. All are created up front,
 * so later calls only look them up.
 */
#include "model/communities/CommunityData.h"

#include "model/core/Records.h"
#include "model/definitions/Definitions.h"

// CommunityId() and TeamId() read SessionData, so it has to stay the first of these members in the
// class, as members are set in the order of their declaration.
CommunityData::CommunityData(const GameModelContext& context, Shared<CommunitySessionData> session,
                             std::int32_t refreshInterval)
    : SessionData(std::move(session)),
      CommunityDefinition(context.Definitions().Get<::CommunityDefinition>(CommunityId())),
      CommunityTeamDefinition(context.Definitions().Find<::CommunityTeamDefinition>(
          [&](const auto& team) { return team.CommunityId == CommunityId() && team.Id == TeamId(); })),
      CommunityContestRoundDefinitions(context.Definitions().Get<CommunityContestRoundDefinition>(
          [&](const auto& round) { return round.CommunityId == CommunityId(); })),
      TeamContestWinnerLeaderBoard(MakeShared<TeamLeaderBoardHandler>(context, TEAM_WINNER_CATEGORY, CommunityId(),
                                                                      TeamId(), 0, refreshInterval)) {
  // A round that comes up twice keeps its first board: rounds 1, 2 and 2 give boards 0, 1 and 2.
  const auto addRound = [&](std::int32_t round) {
    Shared<TeamLeaderBoardHandler>& board = _teamContestLeaderBoard[round];
    if (board) return;
    board = MakeShared<TeamLeaderBoardHandler>(context, TEAM_CATEGORY, CommunityId(), TeamId(), round, refreshInterval);
  };
  // GetTeamContestLeaderBoardHandler falls back on this board, so it has to exist even without any
  // rounds.
  addRound(0);
  for (const auto& round : CommunityContestRoundDefinitions) addRound(round->Round);
}

const Shared<TeamLeaderBoardHandler>& CommunityData::GetTeamContestLeaderBoardHandler(std::int32_t round) const {
  const auto found = _teamContestLeaderBoard.find(round);
  return found == _teamContestLeaderBoard.end() ? _teamContestLeaderBoard.at(0) : found->second;
}

Row<CommunityContestRoundDefinition> CommunityData::FindRound(std::int32_t round) const {
  return FindFirst(CommunityContestRoundDefinitions, [&](const auto& row) { return row.Round == round; });
}
