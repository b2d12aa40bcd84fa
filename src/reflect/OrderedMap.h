/*
 * Pairs sit in a vector in insertion order, and a hash map gives the index of each key in that
 * vector. Every change must keep the two in step: the index stored for a key is where its pair
 * stands. Iterators expose the key as mutable, but changing it through them would break this.
 */
#pragma once
#include <cstddef>
#include <functional>
#include <initializer_list>
#include <stdexcept>
#include <unordered_map>
#include <utility>
#include <vector>

namespace reflect {

/// A map that is walked in the order of insertion. Look-ups are hashed; erasing keeps the order and costs a walk.
template <class Key, class Mapped, class Hash = std::hash<Key>>
class OrderedMap {
 public:
  using value_type = std::pair<Key, Mapped>;
  using iterator = typename std::vector<value_type>::iterator;
  using const_iterator = typename std::vector<value_type>::const_iterator;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<value_type> items) {
    // A repeated key keeps its first position and takes the last value: {a,1}, {b,2}, {a,3} gives
    // a=3, b=2.
    for (const value_type& item : items) (*this)[item.first] = item.second;
  }

  iterator begin() { return _items.begin(); }
  iterator end() { return _items.end(); }
  const_iterator begin() const { return _items.begin(); }
  const_iterator end() const { return _items.end(); }
  std::size_t size() const { return _items.size(); }
  bool empty() const { return _items.empty(); }
  bool contains(const Key& key) const { return _places.contains(key); }

  iterator find(const Key& key) {
    const auto place = _places.find(key);
    return place == _places.end() ? end() : begin() + static_cast<std::ptrdiff_t>(place->second);
  }
  // The cast is sound because the other overload changes nothing.
  const_iterator find(const Key& key) const { return const_cast<OrderedMap*>(this)->find(key); }

  Mapped& at(const Key& key) {
    const iterator found = find(key);
    if (found == end()) throw std::out_of_range("The given key was not present in the map.");
    return found->second;
  }
  const Mapped& at(const Key& key) const { return const_cast<OrderedMap*>(this)->at(key); }

  // A missing key is added at the end with a value-initialised Mapped, so a number starts at 0.
  Mapped& operator[](const Key& key) { return try_emplace(key).first->second; }

  /// Adds the pair unless the key is there already.
  template <class... Arguments>
  std::pair<iterator, bool> try_emplace(const Key& key, Arguments&&... arguments) {
    // The current size is the index the new pair will get. For a key already there, place holds
    // its old index and the arguments go unused.
    const auto [place, added] = _places.try_emplace(key, _items.size());
    if (added) {
      _items.emplace_back(std::piecewise_construct, std::forward_as_tuple(key),
                          std::forward_as_tuple(std::forward<Arguments>(arguments)...));
    }
    return {begin() + static_cast<std::ptrdiff_t>(place->second), added};
  }

  bool erase(const Key& key) {
    const auto place = _places.find(key);
    if (place == _places.end()) return false;
    // Copied out now, since the next erase ends place.
    const std::size_t index = place->second;
    _places.erase(place);
    _items.erase(begin() + static_cast<std::ptrdiff_t>(index));
    // Pairs behind the gap moved down by one: after erasing index 1 of 4, the former 2 and 3 are
    // stored as 1 and 2.
    for (std::size_t i = index; i < _items.size(); ++i) _places[_items[i].first] = i;
    return true;
  }

  void clear() {
    _items.clear();
    _places.clear();
  }

  // Order counts: the same pairs inserted in another order compare unequal.
  friend bool operator==(const OrderedMap& left, const OrderedMap& right) { return left._items == right._items; }

 private:
  std::vector<value_type> _items;
  std::unordered_map<Key, std::size_t, Hash> _places;
};

}  // namespace reflect
