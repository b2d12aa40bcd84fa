#pragma once
#include "ui/framework/game/markers/MarkerBehaviour.h"

/// Points at the parcel of the next factory.
class FactoryHandMarker : public MarkerBehaviour {
  BOOST_DESCRIBE_CLASS(FactoryHandMarker, (MarkerBehaviour), (), (), ())
};
