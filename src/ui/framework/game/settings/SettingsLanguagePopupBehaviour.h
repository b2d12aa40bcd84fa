/*
 * Declares the language button and the popup that lists one for each language. The settings popup
 * uses the same button to show the current language, with a click handler of its own.
 */
#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Shows a language by its own name.
class SettingsLanguageButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  struct Language {
    std::string Code;
    std::string Name;
    BOOST_DESCRIBE_CLASS(Language, (), (Code, Name), (), ())
  };

  // Names by code; a code that is missing here is shown itself.
  std::vector<Language> Languages;
  engine::Ref<engine::Text> LangText;

  /// By the path of its file: "Localization/EN/game".
  void SetLanguage(const std::string& relativePath, bool setLanguageOnClick);
  // Needs a Button on the same object.
  void SetOnClickListener(engine::Delegate<> action) { GetComponent<engine::Button>()->OnClick.Set(std::move(action)); }

 private:
  void OnClickChangeLanguage();

  // The whole path, as the settings manager is given it; the code serves only the label.
  std::string _languagePath;

  BOOST_DESCRIBE_CLASS(SettingsLanguageButtonBehaviour, (), (Languages, LangText), (), ())
};

/// A button for each language of the game.
class SettingsLanguagePopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::RectTransform> LanguageButtonsParent;
  // The template that is copied for each language. It hides the class of the same name in this
  // scope, hence the leading colons.
  engine::Ref<::SettingsLanguageButtonBehaviour> SettingsLanguageButtonBehaviour;

  void OnOpenPopup(const PopupArgs& args) override;

  BOOST_DESCRIBE_CLASS(SettingsLanguagePopupBehaviour, (GamePopupBehaviour),
                       (LanguageButtonsParent, SettingsLanguageButtonBehaviour), (), ())
};
