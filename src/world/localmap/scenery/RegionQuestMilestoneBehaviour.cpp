/*
 * Keeps a cinematic point in step with the milestone of one quest. Enabling plays the current
 * milestone, and later quest events play a new one only when the number has changed. Clicks open
 * the quest log, and a claim sends a command to the context.
 */
#include "world/localmap/scenery/RegionQuestMilestoneBehaviour.h"

#include "app/screens/InputManager.h"
#include "app/screens/PopupManager.h"
#include "ui/popups/quests/QuestLogPopupBehaviour.h"
#include "world/camera/CinematicPoint.h"

void RegionQuestMilestoneBehaviour::OnEnable() {
  // Registered before the lookup, so that events still arrive when the quest is not known yet.
  RegisterEvent<&RegionQuestMilestoneBehaviour::OnQuestEvent>();
  const Shared<RegionQuestData> quest = FindQuest();
  if (!quest) return;
  _lastMilestone = quest->CurrentMilestone();
  DestroyOwnMarker();
  if (CinematicPoint) CinematicPoint->Play(_lastMilestone, false);
}

void RegionQuestMilestoneBehaviour::OnDisable() { UnregisterEvent<&RegionQuestMilestoneBehaviour::OnQuestEvent>(); }

void RegionQuestMilestoneBehaviour::OnQuestEvent(const RegionModel::IRegionQuestEvent& event) {
  if (event.QuestId != Key()) return;
  DestroyOwnMarker();
  // With 2 remembered, an event for 2 only removes the marker, while one for 3 plays 3 and
  // remembers it.
  if (event.Milestone != _lastMilestone && CinematicPoint) CinematicPoint->Play(event.Milestone, true);
  _lastMilestone = event.Milestone;
}

void RegionQuestMilestoneBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  if (Context()->InputManager->IsWorldObjectSelectable(pointer)) OnProgressionClicked();
}

void RegionQuestMilestoneBehaviour::OnClaimClicked() {
  Context()->ProcessCommand(CollectRegionQuestInput(Key()));
  DestroyOwnMarker();
}

void RegionQuestMilestoneBehaviour::OnProgressionClicked() {
  if (!FindQuest()) return;  // developers also visit regions that are not open yet
  Context()->PopupManager->Open<QuestLogPopupBehaviour>()->Init(RegionId, QuestType, JobLocationId);
}
