/*
 * Describes how a team of a community is presented: its texts, its sprites and its contractor. The
 * contractor is held as an id, and Contractor() looks it up in the shared definition store at each
 * call, so callers must handle an id that has no row.
 */
#pragma once
#include "model/definitions/ContractorDefinition.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/DefinitionStore.h"

/// A team of a community.
struct CommunityTeamDefinition : DefinitionBase {
  static constexpr std::string_view Table = "community_team";

  std::int32_t CommunityId = 0;
  // Read together with CommunityId; the row declares no Key() of its own.
  std::int32_t Id = 0;
  std::string TitleLocaKey;
  std::string DescriptionLocaKey;
  std::int32_t ContractorId = 0;
  std::string ContractorSkinId;  ///< also selects the team's objects in the world
  std::string BannerSpriteId;
  std::string LogoSpriteId;
  std::string HudSpriteId;

  /// May be none.
  Row<ContractorDefinition> Contractor() const { return GetDefinitions().Find<ContractorDefinition>(ContractorId); }
};
BOOST_DESCRIBE_STRUCT(CommunityTeamDefinition, (),
                      (CommunityId, Id, TitleLocaKey, DescriptionLocaKey, ContractorId, ContractorSkinId,
                       BannerSpriteId, LogoSpriteId, HudSpriteId))
