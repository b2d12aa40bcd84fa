/*
 * Reads tables on first use and looks up their rows by key through hash indexes that are also
 * built on first use. A lookup goes from FindRow to Read, which fills the table's slot, then to
 * SortByKey once for each table and kind of key, and last to FindKey. The slots and indexes are a
 * cache, which is why const methods may fill them.
 */
#include "model/definitions/DefinitionStore.h"

#include <fmt/format.h>

namespace {

template <class Key>
using RowsByKey = std::unordered_map<Key, const void*>;

template <class Key>
RowsByKey<Key> SortByKey(const DefinitionTable& table, const StoredRows& rows, Key (*keyOf)(const void* row)) {
  RowsByKey<Key> sorted;
  sorted.reserve(rows.Count);
  for (std::size_t i = 0; i < rows.Count; ++i) {
    const Key key = keyOf(rows.At(i));
    // The first row with a key goes in; a second one stops the build, so a lookup by key has one
    // possible answer.
    if (sorted.emplace(key, rows.At(i)).second) continue;
    throw std::runtime_error(
        fmt::format("Table {} of the game data holds two rows with key={}", table.Name, DefinitionKey(key).Text));
  }
  return sorted;
}

template <class Key>
const void* FindKey(const RowsByKey<Key>& rows, Key key) {
  const auto found = rows.find(key);
  return found == rows.end() ? nullptr : found->second;
}

}  // namespace

DefinitionNotFoundException::DefinitionNotFoundException(const std::type_info& row, const DefinitionKey& key)
    : runtime_error(fmt::format("Definition 'Definitions.{}' with key={} not found!", reflect::NameOf(row), key.Text)) {
}

const DefinitionStore& DefinitionBase::GetDefinitions() const {
  // Only rows made through DefinitionTableMaker carry a store; a row built by itself cannot look
  // up others.
  if (_store == nullptr) throw engine::NullReference("Definitions");
  return *_store;
}

DefinitionStore::DefinitionStore(std::string version, const std::filesystem::path& databasePath)
    : Version(std::move(version)), _data(databasePath), _tables(DefinitionTable::All().size()) {}

DefinitionStore::Table& DefinitionStore::Read(const DefinitionTable& definition) const {
  std::unique_ptr<Table>& table = _tables[definition.Place()];
  // The slot is set only after reading has succeeded, so a failed read throws and the next call
  // tries again.
  if (table == nullptr) table = std::make_unique<Table>(Table{_data.ReadTable(definition, *this)});
  return *table;
}

const void* DefinitionStore::FindRow(const DefinitionTable& definition, std::int32_t key) const {
  Table& table = Read(definition);
  if (!table.ByNumber) table.ByNumber = SortByKey(definition, table.Rows, definition.NumberKey);
  return FindKey(*table.ByNumber, key);
}

const void* DefinitionStore::FindRow(const DefinitionTable& definition, std::string_view key) const {
  Table& table = Read(definition);
  if (!table.ByText) table.ByText = SortByKey(definition, table.Rows, definition.TextKey);
  return FindKey(*table.ByText, key);
}
