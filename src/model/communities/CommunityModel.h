#pragma once
#include <string>
#include <vector>

#include "model/communities/CommunityData.h"
#include "model/core/GameModelContext.h"

/// The team that has won a round.
struct ContestWinnerSessionData {
  std::int32_t CommunityId = 0;
  std::int32_t CommunityTeamId = 0;
  std::int32_t Round = 0;
};
BOOST_DESCRIBE_STRUCT(ContestWinnerSessionData, (), (CommunityId, CommunityTeamId, Round))

struct CommunitiesSessionData {
  std::vector<Shared<CommunitySessionData>> SelectedCommunityTeams;
  std::vector<Shared<ContestWinnerSessionData>> ContestWinners;
};
BOOST_DESCRIBE_STRUCT(CommunitiesSessionData, (), (SelectedCommunityTeams, ContestWinners))

class ICommunityModel : public IReadOnlyModel {
 public:
  /// None when the player has not joined it.
  virtual Shared<CommunityData> FindCommunity(std::int32_t communityId) const = 0;
  virtual bool HasPlayerJoinedTeam(std::int32_t communityId) const = 0;
  /// Of the player's team; the winners of the rounds that are over are kept on the way.
  virtual bool IsCommunityRewardClaimable(std::int32_t communityId) = 0;
  virtual bool IsContributionRewardClaimable(std::int32_t communityId) const = 0;
  /// The teams of communities without a contest.
  virtual const Shared<LeaderBoardHandler>& TeamLeaderBoard() const = 0;
  /// What each player has brought in.
  virtual const Shared<LeaderBoardHandler>& ContributionLeaderBoard() const = 0;
  /// 0, with an error line, when the team is on no board.
  virtual float TryGetPlayerTeamProgress(std::int32_t communityId) const = 0;
  /// The team that won the round; 0 as long as it is not known.
  virtual std::int32_t GetWinner(std::int32_t communityId, std::int32_t round) const = 0;
  /// 0 until every round is over.
  virtual std::int32_t GetOverallWinner(const Shared<TeamLeaderBoardHandler>& handler) const = 0;
};

/// The communities of live events, whose teams compete. All boards and rewards come from the server.
class CommunityModel final : public ModelOf<CommunitiesSessionData>, public ICommunityModel {
 public:
  // The categories of its boards.
  static constexpr const char* TeamCategory = "community";
  static constexpr const char* ContributionCategory = "community-contribution";
  /// The player's own entry on the contribution board.
  static constexpr const char* PlayerContributionId = "contribution-you";

  struct OnCommunityRewardClaimedEvent : IEvent {
    std::int32_t CommunityId = 0;
  };
  struct OnContributionRewardClaimedEvent : IEvent {
    std::int32_t CommunityId = 0;
  };
  /// The boards of the rounds that were over at the start have come.
  struct OnLeaderBoardInitialUpdateCompleted : IEvent {};

  void Init() override;
  void RegisterPlayerToCommunityTeam(std::int32_t communityId, std::int32_t teamId);
  /// Nothing for a round whose final board is not known, or that has its winner already.
  void TryAddToWinnerList(const CommunityData& community, const CommunityContestRoundDefinition& round);
  /// These two throw for a community that the player has not joined.
  RewardVO GetPlayerRewardForCommunityTeamBoard(std::int32_t communityId) const;
  RewardVO GetPlayerRewardForContributionBoard(std::int32_t communityId) const;
  /// These two only mark the entry: the commands grant the reward.
  void ClaimCommunityReward(std::int32_t communityId);
  void ClaimContributionReward(std::int32_t communityId);

  Shared<CommunityData> FindCommunity(std::int32_t communityId) const override;
  bool HasPlayerJoinedTeam(std::int32_t communityId) const override { return bool(FindCommunity(communityId)); }
  bool IsCommunityRewardClaimable(std::int32_t communityId) override;
  bool IsContributionRewardClaimable(std::int32_t communityId) const override;
  const Shared<LeaderBoardHandler>& TeamLeaderBoard() const override { return _teamLeaderBoard; }
  const Shared<LeaderBoardHandler>& ContributionLeaderBoard() const override { return _contributionLeaderBoard; }
  float TryGetPlayerTeamProgress(std::int32_t communityId) const override;
  std::int32_t GetWinner(std::int32_t communityId, std::int32_t round) const override;
  std::int32_t GetOverallWinner(const Shared<TeamLeaderBoardHandler>& handler) const override;

 private:
  std::int32_t GetRefreshInterval(std::string_view setting) const;
  void AddCommunity(const Shared<CommunitySessionData>& session);
  /// Asks for one board after the other, up to the first round without a known winner.
  void RequestInitialWinnerData(std::size_t community, std::size_t round);
  RewardVO GetPlayerReward(const LeaderBoardHandler& board, std::int32_t communityId, const std::string& groupId) const;
  CommunityData& GetCommunity(std::int32_t communityId) const;

  Shared<LeaderBoardHandler> _teamLeaderBoard;
  Shared<LeaderBoardHandler> _contributionLeaderBoard;
  std::vector<Shared<CommunityData>> _playerCommunities;
};

struct ClaimCommunityTeamRewardInput {
  std::int32_t CommunityId = 0;
  std::string Category;  ///< the board that shows the reward, for the server
  std::int32_t Round = 0;
};
BOOST_DESCRIBE_STRUCT(ClaimCommunityTeamRewardInput, (), (CommunityId, Category, Round))

struct ClaimCommunityWinnerRewardInput {
  std::int32_t CommunityId = 0;
};
BOOST_DESCRIBE_STRUCT(ClaimCommunityWinnerRewardInput, (), (CommunityId))

struct ClaimCommunityContributionRewardInput {
  std::int32_t CommunityId = 0;
};
BOOST_DESCRIBE_STRUCT(ClaimCommunityContributionRewardInput, (), (CommunityId))
