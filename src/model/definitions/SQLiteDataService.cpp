#include "model/definitions/SQLiteDataService.h"

#include <fmt/format.h>
#include <sqlite3.h>

namespace {

using Statement = std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)>;

struct StoredColumn {
  int Place;
  const DefinitionColumn* Definition;
};

std::string_view TextAt(sqlite3_stmt* statement, int place) {
  const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, place));
  return {text, static_cast<std::size_t>(sqlite3_column_bytes(statement, place))};
}

bool ReadCoded(sqlite3_stmt* statement, int place, const reflect::CodeForm& code, void* value) {
  const bool isNumber = sqlite3_column_type(statement, place) != SQLITE_TEXT && code.FromNumber != nullptr;
  return isNumber ? code.FromNumber(sqlite3_column_double(statement, place), value)
                  : code.FromText(TextAt(statement, place), value);
}

/// False when the stored value cannot be read as the field's type. NULL leaves the default.
bool Read(sqlite3_stmt* statement, int place, const reflect::Type& type, void* value) {
  if (sqlite3_column_type(statement, place) == SQLITE_NULL) return true;
  switch (type.Kind) {
    case reflect::Kind::Bool: *static_cast<bool*>(value) = sqlite3_column_int(statement, place) == 1; return true;
    case reflect::Kind::Integer:
    case reflect::Kind::Enum: return type.Number.SetInteger(value, sqlite3_column_int(statement, place));
    case reflect::Kind::Real: type.Number.SetReal(value, sqlite3_column_double(statement, place)); return true;
    case reflect::Kind::Text: *static_cast<std::string*>(value) = TextAt(statement, place); return true;
    case reflect::Kind::Coded: return ReadCoded(statement, place, type.Code, value);
    default: return false;
  }
}

std::vector<StoredColumn> FindColumns(sqlite3_stmt* statement, const DefinitionTable& table) {
  std::vector<StoredColumn> columns;
  for (int place = 0; place < sqlite3_column_count(statement); ++place) {
    const DefinitionColumn* column = table.FindColumn(sqlite3_column_name(statement, place));
    if (column != nullptr) columns.push_back({place, column});
  }
  return columns;
}

}  // namespace

SQLiteDataService::SQLiteDataService(std::filesystem::path databasePath) : _path(std::move(databasePath)) {
  // Only the main thread reads it, so SQLite need not lock.
  int result = sqlite3_open_v2(_path.c_str(), &_database, SQLITE_OPEN_READONLY | SQLITE_OPEN_NOMUTEX, nullptr);
  // It looks into the file only when it has to: asking for the version shows at once whether it is a database.
  if (result == SQLITE_OK) result = sqlite3_exec(_database, "PRAGMA schema_version", nullptr, nullptr, nullptr);
  if (result == SQLITE_OK) return;
  const std::string reason = sqlite3_errmsg(_database);
  sqlite3_close(_database);
  throw std::runtime_error(fmt::format("Cannot open game data {}: {}", _path.string(), reason));
}

SQLiteDataService::~SQLiteDataService() { sqlite3_close(_database); }

StoredRows SQLiteDataService::ReadTable(const DefinitionTable& table, const DefinitionStore& owner) const {
  const auto fail = [&](const std::string& reason) {
    throw std::runtime_error(
        fmt::format("Cannot read table {} of game data {}: {}", table.Name, _path.string(), reason));
  };
  const auto query = [&](const char* columns) {
    sqlite3_stmt* prepared = nullptr;
    const std::string text = fmt::format("SELECT {} FROM \"{}\"", columns, table.Name);
    const int result = sqlite3_prepare_v2(_database, text.c_str(), -1, &prepared, nullptr);
    Statement statement(prepared, &sqlite3_finalize);
    if (result != SQLITE_OK) fail(sqlite3_errmsg(_database));
    return statement;
  };

  const Statement count = query("count(*)");
  if (sqlite3_step(count.get()) != SQLITE_ROW) fail(sqlite3_errmsg(_database));
  const auto capacity = static_cast<std::size_t>(sqlite3_column_int64(count.get(), 0));
  StoredRows rows{table.MakeRows(capacity, owner), 0, table.RowSize};

  const Statement statement = query("*");
  const std::vector<StoredColumn> columns = FindColumns(statement.get(), table);
  int result = SQLITE_ROW;
  while (rows.Count < capacity && (result = sqlite3_step(statement.get())) == SQLITE_ROW) {
    void* row = rows.At(rows.Count++);
    for (const auto& [place, column] : columns) {
      if (Read(statement.get(), place, *column->Type, column->Field->Address(row))) continue;
      fail(fmt::format("row with {}={}: column {} holds \"{}\", which is no {}",
                       sqlite3_column_name(statement.get(), 0), TextAt(statement.get(), 0), column->Name,
                       TextAt(statement.get(), place), column->Type->Name));
    }
  }
  if (result != SQLITE_ROW && result != SQLITE_DONE) fail(sqlite3_errmsg(_database));
  return rows;
}
