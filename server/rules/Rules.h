#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "backend/commands/CommandData.h"
#include "framework/events/EventAggregator.h"
#include "model/values/ItemVO.h"
#include "server/rules/Deeds.h"

namespace server {

class World;
struct Turn;

/// What only the server does about a player's command.
struct Rule {
  std::string_view Command;
  void (*Answer)(const Turn& turn) = nullptr;
  void (*Prepare)(const Turn& turn) = nullptr;
};

/// New jobs and tasks, opened containers, counted progress. Each subject lists its own rules in a function that the
/// build finds:
///
///   void RegisterJobRules(Rules& rules) {
///     rules.Add({{"Job:Collect", &FinishJob}});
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
  Deeds _deeds;
  std::vector<Rule> _rules;
  std::vector<ItemVO> _expected;  ///< containers, trains and buildings that rewards promised
};

/// Adds those of all subjects.
void RegisterRules(Rules& rules);

}  // namespace server
