/*
 * Holds the text key and the sprites that a calendar is drawn with.
 * CalendarDefinition::PresentationData refers to a row here by its id.
 */
#pragma once
#include "model/definitions/DefinitionBase.h"

/// How a calendar looks.
struct CalendarPresentationDefinition : DefinitionBase {
  static constexpr std::string_view Table = "calendar_presentation_data";

  std::int32_t Id = 0;
  std::string DescriptionLocaKey;
  std::string CoverSpriteId;
  std::string BackgroundSpriteId;
  std::string StickerSpriteId;  ///< on collected days
  std::string TabSpriteId;

  std::int32_t Key() const { return Id; }
};
// Only members listed here are visible to reflection, so a new sprite field must be added.
BOOST_DESCRIBE_STRUCT(CalendarPresentationDefinition, (),
                      (Id, DescriptionLocaKey, CoverSpriteId, BackgroundSpriteId, StickerSpriteId, TabSpriteId))
