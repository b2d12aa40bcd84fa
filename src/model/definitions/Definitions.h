#pragma once
#include "model/definitions/DefinitionStore.h"

struct AchievementDefinition;
struct ActionDefinition;
struct ArticleTypeDefinition;
struct CityBuildingLevelPopulationDefinition;
struct CityBuildingParcelsUnlockDefinition;
struct DailyRewardDefinition;
struct EventShopItemDefinition;
struct FactoryDefinition;
struct GameSettingDefinition;
struct GenericAudioClipDefinition;
struct JobLineDefinition;
struct MilestoneRewardDefinition;
struct OfferTemporaryDispatcherDefinition;
struct PlayerStationRailUnlock;
struct ProductDefinition;
struct RegionDefinition;
struct ReplacementDefinition;
struct TrainUpgradeDefinition;
enum class ArticleType : std::int32_t;
enum class CityBuildingType : std::int32_t;
enum class Rarity : std::int32_t;
enum class ReplacementType : std::int32_t;

/// The game data: every price, level table, catalogue entry and setting, for reading.
///   definitions.Get<TrainDefinition>(7)->MaxLevel
///   definitions.Get<ProductDefinition>([&](const auto& row) { return row.FactoryId == id; })
///   definitions.GetGameSettingIntOrDefault("player", "max_level", 50)
/// The look-ups below have rules of their own. Rows that are missing are none, unless it says otherwise.
class Definitions : public DefinitionStore {
  struct Private {};

 public:
  static std::shared_ptr<const Definitions> Open(const std::string& version, const std::filesystem::path& databasePath);
  Definitions(Private, const std::string& version, const std::filesystem::path& databasePath);

  /// Throws when it is missing, naming module and key.
  Row<GameSettingDefinition> GetGameSettingDefinition(std::string_view module, std::string_view key) const;
  /// A setting without texts when it is missing.
  Row<GameSettingDefinition> GetSetting(std::string_view module, std::string_view key) const;
  std::int32_t GetGameSettingIntOrDefault(std::string_view module, std::string_view key, std::int32_t otherwise) const;
  float GetGameSettingFloatOrDefault(std::string_view module, std::string_view key, float otherwise) const;

  /// These two throw when there is none.
  Row<ReplacementDefinition> GetReplacementDefinition(ReplacementType type) const;
  Row<ActionDefinition> GetActionDefinition(std::string_view taskType) const;
  Row<AchievementDefinition> GetAchievementDefinition(std::string_view id) const;
  Row<GenericAudioClipDefinition> GetGenericAudioClipDefinition(std::string_view key) const;
  Row<ArticleTypeDefinition> GetArticleTypeDefinition(ArticleType type, std::int32_t eventId) const;

  /// By region ordering.
  std::vector<Row<RegionDefinition>> GetRegionDefinitions() const;
  Row<JobLineDefinition> GetJobLineDefinition(std::int32_t jobLocationId, std::int32_t jobLevel) const;
  Row<TrainUpgradeDefinition> GetTrainUpgradeDefinition(std::int32_t level, std::int32_t region, Rarity rarity) const;
  /// Up to this level and with it.
  std::vector<Row<TrainUpgradeDefinition>> GetTrainUpgradeDefinitionsUnderLevel(std::int32_t level, std::int32_t region,
                                                                                Rarity rarity) const;
  /// By ordering.
  std::vector<Row<OfferTemporaryDispatcherDefinition>> GetOfferTemporaryDispatcherDefinitions(
      std::int32_t dispatcherId) const;

  Row<ProductDefinition> GetProductDefinition(std::int32_t articleId, std::int32_t factoryId) const;
  /// By level requirement.
  std::vector<Row<ProductDefinition>> GetProductDefinitions(std::int32_t factoryId) const;
  Row<FactoryDefinition> GetFactoryByProduct(std::int32_t articleId) const;

  /// What the player's station has at a level: the last row that the level reaches, else the last row.
  Row<PlayerStationRailUnlock> GetPlayerStationUnlockedRailsPerLevel(std::int32_t level) const;
  std::int32_t GetPlayerStationUnlockedRailsCount(std::int32_t level) const;
  /// Rails count from 0.
  std::int32_t GetPlayerStationRailUnlockLevelByRailIndex(std::int32_t railIndex) const;

  /// The city at a player level: the last row that the level reaches, else the last row.
  Row<CityBuildingParcelsUnlockDefinition> GetCityBuildingsSlotsByPlayerLevel(std::int32_t level) const;
  std::int32_t GetFirstCityBuildingsUnlockLevel() const;
  std::int32_t GetCityBuildingPriceCount(std::int32_t buildingDefinitionId) const;
  Row<CityBuildingLevelPopulationDefinition> GetCityBuildingLevelPopulationDefinition(CityBuildingType type,
                                                                                      std::int32_t level) const;
  /// The level that a building of this grade is working on; the last one when all are complete.
  std::int32_t GetCityBuildingLevelByPopulation(CityBuildingType type, std::int32_t population) const;

  /// The player level of the first daily offer; throws when no level has any.
  std::int32_t GetOfferDailyUnlockLevels() const;
  std::int32_t GetOfferDailyUnlockLevel(std::int32_t dailyOfferSlotIndex) const;
  Row<DailyRewardDefinition> GetDailyRewardDefinition(std::int32_t poolId, std::int32_t day) const;
  Row<MilestoneRewardDefinition> GetMilestoneRewardDefinition(std::int32_t milestoneId,
                                                              std::int32_t milestoneLevel) const;
  Row<EventShopItemDefinition> GetGameEventShopItemDefinition(std::int32_t eventId, std::int32_t slot) const;
  /// What an event sells to players of this level, by slot.
  std::vector<Row<EventShopItemDefinition>> GetEventShopItems(std::int32_t eventId, std::int32_t level) const;
};
