#pragma once
#include "engine/scene/Component.h"

/// Only marks a tooltip in the scenes.
class TooltipBehaviour : public engine::Component {
  BOOST_DESCRIBE_CLASS(TooltipBehaviour, (), (), (), ())
};
