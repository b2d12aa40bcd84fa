#pragma once
#include "world/spawners/OfferSpawnerBehaviour.h"

/// The train that an offer guarantees comes by; a tap leads to the shop.
class SpecialOfferSpawnerBehaviour : public OfferSpawnerBehaviour {
 public:
  static constexpr std::int32_t SpecialOfferShipInPortFeatureId = 21;
  static constexpr std::string_view GuanoShopElement = "power_guaranteed_d";

  void OnEnable() override;
  void SpawnTrains() override;
  bool IsSuitableOffer(const ShopSpecialOfferGroupData& group) const override;

 private:
  bool IsFeatureOn() const;
  void SpawnTrain(const Shared<ShopSpecialOfferGroupData>& group) override;
  void OpenOffer(std::int32_t groupId) override;

  BOOST_DESCRIBE_CLASS(SpecialOfferSpawnerBehaviour, (OfferSpawnerBehaviour), (), (), ())
};
