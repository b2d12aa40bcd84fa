/*
 * Sends a tracking event when a tutorial step is deactivated, combining the step's text and index
 * with its sequence's id and version.
 */
#include "ui/tutorial/actions/TutorialActionSendAnalyticInfo.h"

#include "app/presentation/PresentationContext.h"
#include "backend/tracking/EventTracking.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"

void TutorialActionSendAnalyticInfo::Deactivate() {
  Context()->EventTracking().SendTutorialStepEvent(
      {Sequence->SequenceId, TextToSend.empty() ? Object().Name : TextToSend, StepIndex, Sequence->SequenceVersion});
}
