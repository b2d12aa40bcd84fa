#pragma once
#include <string>
#include <string_view>

namespace engine {

/// One element a character; broken bytes read as U+FFFD.
std::u32string FromUtf8(std::string_view text);
std::string ToUtf8(std::u32string_view characters);

}  // namespace engine
