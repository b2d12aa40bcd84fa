/*
 * Holds the shared handling of offer trains together with its two uses, special offers and event
 * passes. The base part maps offer groups to train ids and reacts to trains that wait or are
 * tapped and to offers that are received or bought. The special offer part sends a train for each
 * group that qualifies and opens the shop on a tap. The pass part keeps a queue sorted by expiry
 * and sends one train from it at a time; OpenOffer calls the next one. Both parts reach the track
 * through SpawnOfferTrain.
 */
#include "world/spawners/OfferSpawners.h"

#include <algorithm>

#include "app/managers/MarkerManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/events/EventsModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/markers/station/TrainOfferMarkerBehaviour.h"
#include "world/trains/WorldTrainsBehaviour.h"

namespace {

/// The first one in its reward, or none.
Row<ContainerDefinition> ContainerOf(const SpecialOffer& pack, const Definitions& definitions) {
  // Other items in the reward are skipped; without a container the result is a null row, which
  // callers have to test.
  const std::optional<ItemVO> item = pack.Definition->Reward().First(ItemType::Container);
  return item ? definitions.Get<ContainerDefinition>(item->Value) : nullptr;
}

}  // namespace

void OfferSpawnerBehaviour::OnEnable() {
  RegisterEvent<&OfferSpawnerBehaviour::OnTrainClicked>();
  RegisterEvent<&OfferSpawnerBehaviour::OnTrainWaiting>();
  RegisterEvent<&OfferSpawnerBehaviour::OnOfferReceived>();
  RegisterEvent<&OfferSpawnerBehaviour::OnOfferPurchased>();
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
  // The sign tells the group id and the train id apart: group 7 has train -7. GroupOf expects the
  // negative one, while _trainIdPerOffer is keyed by the positive one.
  const std::int32_t trainId = -group.Definition->Id;
  // The last one may still be leaving; two trains of one id could not be told apart.
  if (GroupOf(trainId) || _worldTrains->FindAnyTrainById(trainId)) return;
  SpawnSpecialTrain({.InstanceId = trainId,
                     .Definition = FindTrainDefinition(definitionId, "Train"),
                     .ArticleId = articleId,
                     .Arrival = Context()->ServerTime() - sinceArrival,
                     .Expiry = group.Availability().ExpiresAt,
                     .AssignmentIndex = PortAssignmentIndex});
  _trainIdPerOffer[group.Definition->Id] = trainId;
}

// Searches by value, as the map is keyed by group. An id that isn't in it gives an empty result,
// and the train handlers then ignore the event.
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
  // No marker could be made, so the train waits without one; it can still be tapped itself.
  if (!marker) return;
  marker->Init(_markerSprite, train->Parameters.ExpirationTime, engine::Bind<&AIWorldTrain::OnTrainClick>(train.get()));
}

void OfferSpawnerBehaviour::OnTrainClicked(const AIEvents::OnVehicleClicked& event) {
  // A copy of the id, so it stays valid after the map entry is erased below.
  const std::optional<std::int32_t> groupId = GroupOf(event.InstanceId);
  if (!groupId || !IsTapOnWaitingTrain(event)) return;
  SendAway(event.InstanceId);
  _trainIdPerOffer.erase(*groupId);
  OpenOffer(*groupId);
}

void OfferSpawnerBehaviour::OnOfferReceived(const ShopModel::OnSpecialOfferReceivedEvent& event) {
  if (IsSuitableOffer(*event.SpecialOffer)) SpawnTrain(event.SpecialOffer);
}

void OfferSpawnerBehaviour::OnOfferPurchased(const ShopModel::OnSpecialOfferPurchasedEvent& event) {
  const auto entry = _trainIdPerOffer.find(event.GroupId);
  // SendAway returns false when the train isn't found, and then the entry is kept.
  if (entry != _trainIdPerOffer.end() && SendAway(entry->second)) _trainIdPerOffer.erase(entry);
}

// Special offers

bool SpecialOfferSpawnerBehaviour::IsFeatureOn() const {
  // A missing feature row counts as switched on; only a row that says so turns it off.
  const auto feature = Context()->Definitions().Find<GameFeatureDefinition>(SpecialOfferShipInPortFeatureId);
  return !feature || feature->Enabled;
}

void SpecialOfferSpawnerBehaviour::OnEnable() {
  // With the feature off no handler is registered, so an offer that is received brings no train.
  if (IsFeatureOn()) OfferSpawnerBehaviour::OnEnable();
}

bool SpecialOfferSpawnerBehaviour::IsSuitableOffer(const ShopSpecialOfferGroupData& group) const {
  for (const Shared<SpecialOffer>& pack : group.SpecialOffers) {
    // The first pack with a container decides for the whole group, even when its answer is no;
    // later packs aren't looked at.
    if (const auto container = ContainerOf(*pack, Context()->Definitions())) return container->HasSpecificTrains();
  }
  return false;
}

void SpecialOfferSpawnerBehaviour::SpawnTrains() {
  for (const auto& group : SuitableOffers()) SpawnTrain(group);
}

void SpecialOfferSpawnerBehaviour::SpawnTrain(const Shared<ShopSpecialOfferGroupData>& group) {
  // Narrower than IsSuitableOffer: a group can be suitable and still get no train because its shop
  // element differs.
  if (group->Definition->ShopElement != GuanoShopElement) return;
  // Both callers have checked IsSuitableOffer, so there is at least one pack. If the front pack
  // has a container, it is the one whose HasSpecificTrains was asked there.
  const Row<ContainerDefinition> container = ContainerOf(*group->SpecialOffers.front(), Context()->Definitions());
  if (!container) return;
  // At 12:00 the arrival is set to 11:00, so the train counts as long since arrived.
  SpawnOfferTrain(*group, container->SpecificTrains().front(), SpecialArticles::SpecialOffer, TimeSpan::FromHours(1));
}

void SpecialOfferSpawnerBehaviour::OpenOffer(std::int32_t) {
  // The group id isn't needed, as each of these offers leads to the same shop category.
  Context()->ScreenNavigatorManager->NavigateToShop(ShopCategoryOrder::SpecialOffer);
}

// Event passes

void PassOfferSpawnerBehaviour::OnEnable() {
  // The queue is filled and sorted before the handlers are registered, since SpawnTrains relies on
  // the earliest expiry being in front. Offers ending at 10:00, 12:00 and 11:00 end up as 10:00,
  // 11:00, 12:00.
  _offers = SuitableOffers();
  std::ranges::stable_sort(_offers, {}, [](const auto& group) { return group->Availability().ExpiresAt; });
  OfferSpawnerBehaviour::OnEnable();
}

bool PassOfferSpawnerBehaviour::IsSuitableOffer(const ShopSpecialOfferGroupData& group) const {
  const DateTime now = Context()->ServerTime();
  const SpecialOfferMetadata& about = group.Metadata();
  // A zero id means that the metadata names no milestone or no train, so the event isn't even
  // looked up.
  if (!group.IsGroupAvailableForPurchase(now) || about.UnlockedMilestoneId == 0 || about.SpecificTrainId == 0)
    return false;
  const Shared<EventData> event = Context()->GetModel<IEventsModel>()->GetByMilestoneId(about.UnlockedMilestoneId);
  return event && event->Availability().IsPlayable(now);
}

void PassOfferSpawnerBehaviour::SpawnTrains() {
  // Passes a copy of the shared pointer, because SpawnTrain erases that element from _offers while
  // still holding its argument by reference.
  if (!_offers.empty()) SpawnTrain(Shared<ShopSpecialOfferGroupData>(_offers.front()));
}

void PassOfferSpawnerBehaviour::SpawnTrain(const Shared<ShopSpecialOfferGroupData>& group) {
  SpawnOfferTrain(*group, group->Metadata().SpecificTrainId, SpecialArticles::Free, TimeSpan::FromSeconds(1));
  // Takes the offer out of the queue so that the next call moves on. For a received offer that was
  // never queued this does nothing.
  std::erase(_offers, group);
}

void PassOfferSpawnerBehaviour::OpenOffer(std::int32_t groupId) {
  const auto group = Context()->GetModel<IShopModel>()->GetSpecialOfferById(groupId);
  const Shared<EventData> event =
      group ? Context()->GetModel<IEventsModel>()->GetByMilestoneId(group->Metadata().UnlockedMilestoneId) : nullptr;
  if (event && event->Availability().IsValid(Context()->ServerTime())) {
    Context()->ScreenNavigatorManager->NavigateToEvent(event, "event_rewards_with_pass");
  }
  // Runs even when the group or its event is gone, so that one ended pass doesn't hold up the rest
  // of the queue.
  SpawnTrains();
}
