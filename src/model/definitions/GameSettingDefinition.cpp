/*
 * Turns the text of a setting into a number, switch, time or list when it is read. Parsers yield
 * an optional, which Require turns into a value or an exception, and Give into a success flag.
 */
#include "model/definitions/GameSettingDefinition.h"

#include <fmt/format.h>

#include "model/definitions/DefinitionUtils.h"
#include "utils/text/FormatExtensions.h"

namespace {

// The message names module and key, so a bad row can be found from the error alone.
template <class T>
T Require(const std::optional<T>& value, const GameSettingDefinition& setting, std::string_view kind) {
  if (value) return *value;
  throw std::runtime_error(
      fmt::format("Could not parse global variable as {}. Module={} Key={}", kind, setting.Module, setting.Key));
}

// Leaves result untouched on failure, so a caller can put its default there beforehand.
template <class T>
bool Give(const std::optional<T>& value, T& result) {
  if (value) result = *value;
  return value.has_value();
}

// Blank text returns early, because substr would throw for a start of npos. For " true " start is
// 1 and the last letter is at 4, so 4 + 1 - 1 = 4 characters remain.
std::string_view Trim(std::string_view text) {
  constexpr std::string_view Blanks = " \t\r\n";
  const std::size_t start = text.find_first_not_of(Blanks);
  return start == text.npos ? "" : text.substr(start, text.find_last_not_of(Blanks) + 1 - start);
}

std::optional<bool> ParseBool(std::string_view text) {
  std::string word(Trim(text));
  // Sets bit 0x20, which makes ASCII capitals small: 'T' 0x54 becomes 't' 0x74.
  for (char& letter : word) letter |= ' ';
  if (word == "true") return true;
  if (word == "false") return false;
  return {};
}

std::optional<DateTime> ParseDateTime(std::string_view text) {
  DateTime instant;
  if (!DateTime::FromText(text, instant)) return {};
  return instant;
}

}  // namespace

const Row<GameSettingDefinition> GameSettingDefinition::Empty = MakeShared<const GameSettingDefinition>();

std::int32_t GameSettingDefinition::TryGetInt() const {
  return Require(FormatExtensions::TryParseInt(Value), *this, "int");
}
bool GameSettingDefinition::TryGetInt(std::int32_t& result) const {
  return Give(FormatExtensions::TryParseInt(Value), result);
}
float GameSettingDefinition::TryGetFloat() const {
  return Require(FormatExtensions::TryParseFloat(Value), *this, "float");
}
bool GameSettingDefinition::TryGetFloat(float& result) const {
  return Give(FormatExtensions::TryParseFloat(Value), result);
}
bool GameSettingDefinition::TryGetBool() const { return Require(ParseBool(Value), *this, "bool"); }
DateTime GameSettingDefinition::TryGetDateTime() const { return Require(ParseDateTime(Value), *this, "DateTime"); }
std::vector<std::int32_t> GameSettingDefinition::TryGetIntArray() const { return DefinitionUtils::ParseIds(Value); }
