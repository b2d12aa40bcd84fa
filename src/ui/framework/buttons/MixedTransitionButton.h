#pragma once
#include "engine/ui/Button.h"

/// A button that shows its state by colour and by sprite at once.
class MixedTransitionButton : public engine::Button {
 protected:
  void ShowState(engine::ControlState state, bool atOnce) override;

  BOOST_DESCRIBE_CLASS(MixedTransitionButton, (engine::Button), (), (), ())
};
