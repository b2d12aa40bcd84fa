#pragma once
#include "engine/scene/Component.h"

/// A press on its object does not count for the location of the map that it belongs to.
class IgnoreInteraction : public engine::Component {
  BOOST_DESCRIBE_CLASS(IgnoreInteraction, (), (), (), ())
};
