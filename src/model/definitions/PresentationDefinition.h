/*
 * Gathers the texts, sprites and colour with which a feature presents itself, so that the
 * feature's own row needs to carry only an id. PrestigeDefinition, for example, stores a
 * PresentationDataId and looks the row up by it. The struct has no logic beyond its key.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// Texts and looks of an event, a prestige track or a voucher.
struct PresentationDefinition : DefinitionBase {
  static constexpr std::string_view Table = "presentation_data";
  // Pairs a member with its column where the names differ. The left texts are plain strings that
  // the compiler doesn't check against the members, so rename both together.
  static constexpr ColumnName Columns[] = {{"WindowTitleLoca", "window_title_loca_key"},
                                           {"DescriptionTitleLoca", "description_title_loca_key"},
                                           {"DescriptionTitleFinishedLoca", "description_finished_loca_key"},
                                           {"DescriptionBodyLoca", "description_body_loca_key"},
                                           {"ArticleId", "article_id_icon"},
                                           {"BackgroundColor", "bg_color"},
                                           {"BackgroundSpriteId", "bg_sprite_id"},
                                           {"ModularInfoGroupId", "modular_info_window_group_id"}};

  std::int32_t Id = 0;
  std::string WindowTitleLoca;
  std::string DescriptionTitleLoca;
  std::string DescriptionTitleFinishedLoca;  ///< after the end
  std::string DescriptionBodyLoca;
  std::int32_t ArticleId = 0;  ///< its icon stands for the feature
  std::string HudSpriteId;
  std::string BannerSpriteId;
  ColorColumn BackgroundColor;
  std::string BackgroundSpriteId;
  std::int32_t ContractorId = 0;
  bool ShowTimer = false;
  std::string HelpInfoLocaKey;
  std::string HelpEventPassLocaKey;
  std::string HelpGlobalTeamsLocaKey;
  std::string HelpGlobalContributionLocaKey;
  std::string HelpShopLocaKey;
  // Refers to a row of modular_info_window_group, whose SlideIds list the slides to show.
  std::int32_t ModularInfoGroupId = 0;  ///< its help

  std::int32_t Key() const { return Id; }
};
// Code that walks the members sees just those listed here, so a new column needs an entry as well
// as a member.
BOOST_DESCRIBE_STRUCT(PresentationDefinition, (),
                      (Id, WindowTitleLoca, DescriptionTitleLoca, DescriptionTitleFinishedLoca, DescriptionBodyLoca,
                       ArticleId, HudSpriteId, BannerSpriteId, BackgroundColor, BackgroundSpriteId, ContractorId,
                       ShowTimer, HelpInfoLocaKey, HelpEventPassLocaKey, HelpGlobalTeamsLocaKey,
                       HelpGlobalContributionLocaKey, HelpShopLocaKey, ModularInfoGroupId))
