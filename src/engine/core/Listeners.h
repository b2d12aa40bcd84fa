#pragma once
#include <algorithm>
#include <vector>

#include "engine/core/Delegate.h"
#include "engine/log/Logger.h"

namespace engine {

/// Those who want to hear of something, in the order they came. They may add and remove others, themselves included,
/// while they are called; that counts from the next call on.
template <class... Arguments>
class Listeners {
 public:
  using Listener = Delegate<Arguments...>;

  void Add(Listener listener) {
    if (listener) _items.push_back(std::move(listener));
  }
  void Remove(const Listener& listener) { std::erase(_items, listener); }
  void Clear() { _items.clear(); }
  /// In place of all others; an empty one leaves nobody.
  void Set(Listener listener) {
    Clear();
    Add(std::move(listener));
  }
  bool IsEmpty() const { return _items.empty(); }

  /// What one throws is logged, and the next one is called.
  void Call(Arguments... arguments) {
    if (_items.empty()) return;
    std::erase_if(_items, [](const Listener& listener) { return !listener.IsAlive(); });
    const std::vector<Listener> calling = _items;
    for (const Listener& listener : calling) {
      Guard([&] { return listener.Describe(); }, [&] { listener(arguments...); });
    }
  }

 private:
  std::vector<Listener> _items;
};

}  // namespace engine
