/*
 * Keeps a region's scenery in step with its quest. On enabling, each behaviour looks up its quest
 * by region, type and job location and catches up with the state it finds. The mesh switcher and
 * the milestone behaviour then follow region events until they are disabled, ignoring those with
 * another quest's key. Meshes are chosen by progress thresholds, while the camera point goes by a
 * change in the milestone number. Markers on the map are the player's way to reveal progress or to
 * launch.
 */
#include "world/localmap/RegionQuestScenery.h"

#include "app/managers/MarkerManager.h"
#include "app/managers/PopupManager.h"
#include "engine/world/ParticleSystem.h"
#include "ui/framework/animation/SimpleAnimation.h"
#include "ui/framework/markers/BuildingMarkers.h"
#include "ui/popups/quests/QuestLogPopupBehaviour.h"
#include "world/animation/EventBuildingCustomAnimationBehaviour.h"
#include "world/camera/CinematicPoint.h"

Shared<RegionQuestData> RegionQuestScenery::FindQuest() const {
  return Context()->GetModel<IRegionModel>()->GetQuestById(Key());
}

void RegionQuestScenery::DestroyOwnMarker() { Context()->MarkerManager->DestroyMarker(GetTransform()); }

void MeshSwitcherQuestBehaviour::OnEnable() {
  RegisterEvent<&MeshSwitcherQuestBehaviour::OnClaimed>();
  RegisterEvent<&MeshSwitcherQuestBehaviour::OnUpdated>();
  // What was claimed while the region was hidden is caught up with here.
  const Shared<RegionQuestData> quest = FindQuest();
  if (!quest) return;
  BuildEntries(*quest);
  SwitchMesh(quest->CurrentProgress());
}

void MeshSwitcherQuestBehaviour::OnDisable() {
  UnregisterEvent<&MeshSwitcherQuestBehaviour::OnClaimed>();
  UnregisterEvent<&MeshSwitcherQuestBehaviour::OnUpdated>();
}

void MeshSwitcherQuestBehaviour::BuildEntries(const RegionQuestData& quest) {
  _entries.clear();
  // Meshes A, B and C with milestones at 10 and 30 give the entries 0:A, 10:B and 30:C. The
  // shorter list sets the end, so a surplus mesh gets no entry and is not switched at all.
  for (std::size_t i = 0; i < MeshPerMilestone.size() && i <= quest.MilestoneDefinitions.size(); ++i) {
    _entries.push_back({i == 0 ? 0 : quest.MilestoneDefinitions[i - 1]->Progress, MeshPerMilestone[i]});
  }
  // IndexFor searches by halves and needs ascending progress. Milestones with equal progress keep
  // their order, so the later one is shown.
  std::ranges::stable_sort(_entries, {}, &ProgressMeshEntry::Progress);
}

std::size_t MeshSwitcherQuestBehaviour::IndexFor(std::int32_t progress) const {
  // Finds the last entry whose progress has been reached. With 0, 10 and 30, a progress of 15
  // gives index 1 and exactly 30 gives index 2. No entries, or a progress below the first, gives
  // 0.
  const auto reached =
      std::ranges::upper_bound(_entries, progress, {}, &ProgressMeshEntry::Progress) - _entries.begin();
  return reached == 0 ? 0 : reached - 1;
}

void MeshSwitcherQuestBehaviour::SwitchMesh(std::int32_t progress) {
  // A waiting marker would offer progress that this switch replaces.
  if (RequiresInteraction) DestroyOwnMarker();
  if (_entries.empty()) return;
  _shown = IndexFor(progress);
  for (const ProgressMeshEntry& entry : _entries) {
    // Compares the objects and not the indices, so one that serves several milestones is not
    // switched off by its other entries.
    if (entry.Mesh) entry.Mesh->SetActive(entry.Mesh == _entries[_shown].Mesh);
  }
}

void MeshSwitcherQuestBehaviour::OnClaimed(const RegionModel::OnRegionClaimed& event) {
  if (event.QuestId == Key()) SwitchMesh(event.Progress);
}

void MeshSwitcherQuestBehaviour::OnUpdated(const RegionModel::OnRegionQuestUpdated& event) {
  // A marker is offered only if the tap would change the mesh: moving from 12 to 15 between
  // thresholds 10 and 30 does not.
  if (!RequiresInteraction || event.QuestId != Key() || IndexFor(event.Progress) == _shown) return;
  // The progress is copied because the event is gone by the time the player taps.
  const engine::Delegate<> show =
      engine::Delegate<>([this, progress = event.Progress] { SwitchMesh(progress); }).OwnedBy(this);
  Context()->MarkerManager->CreateMarker<ProgressionMarkerBehaviour>(GetTransform(), {show});
}

void RegionQuestButtonBehaviour::OnEnable() {
  if (_hasLaunched) return HideObjects();
  const Shared<RegionQuestData> quest = FindQuest();
  if (!quest || !quest->IsClaimed() || !HudMarkerAnchor) return;
  CreateLaunchButton(*Context(), *HudMarkerAnchor, LaunchButtonSprite,
                     engine::Bind<&RegionQuestButtonBehaviour::Launch>(this));
}

void RegionQuestButtonBehaviour::Launch() {
  Context()->MarkerManager->DestroyMarker(*HudMarkerAnchor);
  // Set before the animation begins, so enabling the object again in the middle of a launch hides
  // the objects and offers no second button.
  _hasLaunched = true;
  PlayAnimation();
}

void RegionQuestButtonBehaviour::PlayAnimation() {
  SimpleAnimationExtensions::Animate(Rocket, LaunchAnimation,
                                     engine::Bind<&RegionQuestButtonBehaviour::HideObjects>(this));
  if (!ParticleSystem) return;
  ParticleSystem->Clear();
  ParticleSystem->Play();
}

void RegionQuestButtonBehaviour::StopAnimation() {
  SimpleAnimationExtensions::OverwriteDefaultAnimationValues(Rocket, LaunchAnimation);
  SimpleAnimationExtensions::CancelAnimation(*Rocket);
  if (ParticleSystem) ParticleSystem->Stop();
}

void RegionQuestButtonBehaviour::HideObjects() {
  for (const auto& object : ObjectsToHideAfterLaunch) object->SetActive(false);
}

void RegionQuestMilestoneBehaviour::OnEnable() {
  RegisterEvent<&RegionQuestMilestoneBehaviour::OnQuestEvent>();
  const Shared<RegionQuestData> quest = FindQuest();
  if (!quest) return;
  // Remembered before any event arrives, so a later event with the same milestone does not play
  // the camera point again.
  _lastMilestone = quest->CurrentMilestone();
  DestroyOwnMarker();
  if (CinematicPoint) CinematicPoint->Play(_lastMilestone, false);
}

void RegionQuestMilestoneBehaviour::OnDisable() { UnregisterEvent<&RegionQuestMilestoneBehaviour::OnQuestEvent>(); }

void RegionQuestMilestoneBehaviour::OnQuestEvent(const RegionModel::IRegionQuestEvent& event) {
  if (event.QuestId != Key()) return;
  DestroyOwnMarker();
  // Compared before the field is overwritten below. An event without a new milestone still removes
  // the marker but leaves the camera point alone.
  if (event.Milestone != _lastMilestone && CinematicPoint) CinematicPoint->Play(event.Milestone, true);
  _lastMilestone = event.Milestone;
}

void RegionQuestMilestoneBehaviour::OnClaimClicked() {
  Context()->ProcessCommand(CollectRegionQuestInput(Key()));
  DestroyOwnMarker();
}

void RegionQuestMilestoneBehaviour::OnProgressionClicked() {
  Context()->PopupManager->Open<QuestLogPopupBehaviour>()->Init(RegionId, QuestType, JobLocationId);
}
