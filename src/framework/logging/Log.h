#pragma once
#include <source_location>
#include <string_view>

/// Writes to the engine's log at once; filters nothing. A tag is written in front: "[tag] message".
class Log {
 public:
  static void Debug(std::string_view message, std::string_view tag = {},
                    std::source_location caller = std::source_location::current());
  static void Warning(std::string_view message, std::string_view tag = {},
                      std::source_location caller = std::source_location::current());
  static void Error(std::string_view message, std::string_view tag = {},
                    std::source_location caller = std::source_location::current());
};
