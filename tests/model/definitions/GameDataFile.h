#pragma once
#include <sqlite3.h>

#include "model/definitions/Definitions.h"
#include "support/TempFolder.h"

/// A real game data file that a test writes. Open() gives its rows, which go with the file's last row.
class GameDataFile {
 public:
  explicit GameDataFile(const std::string& sql) {
    sqlite3* database = nullptr;
    sqlite3_open(Path().c_str(), &database);
    const int result = sqlite3_exec(database, sql.c_str(), nullptr, nullptr, nullptr);
    const std::string error = sqlite3_errmsg(database);
    sqlite3_close(database);
    if (result != SQLITE_OK) throw std::runtime_error(error);
  }
  std::filesystem::path Path() const { return _folder.Path() / "data.sqlite"; }
  std::shared_ptr<const Definitions> Open() const { return Definitions::Open("12", Path()); }

 private:
  TempFolder _folder;
};
