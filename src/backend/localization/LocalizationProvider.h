#pragma once
#include <string>

#include "engine/resources/Asset.h"
#include "reflect/OrderedMap.h"

/// The texts of one language by key: content/resources/Localization/en.json.
class LanguageAsset : public engine::Asset {
 public:
  reflect::OrderedMap<std::string, std::string> Texts;
  BOOST_DESCRIBE_CLASS(LanguageAsset, (), (Texts), (), ())
};

class LocalizationProvider {
 public:
  /// The text of a key, or the key itself when there is none.
  static std::string Translate(const std::string& key);
};
