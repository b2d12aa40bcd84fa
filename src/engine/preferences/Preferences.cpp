#include "engine/preferences/Preferences.h"

#include <boost/json.hpp>

#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"
#include "reflect/Json.h"

namespace engine {

Preferences::Preferences() : Preferences(Engine::Get().Options().DataFolder / "preferences.json") {}

Preferences::Preferences(std::filesystem::path file) : _file(std::move(file)) {
  if (!std::filesystem::exists(_file)) return;
  try {
    Read();
  } catch (const std::exception& failure) {
    Logger::Write(LogType::Error, _file.string() + " is damaged, what it held is lost: " + failure.what());
  }
}

void Preferences::Read() {
  const boost::json::value document = reflect::ParseJson(ReadTextFile(_file));
  reflect::OrderedMap<std::string, Value> values;
  for (const boost::json::key_value_pair& member : document.as_object()) {
    const std::string key = member.key();
    if (member.value().is_string()) {
      values[key] = std::string(member.value().get_string());
    } else {
      values[key] = reflect::FromJson<std::int32_t>(member.value());
    }
  }
  _values = std::move(values);
}

void Preferences::Save() const {
  boost::json::object document;
  for (const auto& [key, value] : _values) {
    std::visit([&, &name = key](const auto& content) { document[name] = content; }, value);
  }
  Guard("Preferences", [&] { WriteFile(_file, reflect::ToText(document, true), true); });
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
  return HasKey(key) ? GetInteger(key) == 1 : otherwise;
}

void Preferences::Set(const std::string& key, Value value) {
  const auto [place, added] = _values.try_emplace(key);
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
  if (kept.size() == _values.size()) return;
  _values = std::move(kept);
  Save();
}

}  // namespace engine
