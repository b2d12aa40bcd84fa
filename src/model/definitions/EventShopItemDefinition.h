/*
 * Describes one row of the event_shop table: what an event offers in a slot, for which player
 * levels and at what price. It has no Key(), so a row is found by conditions on its fields, such
 * as EventId with Slot.
 */
#pragma once
#include "engine/time/DateTime.h"
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/ArticleVO.h"

/// An item of an event's shop.
struct EventShopItemDefinition : DefinitionBase {
  static constexpr std::string_view Table = "event_shop";
  static constexpr ColumnName Columns[] = {{"Reward", "rewards"}};

  std::int32_t EventId = 0;
  std::int32_t Slot = 0;
  std::int32_t LevelFrom = 0;  ///< the player levels it is for
  std::int32_t LevelTo = 0;
  std::string TitleLocaKey;
  std::int32_t PriceArticleId = 0;
  std::int32_t PriceArticleAmount = 0;
  DateTime AvailableFrom;
  std::int32_t AvailabilityCount = 0;
  RewardColumn Reward;

  // Id goes first, then amount: 3 and 50 give {3, 50}.
  ArticleVO PriceArticle() const { return {PriceArticleId, PriceArticleAmount}; }
};
BOOST_DESCRIBE_STRUCT(EventShopItemDefinition, (),
                      (EventId, Slot, LevelFrom, LevelTo, TitleLocaKey, PriceArticleId, PriceArticleAmount,
                       AvailableFrom, AvailabilityCount, Reward))
