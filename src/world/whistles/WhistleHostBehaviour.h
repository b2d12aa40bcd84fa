#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "model/whistles/WhistleModel.h"

class WhistleMarkerBehaviour;

enum class WhistleCategory { Port = 1, Region = 2, EventRegion = 3 };
BOOST_DESCRIBE_ENUM(WhistleCategory, Port, Region, EventRegion)

/// Shows the whistles of one category as markers, one every few seconds, and collects them on a tap. Those for a video
/// go when they expire, but never while one plays; the others wait. Where they stand is up to the derived class.
class WhistleHostBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Update() override;

 protected:
  using Anchor = engine::Ref<engine::Transform>;

  void TryInstantiateWhistle(const Shared<WhistleData>& whistle);
  void ForgetWhistles() { _instances.clear(); }

  virtual WhistleCategory Category() const = 0;
  virtual VideoRewardType Video() const = 0;
  /// Takes any free place, and gives where the marker stands; none when all are taken.
  virtual Anchor TakePlace() = 0;
  virtual void OnCollected(const Anchor& anchor) = 0;
  virtual void OnCancelled(const Anchor&) {}
  virtual void OnMarkerGone(const Anchor&) {}

 private:
  struct Instance {
    Shared<WhistleData> Whistle;
    Anchor Place;
    engine::Ref<WhistleMarkerBehaviour> Marker;
  };

  std::vector<Instance>::iterator FindInstance(const WhistleData& whistle);
  void CancelFirstExpired();
  void Collect(const Shared<WhistleData>& whistle);
  void CollectAfterVideo(const Shared<WhistleData>& whistle);
  void CollectAndRemove(const WhistleData& whistle);
  void ShowReward(const WhistleData& whistle);
  void DestroyMarker(const Anchor& anchor);

  std::vector<Instance> _instances;
  DateTime _nextSpawn;
};
