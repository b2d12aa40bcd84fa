#pragma once
#include <algorithm>
#include <boost/range/adaptor/map.hpp>
#include <boost/range/adaptor/transformed.hpp>
#include <unordered_set>
#include <vector>

#include "engine/core/Shared.h"
#include "reflect/OrderedMap.h"

/// A collection of values for each key, made when the key is first used. Keys keep their order, and stay when their
/// collection runs empty. A copy has keys of its own but shares the collections.
///
///   for (const auto& [cargo, trains] : trainsByCargo) Show(cargo, *trains);
template <class Key, class Collection>
class CollectionDictionary {
 public:
  using Value = typename Collection::value_type;

  auto begin() const { return _data.begin(); }
  auto end() const { return _data.end(); }

  Collection& Get(const Key& key) {
    Shared<Collection>& values = _data[key];
    if (!values) values = MakeShared<Collection>();
    return *values;
  }
  /// Throws for an unknown key.
  Collection& At(const Key& key) const { return *_data.at(key); }
  /// None for an unknown key, which stays unknown.
  const Collection* TryGetValue(const Key& key) const { return ContainsKey(key) ? &At(key) : nullptr; }
  bool ContainsKey(const Key& key) const { return _data.contains(key); }
  std::size_t Count() const { return _data.size(); }
  auto Keys() const { return _data | boost::adaptors::map_keys; }
  auto Values() const {
    return _data | boost::adaptors::transformed([](const auto& item) -> const Collection& { return *item.second; });
  }

  void Add(const Key& key, Value value) {
    Collection& values = Get(key);
    values.insert(values.end(), std::move(value));
  }
  /// In place of the key's present collection.
  void Set(const Key& key, Shared<Collection> values) { _data[key] = std::move(values); }
  /// The first value like it; says whether there was one.
  bool Remove(const Key& key, const Value& value) {
    Collection& values = Get(key);
    if constexpr (requires { typename Collection::key_type; }) {
      return values.erase(value) > 0;
    } else {
      const auto found = std::ranges::find(values, value);
      if (found == values.end()) return false;
      values.erase(found);
      return true;
    }
  }
  bool Remove(const Key& key) { return _data.erase(key); }
  void Clear() { _data.clear(); }

 private:
  reflect::OrderedMap<Key, Shared<Collection>> _data;
};

template <class Key, class Value>
using ListDictionary = CollectionDictionary<Key, std::vector<Value>>;
template <class Key, class Value, class Hash = std::hash<Value>, class Equality = std::equal_to<Value>>
using HashSetDictionary = CollectionDictionary<Key, std::unordered_set<Value, Hash, Equality>>;
