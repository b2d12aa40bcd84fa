/*
 * Builds the list of languages from the paths of their files and switches the game to the one
 * clicked. Each button keeps its path for that and takes its label from it.
 */
#include "ui/framework/game/settings/SettingsLanguagePopupBehaviour.h"

#include "app/settings/SettingsManager.h"
#include "backend/localization/LocalizationConfig.h"
#include "ui/framework/game/settings/SettingsPopupBehaviour.h"
#include "utils/scene/TransformExtensions.h"

void SettingsLanguageButtonBehaviour::SetLanguage(const std::string& relativePath, bool setLanguageOnClick) {
  _languagePath = relativePath;
  // "Localization/EN/game" leaves "EN/game" here and "EN" below. A path without a slash is taken
  // whole as the code.
  const std::string rest = relativePath.substr(relativePath.find('/') + 1);
  const std::string code = rest.substr(0, rest.find('/'));
  const auto known = std::ranges::find(Languages, code, &Language::Code);
  // A language without an entry or a name shows its code.
  LangText->Value = known == Languages.end() || known->Name.empty() ? code : known->Name;
  if (setLanguageOnClick)
    SetOnClickListener(engine::Bind<&SettingsLanguageButtonBehaviour::OnClickChangeLanguage>(this));
}

void SettingsLanguageButtonBehaviour::OnClickChangeLanguage() {
  // Set first, so that the settings popup fills its texts in the new language.
  Context()->SettingsManager->SetLanguage(_languagePath);
  Context()->PopupManager->Close<SettingsLanguagePopupBehaviour>();
  Context()->PopupManager->Open<SettingsPopupBehaviour>();
}

void SettingsLanguagePopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  // Otherwise each opening would add the buttons again.
  TransformExtensions::DestroyChildren(*LanguageButtonsParent);
  for (const std::string& path : Context()->SettingsManager->LocalizationConfig->LanguageFiles()) {
    engine::Instantiate(SettingsLanguageButtonBehaviour, &LanguageButtonsParent->Object()).SetLanguage(path, true);
  }
}
