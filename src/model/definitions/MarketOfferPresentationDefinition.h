/*
 * Maps a row of the market offer presentation table to the texts, image and colour that an offer
 * is drawn with, found by Id.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// How an offer of a market looks.
struct MarketOfferPresentationDefinition : DefinitionBase {
  static constexpr std::string_view Table = "market_offer_presentation";
  // The left text must equal the member's name in the description below.
  static constexpr ColumnName Columns[] = {{"BackgroundColor", "ui_background_color"}};

  std::int32_t Id = 0;
  std::string NameLocaKey;
  std::string ShopElement;
  ColorColumn BackgroundColor;
  std::string UiOfferImage;

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(MarketOfferPresentationDefinition, (),
                      (Id, NameLocaKey, ShopElement, BackgroundColor, UiOfferImage))
