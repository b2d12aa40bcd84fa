#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// What else a special offer is about.
struct SpecialOfferMetadata {
  std::int32_t SpecificTrainId = 0;
  std::int32_t UnlockedMilestoneId = 0;
};
BOOST_DESCRIBE_STRUCT(SpecialOfferMetadata, (), (SpecificTrainId, UnlockedMilestoneId))

/// The kinds of element that show a special offer.
namespace SpecialOfferShopElement {

inline constexpr std::string_view SPECIAL_OFFER_FACTORY = "special_offer_factory";
inline constexpr std::string_view SPECIAL_OFFER_EVENTPASS = "special_offer_eventpass";
inline constexpr std::string_view TEMPORARY_DISPATCHER = "temporary_dispatcher";
inline constexpr std::string_view FLASH_OFFER_GEMS = "flash_offer_gems";
inline constexpr std::string_view STAGED = "special_offer_staged";
inline constexpr std::string_view EP_OFFER = "ep_offer";
/// Their own features show these; the shop leaves them out.
inline constexpr std::string_view OutOfShopElements[] = {TEMPORARY_DISPATCHER, SPECIAL_OFFER_FACTORY,
                                                         SPECIAL_OFFER_EVENTPASS, EP_OFFER};

}  // namespace SpecialOfferShopElement

/// A special offer: packs that the shop shows as one element.
struct OfferSpecialDefinition : DefinitionBase {
  static constexpr std::string_view Table = "offer_special";
  static constexpr ColumnName Columns[] = {{"OfferSpecialPackIds", "offer_special_pack"}};

  std::int32_t Id = 0;
  IntListColumn OfferSpecialPackIds;
  std::string ShopElement;  ///< one of SpecialOfferShopElement
  std::int32_t Priority = 0;
  JsonColumn<SpecialOfferMetadata> Metadata;

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(OfferSpecialDefinition, (), (Id, OfferSpecialPackIds, ShopElement, Priority, Metadata))
