#pragma once
#include "backend/localization/Localization.h"

/// The languages of the game: content/resources/Configs/Localization.json.
class LocalizationConfigDefinition : public engine::Asset {
 public:
  struct LanguageFilePath {
    std::string LanguageCode;
    std::string LexadonFile;  ///< the translators' file that it was made from
    std::string RelativePath;
    bool operator==(const LanguageFilePath&) const = default;
    BOOST_DESCRIBE_CLASS(LanguageFilePath, (), (LanguageCode, LexadonFile, RelativePath), (), ())
  };

  std::string DefaultLanguagePath;
  std::vector<LanguageFilePath> LanguageFilePaths;

  /// Once only.
  void AddLanguageFilePath(std::string languageCode, std::string sourceFile, std::string relativePath);

  BOOST_DESCRIBE_CLASS(LocalizationConfigDefinition, (), (DefaultLanguagePath, LanguageFilePaths), (), ())
};

/// Owns the game's languages and the Localization over them, which starts in the default language.
class LocalizationConfig {
 public:
  explicit LocalizationConfig(
      const std::shared_ptr<const DictionaryLoaderBase>& loader = std::make_shared<AssetDictionaryLoader>());

  const std::vector<Shared<LanguageFile>>& GetLanguageFiles() const { return _languageFiles; }
  /// None when the game has no such language.
  Shared<LanguageFile> GetLanguageFile(const std::string& path) const;
  /// Their paths.
  std::vector<std::string> LanguageFiles() const;
  const std::string& CurrentLanguageFilePath() const { return Localization->GetCurrentLanguageFilePath(); }
  bool TryChangeLanguage(const std::string& path);

  std::unique_ptr<::Localization> Localization;

 private:
  std::vector<Shared<LanguageFile>> _languageFiles;
};
