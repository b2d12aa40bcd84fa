#include "ui/tutorial/RegisterTutorial.h"

#include "ui/tutorial/HoleImages.h"
#include "ui/tutorial/InputActions.h"
#include "ui/tutorial/RecordingActions.h"
#include "ui/tutorial/ShowingActions.h"
#include "ui/tutorial/TutorialManagerBehavior.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"
#include "ui/tutorial/TutorialTriggerBehaviour.h"
#include "ui/tutorial/WaitingActions.h"

void RegisterTutorial() {
  engine::RegisterComponents<TutorialManagerBehavior, TutorialABTestBehaviour, TutorialSequenceBehaviour,
                             TutorialTriggerBehaviour>();
  engine::RegisterComponents<TutorialHandBehavior, TutorialClickableMaskBehavior, TutorialTimerBehaviour,
                             UICircularHoleImage, UIRoundedHoleImage>();
  engine::RegisterComponents<
      TutorialActionClickOnObject, TutorialActionInteractionFilter, TutorialActionInvertedInteractionFilter,
      TutorialActionProceedOnEvent, TutorialActionProceedOnTime, TutorialActionProceedWhenObjAvailable,
      TutorialActionHighlightObject, TutorialActionShowStoryDialog, TutorialActionManagePopup,
      TutorialActionNavigateToScreen, TutorialActionTrainRide, TutorialActionMarkSequenceAsCompleted,
      TutorialActionPlayerPrefsClear, TutorialActionSendAnalyticInfo>();
}
