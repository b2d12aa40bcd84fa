#pragma once
#include <filesystem>

#include "server/Player.h"

namespace server {

/// Throws when what the player has now could not be read from the file again. What was there before could be.
void RequireStorable(const Player& player, const Player* before);

/// Where all players are kept. It belongs to one server at a time, until that one has ended, however it ends.
class StateFile {
 public:
  /// Without a path nothing is kept. Throws when another server has the file.
  explicit StateFile(std::filesystem::path path);
  ~StateFile();
  StateFile(const StateFile&) = delete;
  StateFile& operator=(const StateFile&) = delete;

  /// Without a file there are no players yet. One that cannot be read stays as it is; the error says what to do.
  State Read() const;
  void Write(const State& state) const;

 private:
  std::filesystem::path _path;
  int _lock = -1;
};

}  // namespace server
