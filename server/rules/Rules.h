#pragma once
#include <map>
#include <vector>

#include "backend/commands/CommandData.h"
#include "framework/events/EventAggregator.h"
#include "model/leaderboards/LeaderboardData.h"
#include "model/values/ItemVO.h"

namespace server {

class World;

/// What only the server does after a player's command: new jobs and tasks, opened containers, counted progress.
class Rules {
 public:
  Rules(World& game, EventAggregator& events);
  /// Before the command runs: what the client knew when it accepted it.
  void Prepare(const CommandData& command);
  void Answer(const CommandData& command);

 private:
  void TellPopulation(bool hasNewBuilding);

  World& _game;
  std::vector<ItemVO> _expected;                 ///< containers, trains and buildings that rewards promised
  std::map<std::int32_t, std::int32_t> _gained;  ///< articles since the last command
  std::string _toldPopulation;                   ///< as last pushed; empty before a building was bought
};

/// Gives the player's entry in a competition its position.
void RankAmongRivals(const Shared<ProgressData>& own);

}  // namespace server
