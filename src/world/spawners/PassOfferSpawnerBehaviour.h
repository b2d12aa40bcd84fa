#pragma once
#include "world/spawners/OfferSpawnerBehaviour.h"

/// The trains of event passes come one after the other; a tap leads to the pass and calls the next one.
class PassOfferSpawnerBehaviour : public OfferSpawnerBehaviour {
 public:
  void OnEnable() override;
  void SpawnTrains() override;
  bool IsSuitableOffer(const ShopSpecialOfferGroupData& group) const override;

 private:
  void SpawnTrain(const Shared<ShopSpecialOfferGroupData>& group) override;
  void OpenOffer(std::int32_t groupId) override;

  SpecialOfferGroupList _offers;  ///< still without a train, the one that ends first in front

  BOOST_DESCRIBE_CLASS(PassOfferSpawnerBehaviour, (OfferSpawnerBehaviour), (), (), ())
};
