#pragma once
#include "engine/time/DateTime.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/ArticleVO.h"

/// A pack of gold for articles.
struct OfferGoldDefinition : DefinitionBase {
  static constexpr std::string_view Table = "offer_gold";

  std::int32_t Id = 0;
  std::int32_t Priority = 0;
  std::string LocaKey;
  std::int32_t PriceArticleId = 0;  ///< 0: free
  std::int32_t PriceArticleAmount = 0;
  std::int32_t OfferRarity = 0;
  float Coefficient = 0;  ///< gold for each unit of the price, before the region's coefficient
  std::string SpriteId;
  std::string BackgroundSpriteId;
  DateTime AvailableFrom;      ///< the smallest instant: no limit
  DateTime AvailableTo;        ///< likewise
  std::string AbTestCategory;  ///< empty: for everybody
  std::int32_t AbTestVersion = 0;

  std::int32_t Key() const { return Id; }
  ArticleVO Price() const { return {PriceArticleId, PriceArticleAmount}; }
  bool IsValid(DateTime time) const {
    return AvailableFrom <= time && (AvailableTo == DateTime::MinValue() || AvailableTo > time);
  }
  bool IsLimited() const { return AvailableTo != DateTime::MinValue() || AvailableFrom != DateTime::MinValue(); }
};
BOOST_DESCRIBE_STRUCT(OfferGoldDefinition, (),
                      (Id, Priority, LocaKey, PriceArticleId, PriceArticleAmount, OfferRarity, Coefficient, SpriteId,
                       BackgroundSpriteId, AvailableFrom, AvailableTo, AbTestCategory, AbTestVersion))
