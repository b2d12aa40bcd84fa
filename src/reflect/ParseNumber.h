#pragma once
#include <optional>
#include <string_view>

namespace reflect {

/// The number that the whole text is, as files and servers write it, whatever the device's language. Blanks around it
/// and a sign are fine; group separators, "inf" and what is beyond the range are not. For int32_t, int64_t, float and
/// double.
template <class Number>
std::optional<Number> ParseNumber(std::string_view text);

}  // namespace reflect
