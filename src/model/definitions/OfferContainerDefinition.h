#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/ArticleVO.h"

/// A shop offer of containers.
struct OfferContainerDefinition : DefinitionBase {
  static constexpr std::string_view Table = "offer_container";

  std::int32_t Id = 0;
  std::int32_t Priority = 0;
  std::string LocaKey;
  std::int32_t PriceArticleId = 0;
  std::int32_t PriceArticleAmount = 0;
  std::int32_t CoolDownDuration = 0;   ///< seconds until it can be bought again
  std::int32_t AvailabilityCount = 0;  ///< -1: without limit
  IntListColumn Containers;  ///< offers of the same containers are versions of one; the shop shows the most suitable
  std::int32_t OfferRarity = 0;
  std::int32_t MinPlayerLevel = 0;
  std::int32_t InAppPurchaseId = 0;  ///< 0: paid with articles

  std::int32_t Key() const { return Id; }
  ArticleVO Price() const { return {PriceArticleId, PriceArticleAmount}; }
};
BOOST_DESCRIBE_STRUCT(OfferContainerDefinition, (),
                      (Id, Priority, LocaKey, PriceArticleId, PriceArticleAmount, CoolDownDuration, AvailabilityCount,
                       Containers, OfferRarity, MinPlayerLevel, InAppPurchaseId))
