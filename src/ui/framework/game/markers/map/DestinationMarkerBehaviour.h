/*
 * Declares the map marker of a destination, which adds a train limit with its countdown to the
 * trip display of its base. Init must supply the destination; until then the refreshing methods do
 * nothing.
 */
#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/game/markers/map/TripTargetMarkerBehaviour.h"

/// Arguments: the destination, the click action.
class DestinationMarkerBehaviour : public TripTargetMarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;
  void OnEnable() override;
  void OnDisable() override;
  void Update() override;

 private:
  // Called by the base class for trip events, so it covers the trip state only, not the name or
  // article.
  void Refresh() override;
  void OnFloatingStateChanged(bool value) override;
  void UpdateArticleSprite();
  void UpdateName();

  engine::Ref<engine::Image> DestinationArticle;
  engine::Ref<engine::Image> RadialArticle;  ///< fills while the destination recovers
  engine::Ref<engine::Text> DestinationName;

  Shared<DestinationData> _destinationData;
  // True while DestinationName holds a countdown instead of the translated name.
  bool _isShownTrainLimitCountdown = false;

  BOOST_DESCRIBE_CLASS(DestinationMarkerBehaviour, (TripTargetMarkerBehaviour), (), (),
                       (DestinationArticle, RadialArticle, DestinationName))
};
