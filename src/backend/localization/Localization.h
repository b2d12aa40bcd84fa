#pragma once
#include "backend/localization/GlobalVariableSource.h"
#include "backend/localization/LanguageFile.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/core/Listeners.h"
#include "engine/core/Shared.h"

/// Turns keys into the texts of the current language, or of the default one where that has none. The newest instance
/// is the one behind LocalizationProvider.
class Localization : public engine::Lived {
 public:
  explicit Localization(Shared<LanguageFile> defaultLanguage, bool allowWordWrap = false,
                        bool allowReplaceParamSymbols = false);

  /// Tells the listeners, also when it is the current one already.
  void ChangeLanguage(Shared<LanguageFile> file);
  engine::Listeners<> OnLanguageChanged;

  /// A key without a text shows itself.
  std::string Translate(const std::string& key, const TextArguments& arguments = {}) const;
  /// Besides "{0}" it knows "{global.Name}".
  std::string SmartTranslate(const std::string& key, const TextArguments& arguments = {}) const;
  std::optional<std::string> InverseTranslate(const std::string& value) const {
    return _currentLanguageFile->SearchKey(value);
  }
  GlobalVariableSource Globals;

  void OverrideKey(const std::string& key, const std::string& value) { _currentLanguageFile->Override(key, value); }
  void OverrideFallbackKey(const std::string& key, const std::string& value) {
    _fallbackLanguageFile->Override(key, value);
  }

  const Shared<LanguageFile>& GetCurrentLanguageFile() const { return _currentLanguageFile; }
  const Shared<LanguageFile>& GetFallbackLanguageFile() const { return _fallbackLanguageFile; }
  const std::string& GetCurrentLanguageFilePath() const { return _currentLanguageFile->Path; }
  engine::Ref<engine::Font> GetCurrentLanguageDefaultFont() const { return _currentLanguageFile->Font; }
  const std::string& GetFallbackLanguageFilePath() const { return _fallbackLanguageFile->Path; }

 private:
  /// None, with a warning, when no language has it.
  const std::string* Find(const std::string& key) const;
  std::string FormatArgs(const std::string& text, const TextArguments& arguments) const;
  void LogWarning(const std::string& message) const;

  Shared<LanguageFile> _fallbackLanguageFile;
  Shared<LanguageFile> _currentLanguageFile;
  bool _allowWordWrap;
  bool _allowReplaceParamSymbols;
};
