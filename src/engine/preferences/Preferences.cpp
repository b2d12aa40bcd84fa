/*
 * Keeps settings in memory and writes all of them to a JSON file when one changes. The constructor
 * reads the file once; from then on the getters look at memory alone, and the methods that change
 * something go through Save. A setting is a text or a 32-bit whole number, and a bool is kept as
 * such a number.
 */
#include "engine/preferences/Preferences.h"

#include <boost/json.hpp>

#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"
#include "reflect/Json.h"

namespace engine {

Preferences::Preferences() : Preferences(Engine::Get().Options().DataFolder / "preferences.json") {}

Preferences::Preferences(std::filesystem::path file) : _file(std::move(file)) {
  const boost::json::value document = _file.Read();
  for (const boost::json::key_value_pair& member : document.get_object()) {
    const std::string key = member.key();
    // Caught for each setting, so that one unreadable value does not cost the others. It is
    // missing from the file after the next Save.
    try {
      _values[key] = ReadValue(member.value());
    } catch (const reflect::JsonError& failure) {
      Logger::Write(LogType::Error, "The setting \"" + key + "\" is lost: " + failure.what());
    }
  }
}

Preferences::Value Preferences::ReadValue(const boost::json::value& json) {
  if (json.is_string()) return std::string(json.get_string());
  return reflect::FromJson<std::int32_t>(json);
}

void Preferences::Save() const {
  boost::json::object document;
  for (const auto& [key, value] : _values) {
    // Texts become JSON strings and numbers JSON numbers, by which ReadValue tells them apart
    // again.
    std::visit([&, &name = key](const auto& content) { document[name] = content; }, value);
  }
  // A failed write is logged and the values stay in memory, so the next change tries to write them
  // all again.
  Guard("Preferences", [&] { _file.Write(document); });
}

std::string Preferences::GetText(const std::string& key, std::string_view otherwise) const {
  const auto found = _values.find(key);
  const auto* text = found == _values.end() ? nullptr : std::get_if<std::string>(&found->second);
  return text != nullptr ? *text : std::string(otherwise);
}

std::int32_t Preferences::GetInteger(const std::string& key, std::int32_t otherwise) const {
  const auto found = _values.find(key);
  const auto* number = found == _values.end() ? nullptr : std::get_if<std::int32_t>(&found->second);
  return number != nullptr ? *number : otherwise;
}

bool Preferences::GetBool(const std::string& key, bool otherwise) const {
  // A text under this key counts as the number 0 and so gives false, not the default.
  return HasKey(key) ? GetInteger(key) == 1 : otherwise;
}

void Preferences::Set(const std::string& key, Value value) {
  const auto [place, added] = _values.try_emplace(key);
  // A new place starts as the number 0. Without the test of added, a new key set to 0 would look
  // unchanged and never be saved.
  if (!added && place->second == value) return;
  place->second = std::move(value);
  Save();
}

void Preferences::Delete(const std::string& key) {
  if (_values.erase(key)) Save();
}

void Preferences::DeleteAll() {
  _values.clear();
  Save();
}

void Preferences::DeleteWhere(const std::function<bool(const std::string& key)>& isUnwanted) {
  reflect::OrderedMap<std::string, Value> kept;
  for (const auto& [key, value] : _values) {
    if (!isUnwanted(key)) kept[key] = value;
  }
  // Equal sizes mean that nothing was unwanted, and the file is left alone.
  if (kept.size() == _values.size()) return;
  _values = std::move(kept);
  Save();
}

}  // namespace engine
