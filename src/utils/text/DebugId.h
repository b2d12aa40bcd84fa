#pragma once
#include <fmt/format.h>

#include "engine/ui/Text.h"

namespace StringExtensions {

/// "Timber [100]": testers see the ids of the game data behind the names.
template <class Id>
void AppendDebugId(engine::Text& text, const Id& id) {
  text.Value = fmt::format("{} [{}]", *text.Value, id);
}

}  // namespace StringExtensions
