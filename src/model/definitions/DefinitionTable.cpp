/*
 * Turns row classes into table descriptions that the rest of the game data code can use without
 * knowing the classes. For each listed class, Make joins its table name, its reflected fields with
 * their column names, a function that creates rows and a function that reads the key. All() builds
 * the list once and keeps it; Of() finds the entry of a class and FindColumn() an entry's column.
 * Positions in the list serve as indexes into a store's table slots, so the list must stay
 * unchanged once built.
 */
#include "model/definitions/DefinitionTable.h"

#include "model/definitions/AchievementDefinition.h"
#include "model/definitions/ActionDefinition.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/ArticleTypeDefinition.h"
#include "model/definitions/AvatarDefinition.h"
#include "model/definitions/CalendarDayDefinition.h"
#include "model/definitions/CalendarDefinition.h"
#include "model/definitions/CalendarPresentationDefinition.h"
#include "model/definitions/CityBuildingDefinition.h"
#include "model/definitions/CityBuildingLevelPopulationDefinition.h"
#include "model/definitions/CityBuildingParcelsUnlockDefinition.h"
#include "model/definitions/CityBuildingPrice.h"
#include "model/definitions/CityBuildingUnlockDefinition.h"
#include "model/definitions/CityLoopBuildingDefinition.h"
#include "model/definitions/CityLoopBuildingOfferDefinition.h"
#include "model/definitions/CityLoopBuildingVisualUpgradeDefinition.h"
#include "model/definitions/CityLoopParcelDefinition.h"
#include "model/definitions/CityLoopPopulationIncomeDefinition.h"
#include "model/definitions/CommunityContestRoundDefinition.h"
#include "model/definitions/CommunityContributionDefinition.h"
#include "model/definitions/CommunityDefinition.h"
#include "model/definitions/CommunityTeamDefinition.h"
#include "model/definitions/CompanyRankDefinition.h"
#include "model/definitions/CompanyStatDefinition.h"
#include "model/definitions/CompetitionPlacementDefinition.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/ContainerTypeDefinition.h"
#include "model/definitions/ContractorDefinition.h"
#include "model/definitions/DailyOfferDefinition.h"
#include "model/definitions/DailyRewardDefinition.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/EraDefinition.h"
#include "model/definitions/EventDefinition.h"
#include "model/definitions/EventShopItemDefinition.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "model/definitions/GameSettingDefinition.h"
#include "model/definitions/GenericAudioClipDefinition.h"
#include "model/definitions/ItemTypeDefinition.h"
#include "model/definitions/JobLineDefinition.h"
#include "model/definitions/JobListDividerDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobSlotDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/LocationDefinition.h"
#include "model/definitions/LocationSkinDefinition.h"
#include "model/definitions/MarketDefinition.h"
#include "model/definitions/MarketOfferPresentationDefinition.h"
#include "model/definitions/MilestoneDefinition.h"
#include "model/definitions/MilestoneRewardDefinition.h"
#include "model/definitions/ModularInfoDefinition.h"
#include "model/definitions/ModularInfoGroupDefinition.h"
#include "model/definitions/MusicPlaylistDefinition.h"
#include "model/definitions/NotificationDefinition.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/OfferDailySlots.h"
#include "model/definitions/OfferGemDefinition.h"
#include "model/definitions/OfferGoldDefinition.h"
#include "model/definitions/OfferPermanentDispatcherDefinition.h"
#include "model/definitions/OfferRegionProbabilityDefinition.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/OfferTemporaryDispatcherDefinition.h"
#include "model/definitions/OfferWallPromotionDefinition.h"
#include "model/definitions/OfferWallSetupDefinition.h"
#include "model/definitions/PlayerLevelDefinition.h"
#include "model/definitions/PlayerStationRailUnlock.h"
#include "model/definitions/PresentationDefinition.h"
#include "model/definitions/PrestigeDefinition.h"
#include "model/definitions/ProductDefinition.h"
#include "model/definitions/RarityDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/RegionProgressionDefinition.h"
#include "model/definitions/RegionQuestDefinition.h"
#include "model/definitions/RegionQuestMilestoneDefinition.h"
#include "model/definitions/ReplacementDefinition.h"
#include "model/definitions/ShipContractListDefinition.h"
#include "model/definitions/ShipContractPresentationDefinition.h"
#include "model/definitions/ShipContractSlotDefinition.h"
#include "model/definitions/ShipDefinition.h"
#include "model/definitions/ShopCategoryDefinition.h"
#include "model/definitions/TabDefinition.h"
#include "model/definitions/TaskListDefinition.h"
#include "model/definitions/TemporaryDispatcherDefinition.h"
#include "model/definitions/TicketDefinition.h"
#include "model/definitions/TrackingAuthorizationDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/definitions/TrainLevelDefinition.h"
#include "model/definitions/TrainSetDefinition.h"
#include "model/definitions/TrainUpgradeDefinition.h"
#include "model/definitions/UnlockedContentDefinition.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "model/definitions/VoucherDefinition.h"
#include "model/definitions/WagonDefinition.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "utils/text/StringExtensions.h"

// DefinitionBase names this struct as a friend, which lets MakeRows set the private _store of the
// rows.
struct DefinitionTableMaker {
  template <class T>
  static std::shared_ptr<void> MakeRows(std::size_t count, const DefinitionStore& store) {
    // Rows cannot be copied, so they are created in place as one block. The shared pointer
    // remembers how to delete an array of T, which still works after it is returned as a pointer
    // to void. A count of 0 gives an empty array, and the loop does nothing.
    const std::shared_ptr<T[]> rows(new T[count]);
    // A plain pointer is enough, as the store owns these rows; a shared one would make the store
    // keep itself alive.
    for (std::size_t i = 0; i < count; ++i) rows[i]._store = &store;
    return rows;
  }

  // Pairs the fields with their columns in the order of the class's field list. For
  // ContainerTypeDefinition, Id is found among the given names and becomes "type", while AssetName
  // is not and becomes "asset_name". A member left out of BOOST_DESCRIBE_STRUCT gets no column
  // here and keeps its default value.
  static std::vector<DefinitionColumn> ColumnsOf(const reflect::Type& row, std::span<const ColumnName> names) {
    std::vector<DefinitionColumn> columns;
    for (const reflect::Field& field : row.Fields) {
      // The match is exact, so a name in Columns has to be spelled like the field, or the derived
      // name is used.
      const auto own = std::ranges::find(names, field.Name, &ColumnName::Field);
      const bool hasOwn = own != names.end();
      // Pointers to the reflected field and its type are stored, so the reflected type has to
      // outlive the table.
      columns.push_back(
          {hasOwn ? std::string(own->Column) : StringExtensions::ToUnderscoreCase(field.Name), &field, &field.Type()});
    }
    return columns;
  }

  template <class T>
  static DefinitionTable Make() {
    const reflect::Type& type = reflect::TypeOf<T>();
    // A class without Columns of its own inherits the empty list of DefinitionBase, and then all
    // its names are derived. Both key functions are still null at this point.
    DefinitionTable table{std::string(T::Table), &type, ColumnsOf(type, T::Columns), sizeof(T), &MakeRows<T>};
    // The test for text has to come first, because the second test accepts whatever Key() returns,
    // and a text could not be cast to a number there. Numbers and enumerations fail this test and
    // go on to the second. A class without a Key() method passes neither, so both functions stay
    // null and its rows can only be found by filter.
    if constexpr (requires(const T& row) { std::string_view(row.Key()); }) {
      // Returns a view, so a text Key() has to refer to text that the row itself holds, not to a
      // temporary.
      table.TextKey = [](const void* row) -> std::string_view { return static_cast<const T*>(row)->Key(); };
    } else if constexpr (requires(const T& row) { row.Key(); }) {
      // Enumerations become the same 32-bit number that DefinitionStore::Find makes of the key it
      // is given.
      table.NumberKey = [](const void* row) { return static_cast<std::int32_t>(static_cast<const T*>(row)->Key()); };
    }
    return table;
  }

  template <class... Rows>
  static std::vector<DefinitionTable> MakeAll() {
    // Makes one table for each class in the order of the arguments, so the place of a table is the
    // place of its class in the list.
    return {Make<Rows>()...};
  }
};

const std::vector<DefinitionTable>& DefinitionTable::All() {
  // Built on the first call and shared by all stores. A new row class has to be added here as well
  // as described in its header, or Of() throws for it. TrainDefinition has place 0 and
  // TrainLevelDefinition place 1; the order matters only for these places, which nothing here
  // stores beyond the run.
  static const std::vector<DefinitionTable> tables = DefinitionTableMaker::MakeAll<
      TrainDefinition, TrainLevelDefinition, TrainSetDefinition, TrainUpgradeDefinition, WagonDefinition,
      RarityDefinition, EraDefinition, RegionDefinition, ContractorDefinition, TemporaryDispatcherDefinition,
      OfferTemporaryDispatcherDefinition, OfferPermanentDispatcherDefinition, JobTypeDefinition, JobSlotDefinition,
      JobLocationDefinition, JobLineDefinition, JobListDividerDefinition, DestinationDefinition, LocationDefinition,
      LocationSkinDefinition, ArticleDefinition, ArticleTypeDefinition, ItemTypeDefinition, WarehouseLevelDefinition,
      FactoryDefinition, ProductDefinition, ShipDefinition, ShipContractListDefinition, ShipContractSlotDefinition,
      ShipContractPresentationDefinition, TicketDefinition, PlayerLevelDefinition, CompanyRankDefinition,
      CompanyStatDefinition, AvatarDefinition, GameFeatureDefinition, UnlockedContentDefinition,
      TrackingAuthorizationDefinition, ReplacementDefinition, VideoRewardDefinition, PlayerStationRailUnlock,
      ActionDefinition, GenericAudioClipDefinition, MusicPlaylistDefinition, NotificationDefinition,
      GameSettingDefinition, ContainerDefinition, ContainerTypeDefinition, OfferContainerDefinition, OfferGemDefinition,
      OfferGoldDefinition, OfferSpecialDefinition, OfferSpecialPackDefinition, DailyOfferDefinition, OfferDailySlots,
      OfferRegionProbabilityDefinition, ShopCategoryDefinition, MarketDefinition, MarketOfferPresentationDefinition,
      VoucherDefinition, EventDefinition, EventShopItemDefinition, MilestoneDefinition, MilestoneRewardDefinition,
      CalendarDefinition, CalendarDayDefinition, CalendarPresentationDefinition, DailyRewardDefinition,
      CityBuildingDefinition, CityBuildingLevelPopulationDefinition, CityBuildingParcelsUnlockDefinition,
      CityBuildingPrice, CityBuildingUnlockDefinition, CityLoopBuildingDefinition, CityLoopBuildingOfferDefinition,
      CityLoopBuildingVisualUpgradeDefinition, CityLoopParcelDefinition, CityLoopPopulationIncomeDefinition,
      RegionProgressionDefinition, RegionQuestDefinition, RegionQuestMilestoneDefinition, AchievementDefinition,
      PrestigeDefinition, CommunityDefinition, CommunityTeamDefinition, CommunityContestRoundDefinition,
      CommunityContributionDefinition, CompetitionPlacementDefinition, PresentationDefinition, ModularInfoDefinition,
      ModularInfoGroupDefinition, TabDefinition, TaskListDefinition, OfferWallSetupDefinition,
      OfferWallPromotionDefinition>();
  return tables;
}

const DefinitionTable& DefinitionTable::Of(std::type_index row) {
  for (const DefinitionTable& table : All()) {
    // Compares type identities one by one. The templated Of<T>() keeps the result, so this walk is
    // done once for each class asked for that way.
    if (table.Row->Id == row) return table;
  }
  // A missing entry is a mistake in the program rather than in the game data, hence a logic_error
  // and not a DefinitionNotFoundException.
  throw std::logic_error("No table of the game data is listed for " + std::string(row.name()));
}

const DefinitionColumn* DefinitionTable::FindColumn(std::string_view name) const {
  // Names are compared exactly, including letter case. The result points into this table's own
  // list, so it is valid only as long as the table is.
  const auto column = std::ranges::find(Columns, name, &DefinitionColumn::Name);
  return column == Columns.end() ? nullptr : &*column;
}
