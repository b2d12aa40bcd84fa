#pragma once
#include <boost/json.hpp>
#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "model/definitions/DefinitionTable.h"

/// A line of a source file.
struct SourceRow {
  int Line;
  boost::json::object Values;
};

/// The rows of one table as designers write them. See content/data/README.md.
struct SourceTable {
  const DefinitionTable* Table;
  std::filesystem::path File;
  std::vector<SourceRow> Rows;

  /// The column by which other rows name these.
  const DefinitionColumn& Key() const { return Table->Columns.front(); }
  /// "name" is what designers call a row, unless the game has a column of that name.
  bool HasNames() const { return Table->FindColumn("name") == nullptr; }
};

/// A value as the game reads it for a column of this type: "Rare" is 2. Throws when it is none.
boost::json::value ToStored(const boost::json::value& value, const reflect::Type& type);

/// All that is wrong, one line each: "content/data/train.jsonl:3: …".
class Problems {
 public:
  void Add(const SourceTable& table, const SourceRow& row, const std::string& what);
  void Add(const std::filesystem::path& file, int line, const std::string& what);
  const std::vector<std::string>& Lines() const { return _lines; }

 private:
  std::vector<std::string> _lines;
};

/// One for every table of the game, by its name; those without a file are empty.
using Source = std::map<std::string, SourceTable, std::less<>>;
Source ReadSource(const std::filesystem::path& folder, Problems& problems);
