#pragma once
#include <concepts>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <typeinfo>

/// A key as errors name it.
struct DefinitionKey {
  std::string Text;

  explicit DefinitionKey(std::string_view key) : Text(key) {}
  template <class Number>
  requires(std::integral<Number> || std::is_enum_v<Number>) explicit DefinitionKey(Number key)
      : Text(std::to_string(static_cast<std::int32_t>(key))) {}
};

/// A row was asked for by a key that its table does not hold.
class DefinitionNotFoundException : public std::runtime_error {
 public:
  DefinitionNotFoundException(const std::type_info& row, const DefinitionKey& key);
};
