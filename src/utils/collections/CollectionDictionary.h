#pragma once
#include <algorithm>
#include <ranges>
#include <unordered_set>
#include <vector>

#include "reflect/OrderedMap.h"

/// A collection of values for each key, made when the key is first used. Keys keep their order, and stay when their
/// collection runs empty.
template <class Key, class Collection>
class CollectionDictionary {
 public:
  using Value = typename Collection::value_type;

  Collection& Get(const Key& key) { return _data[key]; }
  /// None for an unknown key, which stays unknown.
  const Collection* TryGetValue(const Key& key) const { return ContainsKey(key) ? &_data.at(key) : nullptr; }
  bool ContainsKey(const Key& key) const { return _data.contains(key); }
  std::size_t Count() const { return _data.size(); }
  auto Keys() const { return std::views::keys(_data); }
  auto Values() const { return std::views::values(_data); }

  void Add(const Key& key, Value value) {
    Collection& values = Get(key);
    values.insert(values.end(), std::move(value));
  }
  /// The first value like it; says whether there was one.
  bool Remove(const Key& key, const Value& value) {
    Collection& values = Get(key);
    const auto found = std::ranges::find(values, value);
    if (found == values.end()) return false;
    values.erase(found);
    return true;
  }
  bool Remove(const Key& key) { return _data.erase(key); }
  void Clear() { _data.clear(); }

 private:
  reflect::OrderedMap<Key, Collection> _data;
};

template <class Key, class Value>
using ListDictionary = CollectionDictionary<Key, std::vector<Value>>;
template <class Key, class Value>
using HashSetDictionary = CollectionDictionary<Key, std::unordered_set<Value>>;
