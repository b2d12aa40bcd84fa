#pragma once
#include "ui/tutorial/TutorialActionBehaviourBase.h"

/// Forgets what this device remembers, except how to log in.
class TutorialActionPlayerPrefsClear : public TutorialActionBehaviourBase {
 public:
  void Activate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionPlayerPrefsClear, (TutorialActionBehaviourBase), (), (), ())
};
