#pragma once
#include "ui/tutorial/TutorialActionBehaviourBase.h"

/// The camera follows the train that was sent last, once there is one.
class TutorialActionTrainRide : public TutorialActionBehaviourBase {
 public:
  float ArriveToDestinationInSec = 0;  ///< 0: at its own pace
  bool LetTrainRideContinueAfter = false;
  bool ZoomEnabled = true;

  void Activate() override { StartRoutine(Ride()); }
  void Deactivate() override;

 private:
  engine::Routine Ride();

  BOOST_DESCRIBE_CLASS(TutorialActionTrainRide, (TutorialActionBehaviourBase),
                       (ArriveToDestinationInSec, LetTrainRideContinueAfter, ZoomEnabled), (), ())
};
