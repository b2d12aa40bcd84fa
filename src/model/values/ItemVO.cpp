/*
 * Formats items as text and does arithmetic on their amounts, where both operators return a new
 * item built with WithAmount.
 */
#include "model/values/ItemVO.h"

#include <fmt/format.h>

#include <stdexcept>

#include "reflect/Type.h"
#include "utils/maths/Wrapping.h"

std::string ItemVO::ToString() const {
  const auto kind = static_cast<std::int32_t>(Id);
  const std::string_view name = reflect::TypeOf<ItemType>().NameOf(kind);
  // A kind without a name prints as its number; the temporary string lives until format returns.
  return fmt::format("{}x {}/{}", Amount, name.empty() ? std::to_string(kind) : name, Value);
}

ItemVO operator+(ItemVO left, ItemVO right) {
  if (left.Id != right.Id || left.Value != right.Value) {
    throw std::logic_error("You can't add ItemVO with different ItemType or Value");
  }
  return left.WithAmount(WrappingAdd(left.Amount, right.Amount));
}

ItemVO operator*(ItemVO item, std::int32_t factor) { return item.WithAmount(WrappingMultiply(item.Amount, factor)); }
