/*
 * Turns a value from a source table into the cell that is stored for its column. ToCell chooses by
 * column type: rewards and prices are read as item texts and written as JSON, while other values
 * have their names replaced through References, and lists are then joined into one text. Names
 * must be resolved before joining, because afterwards the entries can no longer be told apart.
 * Input that does not fit ends in an exception.
 */
#include "Cells.h"

#include <fmt/format.h>

#include "model/definitions/Columns.h"
#include "reflect/Json.h"
#include "utils/text/FormatExtensions.h"

namespace {

namespace json = boost::json;

// Maps the word before the slash to an item type. The same word is the table in which the name is
// looked up, except for event_dispatcher.
constexpr std::pair<std::string_view, ItemType> ItemTables[] = {
    {"article", ItemType::Article},
    {"container", ItemType::Container},
    {"city_building", ItemType::CityBuilding},
    {"temporary_dispatcher", ItemType::TemporaryDispatcher},
    {"event_dispatcher", ItemType::EventDispatcher},  // its amount is the id of the event
    {"train", ItemType::Train},
    {"destination", ItemType::DestinationMultiplier},
    {"unlocked_content", ItemType::UnlockedContent},
    {"milestone", ItemType::FulfillMilestone},
    {"job_type", ItemType::GenerateJob},  // its amount is the id of the job location
};

/// "50x gold", "1x container/oak_chest"
ItemVO ToItem(std::string_view text, const References& references) {
  const std::size_t times = text.find("x ");
  const std::optional<std::int32_t> amount = FormatExtensions::TryParseInt(text.substr(0, times));
  // Without "x " the whole text is parsed, so "50" gives an amount and is refused only because
  // times is npos. For "1x container/oak_chest", times is 1, the amount 1, the table "container"
  // and the name "oak_chest".
  if (times == text.npos || !amount) throw std::runtime_error(fmt::format("\"{}\" is no item like \"50x gold\"", text));
  std::string_view name = text.substr(times + 2);
  std::string_view table = "article";
  if (const std::size_t slash = name.find('/'); slash != name.npos) {
    table = name.substr(0, slash);
    name.remove_prefix(slash + 1);
  }
  const auto* type = std::ranges::find(ItemTables, table, [](const auto& pair) { return pair.first; });
  if (type == std::end(ItemTables)) throw std::runtime_error(fmt::format("{} cannot be a reward", table));
  // Must follow the search above: the names are found among the temporary dispatchers, but the
  // item keeps the type EventDispatcher.
  if (type->second == ItemType::EventDispatcher) table = "temporary_dispatcher";
  return {type->second, references.Find(table, json::value(name)).to_number<std::int32_t>(), *amount};
}

std::string ToReward(const json::value& items, const References& references) {
  RewardVO reward{std::vector<ItemVO>()};
  for (const json::value& item : items.as_array()) reward.Items->push_back(ToItem(item.as_string(), references));
  return reflect::WriteJson(reward);
}

/// A list as one text: "3;5", and "rarity;3|era;1" for a list of lists.
std::string Join(const json::value& value) {
  if (value.is_string()) return std::string(value.get_string());
  if (!value.is_array()) return reflect::ToText(value);
  std::string text;
  for (const json::value& item : value.get_array()) {
    // The separator depends on the item about to be added: '|' before a list, ';' before a plain
    // value.
    if (!text.empty()) text += item.is_array() ? '|' : ';';
    text += Join(item);
  }
  return text;
}

/// ["rarity", "Epic"] names a rarity, ["workshop", 2] a building and how many.
json::value FindPair(std::string_view target, const json::array& pair, const References& references) {
  json::array found = pair;
  if (found.size() != 2) throw std::runtime_error(fmt::format("{} is no pair", reflect::ToText(pair)));
  // With no target, the first entry says which table the second belongs to, so "Epic" is replaced
  // and "rarity" stays. With a target, the first entry is the name, and the count after it stays
  // as written.
  if (target.empty()) {
    found[1] = references.Find(References::TargetOfRequirement(found[0].as_string()), found[1]);
  } else {
    found[0] = references.Find(target, found[0]);
  }
  return found;
}

json::value FindAll(std::string_view target, const json::value& value, const References& references) {
  // An object standing alone passes unchanged, and any other single value is looked up.
  if (!value.is_array()) return value.is_object() ? value : references.Find(target, value);
  json::array found;
  for (const json::value& item : value.get_array()) {
    found.push_back(item.is_array() ? FindPair(target, item.get_array(), references) : references.Find(target, item));
  }
  return found;
}

}  // namespace

json::value ToCell(const SourceTable& table, const SourceRow& row, const DefinitionColumn& column,
                   const References& references) {
  const json::value& written = row.Values.at(column.Name);
  const reflect::Type& type = *column.Type;
  if (type.Id == typeid(RewardColumn)) return json::value(ToReward(written, references));
  if (type.Id == typeid(PriceColumn)) {
    return json::value(reflect::WriteJson(ToItem(written.as_string(), references).ToArticle()));
  }
  json::value value = FindAll(References::TargetOf(table, row, column.Name), written, references);
  // The parsed ids are dropped, since the call only tests the joined text. The column still stores
  // text.
  if (type.Id == typeid(IntListColumn)) DefinitionUtils::ParseIds(Join(value));
  if (value.is_array() || value.is_object()) value = Join(value);

  return ToStored(value, type);
}
