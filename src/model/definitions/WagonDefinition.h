#pragma once
#include "model/definitions/DefinitionBase.h"

/// A kind of wagon.
struct WagonDefinition : DefinitionBase {
  static constexpr std::string_view Table = "wagon";

  std::int32_t Id = 0;
  std::string Type;  ///< the articles of this wagon type travel in it
  std::string AssetName;

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(WagonDefinition, (), (Id, Type, AssetName))
