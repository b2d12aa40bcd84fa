#pragma once
#include "model/definitions/DefinitionBase.h"

/// A ship that can come to the harbour with an offer.
struct ShipDefinition : DefinitionBase {
  static constexpr std::string_view Table = "ship_pool";

  std::int32_t Id = 0;
  std::string AssetName;
  std::int32_t AvailableFor = 0;  ///< seconds that its offer stays

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(ShipDefinition, (), (Id, AssetName, AvailableFor))
