#pragma once
#include <memory>
#include <unordered_map>

#include "engine/core/Ref.h"

namespace engine {

/// What the device made from objects of the engine, such as a texture's copy. It ends some time after its object;
/// another object at the same address gets its own.
template <class Made>
class DeviceCache {
 public:
  Made& Find(const Lived& source) {
    Entry& entry = _entries[&source];
    if (entry.Life.expired()) {
      entry.Value = Made();
      entry.Life = source.GetLife();
    }
    return entry.Value;
  }
  void DropEnded() {
    std::erase_if(_entries, [](const auto& item) { return item.second.Life.expired(); });
  }

 private:
  struct Entry {
    std::weak_ptr<void> Life;
    Made Value;
  };
  std::unordered_map<const Lived*, Entry> _entries;
};

}  // namespace engine
