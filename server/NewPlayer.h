#pragma once
#include <filesystem>

#include "server/Player.h"

namespace server {

/// The state of a new player from a JSON file of sections. A text "@00:01:00" in it stands for the instant so long
/// after now, "@-1.00:00:00" for one before, and "@player" for the player's id. Without a file: the least that a client
/// needs.
reflect::OrderedMap<std::string, reflect::JsonTree> NewPlayerSections(const std::filesystem::path& file,
                                                                      const std::string& playerId, DateTime now);

/// Begins anew what has run out since the player was last here: rewards, special offers, events, competitions.
void Renew(Player& player, DateTime now);

/// Id and game state of a player, as the choice between two accounts shows them.
boost::json::value PlayerSummary(const Player& player);

}  // namespace server
