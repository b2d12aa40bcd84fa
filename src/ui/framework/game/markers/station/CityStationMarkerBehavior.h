#pragma once
#include "ui/framework/game/markers/ClickableMarkers.h"

/// Shows while the city holds as many people as it can.
class CityStationMarkerBehavior : public ClickableMarkerBehaviour {
 public:
  void Update() override;

 private:
  engine::Ref<engine::SceneObject> MainPanel;
  BOOST_DESCRIBE_CLASS(CityStationMarkerBehavior, (ClickableMarkerBehaviour), (), (), (MainPanel))
};
