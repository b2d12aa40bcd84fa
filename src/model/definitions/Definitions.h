#pragma once
#include <concepts>
#include <filesystem>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "model/definitions/DefinitionBase.h"
#include "model/definitions/DefinitionExceptions.h"
#include "model/definitions/SQLiteDataService.h"

/// How rows of T are asked for: std::int32_t or std::string_view.
template <class T>
using KeyOf = decltype(std::declval<const T&>().Key());

template <class Filter, class T>
concept FilterOf = std::predicate<Filter&, const T&>;

/// The game data: every price, level table, catalogue entry and setting, for reading.
///   definitions.Get<TrainDefinition>(7)->MaxLevel
///   definitions.Get<ProductDefinition>([&](const auto& row) { return row.FactoryId == id; })
/// Asked for one row, `Get` throws when there is none and `Find` gives none. Lists keep the stored order. A table is
/// read when it is first needed; everyone shares its rows from then on.
class Definitions : public std::enable_shared_from_this<Definitions> {
  struct Private {};

 public:
  static std::shared_ptr<const Definitions> Open(std::string version, const std::filesystem::path& databasePath);
  Definitions(Private, std::string version, const std::filesystem::path& databasePath);

  const std::string Version;

  template <class T>
  Row<T> Find(KeyOf<T> key) const;
  template <class T, FilterOf<T> Filter>
  Row<T> Find(Filter filter) const;
  template <class T>
  Row<T> Get(KeyOf<T> key) const;
  template <class T>
  std::vector<Row<T>> Get() const;
  template <class T, FilterOf<T> Filter>
  std::vector<Row<T>> Get(Filter filter) const;

 private:
  /// What `make` gives at the first call, and the same ever after. A failure is not kept.
  template <class Make>
  const auto& Keep(Make make) const;
  static std::size_t NextPlace();
  template <class T>
  const std::vector<T>& RowsOf() const;
  template <class T>
  const std::unordered_map<KeyOf<T>, const T*>& RowsByKey() const;
  template <class T>
  Row<T> Share(const T& row) const {
    return std::shared_ptr<const T>(shared_from_this(), &row);
  }

  SQLiteDataService _data;
  mutable std::vector<std::shared_ptr<const void>> _kept;
};

template <class T>
Row<T> Definitions::Find(KeyOf<T> key) const {
  const auto& rows = RowsByKey<T>();
  const auto found = rows.find(key);
  return found == rows.end() ? Row<T>() : Share(*found->second);
}

template <class T>
Row<T> Definitions::Get(KeyOf<T> key) const {
  const Row<T> row = Find<T>(key);
  if (!row) throw DefinitionNotFoundException(typeid(T), key);
  return row;
}

template <class T, FilterOf<T> Filter>
Row<T> Definitions::Find(Filter filter) const {
  for (const T& row : RowsOf<T>()) {
    if (filter(row)) return Share(row);
  }
  return {};
}

template <class T, FilterOf<T> Filter>
std::vector<Row<T>> Definitions::Get(Filter filter) const {
  std::vector<Row<T>> found;
  for (const T& row : RowsOf<T>()) {
    if (filter(row)) found.push_back(Share(row));
  }
  return found;
}

template <class T>
std::vector<Row<T>> Definitions::Get() const {
  return Get<T>([](const T&) { return true; });
}

template <class Make>
const auto& Definitions::Keep(Make make) const {
  using Kept = std::invoke_result_t<Make>;
  static const std::size_t place = NextPlace();
  if (place >= _kept.size()) _kept.resize(place + 1);
  if (_kept[place] == nullptr) {
    auto made = std::make_shared<const Kept>(make());
    _kept[place] = std::move(made);
  }
  return *static_cast<const Kept*>(_kept[place].get());
}

template <class T>
const std::vector<T>& Definitions::RowsOf() const {
  return Keep([this] {
    std::vector<T> rows;
    _data.ReadTable(T::Table, reflect::TypeOf<T>(), T::Columns, [&]() -> void* {
      T& row = rows.emplace_back();
      row._definitions = this;
      return &row;
    });
    return rows;
  });
}

template <class T>
const std::unordered_map<KeyOf<T>, const T*>& Definitions::RowsByKey() const {
  return Keep([this] {
    std::unordered_map<KeyOf<T>, const T*> keys;
    for (const T& row : RowsOf<T>()) {
      if (!keys.emplace(row.Key(), &row).second) throw DuplicateDefinitionException(typeid(T), row.Key());
    }
    return keys;
  });
}
