#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/time/DateTime.h"
#include "reflect/JsonTree.h"
#include "reflect/OrderedMap.h"
#include "reflect/Type.h"

namespace server {

/// Begins the names of what the server remembers of a community's season.
inline const std::string CommunityMemory = "community ";
/// Begins the name under which it counts the seasons that a community has had.
inline const std::string PastSeasonsMemory = "past seasons of community ";
/// Begins the name under which it counts the jobs that are done at a place with a story.
inline const std::string StoryMemory = "story ";

/// The state as the client downloads it: a section per data name.
using Sections = reflect::OrderedMap<std::string, reflect::JsonTree>;

/// All that the server keeps of a player.
struct Player {
  std::string PlayerId;
  std::string RememberMeToken;
  std::string GameAccessToken;
  std::vector<std::string> Identities;  ///< "device_id:…" and accounts of platforms
  std::vector<std::string> LoginTypes;
  DateTime DeletionTime;  ///< none when the account stays
  DateTime LoginTime;
  DateTime LastSeen;
  DateTime LastDeed;          ///< the latest that was more than a heartbeat
  bool IsNew = false;         ///< has done nothing yet
  std::int32_t LastPush = 0;  ///< number of the last pushed command
  /// What only the server remembers: numbers given so far, stories told.
  reflect::OrderedMap<std::string, std::int32_t> Memory;
  /// Names of the guilds that the player has founded, by id; only the last ones.
  reflect::OrderedMap<std::string, std::string> Guilds;
  server::Sections Sections;

  TimeSpan SetBackAtLogin;  ///< the machine's clock since the server's start; not saved
};
BOOST_DESCRIBE_STRUCT(Player, (),
                      (PlayerId, RememberMeToken, GameAccessToken, Identities, LoginTypes, DeletionTime, LoginTime,
                       LastSeen, LastDeed, IsNew, LastPush, Memory, Guilds, Sections))

/// What a request got that changed something.
struct KeptAnswer {
  std::string RequestId;
  std::string Text;
};
BOOST_DESCRIBE_STRUCT(KeptAnswer, (), (RequestId, Text))

struct State {
  std::int32_t LastPlayerId = 1000;
  std::vector<Player> Players;
  std::vector<KeptAnswer> Answers;  ///< the last ones
};
BOOST_DESCRIBE_STRUCT(State, (), (LastPlayerId, Players, Answers))

}  // namespace server
