/*
 * Compares fetching one record from freshly opened definitions with a bare SQLite loop that reads
 * every column of all 10,000 rows. Both use the same database file, which is written once in each
 * run of the program. The fetch may take at most twice as long as the loop.
 */
#include <sqlite3.h>

#include "Compare.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/TrainDefinition.h"

namespace {

// The order counts: the INSERT below fills the columns by position, and MeasureBareLoop reads them
// by index.
constexpr const char* Columns =
    "id, loca_key, max_level, reward, region, rarity_id, era_id, event_id, asset_name, unlocked_by, contractor_id";

/// 10,000 trains.
const std::filesystem::path& File() {
  static const std::filesystem::path file = [] {
    std::filesystem::path path = std::filesystem::temp_directory_path() / "kelmoor-bench.sqlite";
    // A file left by an earlier run would make CREATE TABLE fail.
    std::filesystem::remove(path);
    sqlite3* database = nullptr;
    sqlite3_open(path.c_str(), &database);
    // The recursive query counts i from 1 to 10,000. The rarity i % 4 + 1 stays within 1 to 4:
    // train 5 gets 2.
    const std::string sql = "CREATE TABLE train (" + std::string(Columns) + ");" +
                            "WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 10000)"
                            "INSERT INTO train SELECT i, 'TRAIN_NAME_' || i, 10, 0, 1, i % 4 + 1, 1, 0, "
                            "'trains/steam/locomotive_' || i, 0, 0 FROM n";
    if (sqlite3_exec(database, sql.c_str(), nullptr, nullptr, nullptr) != SQLITE_OK) std::abort();
    sqlite3_close(database);
    return path;
  }();
  return file;
}

void MeasureBareLoop(benchmark::State& state) {
  sqlite3* database = nullptr;
  sqlite3_open_v2(File().c_str(), &database, SQLITE_OPEN_READONLY, nullptr);
  for (auto _ : state) {
    sqlite3_stmt* statement = nullptr;
    // Prepared in every round, so the yardstick includes compiling the query.
    sqlite3_prepare_v2(database, ("SELECT " + std::string(Columns) + " FROM train").c_str(), -1, &statement, nullptr);
    while (sqlite3_step(statement) == SQLITE_ROW) {
      // Columns 1 and 8, loca_key and asset_name, hold text; the other nine are numbers.
      for (const int text : {1, 8}) benchmark::DoNotOptimize(sqlite3_column_text(statement, text));
      for (const int number : {0, 2, 3, 4, 5, 6, 7, 9, 10}) {
        benchmark::DoNotOptimize(sqlite3_column_int(statement, number));
      }
    }
    sqlite3_finalize(statement);
  }
  sqlite3_close(database);
}

void MeasureFirstRead(benchmark::State& state) {
  for (auto _ : state) {
    // Opening and closing stay out of the time. Each round needs new definitions, as a second Get
    // on the same ones would not be a first read.
    state.PauseTiming();
    auto definitions = Definitions::Open("1", File());
    state.ResumeTiming();
    benchmark::DoNotOptimize(definitions->Get<TrainDefinition>(5000));
    state.PauseTiming();
    definitions.reset();
    state.ResumeTiming();
  }
}

// Every later read is a look-up in memory.
const Comparison definitions("First read of a game data table, against a bare loop over it", MeasureFirstRead,
                             MeasureBareLoop, 2);

}  // namespace
