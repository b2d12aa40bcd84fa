#pragma once

#include <string>

#include "ui/tutorial/TutorialActionBehaviourBase.h"

/// Sends all that the player did in the sequence, and with it that the sequence is done.
class TutorialActionMarkSequenceAsCompleted : public TutorialActionBehaviourBase {
 public:
  /// It is not remembered, and may run again.
  bool IsRepeatable = false;

  void Activate() override;
  /// After the lesson of the second region, its containers are opened.
  void GiveRewards();
  void OpenTurntable();

  BOOST_DESCRIBE_CLASS(TutorialActionMarkSequenceAsCompleted, (TutorialActionBehaviourBase),
                       (IsRepeatable, GiveRewards, OpenTurntable), (), ())
};

/// Forgets what this device remembers, except how to log in.
class TutorialActionPlayerPrefsClear : public TutorialActionBehaviourBase {
 public:
  void Activate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionPlayerPrefsClear, (TutorialActionBehaviourBase), (), (), ())
};

/// Reports the end of its step.
class TutorialActionSendAnalyticInfo : public TutorialActionBehaviourBase {
 public:
  std::string TextToSend;  ///< empty: the name of the step
  std::int32_t StepIndex = 0;

  void Activate() override {}
  void Deactivate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionSendAnalyticInfo, (TutorialActionBehaviourBase), (TextToSend, StepIndex), (), ())
};
