/*
 * Hands out idle objects and makes one only when none is left. One list owns them all, the other
 * points to the idle ones; those pointers hold while the owning list grows.
 */
#pragma once
#include <functional>
#include <memory>
#include <vector>

/// Plain objects that are used again; the pool owns them all.
template <class T>
class GenericPool {
 public:
  using Action = std::function<void(T&)>;

  GenericPool() = default;
  GenericPool(Action onGet, Action onRelease) : _onGet(std::move(onGet)), _onRelease(std::move(onRelease)) {}

  T& Get() {
    if (_inactive.empty()) {
      _all.push_back(std::make_unique<T>());
      _inactive.push_back(_all.back().get());
    }
    T& element = *_inactive.back();
    _inactive.pop_back();
    // Runs for new objects too.
    if (_onGet) _onGet(element);
    return element;
  }
  // Expects an object from this pool, once for each Get; a second entry would hand it to two
  // users.
  void Release(T& element) {
    if (_onRelease) _onRelease(element);
    _inactive.push_back(&element);
  }

  int CountAll() const { return static_cast<int>(_all.size()); }
  int CountInactive() const { return static_cast<int>(_inactive.size()); }
  int CountActive() const { return CountAll() - CountInactive(); }

 private:
  std::vector<std::unique_ptr<T>> _all;
  std::vector<T*> _inactive;
  Action _onGet;
  Action _onRelease;
};
