#pragma once
#include <filesystem>
#include <memory>
#include <span>
#include <variant>

#include "model/definitions/DefinitionTable.h"

struct sqlite3;

/// All rows of a table in stored order, one behind the other.
struct StoredRows {
  std::shared_ptr<void> First;
  std::size_t Count = 0;
  std::size_t RowSize = 0;

  void* At(std::size_t place) const { return static_cast<std::byte*>(First.get()) + place * RowSize; }
};

/// The one place that talks to SQLite: a game data file, open for reading.
/// Every error names the file, and the table, row and column when it is about one.
class SQLiteDataService {
 public:
  explicit SQLiteDataService(std::filesystem::path databasePath);
  ~SQLiteDataService();
  SQLiteDataService(const SQLiteDataService&) = delete;
  SQLiteDataService& operator=(const SQLiteDataService&) = delete;

  /// Columns without a field are ignored, fields without a column keep their default.
  StoredRows ReadTable(const DefinitionTable& table, const DefinitionStore& owner) const;

  using Argument = std::variant<std::int64_t, double, std::string>;
  /// What a query finds, as rows of this table's class. Each "?" in it stands for an argument.
  StoredRows Query(const DefinitionTable& table, const DefinitionStore& owner, const std::string& query,
                   std::span<const Argument> arguments) const;
  /// The number that the file's maker has given it.
  std::int32_t GetUserVersion() const;

 private:
  std::filesystem::path _path;
  sqlite3* _database = nullptr;
};
