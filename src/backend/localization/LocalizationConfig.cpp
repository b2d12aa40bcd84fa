/*
 * Builds the game's languages from a config asset and switches between them by path. The
 * constructor makes the language files without reading their texts, all with the same loader, and
 * then a Localization over the default one. A file's texts are read when it is made current.
 */
#include "backend/localization/LocalizationConfig.h"

#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "framework/logging/Log.h"

void LocalizationConfigDefinition::AddLanguageFilePath(std::string languageCode, std::string sourceFile,
                                                       std::string relativePath) {
  LanguageFilePath added{std::move(languageCode), std::move(sourceFile), std::move(relativePath)};
  // All three parts must be equal to count as a duplicate; the same path under another code is
  // added.
  if (std::ranges::count(LanguageFilePaths, added) == 0) LanguageFilePaths.push_back(std::move(added));
}

LocalizationConfig::LocalizationConfig(const std::shared_ptr<const DictionaryLoaderBase>& loader) {
  const auto config = engine::Engine::Get().GetResources().Load<LocalizationConfigDefinition>("Configs/Localization");
  if (!config || config->DefaultLanguagePath.empty()) {
    throw std::runtime_error("Please set up a default language file path in the localization config file");
  }
  for (const auto& entry : config->LanguageFilePaths) {
    _languageFiles.push_back(MakeShared<LanguageFile>(entry.RelativePath, loader));
  }
  // Needs the list filled above. A default path that is not among the entries finds no file, and
  // the constructor of Localization then throws.
  Localization = std::make_unique<::Localization>(GetLanguageFile(config->DefaultLanguagePath));
}

Shared<LanguageFile> LocalizationConfig::GetLanguageFile(const std::string& path) const {
  for (const Shared<LanguageFile>& file : _languageFiles) {
    // Compares the whole path, case included; of two entries with the same path the first answers.
    if (file->Path == path) return file;
  }
  return {};
}

std::vector<std::string> LocalizationConfig::LanguageFiles() const {
  std::vector<std::string> paths;
  for (const Shared<LanguageFile>& file : _languageFiles) paths.push_back(file->Path);
  return paths;
}

bool LocalizationConfig::TryChangeLanguage(const std::string& path) {
  const Shared<LanguageFile> file = GetLanguageFile(path);
  // An unknown path is only logged: the current language stays and no listener is called.
  if (!file) {
    Log::Error("Language file is null. Path: " + path);
    return false;
  }
  Localization->ChangeLanguage(file);
  return true;
}
