/*
 * Triggers the presenter's periodic check by counting frames, with no timer of its own.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "app/presentation/StationPresenter.h"
#include "engine/frame/Time.h"
#include "framework/application/VornethBehavior.h"

/// Lets the station's presenter look around every few seconds.
class StationManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Update() override {
    // At 60 frames a second this is about every 4.9 seconds; a lower frame rate stretches it.
    if (engine::Time::FrameCount() % 293 == 0) Context()->StationPresenter->Update();
  }
  BOOST_DESCRIBE_CLASS(StationManagerBehaviour, (), (), (), ())
};
