#pragma once
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Closing it accepts it, so the back key does not.
class DisclaimerPopupBehaviour : public GamePopupBehaviour {
 public:
  void OnClose() override;
  void OnBackButtonPressed() override {}

  BOOST_DESCRIBE_CLASS(DisclaimerPopupBehaviour, (GamePopupBehaviour), (), (), ())
};
