/*
 * Makes the tutorial's manager, sequences, triggers, timer, hand, clickable mask and hole images
 * known to the engine in one call that takes no arguments.
 */
#include "ui/tutorial/HoleImages.h"
#include "ui/tutorial/TutorialClickableMaskBehavior.h"
#include "ui/tutorial/TutorialHandBehavior.h"
#include "ui/tutorial/TutorialManagerBehavior.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"
#include "ui/tutorial/TutorialTimerBehaviour.h"
#include "ui/tutorial/TutorialTriggerBehaviour.h"

void RegisterUiTutorial() {
  engine::RegisterComponents<TutorialABTestBehaviour, TutorialClickableMaskBehavior, TutorialHandBehavior,
                             TutorialManagerBehavior, TutorialSequenceBehaviour, TutorialTimerBehaviour,
                             TutorialTriggerBehaviour, UICircularHoleImage, UIRoundedHoleImage>();
}
