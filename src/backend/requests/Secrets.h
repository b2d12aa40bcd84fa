#pragma once
#include <string>

#include "reflect/Type.h"

/// Hides the tokens, identities and passwords of a record from the log, from now on and in every line. Says whether the
/// record has places for such texts at all.
bool HideSecrets(const reflect::Type& type, const void* value);

/// The record as JSON for the log, with a mask where they stand.
std::string MaskedJson(const reflect::Type& type, const void* value);
