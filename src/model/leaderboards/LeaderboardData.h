#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Shared.h"
#include "engine/time/DateTime.h"
#include "model/values/RewardVO.h"

/// An entry of a leaderboard: a player or a team.
struct ProgressData {
  std::int32_t PlayerId = 0;
  std::string FirebaseUid;
  std::int32_t AvatarId = 0;
  std::string PlayerName;
  float Progress = 0;
  DateTime LastUpdate;
  bool RewardClaimed = false;
  std::string LeaderboardGroupId;  ///< of a team: its id
  std::optional<std::int32_t> ReachedIn;
  std::optional<bool> Claimable;  ///< unset counts as yes
  std::int32_t Bracket = 0;
  std::int32_t Bonus = 0;
  std::string EventId;
  std::int32_t Position = 0;  ///< from 1; 0 until the server or a ranking here tells it

  // Written where a board is ranked.
  std::int32_t CommunityId = 0;
  RewardVO Reward;
  std::string SourceBoardType;

  std::int32_t TeamId() const;
  bool IsRewardClaimable() const { return Claimable.value_or(true) && !RewardClaimed; }
  /// Takes what changes from a newer entry of the same player.
  void UpdateValues(const ProgressData& newer);
};
BOOST_DESCRIBE_STRUCT(ProgressData, (),
                      (PlayerId, FirebaseUid, AvatarId, PlayerName, Progress, LastUpdate, RewardClaimed,
                       LeaderboardGroupId, ReachedIn, Claimable, Bracket, Bonus, EventId, Position))

using ProgressList = std::vector<Shared<ProgressData>>;

/// By progress, the highest first; then who reached it earlier, then the lower player id.
ProgressList Ranked(ProgressList entries);
/// The entry of a player, or of a team; empty when there is none.
Shared<ProgressData> FindPlayerEntry(const ProgressList& entries, const std::string& playerId);
Shared<ProgressData> FindTeamEntry(const ProgressList& entries, const std::string& groupId);
/// The first rank is 1. Empty for a rank without one.
RewardVO RewardOfRank(const std::vector<RewardVO>& rewards, std::int32_t rank);

/// A board as the server sends it.
struct LeaderboardData {
  std::string LeaderboardId;
  ProgressList Progresses;
  std::vector<RewardVO> Rewards;  ///< of each rank, the first one first
  std::int32_t Bracket = 0;       ///< the round of a contest
  std::string Category;

  Shared<ProgressData> GetPlayer(const std::string& playerId) const { return FindPlayerEntry(Progresses, playerId); }
  Shared<ProgressData> GetPlayerTeam(const std::string& groupId) const { return FindTeamEntry(Progresses, groupId); }
  /// Each entry with its position and the board that it is on, but without its reward.
  ProgressList GetSortedProgress() const;
  /// The same in the order in which the entries came.
  ProgressList GetUnsortedProgress() const;
  /// Gives each entry its rank as position; the list keeps its order.
  void SortProgress();
  /// Merges it into the entry of the same player, or adds it.
  void UpdateProgress(const Shared<ProgressData>& entry);
  /// Empty for a rank without one; a board without any is an error in the log.
  RewardVO GetRewardForRank(std::int32_t rank) const;
  /// "community:12:0"
  std::string ToString() const;
};
BOOST_DESCRIBE_STRUCT(LeaderboardData, (), (LeaderboardId, Progresses, Rewards, Bracket, Category))
