#include "backend/localization/LocalizationProvider.h"

#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "framework/logging/Log.h"

void AssetLanguageFileDefinition::OnLoad() {
  for (const KeyValuePair& entry : Dictionary) _texts[entry.Key] = entry.Value;
}

const std::string* AssetLanguageFileDefinition::Find(const std::string& key) const {
  const auto found = _texts.find(key);
  return found == _texts.end() ? nullptr : &found->second;
}

std::string LocalizationProvider::Translate(const std::string& key) {
  engine::Resources& resources = engine::Engine::Get().GetResources();
  const auto language = resources.Load<AssetLanguageFileDefinition>("Localization/EN/game");
  if (const std::string* text = language ? language->Find(key) : nullptr) return *text;
  Log::Warning("There is no text for " + key);
  return key;
}
