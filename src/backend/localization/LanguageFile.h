#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "backend/localization/DictionaryLoaders.h"
#include "engine/text/Font.h"

/// One language. Its texts are read once and kept, with whatever has been changed in them.
class LanguageFile {
 public:
  LanguageFile(std::string path, std::shared_ptr<const DictionaryLoaderBase> loader)
      : Path(std::move(path)), _loader(std::move(loader)) {}

  /// The resource's path; it tells languages apart.
  const std::string Path;
  /// None when the language has no font of its own.
  engine::Ref<engine::Font> Font;

  /// "DE" for "Localization/DE/game"; empty for a path without folders.
  std::string LanguageName() const;
  /// Each reads its part once; Load reads both.
  void Load();
  void LoadDictionary();
  void LoadFont();

  // These throw before Load.
  bool ContainsKey(const std::string& key) const { return Texts().contains(key); }
  const std::string& GetValue(const std::string& key) const { return Texts().at(key); }
  /// The key of the first text that begins like this, whatever the case.
  std::optional<std::string> SearchKey(const std::string& value) const;
  std::vector<std::string> GetKeys() const;
  void Override(const std::string& key, std::string value) { Texts()[key] = std::move(value); }

 private:
  LanguageDictionary& Texts() const;

  std::shared_ptr<const DictionaryLoaderBase> _loader;
  std::unique_ptr<LanguageDictionary> _dictionary;
};
