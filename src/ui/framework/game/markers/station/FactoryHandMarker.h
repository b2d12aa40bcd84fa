#pragma once
#include "ui/framework/game/markers/ClickableMarkers.h"

/// Over the parcel of the next factory, when it can be built.
class FactoryHandMarker : public ClickableMarkerBehaviour {
  BOOST_DESCRIBE_CLASS(FactoryHandMarker, (ClickableMarkerBehaviour), (), (), ())
};
