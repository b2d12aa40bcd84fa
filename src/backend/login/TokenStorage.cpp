/*
 * Reads and writes the token straight in the engine's preferences, with no copy held here. A
 * missing key gives no value, and an empty token never overwrites a stored one.
 */
#include "backend/login/TokenStorage.h"

#include "engine/frame/Engine.h"
#include "engine/preferences/Preferences.h"

namespace {
engine::Preferences& Preferences() { return engine::Engine::Get().GetPreferences(); }
}  // namespace

std::optional<std::string> TokenPlayerPrefsStorage::GetToken() const {
  if (!Preferences().HasKey(_prefsKey)) return {};
  return Preferences().GetText(_prefsKey);
}

void TokenPlayerPrefsStorage::SaveToken(const std::string& token) {
  if (!token.empty()) Preferences().SetText(_prefsKey, token);
}

void TokenPlayerPrefsStorage::DeleteToken() { Preferences().Delete(_prefsKey); }
