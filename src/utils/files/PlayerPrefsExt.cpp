/*
 * Passes boolean switches straight to the engine's preferences and keeps no copy, so a read asks
 * them anew; a write is logged just before it happens.
 */
#include "utils/files/PlayerPrefsExt.h"

#include <fmt/format.h>

#include "engine/frame/Engine.h"
#include "engine/preferences/Preferences.h"
#include "framework/logging/Log.h"

bool PlayerPrefsExt::GetBool(const std::string& key, bool defaultValue) {
  return engine::Engine::Get().GetPreferences().GetBool(key, defaultValue);
}

void PlayerPrefsExt::SetBool(const std::string& key, bool value) {
  Log::Debug(fmt::format("Key '{0}' was set to {1}", key, value ? "True" : "False"));
  engine::Engine::Get().GetPreferences().SetBool(key, value);
}
