#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "reflect/Json.h"

/// A pack of a special offer.
struct OfferSpecialPackDefinition : DefinitionBase {
  static constexpr std::string_view Table = "offer_special_pack";
  static constexpr std::string_view ShopReferenceIdTableName = "special";
  static constexpr ColumnName Columns[] = {{"NameLocaKey", "loca_key"},
                                           {"DescriptionLocaKey", "loca_description"},
                                           {"AvailableCount", "availability_count"},
                                           {"Reward", "rewards"},
                                           {"FilterRaw", "filter"},
                                           {"ArticlePrice", "price"}};

  std::int32_t Id = 0;
  std::string NameLocaKey;
  std::string DescriptionLocaKey;
  std::int32_t AvailableCount = 0;   ///< -1: without limit
  std::int32_t InAppPurchaseId = 0;  ///< 0: paid with articles
  ColorColumn UiBackgroundColor;
  ColorColumn UiTextColor;
  std::string UiOfferImage;
  std::string UiForegroundImage;
  ColorColumn UiGradientColor;
  ColorColumn UiFooterColor;
  std::string UiBadgeSprite;
  std::string UiBadgeText;  ///< a localization key or the text itself
  std::string UiBadgeDescription;
  std::string PriceModifier;        ///< "-20%": what the price was before
  std::int32_t RequiredPackId = 0;  ///< must be bought first
  RewardColumn Reward;
  std::string FilterType;  ///< what kind of record the filter is
  std::string FilterRaw;
  PriceColumn ArticlePrice;

  std::int32_t Key() const { return Id; }
  /// Ties a pack to the steps of a milestone.
  struct MilestoneFilter {
    static constexpr std::string_view Type = "milestone";
    std::int32_t Id = 0;
    std::int32_t From = 0;
    std::int32_t To = 0;
  };

  /// Empty for a pack that is paid with money.
  ArticleVO Price() const { return InAppPurchaseId == 0 ? ArticlePrice() : ArticleVO::Empty; }
  bool IsAvailable(std::int32_t purchasedCount) const {
    return AvailableCount == -1 || purchasedCount < AvailableCount;
  }
  /// The filter as a T. It is read once: asked for as another type later, there is none.
  template <class T>
  const T* GetFilterValue() const {
    if (!_filter && !FilterRaw.empty()) _filter = reflect::Value::Of(reflect::FromJson<T>(FilterRaw));
    return _filter.As<T>();
  }

 private:
  mutable reflect::Value _filter;
};
BOOST_DESCRIBE_STRUCT(OfferSpecialPackDefinition::MilestoneFilter, (), (Id, From, To))
BOOST_DESCRIBE_STRUCT(OfferSpecialPackDefinition, (),
                      (Id, NameLocaKey, DescriptionLocaKey, AvailableCount, InAppPurchaseId, UiBackgroundColor,
                       UiTextColor, UiOfferImage, UiForegroundImage, UiGradientColor, UiFooterColor, UiBadgeSprite,
                       UiBadgeText, UiBadgeDescription, PriceModifier, RequiredPackId, Reward, FilterType, FilterRaw,
                       ArticlePrice))
