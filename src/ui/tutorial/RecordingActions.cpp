/*
 * Records what a tutorial did: completion goes to the server as a command, the step's end goes to
 * tracking, and local preferences can be wiped. The completion action also ends the transaction of
 * its sequence.
 */
#include "ui/tutorial/RecordingActions.h"

#include "app/managers/ScreenNavigatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/login/TokenStorage.h"
#include "backend/tracking/EventTracking.h"
#include "engine/preferences/Preferences.h"
#include "model/player/GameModel.h"
#include "model/player/TutorialModel.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"

void TutorialActionMarkSequenceAsCompleted::Activate() {
  if (IsRepeatable) {
    // A repeatable sequence sends a heartbeat in place of its completion, so it is not marked as
    // done.
    Context()->ProcessCommand(HeartbeatDummyInput{});
  } else {
    Context()->ProcessCommand(TutorialSequenceCompleteInput{Sequence->SequenceId});
  }
  // Comes after the command, so that the command is processed before the transaction ends.
  Sequence->EndTransaction();
}

void TutorialActionMarkSequenceAsCompleted::GiveRewards() {
  if (std::ranges::count(TutorialModel::TRIGGER_REGION2_UNLOCK, Sequence->SequenceId) > 0) OpenTurntable();
}

void TutorialActionMarkSequenceAsCompleted::OpenTurntable() {
  Context()->ScreenNavigatorManager->NavigateToTurntableContainer();
}

void TutorialActionPlayerPrefsClear::Activate() {
  RememberMeTokenPlayerPrefsStorage storage;
  // Read before DeleteAll, which would take the token with it.
  const std::optional<std::string> token = storage.GetToken();
  engine::Engine::Get().GetPreferences().DeleteAll();
  if (token) storage.SaveToken(*token);
}

// Runs when the step is left, so a step still in progress is not reported.
void TutorialActionSendAnalyticInfo::Deactivate() {
  Context()->EventTracking().SendTutorialStepEvent(
      {Sequence->SequenceId, TextToSend.empty() ? Object().Name : TextToSend, StepIndex, Sequence->SequenceVersion});
}
