#pragma once
#include <sqlite3.h>

#include "support/TempFolder.h"

/// A real game data file, made for one test.
class GameDataFile {
 public:
  explicit GameDataFile(const std::string& sql) {
    sqlite3* database = nullptr;
    sqlite3_open(Path().c_str(), &database);
    char* error = nullptr;
    sqlite3_exec(database, sql.c_str(), nullptr, nullptr, &error);
    const std::string said = error == nullptr ? "" : error;
    sqlite3_free(error);
    sqlite3_close(database);
    if (!said.empty()) throw std::runtime_error(said);
  }
  std::filesystem::path Path() const { return _folder.Path() / "data.sqlite"; }

 private:
  TempFolder _folder;
};
