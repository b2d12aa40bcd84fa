#pragma once
#include "engine/tasks/Task.h"
#include "model/leaderboards/LeaderboardData.h"

/// Where boards come from: the server link.
class ILeaderBoardSource : public engine::Lived {
 public:
  /// Whether boards can be asked for now.
  virtual bool IsReady() const = 0;
  /// Empty when the request failed.
  virtual engine::Task<Shared<LeaderboardData>> Load(std::string category, std::string leaderBoardId,
                                                     std::int32_t bracket) = 0;
};
