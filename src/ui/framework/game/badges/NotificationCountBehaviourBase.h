/*
 * Draws a number as a badge and ties its evaluation to being enabled. OnEnable has the derived
 * class work out the number and then calls the hook for subscribing; OnDisable calls the opposite
 * hook.
 */
#pragma once
#include <string>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// Base of the badges that work their number out from the models themselves.
class NotificationCountBehaviourBase : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> Counter;
  engine::Ref<engine::Image> BackgroundImage;
  bool ShowExclamationMarkOnly = false;

  /// Below 1 nothing is shown.
  void SetNumber(int value) {
    const bool isShown = value > 0;
    BackgroundImage->SetEnabled(isShown);
    Counter->Object().SetActive(isShown);
    // The mark replaces the number: 7 gives "7", or "!" with ShowExclamationMarkOnly.
    Counter->Value = !isShown ? "" : ShowExclamationMarkOnly ? "!" : std::to_string(value);
  }

  virtual void EvaluateBehaviour() = 0;

  void OnEnable() override {
    // Evaluated on each enabling, since changes may have been missed while the badge was off.
    EvaluateBehaviour();
    OnRegisterEvents();
  }
  void OnDisable() override { OnUnregisterEvents(); }

 protected:
  virtual void OnRegisterEvents() {}
  virtual void OnUnregisterEvents() {}

  BOOST_DESCRIBE_CLASS(NotificationCountBehaviourBase, (), (Counter, BackgroundImage, ShowExclamationMarkOnly), (), ())
};
