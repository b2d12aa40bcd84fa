#pragma once
#include "ui/tutorial/TutorialActionBehaviourBase.h"

/// Sends all that the player did in the sequence, and with it that the sequence is done.
class TutorialActionMarkSequenceAsCompleted : public TutorialActionBehaviourBase {
 public:
  /// Makes sure first that the game server learns of commands.
  bool EnableNetworkProcessor = false;
  /// It is not remembered, and may run again.
  bool IsRepeatable = false;

  void Activate() override;
  /// After the lesson of the second region, its containers are opened.
  void GiveRewards();
  void OpenTurntable();

  BOOST_DESCRIBE_CLASS(TutorialActionMarkSequenceAsCompleted, (TutorialActionBehaviourBase),
                       (EnableNetworkProcessor, IsRepeatable, GiveRewards, OpenTurntable), (), ())
};
