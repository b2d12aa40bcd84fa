#pragma once
#include <cstdint>
#include <optional>
#include <string_view>

/// Numbers as files and servers write them, whatever the device's language. Blanks around them and a sign are fine,
/// group separators are not.
namespace FormatExtensions {

std::optional<std::int32_t> TryParseInt(std::string_view text);
std::optional<float> TryParseFloat(std::string_view text);

}  // namespace FormatExtensions
