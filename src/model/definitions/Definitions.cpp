/*
 * Answers the game's questions about its data by filtering, sorting and picking rows through
 * DefinitionStore. Lookups for one row either return none or throw, depending on whether they use
 * Find or Get. Several level lookups take the last row that passes a limit in stored order, and so
 * rely on their tables being stored by rising level; others sort first. Open is the way in,
 * because rows can be shared only from a store that already has a shared owner.
 */
#include "model/definitions/Definitions.h"

#include <fmt/format.h>

#include "framework/logging/Log.h"
#include "model/definitions/AchievementDefinition.h"
#include "model/definitions/ActionDefinition.h"
#include "model/definitions/ArticleTypeDefinition.h"
#include "model/definitions/CityBuildingLevelPopulationDefinition.h"
#include "model/definitions/CityBuildingParcelsUnlockDefinition.h"
#include "model/definitions/CityBuildingPrice.h"
#include "model/definitions/CityBuildingUnlockDefinition.h"
#include "model/definitions/DailyRewardDefinition.h"
#include "model/definitions/EventShopItemDefinition.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/GameSettingDefinition.h"
#include "model/definitions/GenericAudioClipDefinition.h"
#include "model/definitions/JobLineDefinition.h"
#include "model/definitions/MilestoneRewardDefinition.h"
#include "model/definitions/OfferDailySlots.h"
#include "model/definitions/OfferTemporaryDispatcherDefinition.h"
#include "model/definitions/PlayerStationRailUnlock.h"
#include "model/definitions/ProductDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/ReplacementDefinition.h"
#include "model/definitions/TrainUpgradeDefinition.h"

namespace {

/// Rows of the same value keep their order.
template <class T, class Member>
std::vector<Row<T>> OrderBy(std::vector<Row<T>> rows, Member member) {
  // Reads through each pointer without a test, so the list must not hold empty rows.
  std::ranges::stable_sort(rows, {}, [&](const Row<T>& row) { return (*row).*member; });
  return rows;
}

/// The last row that passes, or none.
template <class T>
Row<T> Last(const std::vector<Row<T>>& rows) {
  return rows.empty() ? Row<T>() : rows.back();
}

/// The last row that a level reaches, or the last of all.
template <class T>
Row<T> LastReached(const Definitions& definitions, std::int32_t level) {
  // With rows for levels 1, 5 and 10, level 7 lets 1 and 5 pass and gives 5. Level 0 lets none
  // pass and gives 10, the last of all. An empty table gives none.
  const Row<T> reached = Last(definitions.Get<T>([&](const T& row) { return row.Level <= level; }));
  return reached ? reached : Last(definitions.Get<T>());
}

}  // namespace

std::shared_ptr<const Definitions> Definitions::Open(const std::string& version,
                                                     const std::filesystem::path& databasePath) {
  Log::Debug("Initializing definitions! version=" + version);
  // Creates the object inside a shared pointer, which shared_from_this needs later when rows are
  // handed out.
  return std::make_shared<const Definitions>(Private(), version, databasePath);
}

Definitions::Definitions(Private, const std::string& version, const std::filesystem::path& databasePath)
    : DefinitionStore(version, databasePath) {}

Row<GameSettingDefinition> Definitions::GetGameSettingDefinition(std::string_view module, std::string_view key) const {
  const Row<GameSettingDefinition> setting = GetSetting(module, key);
  // Compares addresses, not contents: GetSetting returns this very object when it finds no row, so
  // a stored setting with an empty value still counts as found.
  if (setting != GameSettingDefinition::Empty) return setting;
  throw DefinitionNotFoundException(typeid(GameSettingDefinition), DefinitionKey(fmt::format("{}/{}", module, key)));
}

Row<GameSettingDefinition> Definitions::GetSetting(std::string_view module, std::string_view key) const {
  // Key is a field in this class and not a method, so there is no index to use and both names are
  // compared row by row.
  const Row<GameSettingDefinition> setting = Find<GameSettingDefinition>(
      [&](const GameSettingDefinition& row) { return row.Module == module && row.Key == key; });
  // Puts a shared stand-by row in place of none, so that the callers below can call its methods
  // without a test.
  return setting ? setting : GameSettingDefinition::Empty;
}

std::int32_t Definitions::GetGameSettingIntOrDefault(std::string_view module, std::string_view key,
                                                     std::int32_t otherwise) const {
  // The variable goes in as the fallback and comes out as the answer. The success flag is not
  // needed, as long as TryGetInt leaves the variable alone when it has no number.
  GetSetting(module, key)->TryGetInt(otherwise);
  return otherwise;
}

float Definitions::GetGameSettingFloatOrDefault(std::string_view module, std::string_view key, float otherwise) const {
  GetSetting(module, key)->TryGetFloat(otherwise);
  return otherwise;
}

Row<ReplacementDefinition> Definitions::GetReplacementDefinition(ReplacementType type) const {
  // Throws when the table has no row for this type, unlike the lookups below that use Find.
  return Get<ReplacementDefinition>(type);
}

Row<ActionDefinition> Definitions::GetActionDefinition(std::string_view taskType) const {
  return Get<ActionDefinition>(taskType);
}

Row<AchievementDefinition> Definitions::GetAchievementDefinition(std::string_view id) const {
  // Gives none for an unknown id, so callers have to test the result.
  return Find<AchievementDefinition>(id);
}

Row<GenericAudioClipDefinition> Definitions::GetGenericAudioClipDefinition(std::string_view key) const {
  return Find<GenericAudioClipDefinition>([&](const GenericAudioClipDefinition& row) { return row.Key == key; });
}

Row<ArticleTypeDefinition> Definitions::GetArticleTypeDefinition(ArticleType type, std::int32_t eventId) const {
  // The event has to match exactly; there is no second try with another event when it has no row
  // of its own.
  return Find<ArticleTypeDefinition>(
      [&](const ArticleTypeDefinition& row) { return row.ArticleType() == type && row.EventId == eventId; });
}

std::vector<Row<RegionDefinition>> Definitions::GetRegionDefinitions() const {
  // Stored order is not relied on here; it decides only between regions with the same Ordering.
  return OrderBy(Get<RegionDefinition>(), &RegionDefinition::Ordering);
}

Row<JobLineDefinition> Definitions::GetJobLineDefinition(std::int32_t jobLocationId, std::int32_t jobLevel) const {
  return Find<JobLineDefinition>(
      [&](const JobLineDefinition& row) { return row.JobLocationId == jobLocationId && row.Level == jobLevel; });
}

Row<TrainUpgradeDefinition> Definitions::GetTrainUpgradeDefinition(std::int32_t level, std::int32_t region,
                                                                   Rarity rarity) const {
  return Find<TrainUpgradeDefinition>([&](const TrainUpgradeDefinition& row) {
    // All three values have to match, and a level between two stored ones gives none rather than
    // the nearest.
    return row.Level == level && row.Region == region && row.Rarity == rarity;
  });
}

std::vector<Row<TrainUpgradeDefinition>> Definitions::GetTrainUpgradeDefinitionsUnderLevel(std::int32_t level,
                                                                                           std::int32_t region,
                                                                                           Rarity rarity) const {
  return Get<TrainUpgradeDefinition>([&](const TrainUpgradeDefinition& row) {
    // The given level is included: level 3 returns the rows of levels 1, 2 and 3, in stored order
    // and not sorted.
    return row.Level <= level && row.Region == region && row.Rarity == rarity;
  });
}

std::vector<Row<OfferTemporaryDispatcherDefinition>> Definitions::GetOfferTemporaryDispatcherDefinitions(
    std::int32_t dispatcherId) const {
  return OrderBy(Get<OfferTemporaryDispatcherDefinition>(
                     [&](const OfferTemporaryDispatcherDefinition& row) { return row.DispatcherId == dispatcherId; }),
                 &OfferTemporaryDispatcherDefinition::Ordering);
}

Row<ProductDefinition> Definitions::GetProductDefinition(std::int32_t articleId, std::int32_t factoryId) const {
  return Find<ProductDefinition>(
      [&](const ProductDefinition& row) { return row.Id == articleId && row.FactoryId == factoryId; });
}

std::vector<Row<ProductDefinition>> Definitions::GetProductDefinitions(std::int32_t factoryId) const {
  return OrderBy(Get<ProductDefinition>([&](const ProductDefinition& row) { return row.FactoryId == factoryId; }),
                 &ProductDefinition::LevelRequirement);
}

Row<FactoryDefinition> Definitions::GetFactoryByProduct(std::int32_t articleId) const {
  // Several factories may list the same article; the first stored product decides which one is
  // returned.
  const Row<ProductDefinition> product =
      Find<ProductDefinition>([&](const ProductDefinition& row) { return row.Id == articleId; });
  // Gives none both when no product has this article and when the product's factory has no row.
  return product ? Find<FactoryDefinition>(product->FactoryId) : Row<FactoryDefinition>();
}

Row<PlayerStationRailUnlock> Definitions::GetPlayerStationUnlockedRailsPerLevel(std::int32_t level) const {
  return LastReached<PlayerStationRailUnlock>(*this, level);
}

std::int32_t Definitions::GetPlayerStationUnlockedRailsCount(std::int32_t level) const {
  const auto row =
      Last(Get<PlayerStationRailUnlock>([&](const PlayerStationRailUnlock& rails) { return rails.Level <= level; }));
  // Below the first stored level one rail is still open, whereas the method above would return the
  // last row.
  return row ? row->RailsCount : 1;
}

std::int32_t Definitions::GetPlayerStationRailUnlockLevelByRailIndex(std::int32_t railIndex) const {
  // Indexes start at 0, so rail 1 is the second and needs two rails. With 1, 2 and 3 rails at
  // levels 1, 5 and 9, index 1 lets the first two rows pass and gives level 5.
  const auto row = Last(Get<PlayerStationRailUnlock>(
      [&](const PlayerStationRailUnlock& rails) { return rails.RailsCount <= railIndex + 1; }));
  return row ? row->Level : 1;
}

Row<CityBuildingParcelsUnlockDefinition> Definitions::GetCityBuildingsSlotsByPlayerLevel(std::int32_t level) const {
  // A level below the first stored one gets the last row of the table, as LastReached does for any
  // level it cannot match.
  return LastReached<CityBuildingParcelsUnlockDefinition>(*this, level);
}

std::int32_t Definitions::GetFirstCityBuildingsUnlockLevel() const {
  // Skips what is open from level 1 and takes the next row in stored order: player levels 1, 1, 4
  // and 6 give 4.
  const auto row = Find<CityBuildingUnlockDefinition>(
      [](const CityBuildingUnlockDefinition& unlock) { return unlock.PlayerLevel > 1; });
  return row ? row->PlayerLevel : 1;
}

std::int32_t Definitions::GetCityBuildingPriceCount(std::int32_t buildingDefinitionId) const {
  // Counts the price rows of the building, so an unknown building gives 0 and does not throw.
  return static_cast<std::int32_t>(Get<CityBuildingPrice>([&](const CityBuildingPrice& row) {
                                     return row.BuildingId == buildingDefinitionId;
                                   }).size());
}

Row<CityBuildingLevelPopulationDefinition> Definitions::GetCityBuildingLevelPopulationDefinition(
    CityBuildingType type, std::int32_t level) const {
  return Find<CityBuildingLevelPopulationDefinition>([&](const CityBuildingLevelPopulationDefinition& row) {
    return row.TypeId == static_cast<std::int32_t>(type) && row.Level == level;
  });
}

std::int32_t Definitions::GetCityBuildingLevelByPopulation(CityBuildingType type, std::int32_t population) const {
  const auto levels =
      OrderBy(Get<CityBuildingLevelPopulationDefinition>([&](const CityBuildingLevelPopulationDefinition& row) {
                return row.TypeId == static_cast<std::int32_t>(type);
              }),
              &CityBuildingLevelPopulationDefinition::Level);
  for (const auto& row : levels) {
    // The limit itself belongs to the next level. With totals 100, 250 and 500 for levels 1 to 3,
    // a population of 99 gives level 1 and 100 gives level 2. Sorting by level first makes the
    // first match the lowest level.
    if (row->TotalPopulation > population) return row->Level;
  }
  // A population at or above the highest total stays at the top level; a type without rows counts
  // as level 1.
  return levels.empty() ? 1 : levels.back()->Level;
}

std::int32_t Definitions::GetOfferDailyUnlockLevels() const {
  const auto slots = OrderBy(Get<OfferDailySlots>(), &OfferDailySlots::Level);
  // After sorting, the first row has the lowest level. An empty table makes at() throw
  // std::out_of_range.
  return slots.at(0)->Level;
}

std::int32_t Definitions::GetOfferDailyUnlockLevel(std::int32_t dailyOfferSlotIndex) const {
  const auto row =
      Last(Get<OfferDailySlots>([&](const OfferDailySlots& offer) { return offer.Slots <= dailyOfferSlotIndex; }));
  return row ? row->Level : 1;
}

Row<DailyRewardDefinition> Definitions::GetDailyRewardDefinition(std::int32_t poolId, std::int32_t day) const {
  return Find<DailyRewardDefinition>(
      [&](const DailyRewardDefinition& row) { return row.PoolId == poolId && row.Day == day; });
}

Row<MilestoneRewardDefinition> Definitions::GetMilestoneRewardDefinition(std::int32_t milestoneId,
                                                                         std::int32_t milestoneLevel) const {
  return Find<MilestoneRewardDefinition>([&](const MilestoneRewardDefinition& row) {
    return row.MilestoneId == milestoneId && row.MilestoneLevel == milestoneLevel;
  });
}

Row<EventShopItemDefinition> Definitions::GetGameEventShopItemDefinition(std::int32_t eventId,
                                                                         std::int32_t slot) const {
  return Find<EventShopItemDefinition>(
      [&](const EventShopItemDefinition& row) { return row.EventId == eventId && row.Slot == slot; });
}

std::vector<Row<EventShopItemDefinition>> Definitions::GetEventShopItems(std::int32_t eventId,
                                                                         std::int32_t level) const {
  return OrderBy(Get<EventShopItemDefinition>([&](const EventShopItemDefinition& row) {
                   // Both ends are included, so an item from level 5 to 10 is returned at 5 and at
                   // 10, but not at 11.
                   return row.EventId == eventId && row.LevelFrom <= level && row.LevelTo >= level;
                 }),
                 &EventShopItemDefinition::Slot);
}
