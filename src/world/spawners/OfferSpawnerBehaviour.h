#pragma once
#include <map>

#include "model/shop/ShopModel.h"
#include "world/spawners/SpecialTrainSpawnerBehaviour.h"

namespace engine {
class Sprite;
}

/// Base of those who advertise special offers with a train on the port track. It waits there until it is tapped, a pack
/// of its offer is bought, or the offer ends.
class OfferSpawnerBehaviour : public SpecialTrainSpawnerBehaviour {
 public:
  void OnEnable() override;
  void OnDisable() override;

  virtual void SpawnTrains() = 0;
  virtual bool IsSuitableOffer(const ShopSpecialOfferGroupData& group) const = 0;
  /// Until the last of its trains has left.
  bool HasActiveVehicles() const;

 protected:
  SpecialOfferGroupList SuitableOffers() const;
  /// Unless the group has its train already.
  void SpawnOfferTrain(const ShopSpecialOfferGroupData& group, std::int32_t definitionId, std::int32_t articleId,
                       TimeSpan sinceArrival);

  virtual void SpawnTrain(const Shared<ShopSpecialOfferGroupData>& group) = 0;
  /// Its train has been tapped, and is leaving.
  virtual void OpenOffer(std::int32_t groupId) = 0;

 private:
  std::optional<std::int32_t> GroupOf(std::int32_t trainId) const;
  void OnTrainWaiting(const AIEvents::OnVehicleWaitingForUnload& event);
  void OnTrainClicked(const AIEvents::OnVehicleClicked& event);
  void OnOfferReceived(const ShopModel::OnSpecialOfferReceivedEvent& event);
  void OnOfferPurchased(const ShopModel::OnSpecialOfferPurchasedEvent& event);

  engine::Ref<engine::Sprite> _markerSprite;
  std::map<std::int32_t, std::int32_t> _trainIdPerOffer;

  BOOST_DESCRIBE_CLASS(OfferSpawnerBehaviour, (SpecialTrainSpawnerBehaviour), (), (), (_markerSprite))
};
