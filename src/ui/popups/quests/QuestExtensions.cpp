/*
 * Turns quest and region data into things the quest views can show: icons, a reward name, a button
 * type and a region number. ShowIcons builds on GetQuestSprites and pooled icon elements; the
 * other functions stand alone. Nothing is stored here, so results follow the definitions and the
 * player state at the time of the call.
 */
#include "ui/popups/quests/QuestExtensions.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/RewardUtils.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "utils/scene/ObjectPool.h"

std::vector<engine::Ref<engine::Sprite>> QuestExtensions::GetQuestSprites(const QuestId& questId,
                                                                          const PresentationContext& context) {
  const auto quest =
      context.Definitions().Find<RegionQuestDefinition>([&](const auto& row) { return row.QuestId() == questId; });
  // An unknown quest is no error and yields no sprites.
  if (!quest) return {};
  std::vector<engine::Ref<engine::Sprite>> sprites;
  // One sprite for each contractor id, in the order of the ids.
  for (const std::int32_t id : quest->ContractorIds()) sprites.push_back(context.AssetManager->GetContractorSprite(id));
  return sprites;
}

void QuestExtensions::ShowIcons(const QuestId& questId, engine::Transform& parent,
                                const engine::Ref<QuestIconElementBehaviour>& prefab,
                                const PresentationContext& context) {
  // Runs before the lookup, so old icons disappear even if the new quest has none.
  ObjectPool::ReturnAllChildrenInstancesToPool(parent, prefab);
  for (const engine::Ref<engine::Sprite>& sprite : GetQuestSprites(questId, context))
    ObjectPool::RetrieveInstanceFromPool(parent, prefab).Init(questId.QuestType, sprite);
}

std::string QuestExtensions::RewardName(const RewardVO& reward, PresentationContext& context) {
  // There is no first item to name, so a fixed text that is not translated takes its place.
  if (reward.IsEmpty()) return "N/A";
  return LocalizationProvider::Translate(ItemExtensions::GetVisuals(reward[0], context).Name);
}

// Two choices give four buttons. A timed reward that begins with unlocked content gets
// TimedUnlock; the same reward without a timer gets Unlock. Only the first item counts, so
// unlocked content further back leads to a claim button.
ClaimButtonType QuestExtensions::ClaimTypeOf(const RewardVO& reward, bool isTimed) {
  if (RewardUtils::IsFirstItemOfType(reward, ItemType::UnlockedContent))
    return isTimed ? ClaimButtonType::TimedUnlock : ClaimButtonType::Unlock;
  return isTimed ? ClaimButtonType::TimedClaim : ClaimButtonType::Claim;
}

// A regular region gives its own number. Any other type borrows that of the player's current
// region: with the player in a region of Ordering 7, the result is 7 whatever the given region
// holds.
std::int32_t QuestExtensions::RegionNumber(const RegionDefinition& region, const PresentationContext& context) {
  return region.RegionType == RegionType::Regular ? region.Ordering
                                                  : context.GetModel<IPlayerModel>()->Region()->Ordering;
}
