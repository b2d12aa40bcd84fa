#pragma once
#include <gtest/gtest.h>

#include <boost/json.hpp>
#include <set>

#include "server/Games.h"

/// A client's models and the server's world at one table, with no wire between them: hours pass in moments.
/// Commands wait as in a batch until `Send`, or with late answers until the next batch is due.
class Table : public IGameServices, public INetworkCommandProcessor {
 public:
  /// A new player, with these sections in place of theirs, and those of the city's file.
  explicit Table(const std::string& sections = "{}", std::uint32_t seed = 1, const std::filesystem::path& city = {});
  ~Table();

  /// The game is closed and opened again.
  void Restart();
  /// Whether the server would ask an open game to start again.
  bool HasNews();
  template <class Input>
  bool Do(const Input& input) {
    const bool isAccepted = Models->CommandProcessor().Process(input) != nullptr;
    if (_lateBy != 0 && ++_attempts % _lateBy == 0) Hear(std::exchange(_answer, Judge()));
    return isAccepted;
  }
  /// From now on the player tries so many things before the answer to the last batch comes and the next one goes out.
  void HearLate(int attempts) { _lateBy = attempts; }
  /// A command that only the server knows.
  void Ask(const std::string& command, const std::string& parameters);
  /// Fails the test when the server refuses one; gives the names of the pushes.
  std::vector<std::string> Send();
  /// The same, but the answer is lost on its way.
  void SendInVain();
  /// Fails the test where the two sides would load different states, besides these sections.
  void ExpectAgreement(const std::set<std::string>& besides = {}) const;
  template <class TModel>
  engine::Ref<TModel> Get() const {
    return Models->Get<TModel>();
  }

  DateTime ServerTime() const override { return Now; }
  std::string DeviceId() const override { return "table"; }
  void Process(const CommandInput& input, const ICommandOutputData&, const CommandAttribute& attribute) override;

  DateTime Now{2030, 1, 1, 12};
  std::unique_ptr<server::World> Server;
  std::unique_ptr<EventAggregator> Events;
  std::unique_ptr<GameModelContext> Models;

 private:
  using Pushes = std::vector<CommandDataEnvelope>;

  /// The server carries the batch out.
  Pushes Judge();
  void Hear(const Pushes& answer);

  const server::Periods _periods{"server/new-player.json", GAME_DATA_FILE};
  server::Player _player{.PlayerId = "1001"};
  server::DatedGameData _gameData{GAME_DATA_FILE};
  std::uint32_t _seed;
  std::optional<BackendCommands> _pushed;
  std::vector<CommandData> _batch;
  Pushes _answer;  ///< on its way
  int _lateBy = 0;
  int _attempts = 0;
};
