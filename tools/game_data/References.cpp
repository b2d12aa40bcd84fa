/*
 * Turns the names by which designers point at other rows into the values that are stored. The
 * constructor goes through the source once and indexes its rows by written key, stored key and
 * given name. TargetOf and TargetOfRequirement pick the table from fixed lists, and Find then
 * looks the name up in that table's index. Regions take one more step when their place in the row
 * is wanted instead of their id. A name that leads nowhere ends in an exception.
 */
#include "References.h"

#include <fmt/format.h>

#include <utility>

#include "reflect/Json.h"

namespace {

using Pair = std::pair<std::string_view, std::string_view>;

/// Trains and what is made for them tell regions by their place in the row of regions, not by their id.
constexpr std::string_view RegionNumber = "region_v2.ordering";

/// What columns of this name refer to, in every table or in one.
constexpr Pair Targets[] = {
    {"article_id", "article"},
    {"article_id_icon", "article"},
    {"article_id_to_collect", "article"},
    {"article_ids", "article"},
    {"available_skins", "location_skin"},
    {"building_id", "city_building"},
    {"city_loop_building_shop.building_id", "city_loop_building"},
    {"city_loop_building_visual_upgrade.building_id", "city_loop_building"},
    {"city_loop_building_shop.region", RegionNumber},
    {"buildings_ids_unlocked", "city_building"},
    {"calendar_id", "calendar"},
    {"community_id", "community"},
    {"containers", "container"},
    {"content_factory_ids", "factory"},
    {"content_region_id", "region_v2"},
    {"contract_list_id", "ship_contract_list"},
    {"event.contract_list_id", ""},
    {"contractor_id", "contractor"},
    {"contractor_ids", "contractor"},
    {"dispatcher_id", "temporary_dispatcher"},
    {"era_id", "era"},
    {"event_id", "event"},
    {"factory_id", "factory"},
    {"job_location_id", "job_location_v2"},
    {"location_id", "Location"},
    {"locomotive_id", "train"},
    {"milestone_id", "milestone"},
    {"milestone_ids", "milestone"},
    {"modular_info_window_group_id", "modular_info_window_group"},
    {"offer_special_pack", "offer_special_pack"},
    {"player_region_id", "region_v2"},
    {"calendar.presentation_data_id", "calendar_presentation_data"},
    {"presentation_data_id", "presentation_data"},
    {"ship_contract_list.presentation_data_id", "ship_contract_presentation_data"},
    {"price_article_id", "article"},
    {"price_article_ids", "article"},
    {"probability_region_id", RegionNumber},
    {"referenced_by", "milestone"},
    {"region", "region_v2"},
    {"region_id", "region_v2"},
    {"required_pack_id", "offer_special_pack"},
    {"reward_article_id", "article"},
    {"ship_contract_list_id", "ship_contract_list"},
    {"slide_ids", "modular_info_window"},
    {"tab_id", "tab"},
    {"train_era", "era"},
    {"train_horn_sound", "generic_audio"},
    {"train_id", "train"},
    {"train.region", RegionNumber},
    {"train_region", RegionNumber},
    {"train_ride_sound", "generic_audio"},
    {"train_specific", "train"},
    {"container.type", "container_type"},
    {"job_slot.type_id", "job_type"},
    {"unlocked_by", "unlocked_content"},
    {"upgrade_article_ids", "article"},
    {"video_reward_id", "video_reward"},
    {"voucher_id", "voucher"},
    {"wagon_ids", "wagon"},
};

// A train's requirements are told apart by type, not by column, so they have a list of their own.
// Their region is a place in the row too.
constexpr Pair Requirements[] = {
    {"region", RegionNumber}, {"rarity", "rarity"}, {"era", "era"}, {"specific_train_id", "train"}, {"event", "event"}};

// Which table the content_id of unlocked_content points into, by the content_type of the same row.
constexpr Pair Contents[] = {
    {"Train", "train"},     {"Destination", "destination"},     {"CityBuilding", "city_building"},
    {"Factory", "factory"}, {"JobLocation", "job_location_v2"}, {"Milestone", "milestone"},
    {"Avatar", "avatar"}};

// Taking the array by reference keeps its size, so one function serves lists of different length.
// The first match wins, and null means that there is none.
template <std::size_t Size>
const Pair* Find(const Pair (&pairs)[Size], std::string_view name) {
  const Pair* pair = std::ranges::find(pairs, name, &Pair::first);
  return pair == std::end(pairs) ? nullptr : pair;
}

// The empty text for a missing pair is what Find takes as "names no row".
std::string_view SecondOf(const Pair* pair) { return pair == nullptr ? std::string_view() : pair->second; }

/// Stands for the region where the player is.
constexpr std::int64_t CurrentRegion = 1000;

// Only numbers can name none; a text is always looked up. The number of the current region passes
// for both region targets, as both begin with "region_v2", but for another table 1000 is an
// ordinary key.
bool NamesNone(std::string_view target, const boost::json::value& name) {
  const std::int64_t* number = name.if_int64();
  return number != nullptr && (*number <= 0 || (target.starts_with("region_v2") && *number == CurrentRegion));
}

/// "Whistle" is stored as 9. A key that cannot be read is reported when its row is.
boost::json::value KeyOf(const boost::json::value& written, const DefinitionColumn& column) {
  try {
    return ToStored(written, *column.Type);
  } catch (const reflect::JsonError&) {
    // Keeping the key as written leaves the row in the index, so rows that name it are not
    // reported as well.
    return written;
  }
}

std::string ToText(const boost::json::value& name) {
  return name.is_string() ? std::string(name.get_string()) : reflect::ToText(name);
}

}  // namespace

References::References(const Source& source) {
  for (const auto& [name, table] : source) {
    // Makes an entry even for a table without rows, on which Find relies.
    auto& keys = _keys[name];
    for (const SourceRow& row : table.Rows) {
      const boost::json::value* written = row.Values.if_contains(table.Key().Name);
      // A key that points into another table is not a name of this row, so such rows are not
      // indexed.
      if (written == nullptr || !TargetOf(table, row, table.Key().Name).empty()) continue;
      const boost::json::value key = KeyOf(*written, table.Key());
      // Both forms lead to the stored key: "Whistle" and 9 each give 9. emplace keeps the first
      // entry, so a later row with the same key or name does not replace it.
      keys.emplace(ToText(*written), key);
      keys.emplace(ToText(key), key);
      if (table.HasNames() && row.Values.contains("name")) keys.emplace(ToText(row.Values.at("name")), key);
      if (name != "region_v2") continue;
      const boost::json::value* number = row.Values.if_contains("ordering");
      // A region without an ordering is told by its key.
      _regionNumbers.emplace(ToText(key), number == nullptr ? key : *number);
    }
  }
}

std::string_view References::TargetOf(const SourceTable& table, const SourceRow& row, std::string_view column) {
  // The only column whose target depends on its row. A missing or unknown content_type gives no
  // target.
  if (table.Table->Name == "unlocked_content" && column == "content_id") {
    const boost::json::value* type = row.Values.if_contains("content_type");
    return type != nullptr && type->is_string() ? SecondOf(::Find(Contents, type->get_string())) : std::string_view();
  }
  // An entry for this very table goes before the general one. The pointer is tested, not the text,
  // because event.contract_list_id is listed with an empty target just to switch off the general
  // entry.
  const Pair* own = ::Find(Targets, fmt::format("{}.{}", table.Table->Name, column));
  const std::string_view target = SecondOf(own != nullptr ? own : ::Find(Targets, column));
  // A key column that would point at its own table defines the row instead of naming another.
  // Without this the constructor would skip all rows of such a table.
  const bool isItself = target == table.Table->Name && column == table.Key().Name;
  return isItself ? std::string_view() : target;
}

std::string_view References::TargetOfRequirement(std::string_view type) { return SecondOf(::Find(Requirements, type)); }

boost::json::value References::Find(std::string_view target, const boost::json::value& name) const {
  if (target.empty() || NamesNone(target, name)) return name;
  // The ordering is no table, so this has to come before the index is asked. The name first
  // becomes a region's key and then its number: with a key of 104 and an ordering of 4, both 104
  // and the region's name give 4. The second step cannot miss, as the constructor stores a number
  // for each region it indexes.
  if (target == RegionNumber) return _regionNumbers.at(ToText(Find("region_v2", name)));
  const auto& keys = _keys.find(target)->second;
  const auto key = keys.find(ToText(name));
  if (key == keys.end()) throw std::runtime_error(fmt::format("there is no {} {}", target, reflect::ToText(name)));
  return key->second;
}
