#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/resources/Asset.h"

/// The texts of one language: content/resources/Localization/EN/game.json.
class AssetLanguageFileDefinition : public engine::Asset {
 public:
  struct KeyValuePair {
    std::string Key;
    std::string Value;
    BOOST_DESCRIBE_CLASS(KeyValuePair, (), (Key, Value), (), ())
  };

  std::vector<KeyValuePair> Dictionary;

  void OnLoad() override;
  /// None when the language has no such text.
  const std::string* Find(const std::string& key) const;

  BOOST_DESCRIBE_CLASS(AssetLanguageFileDefinition, (), (Dictionary), (), ())

 private:
  std::unordered_map<std::string, std::string> _texts;
};

class LocalizationProvider {
 public:
  /// The text of a key, or the key itself when there is none.
  static std::string Translate(const std::string& key);
};
