#pragma once
#include <string>
#include <vector>

#include "engine/resources/Asset.h"
#include "reflect/OrderedMap.h"

/// Texts by key, in the order of their file.
using LanguageDictionary = reflect::OrderedMap<std::string, std::string>;

/// The texts of one language: content/resources/Localization/EN/game.json.
class AssetLanguageFileDefinition : public engine::Asset {
 public:
  struct KeyValuePair {
    std::string Key;
    std::string Value;
    BOOST_DESCRIBE_CLASS(KeyValuePair, (), (Key, Value), (), ())
  };

  std::vector<KeyValuePair> Dictionary;

  /// Of a key that repeats, the later text counts.
  LanguageDictionary ToDictionary() const;
  /// Without those whose text is blank.
  static LanguageDictionary FilterEmptyKeys(const LanguageDictionary& texts);
  /// In place of its entries: those of `texts` that are not blank, trimmed.
  void RefillDictionary(const LanguageDictionary& texts);

  BOOST_DESCRIBE_CLASS(AssetLanguageFileDefinition, (), (Dictionary), (), ())
};

/// Reads one format of language files. Throws when there is no resource at the path.
class DictionaryLoaderBase {
 public:
  virtual ~DictionaryLoaderBase() = default;
  virtual LanguageDictionary LoadDictionary(const std::string& path) const = 0;

 protected:
  static std::string LoadTextAsset(const std::string& path);
};

class AssetDictionaryLoader : public DictionaryLoaderBase {
 public:
  LanguageDictionary LoadDictionary(const std::string& path) const override;
};

/// Lines of the form key*#*text. A line without the separator has an empty text.
class CsvDictionaryLoader : public DictionaryLoaderBase {
 public:
  LanguageDictionary LoadDictionary(const std::string& path) const override;
};

/// After a first line that does not count: <xml><language><category><item index="key">text</item>…
/// A file that cannot be read is logged and has no texts.
class XmlDictionaryLoader : public DictionaryLoaderBase {
 public:
  LanguageDictionary LoadDictionary(const std::string& path) const override;
};
