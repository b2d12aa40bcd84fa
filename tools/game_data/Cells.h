#pragma once
#include "References.h"

/// What the game reads for a value as designers write it: a number, a text or nothing. Throws when the value does not
/// fit the column or names a row that is missing.
boost::json::value ToCell(const SourceTable& table, const SourceRow& row, const DefinitionColumn& column,
                          const References& references);
