/*
 * Registers the tutorial's components with the engine in three calls: what runs a tutorial, what
 * it draws on the screen, and the actions of its steps. It takes no arguments and keeps no state
 * of its own.
 */
#include "ui/tutorial/RegisterTutorial.h"

#include "ui/tutorial/HoleImages.h"
#include "ui/tutorial/TutorialClickableMaskBehavior.h"
#include "ui/tutorial/TutorialManagerBehavior.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"
#include "ui/tutorial/TutorialTimerBehaviour.h"
#include "ui/tutorial/TutorialTriggerBehaviour.h"
#include "ui/tutorial/actions/TutorialActionClickOnObject.h"
#include "ui/tutorial/actions/TutorialActionHighlightObject.h"
#include "ui/tutorial/actions/TutorialActionInteractionFilter.h"
#include "ui/tutorial/actions/TutorialActionInvertedInteractionFilter.h"
#include "ui/tutorial/actions/TutorialActionManagePopup.h"
#include "ui/tutorial/actions/TutorialActionMarkSequenceAsCompleted.h"
#include "ui/tutorial/actions/TutorialActionNavigateToScreen.h"
#include "ui/tutorial/actions/TutorialActionPlayerPrefsClear.h"
#include "ui/tutorial/actions/TutorialActionProceedOnEvent.h"
#include "ui/tutorial/actions/TutorialActionProceedOnTime.h"
#include "ui/tutorial/actions/TutorialActionProceedWhenObjAvailable.h"
#include "ui/tutorial/actions/TutorialActionSendAnalyticInfo.h"
#include "ui/tutorial/actions/TutorialActionShowStoryDialog.h"
#include "ui/tutorial/actions/TutorialActionTrainRide.h"

void RegisterTutorial() {
  engine::RegisterComponents<TutorialManagerBehavior, TutorialABTestBehaviour, TutorialSequenceBehaviour,
                             TutorialTriggerBehaviour>();
  // The hole images belong here because they are components in their own right, each a graphic
  // with described properties.
  engine::RegisterComponents<TutorialHandBehavior, TutorialClickableMaskBehavior, TutorialTimerBehaviour,
                             UICircularHoleImage, UIRoundedHoleImage>();
  // Each action is a component of its own type, so a new one has to be added to this list by name;
  // registering the sequence does not name them.
  engine::RegisterComponents<
      TutorialActionClickOnObject, TutorialActionInteractionFilter, TutorialActionInvertedInteractionFilter,
      TutorialActionProceedOnEvent, TutorialActionProceedOnTime, TutorialActionProceedWhenObjAvailable,
      TutorialActionHighlightObject, TutorialActionShowStoryDialog, TutorialActionManagePopup,
      TutorialActionNavigateToScreen, TutorialActionTrainRide, TutorialActionMarkSequenceAsCompleted,
      TutorialActionPlayerPrefsClear, TutorialActionSendAnalyticInfo>();
}
