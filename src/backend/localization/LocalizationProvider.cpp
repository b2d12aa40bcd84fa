#include "backend/localization/LocalizationProvider.h"

#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "framework/logging/Log.h"

std::string LocalizationProvider::Translate(const std::string& key) {
  const auto language = engine::Engine::Get().GetResources().Load<LanguageAsset>("Localization/en");
  if (language) {
    const auto text = language->Texts.find(key);
    if (text != language->Texts.end()) return text->second;
  }
  Log::Warning("There is no text for " + key);
  return key;
}
