#pragma once
#include <map>

#include "model/core/GameModelContext.h"
#include "model/leaderboards/LeaderBoardService.h"

/// Keeps the boards of one category, by their id, and asks for them again when they are old enough.
class LeaderBoardHandler : public engine::Lived {
 public:
  using Callback = std::function<void()>;

  LeaderBoardHandler(const GameModelContext& context, std::string category, std::int32_t minUpdateInterval,
                     std::int32_t bracket = 0);

  const std::string& BoardType() const { return _service.BoardType; }
  void SetBracket(std::int32_t bracket) { _service.SetBracket(bracket); }
  /// Calls back once the board is as new as it gets: at once within the interval after the last request, and on the old
  /// entries when the request fails.
  void RequestLeaderBoardUpdate(std::int32_t boardId, Callback onComplete);
  /// Whether the board is known as it stood after this end, by the server's clock too.
  bool IsFinal(std::int32_t boardId, DateTime end) const;
  void OnLeaderBoardUpdateResponse(const LeaderboardData& data);

  /// Each with its position and reward.
  ProgressList GetActualPlayerProgressList(std::int32_t boardId) const;
  /// The same in the order in which the entries came.
  ProgressList GetActualPlayerProgressListUnsorted(std::int32_t boardId) const;
  /// Empty for a rank without one; throws for a board that never came.
  RewardVO GetRewardForRank(std::int32_t boardId, std::int32_t rank) const;
  /// Empty when there is none.
  Shared<ProgressData> GetPlayerTeam(std::int32_t boardId, const std::string& groupId) const;
  float GetPlayerTeamProgress(std::int32_t boardId, const std::string& groupId) const;
  bool IsRewardClaimable(std::int32_t boardId, const std::string& groupId) const;

  std::int32_t MinUpdateInterval;  ///< seconds between two requests

 private:
  void Merge(const LeaderboardData& data, DateTime asOf);
  void RunWaiting();
  ProgressList Placed(ProgressList entries, std::int32_t boardId) const;

  const GameModelContext& _context;
  LeaderBoardService _service;
  std::map<std::int32_t, ProgressList> _progresses;
  std::map<std::int32_t, std::vector<RewardVO>> _rewards;
  std::map<std::int32_t, DateTime> _asOf;  ///< when each board was asked for, or pushed
  std::vector<Callback> _updateActionQueue;
  std::optional<DateTime> _lastUpdate;
  bool _updateInProcess = false;
};

/// The board of one community, seen by one of its teams.
class TeamLeaderBoardHandler final : public LeaderBoardHandler {
 public:
  TeamLeaderBoardHandler(const GameModelContext& context, std::string category, std::int32_t communityId,
                         std::int32_t teamId, std::int32_t bracket, std::int32_t minUpdateInterval)
      : LeaderBoardHandler(context, std::move(category), minUpdateInterval, bracket),
        CommunityId(communityId),
        TeamId(teamId) {}

  void RequestLeaderBoardUpdate(Callback onComplete) {
    LeaderBoardHandler::RequestLeaderBoardUpdate(CommunityId, std::move(onComplete));
  }
  void UpdateLeaderboard(const LeaderboardData& data) { OnLeaderBoardUpdateResponse(data); }

  ProgressList GetActualPlayerProgressList() const {
    return LeaderBoardHandler::GetActualPlayerProgressList(CommunityId);
  }
  ProgressList GetActualPlayerProgressListUnsorted() const {
    return LeaderBoardHandler::GetActualPlayerProgressListUnsorted(CommunityId);
  }
  RewardVO GetRewardForRank(std::int32_t rank) const { return LeaderBoardHandler::GetRewardForRank(CommunityId, rank); }
  Shared<ProgressData> GetPlayerTeam() const { return LeaderBoardHandler::GetPlayerTeam(CommunityId, GroupId()); }
  float GetPlayerTeamProgress() const { return LeaderBoardHandler::GetPlayerTeamProgress(CommunityId, GroupId()); }
  bool IsRewardClaimable() const { return LeaderBoardHandler::IsRewardClaimable(CommunityId, GroupId()); }

  const std::int32_t CommunityId;
  const std::int32_t TeamId;

 private:
  std::string GroupId() const { return std::to_string(TeamId); }
};
