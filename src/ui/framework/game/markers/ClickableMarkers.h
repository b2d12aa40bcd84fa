#pragma once
#include "ui/framework/game/markers/MarkerBehaviour.h"

/// Base of the markers whose one argument is the click action.
class ClickableMarkerBehaviour : public MarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;
  BOOST_DESCRIBE_CLASS(ClickableMarkerBehaviour, (MarkerBehaviour), (), (), ())
};

class WarehouseMarkerBehaviour : public ClickableMarkerBehaviour {
  BOOST_DESCRIBE_CLASS(WarehouseMarkerBehaviour, (ClickableMarkerBehaviour), (), (), ())
};

class HeadquartersMarkerBehaviour : public ClickableMarkerBehaviour {
  BOOST_DESCRIBE_CLASS(HeadquartersMarkerBehaviour, (ClickableMarkerBehaviour), (), (), ())
};

/// Over the event building of the harbour.
class MarivoMarkerBehaviour : public ClickableMarkerBehaviour {
  BOOST_DESCRIBE_CLASS(MarivoMarkerBehaviour, (ClickableMarkerBehaviour), (), (), ())
};

/// Over something of a region that a quest has made ready to be built.
class ProgressionMarkerBehaviour : public ClickableMarkerBehaviour {
  BOOST_DESCRIBE_CLASS(ProgressionMarkerBehaviour, (ClickableMarkerBehaviour), (), (), ())
};
