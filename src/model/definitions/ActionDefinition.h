/*
 * Gives a type of action its sprite and the keys of its title and description, with the type's
 * name as the key of the row.
 */
#pragma once
#include "model/definitions/DefinitionBase.h"

/// How a type of task or achievement looks.
struct ActionDefinition : DefinitionBase {
  static constexpr std::string_view Table = "action";
  // The type is read from the column "name".
  static constexpr ColumnName Columns[] = {{"ActionType", "name"}};

  std::string ActionType;
  std::string MainSpriteId;
  std::string TitleLocaKey;
  std::string DescriptionLocaKey;

  std::string_view Key() const { return ActionType; }
};
BOOST_DESCRIBE_STRUCT(ActionDefinition, (), (ActionType, MainSpriteId, TitleLocaKey, DescriptionLocaKey))
