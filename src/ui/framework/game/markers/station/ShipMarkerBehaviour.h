#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/game/markers/MarkerBehaviour.h"

struct ShipData;

/// Over a ship in the harbour: how long its offer lasts, and whether its cargo is there.
class ShipMarkerBehaviour : public MarkerBehaviour {
 public:
  using MarkerBehaviour::Init;
  void Init(Shared<ShipData> shipData, engine::Delegate<> onClickAction);
  void Update() override;

 private:
  void Refresh();

  engine::Ref<engine::Image> BackgroundImageClickable, BackgroundImageProgress, OfferInProgressImage;
  engine::Ref<engine::Text> RemainingTimeText;
  engine::Ref<engine::Sprite> OfferActivatedSprite, CargoReadySprite;
  Shared<ShipData> _shipData;

  BOOST_DESCRIBE_CLASS(ShipMarkerBehaviour, (MarkerBehaviour), (), (),
                       (BackgroundImageClickable, BackgroundImageProgress, OfferInProgressImage, RemainingTimeText,
                        OfferActivatedSprite, CargoReadySprite))
};
