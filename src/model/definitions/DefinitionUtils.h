#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Maths.h"
#include "model/definitions/JobRequirementData.h"
#include "model/values/ItemVO.h"
#include "reflect/Json.h"

/// Unpacks what columns hold as text. An empty text is an empty list or record.
namespace DefinitionUtils {

using Ints = std::vector<std::int32_t>;

/// "3;5;7". Both name a text that is no list of numbers, each in its own words.
Ints ParseInts(const std::string& source);
Ints ParseIds(const std::string& source);

/// "spring;summer"
std::vector<std::string> ParseTexts(const std::string& source);
/// The same without the empty ones.
std::vector<std::string> ParseNames(const std::string& source);

/// "ff8000" or "#ff8000"; white when it is no colour.
engine::Color ParseColor(const std::string& source);
std::vector<engine::Color> ParseColors(const std::string& source);

/// "rarity;3|region;1000". An entry without a value is skipped; a value that is no number throws.
std::vector<JobRequirementData> ParseJobRequirements(const std::string& source);

/// One article for each id; throws std::out_of_range when amounts are missing.
std::vector<ArticleVO> ParseArticles(const Ints& articleIds, const Ints& articleAmounts);
/// The same as items of a reward.
std::vector<ItemVO> ParseArticlesToItems(const Ints& articleIds, const Ints& articleAmounts);
/// One item for each kind; one piece of each when there are no amounts.
std::vector<ItemVO> ParseItems(const Ints& rewardItemIds, const Ints& rewardItemValues, const Ints& rewardItemAmounts);

/// "[10, -20]"; numbers behind the second one are ignored.
engine::Vector2 ParseOffset(const std::string& source);

template <class T>
T ParseJson(const std::string& source) {
  return source.empty() ? T{} : reflect::FromJson<T>(source);
}

/// The value that a text names, in any letter case, or gives as a number.
std::optional<std::int64_t> FindEnumerator(const reflect::Type& enumeration, const std::string& source);

template <auto Fallback>
decltype(Fallback) ParseName(const std::string& source) {
  const std::optional<std::int64_t> value = FindEnumerator(reflect::TypeOf<decltype(Fallback)>(), source);
  return value ? static_cast<decltype(Fallback)>(*value) : Fallback;
}

}  // namespace DefinitionUtils
