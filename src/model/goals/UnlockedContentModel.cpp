/*
 * Keeps a map from definition id to the time it unlocks. Loading sends each stored entry through
 * UnlockContent, and storing rebuilds the session list from the map, so an entry refused on load
 * is not written back.
 */
#include "model/goals/UnlockedContentModel.h"

#include "framework/logging/Log.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/UnlockedContentDefinition.h"

void UnlockedContentModel::Init() {
  if (!Data) return;
  for (const UnlockedContentSessionData& content : Data->UnlockedContents) UnlockContent(content);
}

void UnlockedContentModel::StoreData() {
  if (!Data) Data = MakeShared<UnlockedContentsSessionData>();
  Data->UnlockedContents.clear();
  for (const auto& [id, unlockedAt] : _unlockedAt) Data->UnlockedContents.push_back({id, unlockedAt});
}

void UnlockedContentModel::UnlockContent(const UnlockedContentSessionData& content) {
  if (!Context().Definitions().Find<UnlockedContentDefinition>(content.DefinitionId)) {
    return Log::Error("Content unlock definition '" + std::to_string(content.DefinitionId) + "' not found!");
  }
  // A second unlock of the same id overwrites the earlier time.
  _unlockedAt[content.DefinitionId] = content.UnlockedAt;
  // Raised at once, on loading too, even when UnlockedAt still lies ahead and IsUnlocked says
  // false.
  Context().Trigger(OnContentUnlocked{.UnlockId = content.DefinitionId});
}

bool UnlockedContentModel::IsUnlocked(std::int32_t definitionId) const {
  const auto found = _unlockedAt.find(definitionId);
  return found != _unlockedAt.end() && found->second <= Context().ServerTime();
}

bool UnlockedContentModel::AreUnlocked(std::span<const std::int32_t> definitionIds) const {
  return std::all_of(definitionIds.begin(), definitionIds.end(), [this](std::int32_t id) { return IsUnlocked(id); });
}
