#pragma once
#include <filesystem>
#include <string>

#include "server/Player.h"

namespace server {

/// Calendars and contest rounds take their dates from the game data, while the events here begin anew for each player.
/// So each player gets a copy of the game data whose dates follow their events. The copies end with this object.
class DatedGameData {
 public:
  explicit DatedGameData(std::filesystem::path original);
  ~DatedGameData();
  DatedGameData(const DatedGameData&) = delete;
  DatedGameData& operator=(const DatedGameData&) = delete;

  bool IsEmpty() const { return _original.empty(); }
  /// The same events give the same bytes: a client downloads them once a season.
  void Publish(const Player& player) const;
  /// For a player who is gone.
  void Forget(const std::string& playerId) const;
  /// The original for a player without a copy.
  std::filesystem::path FileOf(const std::string& playerId) const;

 private:
  std::filesystem::path CopyOf(const std::string& playerId) const { return _folder / (playerId + ".sqlite"); }

  const std::filesystem::path _original;
  const std::filesystem::path _folder;
};

}  // namespace server
