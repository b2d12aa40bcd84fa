#pragma once
#include <cstdint>
#include <filesystem>
#include <functional>
#include <string>
#include <string_view>
#include <variant>

#include "engine/files/KeptObject.h"
#include "reflect/OrderedMap.h"

namespace engine {

/// What the game remembers on this device: texts and whole numbers by key. Each change is saved at once, in a file that
/// only its user can read.
class Preferences {
 public:
  /// Those of the running engine.
  Preferences();
  explicit Preferences(std::filesystem::path file);

  bool HasKey(const std::string& key) const { return _values.contains(key); }
  /// The default for a missing key and for one of the other kind.
  std::string GetText(const std::string& key, std::string_view otherwise = {}) const;
  std::int32_t GetInteger(const std::string& key, std::int32_t otherwise = 0) const;
  /// Kept as 1 or 0; any other number reads as false.
  bool GetBool(const std::string& key, bool otherwise = false) const;

  void SetText(const std::string& key, std::string_view value) { Set(key, std::string(value)); }
  void SetInteger(const std::string& key, std::int32_t value) { Set(key, value); }
  void SetBool(const std::string& key, bool value) { Set(key, value ? 1 : 0); }

  void Delete(const std::string& key);
  void DeleteAll();
  /// Saves once.
  void DeleteWhere(const std::function<bool(const std::string& key)>& isUnwanted);

 private:
  using Value = std::variant<std::int32_t, std::string>;

  void Set(const std::string& key, Value value);
  static Value ReadValue(const boost::json::value& json);
  void Save() const;

  KeptObject _file;
  reflect::OrderedMap<std::string, Value> _values;
};

}  // namespace engine
