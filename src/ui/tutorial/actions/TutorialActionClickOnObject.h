/*
 * Declares an action that acts in the player's place, after a delay that starts when the step
 * activates it.
 */
#pragma once
#include "engine/time/DateTime.h"
#include "ui/tutorial/ReferencableTutorialObject.h"
#include "ui/tutorial/TutorialActionBehaviourBase.h"

/// Presses a button for the player.
class TutorialActionClickOnObject : public TutorialActionBehaviourBase {
 public:
  ReferencableTutorialObject InteractableObject;
  bool ProceedAfterClick = false;
  // Measured by the motion clock; with 0 the routine does not wait for a frame.
  float ClickInSeconds = 0;

  void Activate() override;

 private:
  engine::Routine ClickAt(DateTime time);

  BOOST_DESCRIBE_CLASS(TutorialActionClickOnObject, (TutorialActionBehaviourBase),
                       (InteractableObject, ProceedAfterClick, ClickInSeconds), (), ())
};
