#pragma once
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenInitParameters.h"
#include "framework/application/VornethBehavior.h"

/// One screen of the world or of the interface. Its object is active while it is shown.
class ScreenBaseBehaviour : public VornethBehavior<PresentationContext> {
 public:
  ScreenEnum ScreenType = ScreenEnum::Station;

  virtual void Show(const ScreenDetails&) {}
  void SetActive(bool active) { Object().SetActive(active); }

  BOOST_DESCRIBE_CLASS(ScreenBaseBehaviour, (), (ScreenType), (), ())
};
