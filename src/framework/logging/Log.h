#pragma once
#include <boost/assert/source_location.hpp>
#include <string_view>

/// Writes to the engine's log at once; filters nothing. A tag is written in front: "[tag] message".
class Log {
 public:
  static void Debug(std::string_view message, std::string_view tag = {},
                    boost::source_location caller = BOOST_CURRENT_LOCATION);
  static void Warning(std::string_view message, std::string_view tag = {},
                      boost::source_location caller = BOOST_CURRENT_LOCATION);
  static void Error(std::string_view message, std::string_view tag = {},
                    boost::source_location caller = BOOST_CURRENT_LOCATION);
};
