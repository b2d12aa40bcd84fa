/*
 * Shows the mesh that fits a quest's progress and remembers which one across disabling. The first
 * enabling shows the current progress directly; later ones switch only to what has been claimed
 * and leave the rest to a marker. Events take the same two paths: a claim switches at once, an
 * update goes through OfferProgress.
 */
#include "world/localmap/scenery/MeshSwitcherQuestBehaviour.h"

#include "app/effects/MarkerManager.h"
#include "ui/framework/game/markers/ClickableMarkers.h"

void MeshSwitcherQuestBehaviour::OnEnable() {
  RegisterEvent<&MeshSwitcherQuestBehaviour::OnClaimed>();
  RegisterEvent<&MeshSwitcherQuestBehaviour::OnUpdated>();
  const Shared<RegionQuestData> quest = FindQuest();
  if (!quest) return;
  BuildEntries(*quest);
  if (!_shown) return SwitchMesh(quest->CurrentProgress());
  // Only what was claimed while the region was hidden is caught up with.
  const auto& milestones = quest->MilestoneDefinitions;
  // The milestone number is capped at the list's length. With milestones at 10, 30 and 60, two
  // claimed give a progress of 30, and none gives 0.
  const std::size_t claimed = std::min(static_cast<std::size_t>(quest->CurrentMilestone()), milestones.size());
  const std::int32_t progress = claimed == 0 ? 0 : milestones[claimed - 1]->Progress;
  // Only moves forward, so a mesh the player has already revealed by a tap is not taken back.
  if (IndexFor(progress) > *_shown) SwitchMesh(progress);
  OfferProgress(quest->CurrentProgress());
}

void MeshSwitcherQuestBehaviour::OnDisable() {
  UnregisterEvent<&MeshSwitcherQuestBehaviour::OnClaimed>();
  UnregisterEvent<&MeshSwitcherQuestBehaviour::OnUpdated>();
}

void MeshSwitcherQuestBehaviour::BuildEntries(const RegionQuestData& quest) {
  _entries.clear();
  for (std::size_t i = 0; i < MeshPerMilestone.size() && i <= quest.MilestoneDefinitions.size(); ++i) {
    _entries.push_back({i == 0 ? 0 : quest.MilestoneDefinitions[i - 1]->Progress, MeshPerMilestone[i]});
  }
  // The search in IndexFor relies on this order.
  std::ranges::stable_sort(_entries, {}, &ProgressMeshEntry::Progress);
}

std::size_t MeshSwitcherQuestBehaviour::IndexFor(std::int32_t progress) const {
  // With entries at 0, 20 and 50, a progress of 20 gives index 1 and 49 still gives 1.
  const auto reached =
      std::ranges::upper_bound(_entries, progress, {}, &ProgressMeshEntry::Progress) - _entries.begin();
  return reached == 0 ? 0 : reached - 1;
}

void MeshSwitcherQuestBehaviour::SwitchMesh(std::int32_t progress) {
  if (RequiresInteraction) DestroyOwnMarker();
  if (_entries.empty()) return;
  _shown = IndexFor(progress);
  for (const ProgressMeshEntry& entry : _entries) {
    // One object may stand for several milestones, so the objects are compared and not their
    // positions.
    if (entry.Mesh) entry.Mesh->SetActive(entry.Mesh == _entries[*_shown].Mesh);
  }
}

void MeshSwitcherQuestBehaviour::OnClaimed(const RegionModel::OnRegionClaimed& event) {
  if (event.QuestId == Key()) SwitchMesh(event.Progress);
}

void MeshSwitcherQuestBehaviour::OnUpdated(const RegionModel::OnRegionQuestUpdated& event) {
  if (event.QuestId == Key()) OfferProgress(event.Progress);
}

void MeshSwitcherQuestBehaviour::OfferProgress(std::int32_t progress) {
  // Without the need for a tap, unclaimed progress is not offered and waits for the claim. An
  // empty _shown means no mesh has been chosen yet, so there is nothing to compare with.
  if (!RequiresInteraction || !_shown || IndexFor(progress) == *_shown) return;
  const auto show = engine::Delegate<>([this, progress] { SwitchMesh(progress); }).OwnedBy(this);
  Context()->MarkerManager->CreateMarker<ProgressionMarkerBehaviour>(GetTransform(), {show});
}
