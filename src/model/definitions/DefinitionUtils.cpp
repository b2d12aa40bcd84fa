/*
 * Turns the packed texts of columns into lists, colours, rewards and enumeration values. Lists are
 * split at semicolons, and job requirements first at bars; the richer parsers build on the simple
 * ones. Bad input is handled in different ways: colours fall back to white, while numbers, amounts
 * and offsets throw.
 */
#include "model/definitions/DefinitionUtils.h"

#include "utils/colors/ColorUtils.h"
#include "utils/text/FormatExtensions.h"
#include "utils/text/StringExtensions.h"

namespace DefinitionUtils {

Ints ParseInts(const std::string& source) { return StringExtensions::ParseInts(source, ';'); }

Ints ParseIds(const std::string& source) {
  // Only the message changes, so that it shows the text that failed; other kinds of exception pass
  // through as they are.
  try {
    return ParseInts(source);
  } catch (const std::invalid_argument&) {
    throw std::invalid_argument("Parsing IDs failed! Source: [" + source + "].");
  }
}

std::vector<std::string> ParseTexts(const std::string& source) { return StringExtensions::ParseStrings(source, ';'); }

std::vector<std::string> ParseNames(const std::string& source) {
  std::vector<std::string> names = ParseTexts(source);
  std::erase(names, "");
  return names;
}

engine::Color ParseColor(const std::string& source) { return ColorUtils::FromHexStringOrWhite(source); }

std::vector<engine::Color> ParseColors(const std::string& source) {
  std::vector<engine::Color> colors;
  // A part that is no colour becomes white instead of being dropped, so the colours keep their
  // positions.
  for (const std::string& part : ParseTexts(source)) colors.push_back(ParseColor(part));
  return colors;
}

std::vector<JobRequirementData> ParseJobRequirements(const std::string& source) {
  std::vector<JobRequirementData> requirements;
  for (const std::string& entry : StringExtensions::ParseStrings(source, '|')) {
    const std::vector<std::string> parts = ParseTexts(entry);
    // Parts behind the second are ignored, so "rarity;3;9" would give the same as "rarity;3".
    if (parts.size() < 2) continue;
    const std::optional<std::int32_t> value = FormatExtensions::TryParseInt(parts[1]);
    if (!value) throw std::invalid_argument("Value was not of type int!");
    requirements.push_back({parts[0], *value});
  }
  return requirements;
}

std::vector<ArticleVO> ParseArticles(const Ints& articleIds, const Ints& articleAmounts) {
  std::vector<ArticleVO> articles;
  // The ids set the length: ids 3 and 5 with the single amount 10 throw at the second id, while
  // spare amounts go unnoticed.
  for (std::size_t i = 0; i < articleIds.size(); ++i) articles.push_back({articleIds[i], articleAmounts.at(i)});
  return articles;
}

std::vector<ItemVO> ParseArticlesToItems(const Ints& articleIds, const Ints& articleAmounts) {
  std::vector<ItemVO> items;
  for (const ArticleVO& article : ParseArticles(articleIds, articleAmounts)) {
    items.push_back(ItemVO::FromArticle(article));
  }
  return items;
}

std::vector<ItemVO> ParseItems(const Ints& rewardItemIds, const Ints& rewardItemValues, const Ints& rewardItemAmounts) {
  std::vector<ItemVO> items;
  for (std::size_t i = 0; i < rewardItemIds.size(); ++i) {
    // Values are needed for each id. Amounts may be left out as a whole, but a list that is
    // started has to be complete.
    items.push_back({static_cast<ItemType>(rewardItemIds[i]), rewardItemValues.at(i),
                     rewardItemAmounts.empty() ? 1 : rewardItemAmounts.at(i)});
  }
  return items;
}

engine::Vector2 ParseOffset(const std::string& source) {
  // Answers an empty text with no offset here, since the size check below would otherwise reject
  // the empty list.
  if (source.empty()) return engine::Vector2(0);
  const auto numbers = ParseJson<std::vector<float>>(source);
  if (numbers.size() < 2) throw std::invalid_argument("An offset needs two numbers: " + source);
  return {numbers[0], numbers[1]};
}

std::optional<std::int64_t> FindEnumerator(const reflect::Type& enumeration, const std::string& source) {
  const auto toLower = [](char letter) {
    return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter + 'a' - 'A') : letter;
  };
  // Names are tried before numbers. Only the letters A to Z are folded, so the result does not
  // depend on the locale.
  for (const reflect::Enumerator& enumerator : enumeration.Enumerators) {
    if (std::ranges::equal(enumerator.Name, source, {}, toLower, toLower)) return enumerator.Value;
  }
  // The number is not compared with the enumerators, so it may be one that none of them has.
  return FormatExtensions::TryParseInt(source);
}

}  // namespace DefinitionUtils
