#pragma once
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "model/definitions/DefinitionBase.h"
#include "reflect/Type.h"

struct DefinitionColumn {
  std::string Name;
  const reflect::Field* Field;
  const reflect::Type* Type;
};

/// A table of the game data file, as its row class describes it. Made once for each class, so that reading rows needs
/// no code of its own for each of them.
struct DefinitionTable {
  std::string Name;
  const reflect::Type* Row;
  std::vector<DefinitionColumn> Columns;
  std::size_t RowSize;
  /// New rows of this store, one behind the other.
  std::shared_ptr<void> (*MakeRows)(std::size_t count, const DefinitionStore& store);
  /// How a row is asked for: by a number, by a text or not at all.
  std::int32_t (*NumberKey)(const void* row) = nullptr;
  std::string_view (*TextKey)(const void* row) = nullptr;

  const DefinitionColumn* FindColumn(std::string_view name) const;
  /// Among all tables.
  std::size_t Place() const { return static_cast<std::size_t>(this - All().data()); }

  static const std::vector<DefinitionTable>& All();
  static const DefinitionTable& Of(std::type_index row);
  template <class T>
  static const DefinitionTable& Of() {
    static const DefinitionTable& table = Of(typeid(T));
    return table;
  }
};
