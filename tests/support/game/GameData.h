#pragma once
#include <filesystem>

#include "support/TempFolder.h"

/// The game data that a test's server hands out: the sample data, unless the test has changed it.
std::filesystem::path GameDataFile(const TempFolder& folder);
/// Runs SQL on the test's own copy of the game data. Call it before Play.
void ChangeGameData(const TempFolder& folder, const char* sql);
/// The game's content, with what the folder holds below "content" in place of its own files.
std::filesystem::path ChangedContent(const TempFolder& folder);
