/*
 * Fills three separate badges from a container definition: the region, the capacity and the rarity
 * of its trains. The region badge tries several sources in turn, while the rarity badge picks one
 * train to speak for the container.
 */
#include "ui/shop/cards/TrainBadges.h"

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/RarityDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/player/PlayerModel.h"
#include "ui/shop/cards/CardParts.h"

void RegionBadgeBehaviour::Init(const ContainerDefinition& container) {
  // Cleared first, since several paths below set nothing and would leave an earlier container's
  // region standing.
  _regionText->Value = "";
  if (!container.AreSameRegion()) return;
  // The container's own regions come first, then the region of its first specific train, then that
  // of the player. The first entry can stand for the rest because AreSameRegion held.
  if (container.HasRegionTrains() && TrySetRegion(container.TrainRegions().front())) return;
  if (container.HasSpecificTrains() &&
      TrySetRegion(Context()->Definitions().Get<TrainDefinition>(container.SpecificTrains().front())->Region)) {
    return;
  }
  if (const auto region = Context()->GetModel<IPlayerModel>()->Region()) TrySetRegion(region->Ordering);
}

bool RegionBadgeBehaviour::TrySetRegion(std::int32_t region) {
  // A false result sends Init on to its next source.
  if (region < 1 || region == EventTrainRegion) return false;
  _regionText->Value = std::to_string(region);
  return true;
}

void CapacityBadgeBehaviour::Init(const ContainerDefinition& container) {
  const auto [least, most] = container.GetCapacity();
  // Least 5 and most 8 give "5/8", 5 and 0 give "5", and a least of 0 gives an empty text.
  _capacityText->Value = least < 1 ? "" : std::to_string(least) + (most != 0 ? "/" + std::to_string(most) : "");
  if (least >= 1) CardParts::Show(_capacityLabel, _displayLabel);
}

void RarityBadgeBehaviour::Init(const ContainerDefinition& container) {
  // Past this check, a TrainId of 0 means that there are specific trains, which front() below
  // relies on.
  if (container.TrainId == 0 && !container.HasSpecificTrains()) return Object().SetActive(false);
  const Definitions& definitions = Context()->Definitions();
  const auto train =
      definitions.Get<TrainDefinition>(container.TrainId != 0 ? container.TrainId : container.SpecificTrains().front());
  const auto rarity = definitions.Get<RarityDefinition>(static_cast<std::int32_t>(train->Rarity));
  _rarityImage->Sprite = Context()->AssetManager->GetSprite(rarity->SpriteId);
  _rarityLabel->Value =
      LocalizationProvider::Translate(rarity->LocaKey) + " " + LocalizationProvider::Translate("GUI249");
}
