/*
 * Lets a test change game data and content inside its own folder while the shared files stay as
 * they are. The copy exists only after ChangeGameData, and its existence decides which database
 * GameDataFile names.
 */
#include "support/game/GameData.h"

#include <sqlite3.h>

#include <memory>
#include <stdexcept>

namespace {

std::filesystem::path OwnCopy(const TempFolder& folder) { return folder.Path() / "changed.sqlite"; }

}  // namespace

std::filesystem::path GameDataFile(const TempFolder& folder) {
  return std::filesystem::exists(OwnCopy(folder)) ? OwnCopy(folder) : GAME_DATA_FILE;
}

void ChangeGameData(const TempFolder& folder, const char* sql) {
  // An existing copy is kept, so further calls build on earlier changes.
  std::filesystem::copy_file(GAME_DATA_FILE, OwnCopy(folder), std::filesystem::copy_options::skip_existing);
  sqlite3* opened = nullptr;
  sqlite3_open(OwnCopy(folder).c_str(), &opened);
  const std::unique_ptr<sqlite3, int (*)(sqlite3*)> database(opened, sqlite3_close);
  if (sqlite3_exec(opened, sql, nullptr, nullptr, nullptr) != SQLITE_OK)
    throw std::runtime_error(sqlite3_errmsg(opened));
}

std::filesystem::path ChangedContent(const TempFolder& folder) {
  for (const auto& entry : std::filesystem::recursive_directory_iterator("content")) {
    const std::filesystem::path link = folder.Path() / entry.path();
    if (entry.is_directory()) std::filesystem::create_directories(link);
    // Directories are real and files are links, so a file already written there stands in for the
    // shared one.
    if (!std::filesystem::exists(link)) std::filesystem::create_symlink(std::filesystem::absolute(entry.path()), link);
  }
  return folder.Path() / "content";
}
