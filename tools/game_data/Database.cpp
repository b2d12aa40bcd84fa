/*
 * Writes finished tables into a new SQLite file. WriteDatabase opens the file through Database,
 * which creates each table from its column definitions and inserts the rows by position, so the
 * cells of a row must stand in column order. SQLite result codes pass through Check, which turns a
 * failure into an exception.
 */
#include "Database.h"

#include <fmt/format.h>
#include <sqlite3.h>

namespace {

class Database {
 public:
  explicit Database(const std::filesystem::path& file) { Check(sqlite3_open(file.c_str(), &_database)); }
  ~Database() { sqlite3_close(_database); }
  Database(const Database&) = delete;
  Database& operator=(const Database&) = delete;

  void Run(const std::string& sql) { Check(sqlite3_exec(_database, sql.c_str(), nullptr, nullptr, nullptr)); }

  void Add(const TableCells& table) {
    std::string columns, places;
    for (const DefinitionColumn& column : table.Table->Columns) {
      columns += fmt::format("{}\"{}\" {}", columns.empty() ? "" : ", ", column.Name, KindOf(*column.Type));
      places += places.empty() ? "?" : ", ?";
    }
    Run(fmt::format("CREATE TABLE \"{}\" ({})", table.Table->Name, columns));
    sqlite3_stmt* insert = nullptr;
    Check(sqlite3_prepare_v2(_database,
                             fmt::format("INSERT INTO \"{}\" VALUES ({})", table.Table->Name, places).c_str(), -1,
                             &insert, nullptr));
    for (const std::vector<boost::json::value>& row : table.Rows) {
      for (std::size_t i = 0; i < row.size(); ++i) Bind(insert, static_cast<int>(i) + 1, row[i]);
      sqlite3_step(insert);
      // sqlite3_reset returns the error of the step before it, so a failed insert is noticed here.
      // It keeps the bound values, so every row needs a cell for each column.
      Check(sqlite3_reset(insert));
    }
    sqlite3_finalize(insert);
  }

 private:
  void Check(int result) {
    if (result != SQLITE_OK) throw std::runtime_error(sqlite3_errmsg(_database));
  }
  static const char* KindOf(const reflect::Type& type) {
    // Tested first, so a coded type that has FromNumber becomes REAL and not TEXT.
    if (type.Kind == reflect::Kind::Real || type.Code.FromNumber != nullptr) return "REAL";
    return type.Kind == reflect::Kind::Text || type.Kind == reflect::Kind::Coded ? "TEXT" : "INTEGER";
  }
  static void Bind(sqlite3_stmt* statement, int place, const boost::json::value& cell) {
    if (const boost::json::string* text = cell.if_string()) {
      // SQLITE_TRANSIENT makes SQLite copy the text at once.
      sqlite3_bind_text(statement, place, text->data(), static_cast<int>(text->size()), SQLITE_TRANSIENT);
    } else if (cell.is_number()) {
      cell.is_double() ? sqlite3_bind_double(statement, place, cell.get_double())
                       : sqlite3_bind_int64(statement, place, cell.to_number<std::int64_t>());
    } else if (cell.is_bool()) {
      sqlite3_bind_int(statement, place, cell.get_bool() ? 1 : 0);
    } else {
      sqlite3_bind_null(statement, place);
    }
  }

  sqlite3* _database = nullptr;
};

}  // namespace

void WriteDatabase(const std::filesystem::path& file, const std::vector<TableCells>& tables) {
  // An old file would still hold its tables, and CREATE TABLE would fail. If adding a table
  // throws, COMMIT is not reached and no table is committed.
  std::filesystem::remove(file);
  Database database(file);
  database.Run("BEGIN");
  for (const TableCells& table : tables) database.Add(table);
  database.Run("COMMIT");
}
