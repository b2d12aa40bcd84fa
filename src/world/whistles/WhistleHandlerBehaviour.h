/*
 * Ties the general whistle logic to the spawners of one region, which are looked up by its id.
 */
#pragma once
#include "world/whistles/WhistleHostBehaviour.h"

/// The whistles of a region, on the spawners that have its id.
class WhistleHandlerBehaviour : public WhistleHostBehaviour {
 public:
  std::int32_t RegionId = 0;
  // The base asks the model for whistles by the number of this category, which is 2 unless set
  // otherwise.
  WhistleCategory WhistlePlacementCategory = WhistleCategory::Region;

  void OnEnable() override;
  void OnDestroy() override;

 private:
  WhistleCategory Category() const override { return WhistlePlacementCategory; }
  VideoRewardType Video() const override { return VideoRewardType::WhistleEventRegion; }
  Anchor TakePlace() override;
  void OnCollected(const Anchor& anchor) override;
  void OnCancelled(const Anchor& anchor) override;

  BOOST_DESCRIBE_CLASS(WhistleHandlerBehaviour, (), (RegionId, WhistlePlacementCategory), (), ())
};
