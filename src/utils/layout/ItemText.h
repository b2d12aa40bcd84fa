#pragma once
#include <string>

#include "reflect/Type.h"

/// False for an item that cannot be empty.
template <class T>
bool IsNullItem(const T& item) {
  if constexpr (requires { item.get() == nullptr; }) return item.get() == nullptr;
  return false;
}

/// An item of a list as error messages name it: itself where it has a text form, else its type.
template <class T>
std::string ItemText(const T& item) {
  if constexpr (std::is_arithmetic_v<T>) {
    return std::to_string(item);
  } else if constexpr (std::convertible_to<T, std::string>) {
    return item;
  } else if constexpr (requires { std::string(item.ToText()); }) {
    return item.ToText();
  } else {
    return reflect::NameOf(typeid(T));
  }
}
