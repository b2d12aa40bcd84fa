#pragma once
#include "engine/time/DateTime.h"
#include "engine/ui/Image.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// A ring that runs empty by the server's clock, and hides then.
class TutorialTimerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> RadialLoadingImage;

  void StartTimer(float seconds);
  void StopTimer();
  float GetCurrentProgress(DateTime time) const;
  void Update() override;

 private:
  DateTime _startTime;
  float _duration = 0;

  BOOST_DESCRIBE_CLASS(TutorialTimerBehaviour, (), (RadialLoadingImage), (), ())
};
