#pragma once
#include "model/definitions/DefinitionBase.h"

/// A set of offers with one purchase limit.
struct MarketDefinition : DefinitionBase {
  static constexpr std::string_view Table = "market";

  std::int32_t Id = 0;
  std::int32_t TotalPurchaseLimit = 0;  ///< negative: never sold out
  std::int32_t VideoRewardId = 0;
  std::string EventSpriteId;
  std::string WindowTitleLocaKey;
  std::string WindowDescriptionLocaKey;

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(MarketDefinition, (),
                      (Id, TotalPurchaseLimit, VideoRewardId, EventSpriteId, WindowTitleLocaKey,
                       WindowDescriptionLocaKey))
