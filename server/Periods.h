#pragma once
#include <boost/json/fwd.hpp>
#include <filesystem>
#include <memory>

#include "server/Player.h"

class Definitions;

namespace server {

/// Whatever lasts for a time: events, seasons, competitions, markets, offers, the daily and the monthly rewards. Each
/// begins and ends by itself, and what belongs to it alone (tracks, goals, goods, passes) goes with it. When it has
/// gone, the next one begins with the player's next visit, as a new player gets it.
class Periods {
 public:
  /// Without game data nothing ends.
  Periods(std::filesystem::path newPlayerFile, const std::filesystem::path& gameData);

  /// Whether anything has expired that may have left a prize.
  bool HasEnd(const Player& player, DateTime now) const;
  /// For a player who comes; whether anything has begun. The prizes of what has ended go with it.
  bool Renew(Player& player, DateTime now) const;
  /// Whether a game that was left open should start again. Nobody is asked while they play, nor for what has ended
  /// since the last night: that waits for the player's next visit.
  bool HasNews(const Player& player, DateTime now) const;

 private:
  const std::filesystem::path _newPlayerFile;
  std::shared_ptr<const ::Definitions> _definitions;
};

/// From this instant until the day is over. Days are those of the player's machine, where this server runs as well.
void OpenDay(boost::json::object& reward, DateTime from);
/// The first day of a month that has a day for each of its rewards.
void BeginMonth(boost::json::object& reward, DateTime now);

}  // namespace server
