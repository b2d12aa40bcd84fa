/*
 * Stores values by name; a new value may be of another kind than the old, and a colour is rebuilt
 * from its Vector4.
 */
#include "engine/graphics/PropertyBlock.h"

namespace engine {

void PropertyBlock::Set(std::string_view name, Value value) {
  const auto found = _values.find(name);
  if (found != _values.end()) {
    found->second = std::move(value);
  } else {
    _values.emplace(name, std::move(value));
  }
}

Color PropertyBlock::GetColor(std::string_view name) const {
  const Vector4 value = GetVector(name);
  return {value.x, value.y, value.z, value.w};
}

}  // namespace engine
