/*
 * Sends a train for special offers whose pack holds a container with specific trains. SpawnTrains
 * goes through the suitable groups, SpawnTrain reads the train from the container, and the base
 * class runs it until a tap opens the shop. A feature switch guards both the event handlers and
 * SpawnTrains.
 */
#include "world/spawners/SpecialOfferSpawnerBehaviour.h"

#include "app/screens/ScreenNavigatorManager.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/values/SpecialArticles.h"

namespace {

/// The first one in its reward, or none.
Row<ContainerDefinition> ContainerOf(const SpecialOffer& pack, const Definitions& definitions) {
  const std::optional<ItemVO> item = pack.Definition->Reward().First(ItemType::Container);
  return item ? definitions.Get<ContainerDefinition>(item->Value) : nullptr;
}

}  // namespace

bool SpecialOfferSpawnerBehaviour::IsFeatureOn() const {
  const auto feature = Context()->Definitions().Find<GameFeatureDefinition>(SpecialOfferShipInPortFeatureId);
  return !feature || feature->Enabled;
}

void SpecialOfferSpawnerBehaviour::OnEnable() {
  if (IsFeatureOn()) OfferSpawnerBehaviour::OnEnable();
}

bool SpecialOfferSpawnerBehaviour::IsSuitableOffer(const ShopSpecialOfferGroupData& group) const {
  for (const Shared<SpecialOffer>& pack : group.SpecialOffers) {
    // Returns at the first container found, whatever its answer; a group without containers is
    // unsuitable.
    if (const auto container = ContainerOf(*pack, Context()->Definitions())) return container->HasSpecificTrains();
  }
  return false;
}

void SpecialOfferSpawnerBehaviour::SpawnTrains() {
  // OnEnable's check covers just the handlers, so a direct call needs its own.
  if (!IsFeatureOn()) return;
  for (const auto& group : SuitableOffers()) SpawnTrain(group);
}

void SpecialOfferSpawnerBehaviour::SpawnTrain(const Shared<ShopSpecialOfferGroupData>& group) {
  if (group->Definition->ShopElement != GuanoShopElement) return;
  const Row<ContainerDefinition> container = ContainerOf(*group->SpecialOffers.front(), Context()->Definitions());
  // Suitability may rest on a later pack, so the front one can lack a container; then no train
  // comes.
  if (!container) return;
  // The first of the container's trains is shown, with its arrival an hour back.
  SpawnOfferTrain(*group, container->SpecificTrains().front(), SpecialArticles::SpecialOffer, TimeSpan::FromHours(1));
}

void SpecialOfferSpawnerBehaviour::OpenOffer(std::int32_t) {
  Context()->ScreenNavigatorManager->NavigateToShop(ShopCategoryOrder::SpecialOffer);
}
