/*
 * Declares the tutorial actions that press a button or restrict what can be pressed. Each finds
 * its target through a ReferencableTutorialObject when it takes effect, not when it is loaded.
 */
#pragma once

#include "engine/time/DateTime.h"
#include "ui/tutorial/ReferencableTutorialObject.h"
#include "ui/tutorial/TutorialActionBehaviourBase.h"

namespace engine {
class CanvasGroup;
}

/// Presses a button for the player.
class TutorialActionClickOnObject : public TutorialActionBehaviourBase {
 public:
  ReferencableTutorialObject InteractableObject;
  bool ProceedAfterClick = false;
  // Counted from activation on the server's clock; 0 submits without waiting for a frame.
  float ClickInSeconds = 0;

  void Activate() override;

 private:
  // Takes the moment to submit at, not a duration, so slow frames do not add up to a longer delay.
  engine::Routine ClickAt(DateTime time);

  BOOST_DESCRIBE_CLASS(TutorialActionClickOnObject, (TutorialActionBehaviourBase),
                       (InteractableObject, ProceedAfterClick, ClickInSeconds), (), ())
};

/// Only the target takes presses; without one, nothing does.
class TutorialActionInteractionFilter : public TutorialActionBehaviourBase {
 public:
  ReferencableTutorialObject InteractableObject;
  // When false, the step has to be ended by something other than the press.
  bool ProceedAfterInteraction = true;

  void Activate() override;
  void Deactivate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionInteractionFilter, (TutorialActionBehaviourBase),
                       (InteractableObject, ProceedAfterInteraction), (), ())
};

/// The controls of the target are off.
class TutorialActionInvertedInteractionFilter : public TutorialActionBehaviourBase {
 public:
  ReferencableTutorialObject NonInteractableObject;

  void Activate() override;
  void Deactivate() override;

 private:
  // Set only between Activate and Deactivate, and only if a target was found.
  engine::Ref<engine::CanvasGroup> _canvasGroup;
  // The group's own setting from before Activate; it has meaning only while the group is set.
  bool _originalInteractionState = true;

  BOOST_DESCRIBE_CLASS(TutorialActionInvertedInteractionFilter, (TutorialActionBehaviourBase), (NonInteractableObject),
                       (), ())
};
