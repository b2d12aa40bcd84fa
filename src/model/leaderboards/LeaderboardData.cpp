#include "model/leaderboards/LeaderboardData.h"

#include <algorithm>
#include <charconv>
#include <tuple>

std::int32_t ProgressData::TeamId() const {
  std::int32_t id = 0;
  std::from_chars(LeaderboardGroupId.data(), LeaderboardGroupId.data() + LeaderboardGroupId.size(), id);
  return id;
}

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
  std::ranges::stable_sort(entries, {}, [](const Shared<ProgressData>& entry) {
    return std::tuple(-entry->Progress, entry->LastUpdate, entry->PlayerId);
  });
  return entries;
}
