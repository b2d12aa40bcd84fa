/*
 * Lays out a pack of containers in two places: big container icons with rarity and power in the
 * row, and the articles in the column. The base Init calls the two icon overrides while it builds
 * the card; the rarity and power items are then added by this class's own Init, and the title is
 * written again.
 */
#include "ui/shop2019/cards/SpecialOfferWideElementGuanoBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/shop/ShopModel.h"
#include "ui/shop/offers/OfferContents.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "ui/shop2019/cards/GenericSpecialOfferElementBehaviour.h"

void SpecialOfferWideElementGuanoBehaviour::Init(const Shared<SpecialOffer>& offer) {
  // The base Init returns all pooled elements, so the rarity and power items must be added after
  // it.
  SpecialOfferWideSingleContainerElementBehaviour::Init(offer);
  const OfferSpecialPackDefinition& pack = PackDefinition();
  CreateRarityAndPowerItems(pack.Reward());
  // Replaces the title set by the base Init, this time without a power or region figure.
  OfferDisplay::SetTitle(TitleRichText, LocalizationProvider::Translate(pack.NameLocaKey), pack.Id, *Context());
}

void SpecialOfferWideElementGuanoBehaviour::CreateBigIconsFromItems(const RewardVO& reward) {
  for (const auto& [item, count] : OfferContents::GroupByKind(reward)) {
    if (item.Id == ItemType::Container)
      _elements.Take(BigIconElementsRoot, BigContainerElementPrefab).Init(item, count);
  }
}

void SpecialOfferWideElementGuanoBehaviour::CreateRewardIcons(const RewardVO& reward, const TrainTraits&) {
  CreateArticleElements(reward, OfferPackElementsVerticalRoot);
}

void SpecialOfferWideElementGuanoBehaviour::CreateRarityAndPowerItems(const RewardVO& reward) {
  for (const auto& kind : OfferContents::GroupByKind(reward)) {
    if (kind.Item.Id != ItemType::Container) continue;
    const auto container = Context()->Definitions().Get<ContainerDefinition>(kind.Item.Value);
    const std::vector<std::int32_t>& trains = container->SpecificTrains();
    // Rarity and power are shown only if all listed trains are the same one. The search looks for
    // two unequal neighbours: 7, 7, 7 has none and passes, while 7, 7, 9 stops at 7 and 9 and is
    // skipped.
    if (trains.empty() || std::ranges::adjacent_find(trains, std::not_equal_to()) != trains.end()) continue;

    _elements.Take(OfferPackElementsRoot, RarityElementPrefab).Init(trains.front());
    _elements.Take(OfferPackElementsRoot, ContentSeparator);
    _elements.Take(OfferPackElementsRoot, CapacityElementPrefab)
        .Init(*Context()->Definitions().Get<TrainDefinition>(trains.front()), container->Power);
  }
}
