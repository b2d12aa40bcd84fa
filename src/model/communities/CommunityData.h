#pragma once
#include <map>
#include <vector>

#include "model/definitions/CommunityContestRoundDefinition.h"
#include "model/definitions/CommunityDefinition.h"
#include "model/definitions/CommunityTeamDefinition.h"
#include "model/leaderboards/LeaderBoardHandler.h"

/// A team that the player has joined.
struct CommunitySessionData {
  std::int32_t CommunityId = 0;
  std::int32_t CommunityTeamId = 0;
  std::int32_t Progress = 0;  ///< of the team
};
BOOST_DESCRIBE_STRUCT(CommunitySessionData, (), (CommunityId, CommunityTeamId, Progress))

/// A community that the player has joined, with the boards of its contest.
class CommunityData {
 public:
  static constexpr const char* TEAM_CATEGORY = "community-contest";
  static constexpr const char* TEAM_WINNER_CATEGORY = "community-contest-winner";

  CommunityData(const GameModelContext& context, Shared<CommunitySessionData> session, std::int32_t refreshInterval);

  std::int32_t CommunityId() const { return SessionData->CommunityId; }
  std::int32_t TeamId() const { return SessionData->CommunityTeamId; }
  std::int32_t Progress() const { return SessionData->Progress; }
  void UpdateProgress(std::int32_t progress) { SessionData->Progress = progress; }
  /// That of round 0 when the round has none.
  const Shared<TeamLeaderBoardHandler>& GetTeamContestLeaderBoardHandler(std::int32_t round) const;
  /// None when the contest has no such round.
  Row<CommunityContestRoundDefinition> FindRound(std::int32_t round) const;

  const Shared<CommunitySessionData> SessionData;
  const Row<::CommunityDefinition> CommunityDefinition;
  const Row<::CommunityTeamDefinition> CommunityTeamDefinition;  ///< none when the game data does not know the team
  const std::vector<Row<CommunityContestRoundDefinition>> CommunityContestRoundDefinitions;
  const Shared<TeamLeaderBoardHandler> TeamContestWinnerLeaderBoard;  ///< the standing over all rounds

 private:
  std::map<std::int32_t, Shared<TeamLeaderBoardHandler>> _teamContestLeaderBoard;  ///< by round
};
