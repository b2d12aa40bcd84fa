/*
 * Closes a tutorial sequence by sending a final command and then ending the sequence's
 * transaction, and leads to the turntable after certain sequences.
 */
#include "ui/tutorial/actions/TutorialActionMarkSequenceAsCompleted.h"

#include "app/main/MainContext.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "model/player/GameModel.h"
#include "model/player/TutorialModel.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"

void TutorialActionMarkSequenceAsCompleted::Activate() {
  // Comes before any command is processed, so the processor is already injected for the one below.
  if (EnableNetworkProcessor) VornethBehavior<MainContext>::Context()->InjectNetworkProcessor();
  // A repeatable sequence sends only a dummy input, so its id is not reported as complete.
  if (IsRepeatable) {
    Context()->ProcessCommand(HeartbeatDummyInput{});
  } else {
    Context()->ProcessCommand(TutorialSequenceCompleteInput{Sequence->SequenceId});
  }
  Sequence->EndTransaction();
}

void TutorialActionMarkSequenceAsCompleted::GiveRewards() {
  if (std::ranges::count(TutorialModel::TRIGGER_REGION2_UNLOCK, Sequence->SequenceId) > 0) OpenTurntable();
}

void TutorialActionMarkSequenceAsCompleted::OpenTurntable() {
  Context()->ScreenNavigatorManager->NavigateToTurntableContainer();
}
