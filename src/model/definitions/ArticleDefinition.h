#pragma once
#include "model/definitions/DefinitionBase.h"
#include "utils/maths/Decimal.h"

enum class ArticleType : std::int32_t { None, Special, RawMaterial, Product };
BOOST_DESCRIBE_ENUM(ArticleType, None, Special, RawMaterial, Product)

/// Everything that can be counted: currencies, materials, products.
struct ArticleDefinition : DefinitionBase {
  static constexpr std::string_view Table = "article";
  static constexpr ColumnName Columns[] = {{"LevelRequirement", "level_req"}, {"Type", "type_id"}};

  std::int32_t Id = 0;
  std::string LocaKey;
  std::string HintLocaKey;  ///< empty: no hint
  std::int32_t LevelRequirement = 0;
  ArticleType Type = ArticleType::None;
  std::string SpriteId;
  std::string WagonType;         ///< the wagons that carry it
  Decimal GemPrice;              ///< gems for a missing one; 0: gems cannot replace it
  std::int32_t MaxGemPrice = 0;  ///< the most gems for all that is missing; 0 or less: no limit
  std::int32_t EventId = 0;      ///< 0: not part of an event

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(ArticleDefinition, (),
                      (Id, LocaKey, HintLocaKey, LevelRequirement, Type, SpriteId, WagonType, GemPrice, MaxGemPrice,
                       EventId))
