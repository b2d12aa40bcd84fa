#pragma once
#include <unordered_map>

#include "engine/core/Ref.h"

namespace engine {

/// What is kept for objects, such as a texture's copy on the device. It ends some time after its object; another object
/// at the same address gets its own.
template <class Kept>
class ObjectCache {
 public:
  Kept& Find(const Lived& object) {
    if (_entries.size() > _most) {
      DropEnded();
      _most = 2 * _entries.size();
    }
    Entry& entry = _entries[&object];
    if (entry.Life.expired()) {
      entry.Value = Kept();
      entry.Life = object.GetLife();
    }
    return entry.Value;
  }
  /// Happens by itself from time to time.
  void DropEnded() {
    std::erase_if(_entries, [](const auto& item) { return item.second.Life.expired(); });
  }

 private:
  struct Entry {
    std::weak_ptr<void> Life;
    Kept Value;
  };
  std::unordered_map<const Lived*, Entry> _entries;
  std::size_t _most = 0;  ///< with more, the ended ones are dropped
};

}  // namespace engine
