#pragma once
#include <stdexcept>
#include <string>
#include <string_view>
#include <typeinfo>

/// A row was asked for by a key that its table does not hold.
class DefinitionNotFoundException : public std::runtime_error {
 public:
  DefinitionNotFoundException(const std::type_info& row, std::int32_t key)
      : DefinitionNotFoundException(row, std::to_string(key)) {}
  DefinitionNotFoundException(const std::type_info& row, std::string_view key);
};

/// A table holds a key twice, so that no row can be told by it.
class DuplicateDefinitionException : public std::runtime_error {
 public:
  DuplicateDefinitionException(const std::type_info& row, std::int32_t key)
      : DuplicateDefinitionException(row, std::to_string(key)) {}
  DuplicateDefinitionException(const std::type_info& row, std::string_view key);
};
