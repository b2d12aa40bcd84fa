/*
 * Makes the tutorial's step actions known to the engine as components, in a single call that takes
 * their types as template arguments. It creates no action and keeps no state.
 */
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

void RegisterUiTutorialActions() {
  // A new action needs two entries here: its header above, so that the type is declared, and its
  // name in this list. With the header alone the code still compiles, but this call does not
  // register the type.
  engine::RegisterComponents<
      TutorialActionClickOnObject, TutorialActionHighlightObject, TutorialActionInteractionFilter,
      TutorialActionInvertedInteractionFilter, TutorialActionManagePopup, TutorialActionMarkSequenceAsCompleted,
      TutorialActionNavigateToScreen, TutorialActionPlayerPrefsClear, TutorialActionProceedOnEvent,
      TutorialActionProceedOnTime, TutorialActionProceedWhenObjAvailable, TutorialActionSendAnalyticInfo,
      TutorialActionShowStoryDialog, TutorialActionTrainRide>();
}
