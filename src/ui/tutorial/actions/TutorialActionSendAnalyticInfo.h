#pragma once
#include <string>

#include "ui/tutorial/TutorialActionBehaviourBase.h"

/// Reports the end of its step.
class TutorialActionSendAnalyticInfo : public TutorialActionBehaviourBase {
 public:
  std::string TextToSend;  ///< empty: the name of the step
  std::int32_t StepIndex = 0;

  void Activate() override {}
  void Deactivate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionSendAnalyticInfo, (TutorialActionBehaviourBase), (TextToSend, StepIndex), (), ())
};
