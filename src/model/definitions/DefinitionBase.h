#pragma once
#include <cstdint>
#include <span>
#include <string_view>

#include "engine/core/Shared.h"

class DefinitionStore;

/// A row of the game data. It is never changed, and it keeps the game data it came from alive.
template <class T>
using Row = Shared<const T>;

/// A field whose column has a name of its own.
struct ColumnName {
  std::string_view Field;
  std::string_view Column;
};

/// Base of every row of the game data. A row class is a plain struct with the name of its table and its field list, and
/// it stands in the list of DefinitionTable::All:
///   struct WagonDefinition : DefinitionBase {
///     static constexpr std::string_view Table = "wagon";
///     std::int32_t Id = 0;
///     std::string AssetName;                      // column "asset_name"
///     std::int32_t Key() const { return Id; }     // when rows are asked for by key
///   };
///   BOOST_DESCRIBE_STRUCT(WagonDefinition, (), (Id, AssetName))
/// Fields are columns; what is worked out from columns is called: `row->Price()`.
class DefinitionBase {
 public:
  static constexpr std::span<const ColumnName> Columns{};

  DefinitionBase() = default;
  DefinitionBase(const DefinitionBase&) = delete;
  DefinitionBase& operator=(const DefinitionBase&) = delete;

 protected:
  /// The game data this row came from, for the rows it refers to.
  const DefinitionStore& GetDefinitions() const;

 private:
  friend struct DefinitionTableMaker;
  const DefinitionStore* _store = nullptr;
};
