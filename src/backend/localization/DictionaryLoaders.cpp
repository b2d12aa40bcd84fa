/*
 * Loads the texts of a language file from the resources into a dictionary, either from an asset of
 * key and value entries or from lines with a separator. Both loaders go through Require, which
 * turns a missing resource into an exception.
 */
#include "backend/localization/DictionaryLoaders.h"

#include <sstream>

#include "engine/frame/Engine.h"
#include "engine/resources/FileAsset.h"
#include "engine/resources/Resources.h"

namespace {

template <class T>
engine::Ref<T> Require(const std::string& path) {
  const engine::Ref<T> asset = engine::Engine::Get().GetResources().Load<T>(path);
  if (!asset) throw std::runtime_error("The Dictionary you've been trying to load doesn't exist. path=" + path);
  return asset;
}

std::string Trimmed(const std::string& text) {
  constexpr const char* Blanks = " \t\r\n\v\f";
  const std::size_t first = text.find_first_not_of(Blanks);
  // For " ab " the first letter is at 1 and the last at 2, so 2 + 1 - 1 = 2 letters are taken.
  return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(Blanks) + 1 - first);
}

}  // namespace

LanguageDictionary AssetLanguageFileDefinition::ToDictionary() const {
  LanguageDictionary texts;
  for (const KeyValuePair& entry : Dictionary) texts[entry.Key] = entry.Value;
  return texts;
}

LanguageDictionary AssetLanguageFileDefinition::FilterEmptyKeys(const LanguageDictionary& texts) {
  LanguageDictionary kept;
  for (const auto& [key, value] : texts) {
    // Trimming only decides here; the text is kept with its blanks.
    if (!Trimmed(value).empty()) kept[key] = value;
  }
  return kept;
}

void AssetLanguageFileDefinition::RefillDictionary(const LanguageDictionary& texts) {
  Dictionary.clear();
  // Keys are trimmed after the filter, so " a" and "a" give two entries with one key, of which
  // ToDictionary takes the later.
  for (const auto& [key, value] : FilterEmptyKeys(texts)) Dictionary.push_back({Trimmed(key), Trimmed(value)});
}

std::string DictionaryLoaderBase::LoadTextAsset(const std::string& path) {
  return Require<engine::FileAsset>(path)->Content;
}

LanguageDictionary AssetDictionaryLoader::LoadDictionary(const std::string& path) const {
  return Require<AssetLanguageFileDefinition>(path)->ToDictionary();
}

LanguageDictionary CsvDictionaryLoader::LoadDictionary(const std::string& path) const {
  constexpr std::string_view Separator = "*#*";
  LanguageDictionary texts;
  std::istringstream lines(LoadTextAsset(path));
  for (std::string line; std::getline(lines, line);) {
    // getline leaves the carriage return of Windows line ends in place.
    if (line.ends_with('\r')) line.pop_back();
    const std::size_t split = line.find(Separator);
    const std::string key = line.substr(0, split);
    // In "menu*#*Play" the separator is at 4, so the text begins at 7. Only the first separator
    // splits; further ones belong to the text. Lines with an empty key are skipped.
    if (!key.empty()) texts[key] = split == std::string::npos ? "" : line.substr(split + Separator.size());
  }
  return texts;
}
