/*
 * Ranks, numbers, finds and merges the entries of a board. Lists hold shared entries: sorting a
 * copy leaves the board's own order alone, but the positions written through that copy reach the
 * board's entries.
 */
#include "model/leaderboards/LeaderboardData.h"

#include <fmt/format.h>

#include <algorithm>
#include <tuple>

#include "framework/logging/Log.h"
#include "model/core/Records.h"
#include "utils/text/FormatExtensions.h"

namespace {

ProgressList Numbered(ProgressList entries) {
  std::int32_t position = 0;
  for (const Shared<ProgressData>& entry : entries) entry->Position = ++position;
  return entries;
}

ProgressList PlacedOn(const LeaderboardData& board, ProgressList entries) {
  for (const Shared<ProgressData>& entry : entries) {
    // An id that is not a number gives community 0.
    entry->CommunityId = FormatExtensions::TryParseInt(board.LeaderboardId).value_or(0);
    entry->SourceBoardType = board.Category;
  }
  return Numbered(std::move(entries));
}

}  // namespace

std::int32_t ProgressData::TeamId() const { return FormatExtensions::TryParseInt(LeaderboardGroupId).value_or(0); }

// An entry of another player changes nothing. The claimed flag, position and reward are not taken
// over, so they keep their present values.
void ProgressData::UpdateValues(const ProgressData& newer) {
  if (newer.PlayerId != PlayerId) return;
  PlayerName = newer.PlayerName;
  Progress = newer.Progress;
  LastUpdate = newer.LastUpdate;
  LeaderboardGroupId = newer.LeaderboardGroupId;
  ReachedIn = newer.ReachedIn;
  Claimable = newer.Claimable;
}

ProgressList Ranked(ProgressList entries) {
  // Progress is negated to put the highest first in an ascending sort: 80 comes before 50, and of
  // two entries with 50 the one updated at 10:00 comes before the one at 10:05.
  std::ranges::stable_sort(entries, {}, [](const Shared<ProgressData>& entry) {
    return std::tuple(-entry->Progress, entry->LastUpdate, entry->PlayerId);
  });
  return entries;
}

Shared<ProgressData> FindPlayerEntry(const ProgressList& entries, const std::string& playerId) {
  return FindFirst(entries, [&](const ProgressData& entry) { return std::to_string(entry.PlayerId) == playerId; });
}

Shared<ProgressData> FindTeamEntry(const ProgressList& entries, const std::string& groupId) {
  return FindFirst(entries, [&](const ProgressData& entry) { return entry.LeaderboardGroupId == groupId; });
}

RewardVO RewardOfRank(const std::vector<RewardVO>& rewards, std::int32_t rank) {
  // Rank 1 gives index 0. Rank 0 wraps round to the largest index and fails the range check, as
  // negative ranks do, so one comparison covers both ends.
  const auto index = static_cast<std::size_t>(rank) - 1;
  return index < rewards.size() ? rewards[index] : RewardVO();
}

ProgressList LeaderboardData::GetSortedProgress() const { return PlacedOn(*this, Ranked(Progresses)); }
ProgressList LeaderboardData::GetUnsortedProgress() const { return PlacedOn(*this, Progresses); }
// The sorted copy is dropped and only the positions remain: progress of 10, 30, 20 gives positions
// 3, 1, 2.
void LeaderboardData::SortProgress() { Numbered(Ranked(Progresses)); }

// A known player's entry keeps its place in the list. A new one is stored as the same shared
// object, not as a copy.
void LeaderboardData::UpdateProgress(const Shared<ProgressData>& entry) {
  if (const Shared<ProgressData> known = GetPlayer(std::to_string(entry->PlayerId))) return known->UpdateValues(*entry);
  Progresses.push_back(entry);
}

RewardVO LeaderboardData::GetRewardForRank(std::int32_t rank) const {
  if (Rewards.empty()) Log::Error("No rewards for board with id=" + ToString());
  return RewardOfRank(Rewards, rank);
}

std::string LeaderboardData::ToString() const { return fmt::format("{0}:{1}:{2}", Category, LeaderboardId, Bracket); }
