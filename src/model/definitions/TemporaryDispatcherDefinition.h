/*
 * Describes the temporary_dispatcher rows, found by their id.
 */
#pragma once
#include "model/definitions/DefinitionBase.h"

/// A dispatcher who is hired for a while.
struct TemporaryDispatcherDefinition : DefinitionBase {
  static constexpr std::string_view Table = "temporary_dispatcher";

  std::int32_t Id = 0;
  std::string NameLocaKey;
  std::string AssetName;
  std::int32_t Ordering = 0;

  std::int32_t Key() const { return Id; }
  // Shows the localisation key, not a translated name, so the text is the same in every language.
  std::string ToString() const { return "id=" + std::to_string(Id) + " name=" + NameLocaKey; }
};
BOOST_DESCRIBE_STRUCT(TemporaryDispatcherDefinition, (), (Id, NameLocaKey, AssetName, Ordering))
