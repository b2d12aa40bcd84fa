#pragma once
#include <filesystem>
#include <span>
#include <string_view>

#include "model/definitions/DefinitionBase.h"
#include "reflect/Type.h"

struct sqlite3;

/// The one place that talks to SQLite: a game data file, open for reading.
/// Every error names the file, and the table, row and column when it is about one.
class SQLiteDataService {
 public:
  explicit SQLiteDataService(std::filesystem::path databasePath);
  ~SQLiteDataService();
  SQLiteDataService(const SQLiteDataService&) = delete;
  SQLiteDataService& operator=(const SQLiteDataService&) = delete;

  /// Reads all rows of a table in stored order into what `addRow` gives: a new record of this type for each.
  /// Columns without a field are ignored, fields without a column keep their default.
  void ReadTable(std::string_view table, const reflect::Type& row, std::span<const ColumnName> names,
                 reflect::FunctionRef<void*()> addRow) const;

 private:
  std::filesystem::path _path;
  sqlite3* _database = nullptr;
};
