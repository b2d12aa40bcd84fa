#pragma once
#include <boost/json.hpp>
#include <filesystem>
#include <vector>

#include "model/definitions/DefinitionTable.h"

/// The rows of one table as the game reads them: numbers, texts and nulls, in the order of its columns.
struct TableCells {
  const DefinitionTable* Table;
  std::vector<std::vector<boost::json::value>> Rows;
};

/// Writes a new game data file in place of an old one.
void WriteDatabase(const std::filesystem::path& file, const std::vector<TableCells>& tables);
