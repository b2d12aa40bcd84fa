#pragma once
#include <cstdint>
#include <string>

namespace Ostrel {

struct StringUtils {
  /// With dots between groups of three digits: "1.234.567".
  static std::string GetDotFormat(std::int32_t number);
};

}  // namespace Ostrel
