#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/time/TimeSpan.h"

namespace FormatExtensions {

/// The text of every timer: the two highest units, "1d 0h", "5m 12s" or "45s".
std::string FormatTime(TimeSpan time);

/// Numbers as files and servers write them, whatever the device's language. Blanks around them and a sign are fine,
/// group separators are not.
std::optional<std::int32_t> TryParseInt(std::string_view text);
std::optional<float> TryParseFloat(std::string_view text);

}  // namespace FormatExtensions
