#pragma once
#include "engine/core/Listeners.h"

/// A list item that stays the same while what it holds changes, so that its slot keeps its visual. Lists hold it as
/// Shared.
template <class T>
class LayoutDataContainer {
 public:
  T Value{};
  /// With the old and the new value, before the new one is stored.
  engine::Listeners<const T&, const T&> OnValueChanged;

  void Assign(T value) {
    OnValueChanged.Call(Value, value);
    Value = std::move(value);
  }
};
