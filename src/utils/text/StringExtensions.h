#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace StringExtensions {

/// "Train:DispatchToJob" as "train_dispatch_to_job", "Slot10Free" as "slot_10_free".
std::string ToUnderscoreCase(std::string_view text);

/// Without any white space, that of other scripts included.
std::string RemoveWhitespace(std::string_view text);

/// An empty text has no parts; otherwise empty parts are kept.
std::vector<std::string> ParseStrings(std::string_view text, char separator);
/// Throws std::invalid_argument naming the text when a part is no number.
std::vector<std::int32_t> ParseInts(std::string_view text, char separator);

/// The first whole number in a text: -20 in "now -20%".
std::int32_t ExtractInteger(std::string_view text, std::int32_t defaultValue);

}  // namespace StringExtensions
