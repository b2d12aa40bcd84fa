#pragma once
#include "world/whistles/WhistleHostBehaviour.h"

class AIAssignmentBehaviour;
class PlayerStationPlatformBehaviour;

/// The whistles on the station's platforms. Each one that is collected sends a train through the station.
class WhistleManagerBehaviour : public WhistleHostBehaviour {
 public:
  struct PlatformAnchorPair {
    engine::Ref<PlayerStationPlatformBehaviour> Platform;
    engine::Ref<engine::Transform> MarkerTransform;
    BOOST_DESCRIBE_CLASS(PlatformAnchorPair, (), (Platform, MarkerTransform), (), ())
  };

  std::vector<PlatformAnchorPair> PlatformAnchorPairs;
  /// The train takes the first free one.
  std::vector<engine::Ref<AIAssignmentBehaviour>> WhistleAIAssignements;
  std::vector<std::int32_t> SpawnableVehicleDefinitionIds;

  void Start() override;

 private:
  WhistleCategory Category() const override { return WhistleCategory::Port; }
  VideoRewardType Video() const override { return VideoRewardType::Whistle; }
  Anchor TakePlace() override;
  void OnCollected(const Anchor&) override;
  void OnMarkerGone(const Anchor& anchor) override;
  void OnWhistleAdded(const WhistleModel::OnWhistleAddedEvent& event);

  BOOST_DESCRIBE_CLASS(WhistleManagerBehaviour, (),
                       (PlatformAnchorPairs, WhistleAIAssignements, SpawnableVehicleDefinitionIds), (), ())
};
