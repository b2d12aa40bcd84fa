/*
 * Describes one row of the factory table, looked up by Id, and the kinds a factory can have.
 * Inside the struct the member FactoryType hides the enum of that name, so the type is written
 * there with a leading ::.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

enum class FactoryType : std::int32_t { None, Normal, Event };
BOOST_DESCRIBE_ENUM(FactoryType, None, Normal, Event)

/// A factory turns articles into products.
struct FactoryDefinition : DefinitionBase {
  static constexpr std::string_view Table = "factory";
  // Pairs a member's name with its column where the two differ; renaming one of these members
  // means changing its text here as well.
  static constexpr ColumnName Columns[] = {
      {"LevelRequirement", "level_req"}, {"FactoryType", "type_id"}, {"BackgroundColors", "background_color"}};

  std::int32_t Id = 0;
  std::string LocaKey;
  std::int32_t LevelRequirement = 0;
  std::int32_t StartingSlotCount = 0;
  std::int32_t MaxSlotCount = 0;
  std::string AssetName;  ///< in the folder "Factories/"
  ::FactoryType FactoryType = ::FactoryType::None;
  ColorListColumn BackgroundColors;
  std::int32_t UnlockedBy = 0;
  std::string SpriteId;
  std::string BackgroundSpriteId;

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(FactoryDefinition, (),
                      (Id, LocaKey, LevelRequirement, StartingSlotCount, MaxSlotCount, AssetName, FactoryType,
                       BackgroundColors, UnlockedBy, SpriteId, BackgroundSpriteId))
