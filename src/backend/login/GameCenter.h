#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>
#include <vector>

/// The messages of the other mobile platform's games service: texts whose parts are joined by ";".
namespace GameCenter {

struct GameCenterIdentity {
  std::string team_player_id, url, signature, salt, timestamp, player_id;
};
BOOST_DESCRIBE_STRUCT(GameCenterIdentity, (), (team_player_id, url, signature, salt, timestamp, player_id))

struct GameCenterOldIdentity {
  std::string player_id, url, signature, salt, timestamp;
};
BOOST_DESCRIBE_STRUCT(GameCenterOldIdentity, (), (player_id, url, signature, salt, timestamp))

struct GKError {
  /// From "code;text". Throws when it does not begin with a number.
  explicit GKError(const std::string& message);

  std::int32_t Code = 0;
  std::string Error;
};

/// Whether these accounts of a session hold one that this device can sign in to: never on this platform.
inline bool CheckLoginType(const std::vector<std::string>&) { return false; }

/// An identity as the game server takes it: its record as JSON, in Base64. Throws when a part is missing.
std::string GenerateHash(const std::string& message);
std::string GenerateOldHash(const std::string& message);

}  // namespace GameCenter
