/*
 * Reads rows of a SQLite file into memory laid out by a DefinitionTable. ReadTable and Query
 * prepare a statement, find out how many rows there are, and let RowReader fill a block made for
 * that number. Result columns are matched to fields by name, and the free Read function converts
 * each stored value to its field's type. A value that does not fit, or an error from SQLite, ends
 * the whole read with an exception, so callers never get half a table.
 */
#include "model/definitions/SQLiteDataService.h"

#include <fmt/format.h>
#include <sqlite3.h>

#include <cmath>

#include "utils/text/FormatExtensions.h"

namespace {

using Statement = std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)>;

// Links a column's position in the result to its definition, so names are looked up once per
// statement and not for every row.
struct StoredColumn {
  int Place;
  const DefinitionColumn* Definition;
};

// The text is fetched before its length, because fetching may convert the value and change the
// byte count. The view points into SQLite's memory and ends with the next step, reset or finalize,
// so it must be copied to be kept.
std::string_view TextAt(sqlite3_stmt* statement, int place) {
  const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, place));
  return {text, static_cast<std::size_t>(sqlite3_column_bytes(statement, place))};
}

/// `kind` is what SQLite has stored there: a column takes any kind of value.
bool ReadNumber(sqlite3_stmt* statement, int place, int kind, const reflect::Type& type, void* value) {
  // Text that looks like a number counts as one: "12" becomes an integer, while "abc" stays text
  // and is refused on the next line.
  if (kind == SQLITE_TEXT) kind = sqlite3_value_numeric_type(sqlite3_column_value(statement, place));
  if (kind != SQLITE_INTEGER && kind != SQLITE_FLOAT) return false;
  if (type.Kind == reflect::Kind::Real) {
    type.Number.SetReal(value, sqlite3_column_double(statement, place));
    // Checked on the stored result and not on the input, because a large double can become
    // infinite in a narrower field.
    return std::isfinite(type.Number.GetReal(value));
  }
  const std::int64_t whole = sqlite3_column_int64(statement, place);
  // SQLite cuts off the fraction when asked for an integer. Comparing with the real value lets 3.0
  // pass as 3 and refuses 3.5, which would also come out as 3.
  if (kind == SQLITE_FLOAT && static_cast<double>(whole) != sqlite3_column_double(statement, place)) return false;
  // For a bool only 1 means true; 0, 2 or -1 are read as false and are no error.
  return type.Number.SetInteger(value, type.Kind == reflect::Kind::Bool ? whole == 1 : whole);
}

// A number goes to FromNumber if the type has one. Otherwise SQLite renders the value as text and
// FromText parses it, so a type without a number form still accepts numeric columns.
bool ReadCoded(sqlite3_stmt* statement, int place, int kind, const reflect::CodeForm& code, void* value) {
  const bool isNumber = (kind == SQLITE_INTEGER || kind == SQLITE_FLOAT) && code.FromNumber != nullptr;
  return isNumber ? code.FromNumber(sqlite3_column_double(statement, place), value)
                  : code.FromText(TextAt(statement, place), value);
}

/// False when the stored value cannot be read as the field's type. NULL leaves the default.
bool Read(sqlite3_stmt* statement, int place, const reflect::Type& type, void* value) {
  // Asked first, because SQLite leaves the type undefined once a value has been converted.
  const int kind = sqlite3_column_type(statement, place);
  if (kind == SQLITE_NULL) return true;
  if (kind == SQLITE_TEXT && sqlite3_column_bytes(statement, place) == 0) return true;  // some tools' NULL
  switch (type.Kind) {
    case reflect::Kind::Bool:
    case reflect::Kind::Integer:
    case reflect::Kind::Enum:
    case reflect::Kind::Real: return ReadNumber(statement, place, kind, type, value);
    case reflect::Kind::Text: *static_cast<std::string*>(value) = TextAt(statement, place); return true;
    case reflect::Kind::Coded: return ReadCoded(statement, place, kind, type.Code, value);
    default: return false;
  }
}

// Columns that the table does not know are left out here, so the row loop never sees them.
std::vector<StoredColumn> FindColumns(sqlite3_stmt* statement, const DefinitionTable& table) {
  std::vector<StoredColumn> columns;
  for (int place = 0; place < sqlite3_column_count(statement); ++place) {
    const DefinitionColumn* column = table.FindColumn(sqlite3_column_name(statement, place));
    if (column != nullptr) columns.push_back({place, column});
  }
  return columns;
}

/// Reads rows of one class from the file. Errors name both.
struct RowReader {
  // The reader owns nothing: connection, path and table must outlive it.
  sqlite3* Database;
  const std::filesystem::path& File;
  const DefinitionTable& Table;

  [[noreturn]] void Fail(const std::string& reason) const {
    throw std::runtime_error(
        fmt::format("Cannot read table {} of game data {}: {}", Table.Name, File.string(), reason));
  }

  Statement Prepare(const std::string& query) const {
    sqlite3_stmt* prepared = nullptr;
    const int result = sqlite3_prepare_v2(Database, query.c_str(), -1, &prepared, nullptr);
    // Wrapped before the result is checked, so the statement is finalized even when Fail throws.
    // Finalizing null does nothing.
    Statement statement(prepared, &sqlite3_finalize);
    if (result != SQLITE_OK) Fail(sqlite3_errmsg(Database));
    return statement;
  }

  // Fills at most `capacity` rows from a statement that has not been stepped since it was prepared
  // or reset. Count tells how many were really read, and may be smaller than the capacity.
  StoredRows Read(const Statement& statement, std::size_t capacity, const DefinitionStore& owner) const {
    StoredRows rows{Table.MakeRows(capacity, owner), 0, Table.RowSize};
    const std::vector<StoredColumn> columns = FindColumns(statement.get(), Table);
    int result = SQLITE_ROW;
    // The capacity is tested before stepping, so no row is fetched without room for it. With a
    // capacity of 0 nothing is stepped and the result is empty.
    while (rows.Count < capacity && (result = sqlite3_step(statement.get())) == SQLITE_ROW) {
      void* row = rows.At(rows.Count++);
      for (const auto& [place, column] : columns) {
        // The leading :: picks the free function; without it the name would mean this member.
        if (::Read(statement.get(), place, *column->Type, column->Field->Address(row))) continue;
        // The first column of the result identifies the row, as in "row with id=7".
        Fail(fmt::format("row with {}={}: column {} holds \"{}\", which is no {}",
                         sqlite3_column_name(statement.get(), 0), TextAt(statement.get(), 0), column->Name,
                         TextAt(statement.get(), place), column->Type->Name));
      }
    }
    // A full block leaves SQLITE_ROW and running out of rows leaves SQLITE_DONE; anything else is
    // an error.
    if (result != SQLITE_ROW && result != SQLITE_DONE) Fail(sqlite3_errmsg(Database));
    return rows;
  }
};

// Places count from 1, as SQLite wants them. SQLITE_TRANSIENT makes SQLite copy the text, so the
// argument need not outlive the call.
int Bind(sqlite3_stmt* statement, int place, const SQLiteDataService::Argument& argument) {
  if (const auto* text = std::get_if<std::string>(&argument)) {
    return sqlite3_bind_text(statement, place, text->data(), static_cast<int>(text->size()), SQLITE_TRANSIENT);
  }
  if (const auto* number = std::get_if<double>(&argument)) return sqlite3_bind_double(statement, place, *number);
  return sqlite3_bind_int64(statement, place, std::get<std::int64_t>(argument));
}

}  // namespace

SQLiteDataService::SQLiteDataService(std::filesystem::path databasePath) : _path(std::move(databasePath)) {
  // Only the main thread reads it, so SQLite need not lock.
  int result = sqlite3_open_v2(_path.c_str(), &_database, SQLITE_OPEN_READONLY | SQLITE_OPEN_NOMUTEX, nullptr);
  // It looks into the file only when it has to: asking for the version shows at once whether it is a database.
  if (result == SQLITE_OK) result = sqlite3_exec(_database, "PRAGMA schema_version", nullptr, nullptr, nullptr);
  if (result == SQLITE_OK) return;
  // Copied before closing, because the message belongs to the connection. The connection is closed
  // by hand, since the destructor does not run when a constructor throws.
  const std::string reason = sqlite3_errmsg(_database);
  sqlite3_close(_database);
  throw std::runtime_error(fmt::format("Cannot open game data {}: {}", _path.string(), reason));
}

// SQLite refuses to close while statements are open. The methods here finalize theirs before
// returning, so none is left by now.
SQLiteDataService::~SQLiteDataService() { sqlite3_close(_database); }

// Counts the rows first, so that the block is allocated once at its full size.
StoredRows SQLiteDataService::ReadTable(const DefinitionTable& table, const DefinitionStore& owner) const {
  const RowReader reader{_database, _path, table};
  const Statement count = reader.Prepare(fmt::format("SELECT count(*) FROM \"{}\"", table.Name));
  if (sqlite3_step(count.get()) != SQLITE_ROW) reader.Fail(sqlite3_errmsg(_database));
  const auto capacity = static_cast<std::size_t>(sqlite3_column_int64(count.get(), 0));
  return reader.Read(reader.Prepare(fmt::format("SELECT * FROM \"{}\"", table.Name)), capacity, owner);
}

// Runs the query twice, first to count and then to read, so it costs double and must find the same
// rows both times.
StoredRows SQLiteDataService::Query(const DefinitionTable& table, const DefinitionStore& owner,
                                    const std::string& query, std::span<const Argument> arguments) const {
  const RowReader reader{_database, _path, table};
  const Statement statement = reader.Prepare(query);
  for (int place = 1; const Argument& argument : arguments) {
    if (Bind(statement.get(), place++, argument) != SQLITE_OK) reader.Fail(sqlite3_errmsg(_database));
  }
  std::size_t count = 0;
  int result = SQLITE_ROW;
  while ((result = sqlite3_step(statement.get())) == SQLITE_ROW) ++count;
  if (result != SQLITE_DONE) reader.Fail(sqlite3_errmsg(_database));
  // Rewinds the statement but keeps the bound arguments for the second run.
  sqlite3_reset(statement.get());
  return reader.Read(statement, count, owner);
}

std::int32_t SQLiteDataService::GetUserVersion() const {
  std::int32_t version = 0;
  // SQLite calls this for the result row with its values as text; returning 0 lets it go on. Text
  // that is no integer counts as version 0.
  const auto take = [](void* target, int, char** values, char**) {
    *static_cast<std::int32_t*>(target) = FormatExtensions::TryParseInt(values[0]).value_or(0);
    return 0;
  };
  if (sqlite3_exec(_database, "PRAGMA user_version", take, &version, nullptr) == SQLITE_OK) return version;
  throw std::runtime_error(fmt::format("Cannot read game data {}: {}", _path.string(), sqlite3_errmsg(_database)));
}
