/*
 * Declares step actions that begin to wait in Activate and end the step themselves, differing in
 * what they wait for.
 */
#pragma once

#include "ui/tutorial/ReferencableTutorialObject.h"
#include "ui/tutorial/TutorialActionBehaviourBase.h"
#include "utils/scene/ReferencableTypes.h"

class TutorialActionProceedOnEvent : public TutorialActionBehaviourBase {
 public:
  ReferencableEvent EventType;

  void Activate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionProceedOnEvent, (TutorialActionBehaviourBase), (EventType), (), ())
};

/// By the server's clock.
class TutorialActionProceedOnTime : public TutorialActionBehaviourBase {
 public:
  std::int32_t Seconds = 0;
  // Added to Seconds, and may exceed 999: 1 and 1500 wait for 2.5 seconds.
  std::int32_t Milliseconds = 0;
  bool ShowTimer = false;

  void Activate() override;
  void Deactivate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionProceedOnTime, (TutorialActionBehaviourBase), (Seconds, Milliseconds, ShowTimer),
                       (), ())
};

// Looks its reference up repeatedly, so an object that is already there ends the step at the first
// look.
class TutorialActionProceedWhenObjAvailable : public TutorialActionBehaviourBase {
 public:
  ReferencableTutorialObject ObjectReference;

  void Activate() override;

 private:
  bool IsAvailable() const;

  BOOST_DESCRIBE_CLASS(TutorialActionProceedWhenObjAvailable, (TutorialActionBehaviourBase), (ObjectReference), (), ())
};
