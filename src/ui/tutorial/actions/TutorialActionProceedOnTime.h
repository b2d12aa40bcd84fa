/*
 * Declares a tutorial step that advances after a delay and can show a timer.
 */
#pragma once
#include "ui/tutorial/TutorialActionBehaviourBase.h"

/// By the server's clock.
class TutorialActionProceedOnTime : public TutorialActionBehaviourBase {
 public:
  std::int32_t Seconds = 0;
  // Added to Seconds, so 1 and 250 wait 1.25 seconds.
  std::int32_t Milliseconds = 0;
  bool ShowTimer = false;

  void Activate() override;
  void Deactivate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionProceedOnTime, (TutorialActionBehaviourBase), (Seconds, Milliseconds, ShowTimer),
                       (), ())
};
