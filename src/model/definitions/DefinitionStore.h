/*
 * Hands out typed, shared, read-only rows of one game data file. The templates pick the table for
 * a row class, and the untyped private methods read it and find rows in it; the result is cast
 * back to the row class. Access by key uses an index, access by filter walks the table. The store
 * has to be owned by a shared pointer before it hands out a row.
 */
#pragma once
#include <concepts>
#include <filesystem>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <unordered_map>
#include <vector>

#include "model/definitions/DefinitionBase.h"
#include "model/definitions/DefinitionExceptions.h"
#include "model/definitions/SQLiteDataService.h"

/// How rows of T are asked for: by a number, an enumeration or a text.
template <class T>
using KeyOf = decltype(std::declval<const T&>().Key());

// Keeps the overloads apart: a key is no predicate, and a row class without Key() leaves only the
// filter forms.
template <class Filter, class T>
concept FilterOf = std::predicate<Filter&, const T&>;

/// The tables of one game data file, each read when it is first needed. Everyone shares their rows from then on.
class DefinitionStore : public std::enable_shared_from_this<DefinitionStore> {
 public:
  const std::string Version;

  /// The row, or none.
  template <class T>
  Row<T> Find(KeyOf<T> key) const;
  template <class T, FilterOf<T> Filter>
  Row<T> Find(Filter filter) const;
  /// Throws a DefinitionNotFoundException when there is no such row.
  template <class T>
  Row<T> Get(KeyOf<T> key) const;
  /// All rows, in stored order.
  template <class T>
  std::vector<Row<T>> Get() const;
  template <class T, FilterOf<T> Filter>
  std::vector<Row<T>> Get(Filter filter) const;

 protected:
  DefinitionStore(std::string version, const std::filesystem::path& databasePath);

 private:
  struct Table {
    StoredRows Rows;
    // Empty until the first lookup by number, which differs from an index built for a table
    // without rows.
    std::optional<std::unordered_map<std::int32_t, const void*>> ByNumber;
    // The keys are views, not copies, so the text they point at has to live as long as the index.
    std::optional<std::unordered_map<std::string_view, const void*>> ByText;
  };
  Table& Read(const DefinitionTable& definition) const;
  const void* FindRow(const DefinitionTable& definition, std::int32_t key) const;
  const void* FindRow(const DefinitionTable& definition, std::string_view key) const;
  template <class T>
  std::span<const T> RowsOf() const;
  template <class T>
  Row<T> Share(const T& row) const {
    // The pointer shares ownership of the whole store but points at one row inside it. No row is
    // copied, and a single row still in use keeps all tables in memory. Without a shared owner of
    // the store, shared_from_this throws.
    return std::shared_ptr<const T>(shared_from_this(), &row);
  }

  SQLiteDataService _data;
  mutable std::vector<std::unique_ptr<Table>> _tables;
};

template <class T>
Row<T> DefinitionStore::Find(KeyOf<T> key) const {
  const void* row = nullptr;
  // The index holds enumeration keys as 32-bit numbers, so the key is cast the same way here.
  if constexpr (std::is_enum_v<KeyOf<T>>) {
    row = FindRow(DefinitionTable::Of<T>(), static_cast<std::int32_t>(key));
  } else {
    row = FindRow(DefinitionTable::Of<T>(), key);
  }
  return row == nullptr ? Row<T>() : Share(*static_cast<const T*>(row));
}

template <class T>
Row<T> DefinitionStore::Get(KeyOf<T> key) const {
  Row<T> row = Find<T>(key);
  if (!row) throw DefinitionNotFoundException(typeid(T), DefinitionKey(key));
  return row;
}

template <class T, FilterOf<T> Filter>
Row<T> DefinitionStore::Find(Filter filter) const {
  // Walks the rows in stored order and stops at the first match, so with several matches the
  // earliest stored row wins.
  for (const T& row : RowsOf<T>()) {
    if (filter(row)) return Share(row);
  }
  return {};
}

template <class T, FilterOf<T> Filter>
std::vector<Row<T>> DefinitionStore::Get(Filter filter) const {
  std::vector<Row<T>> found;
  for (const T& row : RowsOf<T>()) {
    if (filter(row)) found.push_back(Share(row));
  }
  return found;
}

template <class T>
std::vector<Row<T>> DefinitionStore::Get() const {
  return Get<T>([](const T&) { return true; });
}

template <class T>
std::span<const T> DefinitionStore::RowsOf() const {
  const StoredRows& rows = Read(DefinitionTable::Of<T>()).Rows;
  // The cast is right only because the table found for T was also the one that made its rows as an
  // array of T.
  return {static_cast<const T*>(rows.First.get()), rows.Count};
}
