/*
 * Advertises shop offers with trains on the station's port track and turns what happens to those
 * trains into shop navigation. A subclass picks a group; SpawnOfferTrain then sends its train and
 * records the pair in _trainIdPerOffer. The event handlers work from that map: a waiting train
 * gets a marker, a tapped one leaves and opens its offer, and one whose offer was bought leaves.
 * The handlers are registered only between OnEnable and OnDisable, so OnEnable also settles
 * entries that went stale in between.
 */
#include "world/spawners/OfferSpawnerBehaviour.h"

#include "app/effects/MarkerManager.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "ui/framework/game/markers/station/TrainOfferMarkerBehaviour.h"
#include "world/trains/WorldTrainsBehaviour.h"

void OfferSpawnerBehaviour::OnEnable() {
  RegisterEvent<&OfferSpawnerBehaviour::OnTrainClicked>();
  RegisterEvent<&OfferSpawnerBehaviour::OnTrainWaiting>();
  RegisterEvent<&OfferSpawnerBehaviour::OnOfferReceived>();
  RegisterEvent<&OfferSpawnerBehaviour::OnOfferPurchased>();
  // What was bought while the station was hidden.
  std::erase_if(_trainIdPerOffer, [this](const auto& entry) {
    // A group the shop no longer knows counts as ended too. The entry is dropped even when
    // SendAway finds no train, unlike in OnOfferPurchased.
    const auto group = Context()->GetModel<IShopModel>()->GetSpecialOfferById(entry.first);
    if (group && group->IsGroupAvailableForPurchase(Context()->ServerTime())) return false;
    SendAway(entry.second);
    return true;
  });
}

void OfferSpawnerBehaviour::OnDisable() {
  UnregisterEvent<&OfferSpawnerBehaviour::OnTrainClicked>();
  UnregisterEvent<&OfferSpawnerBehaviour::OnTrainWaiting>();
  UnregisterEvent<&OfferSpawnerBehaviour::OnOfferReceived>();
  UnregisterEvent<&OfferSpawnerBehaviour::OnOfferPurchased>();
}

SpecialOfferGroupList OfferSpawnerBehaviour::SuitableOffers() const {
  auto groups = Context()->GetModel<IShopModel>()->GetAvailableSpecialOfferGroups(Context()->ServerTime());
  std::erase_if(groups, [this](const auto& group) { return !IsSuitableOffer(*group); });
  return groups;
}

void OfferSpawnerBehaviour::SpawnOfferTrain(const ShopSpecialOfferGroupData& group, std::int32_t definitionId,
                                            std::int32_t articleId, TimeSpan sinceArrival) {
  // Negating the group id keeps the train id below zero, as SpecialTrain::InstanceId demands:
  // group 42 gets train -42.
  const std::int32_t trainId = -group.Definition->Id;
  // The last one may still be leaving; two trains of one id could not be told apart.
  if (_worldTrains->FindAnyTrainById(trainId)) return;
  SpawnSpecialTrain({.InstanceId = trainId,
                     .Definition = FindTrainDefinition(definitionId, "Train"),
                     .ArticleId = articleId,
                     .Arrival = Context()->ServerTime() - sinceArrival,
                     .Expiry = group.Availability().ExpiresAt,
                     .AssignmentIndex = PortAssignmentIndex});
  _trainIdPerOffer[group.Definition->Id] = trainId;
}

// Asks the world as well as the map, since an entry alone doesn't prove that its train is still
// there.
bool OfferSpawnerBehaviour::HasActiveVehicles() const {
  return std::ranges::any_of(
      _trainIdPerOffer, [this](const auto& entry) { return _worldTrains->FindAnyTrainById(entry.second) != nullptr; });
}

std::optional<std::int32_t> OfferSpawnerBehaviour::GroupOf(std::int32_t trainId) const {
  for (const auto& [group, train] : _trainIdPerOffer) {
    if (train == trainId) return group;
  }
  return {};
}

void OfferSpawnerBehaviour::OnTrainWaiting(const AIEvents::OnVehicleWaitingForUnload& event) {
  const engine::Ref<AIWorldTrain> train = _worldTrains->FindTrainById(event.InstanceId);
  if (!train || !GroupOf(event.InstanceId)) return;
  const auto marker =
      Context()->MarkerManager->CreateMarker<TrainOfferMarkerBehaviour>(train->MainPivot()->GetTransform());
  if (!marker) return;
  // A tap on the marker is passed on to the train's own OnTrainClick, so both can be tapped.
  marker->Init(_markerSprite, train->Parameters.ExpirationTime, engine::Bind<&AIWorldTrain::OnTrainClick>(train.get()));
}

void OfferSpawnerBehaviour::OnTrainClicked(const AIEvents::OnVehicleClicked& event) {
  const std::optional<std::int32_t> groupId = GroupOf(event.InstanceId);
  if (!groupId || !IsTapOnWaitingTrain(event)) return;
  SendAway(event.InstanceId);
  // Erased before OpenOffer, because a subclass may spawn its next train from there and so change
  // the map.
  _trainIdPerOffer.erase(*groupId);
  OpenOffer(*groupId);
}

void OfferSpawnerBehaviour::OnOfferReceived(const ShopModel::OnSpecialOfferReceivedEvent& event) {
  if (IsSuitableOffer(*event.SpecialOffer)) SpawnTrain(event.SpecialOffer);
}

void OfferSpawnerBehaviour::OnOfferPurchased(const ShopModel::OnSpecialOfferPurchasedEvent& event) {
  const auto entry = _trainIdPerOffer.find(event.GroupId);
  // Without a train to send away the entry stays; OnEnable drops it once the group can't be
  // bought.
  if (entry != _trainIdPerOffer.end() && SendAway(entry->second)) _trainIdPerOffer.erase(entry);
}
