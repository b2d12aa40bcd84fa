#pragma once
#include <filesystem>

#include "server/Player.h"

namespace server {

/// The state of a new player from a JSON file of sections. A text "@00:01:00" in it stands for the instant so long
/// after now, "@-1.00:00:00" for one before, and "@player" for the player's id. Without a file: the least that a client
/// needs. The sections of a second file take the place of those in the first.
Sections NewPlayerSections(const std::filesystem::path& file, const std::string& playerId, DateTime now,
                           const std::filesystem::path& own = {});

/// The machine's clock may have been ahead when the player was last here. Then all that has been dated since goes back
/// with it: else rewards, events and trains would be due a year later.
void ComeBackInTime(Player& player, DateTime now);

/// Id and game state of a player, as the choice between two accounts shows them.
boost::json::value PlayerSummary(const Player& player);

}  // namespace server
