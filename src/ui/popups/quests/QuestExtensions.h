#pragma once
#include <string>
#include <vector>

#include "model/definitions/RegionDefinition.h"
#include "model/regions/RegionModel.h"
#include "ui/framework/game/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/popups/quests/QuestElements.h"

class PresentationContext;

namespace QuestExtensions {

/// The portraits of its contractors; none for an unknown quest.
std::vector<engine::Ref<engine::Sprite>> GetQuestSprites(const QuestId& questId, const PresentationContext& context);
/// In place of those that the parent shows.
void ShowIcons(const QuestId& questId, engine::Transform& parent, const engine::Ref<QuestIconElementBehaviour>& prefab,
               const PresentationContext& context);

/// Of its first item, translated.
std::string RewardName(const RewardVO& reward, PresentationContext& context);
ClaimButtonType ClaimTypeOf(const RewardVO& reward, bool isTimed);
/// Regions of events have no number of their own, and show that of the player's region.
std::int32_t RegionNumber(const RegionDefinition& region, const PresentationContext& context);

}  // namespace QuestExtensions
