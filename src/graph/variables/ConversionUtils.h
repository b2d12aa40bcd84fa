#pragma once
#include <cstdint>
#include <type_traits>

#include "reflect/Type.h"

namespace Ostrel {

struct ConversionUtils {
  /// Whole and real numbers and enumerations; no truth values or texts.
  static bool IsNumericType(const reflect::Type& type);
  /// Whether every value of `source` has one in `target`, as when a whole number is taken for a real one. The same type
  /// does not count: callers test for it first.
  static bool IsImplicitlyAssignableFrom(const reflect::Type& target, const reflect::Type& source);
};

struct FlagsUtils {
  /// Whether the two have a bit in common.
  template <class Flags>
  static bool IsSet(Flags flags, Flags flag) {
    return (static_cast<std::uint32_t>(flags) & static_cast<std::uint32_t>(flag)) != 0;
  }
  template <class Flags>
  static void Set(Flags& flags, Flags flag) {
    flags = static_cast<Flags>(static_cast<std::uint32_t>(flags) | static_cast<std::uint32_t>(flag));
  }
};

}  // namespace Ostrel
