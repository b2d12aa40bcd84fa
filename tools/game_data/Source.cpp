/*
 * Reads a folder of .jsonl files, one JSON object to a line, into one SourceTable for each table
 * of the game. A line that cannot be read or a file without a table becomes a problem and reading
 * goes on, while a folder without such files ends in an exception.
 */
#include "Source.h"

#include <fmt/format.h>

#include <fstream>

#include "reflect/Json.h"

namespace {

bool IsComment(std::string_view line) { return line.empty() || line.starts_with("//"); }

void ReadRows(SourceTable& table, Problems& problems) {
  std::ifstream file(table.File);
  int number = 0;
  for (std::string line; std::getline(file, line);) {
    // Comments and empty lines count too, so that messages show the line an editor shows.
    ++number;
    if (IsComment(line)) continue;
    try {
      // as_object throws for valid JSON that is no object, such as a list, and this is reported
      // like broken JSON.
      table.Rows.push_back({number, reflect::ParseJson(line).as_object()});
    } catch (const std::exception& error) {
      problems.Add(table.File, number, fmt::format("is no row: {}", error.what()));
    }
  }
}

}  // namespace

// Reads the value into a fresh object of the type and writes that out again, so what comes back
// has the form the game itself would write.
boost::json::value ToStored(const boost::json::value& value, const reflect::Type& type) {
  const std::shared_ptr<void> read = type.Create();
  reflect::ReadJson(value, type, read.get());
  return reflect::ToJson(type, read.get());
}

void Problems::Add(const SourceTable& table, const SourceRow& row, const std::string& what) {
  Add(table.File, row.Line, what);
}

void Problems::Add(const std::filesystem::path& file, int line, const std::string& what) {
  _lines.push_back(fmt::format("{}:{}: {}", file.string(), line, what));
}

Source ReadSource(const std::filesystem::path& folder, Problems& problems) {
  Source source;
  // Every table gets its entry before a file is read. This leaves tables without a file empty, and
  // lets the search below recognise files that belong to none.
  for (const DefinitionTable& table : DefinitionTable::All()) {
    source[table.Name] = {&table, folder / (table.Name + ".jsonl"), {}};
  }
  std::vector<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::directory_iterator(folder)) {
    if (entry.path().extension() == ".jsonl") files.push_back(entry.path());
  }
  if (files.empty()) throw std::runtime_error(fmt::format("there are no tables in {}", folder.string()));
  // A folder is listed in no fixed order; sorting gives the messages the same order on each run.
  std::ranges::sort(files);
  for (const std::filesystem::path& file : files) {
    const auto table = source.find(file.stem().string());
    if (table == source.end()) {
      problems.Add(file, 1, "the game has no such table");
    } else {
      ReadRows(table->second, problems);
    }
  }
  return source;
}
