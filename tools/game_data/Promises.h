#pragma once
#include "Database.h"
#include "Source.h"

/// Names the rows that the game can read, but that promise or ask for what nobody can get. `file` is the data file that
/// these cells make.
void CheckPromises(const std::filesystem::path& file, const std::vector<TableCells>& cells, const Source& source,
                   Problems& problems);
