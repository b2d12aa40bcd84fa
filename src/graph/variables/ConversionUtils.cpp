/*
 * Tells numbers from other types and decides which of them may stand for which, by comparing value
 * bits and sign.
 */
#include "graph/variables/ConversionUtils.h"

#include <limits>

namespace Ostrel {
namespace {

/// How many bits the values of a whole-number type need, and whether they may be negative.
struct Reach {
  int Bits = 0;
  bool Signed = false;
};

template <class... T>
Reach FindReach(std::type_index id) {
  // A type outside the list keeps zero bits, which callers read as "no whole number". The sign bit
  // is not in digits: 31 for int32, 32 for uint32.
  Reach reach;
  ((id == typeid(T) ? void(reach = {std::numeric_limits<T>::digits, std::numeric_limits<T>::is_signed}) : void()), ...);
  return reach;
}

Reach ReachOf(const reflect::Type& type) {
  if (type.Kind == reflect::Kind::Enum) return {31, true};
  return FindReach<std::int8_t, std::uint8_t, std::int16_t, std::uint16_t, std::int32_t, std::uint32_t, std::int64_t,
                   std::uint64_t>(type.Id);
}

}  // namespace

bool ConversionUtils::IsNumericType(const reflect::Type& type) {
  return type.Kind == reflect::Kind::Real || ReachOf(type).Bits > 0;
}

bool ConversionUtils::IsImplicitlyAssignableFrom(const reflect::Type& target, const reflect::Type& source) {
  if (target == source || !IsNumericType(target)) return false;
  if (source.Kind == reflect::Kind::Real) {
    // Between real types only the step from float to the wider one is implicit.
    return target.Kind == reflect::Kind::Real && source.Number.IsFloat && !target.Number.IsFloat;
  }
  const Reach from = ReachOf(source);
  if (from.Bits == 0) return false;
  if (target.Kind == reflect::Kind::Real) return true;
  const Reach to = ReachOf(target);
  // uint16 (16 bits) fits int32 (31); uint32 (32) does not, and int32 fails for uint32 by its
  // sign. Enumerations are only ever a source.
  return to.Bits >= from.Bits && (to.Signed || !from.Signed) && target.Kind != reflect::Kind::Enum;
}

}  // namespace Ostrel
