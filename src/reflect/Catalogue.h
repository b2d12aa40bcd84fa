#pragma once
#include <string_view>
#include <unordered_map>

namespace reflect {

/// A class's name without namespace and enclosing class. "Command<Ns::Input>" keeps its argument.
inline std::string_view ShortNameOf(std::string_view name) {
  const std::size_t colon = name.substr(0, name.find('<')).rfind("::");
  return colon == std::string_view::npos ? name : name.substr(colon + 2);
}

/// What files name by its class: by the full name, or by the short one when no other has it. It owns neither the items
/// nor their names.
template <class T>
class Catalogue {
 public:
  /// False when the full name is taken: who came first stays.
  bool Add(std::string_view name, const T& item) {
    if (!_full.try_emplace(name, &item).second) return false;
    const auto [place, isFirst] = _short.try_emplace(ShortNameOf(name), &item);
    if (!isFirst) place->second = nullptr;
    return true;
  }
  const T* Find(std::string_view name) const {
    if (const auto full = _full.find(name); full != _full.end()) return full->second;
    const auto found = _short.find(name);
    return found == _short.end() ? nullptr : found->second;
  }

 private:
  using Names = std::unordered_map<std::string_view, const T*>;
  Names _full;
  Names _short;  ///< none for a name that several share
};

}  // namespace reflect
