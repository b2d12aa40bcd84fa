#include "model/definitions/SQLiteDataService.h"

#include <fmt/format.h>
#include <sqlite3.h>

#include "engine/time/DateTime.h"

namespace {

struct Column {
  int Place;
  const reflect::Field* Field;
  const reflect::Type* Type;
};

/// "MaxLevel" is stored as "max_level".
std::string ToColumnName(std::string_view field) {
  std::string name;
  for (const char letter : field) {
    const bool isCapital = letter >= 'A' && letter <= 'Z';
    if (isCapital && !name.empty()) name += '_';
    name += isCapital ? static_cast<char>(letter - 'A' + 'a') : letter;
  }
  return name;
}

const reflect::Field* FindField(const reflect::Type& row, std::span<const ColumnName> names, std::string_view column) {
  for (const ColumnName& name : names) {
    if (name.Column == column) return row.FindField(name.Field);
  }
  for (const reflect::Field& field : row.Fields) {
    const bool isRenamed = std::ranges::any_of(names, [&](const ColumnName& name) { return name.Field == field.Name; });
    if (!isRenamed && ToColumnName(field.Name) == column) return &field;
  }
  return nullptr;
}

std::string_view TextAt(sqlite3_stmt* statement, int place) {
  const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, place));
  return {text, static_cast<std::size_t>(sqlite3_column_bytes(statement, place))};
}

/// False when the stored value cannot be read as the field's type.
bool Read(sqlite3_stmt* statement, const Column& column, void* value) {
  const int place = column.Place;
  if (sqlite3_column_type(statement, place) == SQLITE_NULL) return true;
  switch (column.Type->Kind) {
    case reflect::Kind::Bool: *static_cast<bool*>(value) = sqlite3_column_int(statement, place) == 1; return true;
    case reflect::Kind::Integer:
    case reflect::Kind::Enum: return column.Type->Number.SetInteger(value, sqlite3_column_int(statement, place));
    case reflect::Kind::Real: column.Type->Number.SetReal(value, sqlite3_column_double(statement, place)); return true;
    case reflect::Kind::Text: *static_cast<std::string*>(value) = TextAt(statement, place); return true;
    case reflect::Kind::Coded: return column.Type->Code.FromText(TextAt(statement, place), value);
    default: return false;
  }
}

}  // namespace

SQLiteDataService::SQLiteDataService(std::filesystem::path databasePath) : _path(std::move(databasePath)) {
  // SQLite looks into the file only when it has to: asking for the version shows at once whether it is a database.
  int result = sqlite3_open_v2(_path.c_str(), &_database, SQLITE_OPEN_READONLY, nullptr);
  if (result == SQLITE_OK) result = sqlite3_exec(_database, "PRAGMA schema_version", nullptr, nullptr, nullptr);
  if (result == SQLITE_OK) return;
  const std::string reason = sqlite3_errmsg(_database);
  sqlite3_close(_database);
  throw std::runtime_error(fmt::format("Cannot open game data {}: {}", _path.string(), reason));
}

SQLiteDataService::~SQLiteDataService() { sqlite3_close(_database); }

void SQLiteDataService::ReadTable(std::string_view table, const reflect::Type& row, std::span<const ColumnName> names,
                                  reflect::FunctionRef<void*()> addRow) const {
  const auto fail = [&](const std::string& reason) {
    throw std::runtime_error(fmt::format("Cannot read table {} of game data {}: {}", table, _path.string(), reason));
  };
  sqlite3_stmt* prepared = nullptr;
  const std::string query = fmt::format("SELECT * FROM \"{}\"", table);
  const int found = sqlite3_prepare_v2(_database, query.c_str(), -1, &prepared, nullptr);
  const std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)> statement(prepared, &sqlite3_finalize);
  if (found != SQLITE_OK) fail(sqlite3_errmsg(_database));

  std::vector<Column> columns;
  for (int place = 0; place < sqlite3_column_count(prepared); ++place) {
    const reflect::Field* field = FindField(row, names, sqlite3_column_name(prepared, place));
    if (field != nullptr) columns.push_back({place, field, &field->Type()});
  }

  int result = 0;
  while ((result = sqlite3_step(prepared)) == SQLITE_ROW) {
    void* record = addRow();
    for (const Column& column : columns) {
      if (Read(prepared, column, column.Field->Address(record))) continue;
      fail(fmt::format("row with {}={}: column {} holds \"{}\", which is no {}", sqlite3_column_name(prepared, 0),
                       TextAt(prepared, 0), sqlite3_column_name(prepared, column.Place), TextAt(prepared, column.Place),
                       column.Type->Name));
    }
  }
  if (result != SQLITE_DONE) fail(sqlite3_errmsg(_database));
}
