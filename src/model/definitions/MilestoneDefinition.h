#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

enum class MilestoneType : std::int32_t { Undefined, Event, Community };
BOOST_DESCRIBE_ENUM(MilestoneType, Undefined, Event, Community)

/// A reward track that advances as an article is collected.
struct MilestoneDefinition : DefinitionBase {
  static constexpr std::string_view Table = "milestone";
  static constexpr ColumnName Columns[] = {{"MilestoneId", "id"},
                                           {"ReferencedByMilestone", "referenced_by"},
                                           {"UnlockedById", "unlocked_by"},
                                           {"Reward", "rewards"}};

  std::int32_t MilestoneId = 0;
  NameColumn<MilestoneType::Undefined> Type;
  std::int32_t ArticleIdToCollect = 0;
  std::int32_t ReferencedByMilestone = 0;  ///< this milestone must have come far enough too; 0: none
  std::int32_t UnlockedById = 0;           ///< content that opens the paid track; 0: open to all
  bool AllowVideoReward = false;
  std::string SpriteId;
  std::int32_t MaxProgress = 0;  ///< completes it
  RewardColumn Reward;

  std::int32_t Key() const { return MilestoneId; }
};
BOOST_DESCRIBE_STRUCT(MilestoneDefinition, (),
                      (MilestoneId, Type, ArticleIdToCollect, ReferencedByMilestone, UnlockedById, AllowVideoReward,
                       SpriteId, MaxProgress, Reward))
