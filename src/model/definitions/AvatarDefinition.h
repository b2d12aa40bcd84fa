#pragma once
#include "model/definitions/DefinitionBase.h"

/// A picture for the player.
struct AvatarDefinition : DefinitionBase {
  static constexpr std::string_view Table = "avatar";
  static constexpr ColumnName Columns[] = {{"SpriteName", "sprite_id"}};

  std::int32_t Id = 0;
  std::string SpriteName;
  bool Visible = false;  ///< shown in the picker even while locked
  std::int32_t Ordering = 0;
  std::int32_t UnlockedBy = 0;  ///< 0: free for everyone

  std::int32_t Key() const { return Id; }
  bool HasCustomUnlock() const { return UnlockedBy != 0; }
  std::string ToString() const { return "id=" + std::to_string(Id) + " ordering=" + std::to_string(Ordering); }
};
BOOST_DESCRIBE_STRUCT(AvatarDefinition, (), (Id, SpriteName, Visible, Ordering, UnlockedBy))
