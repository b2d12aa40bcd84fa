#pragma once
#include "model/definitions/DefinitionBase.h"

/// One look of a location.
struct LocationSkinDefinition : DefinitionBase {
  static constexpr std::string_view Table = "location_skin";

  std::int32_t Id = 0;
  std::string NameLocaKey;
  std::string AssetName;  ///< in the folder "LocationVariants/"
  std::string SpriteId;

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(LocationSkinDefinition, (), (Id, NameLocaKey, AssetName, SpriteId))
