/*
 * Wipes the stored preferences but carries the login token across.
 */
#include "ui/tutorial/actions/TutorialActionPlayerPrefsClear.h"

#include "backend/login/TokenStorage.h"
#include "engine/preferences/Preferences.h"

void TutorialActionPlayerPrefsClear::Activate() {
  RememberMeTokenPlayerPrefsStorage storage;
  // Must be copied out before DeleteAll; without a token nothing is written back.
  const std::optional<std::string> token = storage.GetToken();
  engine::Engine::Get().GetPreferences().DeleteAll();
  if (token) storage.SaveToken(*token);
}
