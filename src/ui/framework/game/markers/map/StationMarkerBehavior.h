#pragma once
#include "ui/framework/game/markers/ClickableMarkers.h"

/// The way home from a local map; it tells when something waits there.
class StationMarkerBehavior : public ClickableMarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  template <class E>
  void OnChanged(const E&) {
    EvaluateNotification();
  }
  void EvaluateNotification();

  engine::Ref<engine::SceneObject> NotificationPanel;
  BOOST_DESCRIBE_CLASS(StationMarkerBehavior, (ClickableMarkerBehaviour), (), (), (NotificationPanel))
};
