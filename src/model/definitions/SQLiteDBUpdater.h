#pragma once
#include <string_view>

#include "engine/resources/FileAsset.h"

/// Puts a database file into the player's own folder: whole, or not at all and with an error.
namespace SQLiteDBUpdater {

/// Replaces what is there.
void Update(std::string_view localDBFileName, std::string_view newDB);
/// A file that is there already stays, unless `forceUpdate` is set.
void Update(std::string_view localDBFileName, const engine::FileAsset& sourceAsset, bool forceUpdate);
/// The same for the file of this name that comes with the game.
void Update(std::string_view localDBFileName, bool forceUpdate);

}  // namespace SQLiteDBUpdater
