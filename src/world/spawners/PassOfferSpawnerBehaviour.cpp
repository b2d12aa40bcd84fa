/*
 * Sends the trains of event passes one by one, the pass that ends first in front. OnEnable fills
 * and sorts _offers, SpawnTrains takes the front one, and a tap comes back through OpenOffer,
 * which calls SpawnTrains again. A suitable offer received in the meantime gets its train at once,
 * without queueing.
 */
#include "world/spawners/PassOfferSpawnerBehaviour.h"

#include <algorithm>

#include "app/screens/ScreenNavigatorManager.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/events/EventsModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/popups/events/EventPopupTab.h"

void PassOfferSpawnerBehaviour::OnEnable() {
  _offers = SuitableOffers();
  // Stable, so offers that end at the same moment keep the shop's order.
  std::ranges::stable_sort(_offers, {}, [](const auto& group) { return group->Availability().ExpiresAt; });
  OfferSpawnerBehaviour::OnEnable();
}

bool PassOfferSpawnerBehaviour::IsSuitableOffer(const ShopSpecialOfferGroupData& group) const {
  const DateTime now = Context()->ServerTime();
  const SpecialOfferMetadata& about = group.Metadata();
  if (!group.IsGroupAvailableForPurchase(now) || about.UnlockedMilestoneId == 0 || about.SpecificTrainId == 0)
    return false;
  const Shared<EventData> event = Context()->GetModel<IEventsModel>()->GetByMilestoneId(about.UnlockedMilestoneId);
  // The pass must be on sale and its event playable too; an unknown milestone rules it out.
  return event && event->Availability().IsPlayable(now);
}

void PassOfferSpawnerBehaviour::SpawnTrains() {
  // The copy keeps the group alive and unchanged while SpawnTrain erases it from the queue.
  if (!_offers.empty()) SpawnTrain(Shared<ShopSpecialOfferGroupData>(_offers.front()));
}

void PassOfferSpawnerBehaviour::SpawnTrain(const Shared<ShopSpecialOfferGroupData>& group) {
  SpawnOfferTrain(*group, group->Metadata().SpecificTrainId, SpecialArticles::Free, TimeSpan::FromSeconds(1));
  std::erase(_offers, group);
}

void PassOfferSpawnerBehaviour::OpenOffer(std::int32_t groupId) {
  const auto group = Context()->GetModel<IShopModel>()->GetSpecialOfferById(groupId);
  const Shared<EventData> event =
      group ? Context()->GetModel<IEventsModel>()->GetByMilestoneId(group->Metadata().UnlockedMilestoneId) : nullptr;
  if (event && event->Availability().IsValid(Context()->ServerTime())) {
    Context()->ScreenNavigatorManager->NavigateToEvent(event, EventPopupTabs::RewardsWithPass);
  }
  SpawnTrains();
}
