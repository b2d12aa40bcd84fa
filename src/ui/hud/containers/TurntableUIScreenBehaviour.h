#pragma once
#include "ui/framework/popups/UIScreenBehaviour.h"

/// Has no panels of its own: the popups bring them.
class TurntableUIScreenBehaviour : public UIScreenBehaviour {
  BOOST_DESCRIBE_CLASS(TurntableUIScreenBehaviour, (UIScreenBehaviour), (), (), ())
};
