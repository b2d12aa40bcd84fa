#pragma once
#include "ui/framework/game/markers/MarkerBehaviour.h"

/// Says that a place in the city can be upgraded, or has something to collect. Argument: true for the upgrade.
class CityLocationMarkerBehaviour : public MarkerBehaviour {
 public:
  bool IsUpgrade = false;

  void Init(const MarkerArgs& args) override {
    IsUpgrade = ArgumentAt<bool>(args, 0);
    SetMainImage(IsUpgrade ? UpgradeSprite : CollectSprite);
  }

 private:
  engine::Ref<engine::Sprite> UpgradeSprite, CollectSprite;

  BOOST_DESCRIBE_CLASS(CityLocationMarkerBehaviour, (MarkerBehaviour), (), (), (UpgradeSprite, CollectSprite))
};
