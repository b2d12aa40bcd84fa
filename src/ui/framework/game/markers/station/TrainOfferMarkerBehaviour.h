/*
 * Declares a marker that needs no Update of its own, since a separate component counts down to the
 * moment given to Init.
 */
#pragma once
#include "ui/framework/game/markers/MarkerBehaviour.h"

class CountdownBehaviour;

/// Over a train that brings an offer.
class TrainOfferMarkerBehaviour : public MarkerBehaviour {
 public:
  using MarkerBehaviour::Init;
  void Init(const engine::Ref<engine::Sprite>& sprite, DateTime expiresAt, engine::Delegate<> onClick);

 private:
  engine::Ref<CountdownBehaviour> _countdown;
  BOOST_DESCRIBE_CLASS(TrainOfferMarkerBehaviour, (MarkerBehaviour), (), (), (_countdown))
};
