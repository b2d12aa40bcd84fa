#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "backend/commands/CommandData.h"
#include "framework/events/EventAggregator.h"
#include "model/values/ItemVO.h"

namespace server {

class World;
struct Turn;

/// What only the server does about a player's command.
struct Rule {
  std::string_view Command;
  void (*Answer)(const Turn& turn) = nullptr;
  std::string_view Action = {};  ///< what it counts as, for achievements, tasks and the company
  void (*Prepare)(const Turn& turn) = nullptr;
};

/// New jobs and tasks, opened containers, counted progress. Each subject lists its own rules in a function that the
/// build finds:
///
///   void RegisterJobRules(Rules& rules) {
///     rules.Add({{"Job:Collect", &FinishJob, "job_collect"}});
///   }
class Rules {
 public:
  Rules(World& game, EventAggregator& events);
  void Add(std::initializer_list<Rule> rules) { _rules.insert(_rules.end(), rules); }
  /// Before the command runs: what the client knew when it accepted it.
  void Prepare(const CommandData& command);
  void Answer(const CommandData& command);

 private:
  World& _game;
  std::vector<Rule> _rules;
  std::vector<ItemVO> _expected;                 ///< containers, trains and buildings that rewards promised
  std::map<std::int32_t, std::int32_t> _gained;  ///< articles since the last command
};

/// Adds those of all subjects.
void RegisterRules(Rules& rules);

}  // namespace server
