/*
 * Reads the sources, indexes their names and turns each table into cells, collecting problems on
 * the way. Only when there are none is a draft written next to the target and checked as the game
 * would read it, and only a draft that passes takes the target's name. Until then an older file
 * stays as it was. The exit code is 0 for success, 1 for refused data or a failure, and 2 for
 * wrong arguments.
 */
#include <fmt/format.h>

#include <cstdio>
#include <map>

#include "Cells.h"
#include "Database.h"
#include "Promises.h"
#include "engine/log/Logger.h"
#include "reflect/Json.h"

// Makes the game data file from its sources, and refuses what the game could not read or keep.
namespace {

namespace json = boost::json;

std::vector<json::value> ToCells(const SourceTable& table, const SourceRow& row, const References& references,
                                 Problems& problems) {
  for (const json::key_value_pair& member : row.Values) {
    const std::string_view name = member.key();
    if (name != "name" && table.Table->FindColumn(name) == nullptr) {
      problems.Add(table, row, fmt::format("there is no column {}", name));
    }
  }
  std::vector<json::value> cells;
  for (const DefinitionColumn& column : table.Table->Columns) {
    // The null goes in first, so a column that is missing or fails still takes its place and later
    // cells stay under their own columns.
    cells.emplace_back();
    if (!row.Values.contains(column.Name)) continue;
    try {
      cells.back() = ToCell(table, row, column, references);
    } catch (const std::exception& error) {
      problems.Add(table, row, fmt::format("{}: {}", column.Name, error.what()));
    }
  }
  return cells;
}

TableCells ToCells(const SourceTable& table, const References& references, Problems& problems) {
  // Without a key of its own, a table may repeat values in its first column.
  const bool hasKey = table.Table->NumberKey != nullptr || table.Table->TextKey != nullptr;
  std::map<std::string, int> lines;
  const auto claim = [&](const SourceRow& row, std::string_view column, const json::value& value) {
    const auto [first, isNew] = lines.emplace(fmt::format("{} {}", column, reflect::ToText(value)), row.Line);
    if (isNew) return;
    problems.Add(table, row,
                 fmt::format("line {} has the {} too: give one of them another", first->second, first->first));
  };
  TableCells cells{table.Table, {}};
  for (const SourceRow& row : table.Rows) {
    cells.Rows.push_back(ToCells(table, row, references, problems));
    // Compares the stored value, so a key written once as a word and once as its number is found
    // to be the same.
    if (hasKey) claim(row, table.Key().Name, cells.Rows.back().front());
    if (table.HasNames() && row.Values.contains("name")) claim(row, "name", row.Values.at("name"));
  }
  return cells;
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 3) {
    fmt::print(stderr, "game_data SOURCE_FOLDER FILE\n");
    return 2;
  }
  if (std::filesystem::is_directory(arguments[2])) {
    fmt::print(stderr, "{} is a folder, and no file for the game data\n", arguments[2]);
    return 2;
  }
  engine::Logger::SetVerbose(false);
  try {
    Problems problems;
    const Source source = ReadSource(arguments[1], problems);
    const References references(source);
    std::vector<TableCells> tables;
    for (const auto& [name, table] : source) tables.push_back(ToCells(table, references, problems));
    // The draft lies in the same folder as the target, so the rename at the end does not have to
    // move data between disks.
    const std::string draft = std::string(arguments[2]) + ".new";
    if (problems.Lines().empty()) {
      WriteDatabase(draft, tables);
      CheckPromises(draft, tables, source, problems);
    }
    for (const std::string& problem : problems.Lines()) fmt::print(stderr, "{}\n", problem);
    // There may be no draft yet; remove then just returns false.
    if (!problems.Lines().empty()) return std::filesystem::remove(draft), 1;
    std::filesystem::rename(draft, arguments[2]);
  } catch (const std::exception& error) {
    fmt::print(stderr, "{}: {}\n", arguments[2], error.what());
    return 1;
  }
  return 0;
}
