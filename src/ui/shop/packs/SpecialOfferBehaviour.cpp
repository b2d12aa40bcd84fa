#include "ui/shop/packs/SpecialOfferBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/rewards/RewardUtils.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop2019/ChanceInfoTemporaryPopupBehaviour.h"

namespace {

/// The name of a pack of one container may hold the capacity of its train.
std::string HeaderOf(const OfferSpecialPackDefinition& pack) {
  std::int64_t containers = 0;
  for (const ItemVO& item : pack.Reward()) containers += item.Id == ItemType::Container ? item.Amount : 0;
  if (containers != 1) return LocalizationProvider::Translate(pack.NameLocaKey);
  return LocalizationProvider::Translate(pack.NameLocaKey,
                                         CardParts::FirstContainer(pack.Reward())->GetCapacity().first);
}

bool LeavesAnythingToChance(const ShopSpecialOfferGroupData& group, const Definitions& definitions) {
  for (const Shared<SpecialOffer>& offer : group.SpecialOffers) {
    for (const std::int32_t id : RewardUtils::Get(offer->Definition->Reward(), ItemType::Container)) {
      if (!definitions.Get<ContainerDefinition>(id)->HasSpecificTrains()) return true;
    }
  }
  return false;
}

}  // namespace

void SpecialOfferBehaviour::Init(const ShopSpecialOfferGroupData& group, const Row<ShopCategoryDefinition>& category,
                                 const engine::Ref<SpecialOfferPackBehaviour>& packPrefab) {
  _backgroundGradient->SetColors(category->BackgroundGradientColor(), category->BackgroundColor());
  InitHeader(group, category);
  _packs.ReturnAll();
  for (const Shared<SpecialOffer>& offer : group.SpecialOffers) _packs.Take(*_packsParent, packPrefab).Init(offer);
  _sizeFitter->RecalculateSize();
}

void SpecialOfferBehaviour::InitHeader(const ShopSpecialOfferGroupData& group,
                                       const Row<ShopCategoryDefinition>& category) {
  const DateTime end = group.Availability().ExpiresAt;
  if (group.SpecialOffers.size() == 1 && !group.SpecialOffers[0]->Definition->NameLocaKey.empty()) {
    _header->Init(category, end, HeaderOf(*group.SpecialOffers[0]->Definition));
  } else {
    _header->Init(category, end);
  }
  if (Context()->IsDebug()) _header->AppendDebugId(group.Definition->Id);
  if (LeavesAnythingToChance(group, Context()->Definitions())) {
    _header->SetHelp([] { Context()->PopupManager->Open<ChanceInfoTemporaryPopupBehaviour>(); });
  }
}

engine::Vector2 SpecialOfferBehaviour::GetSize(const ShopSpecialOfferGroupData& group,
                                               const SpecialOfferPackBehaviour& packPrefab) const {
  const std::vector packs(group.SpecialOffers.size(), SizeOfCard(packPrefab));
  return {_sizeFitter->GetSizeAlongAxis(packs), SizeOfCard(*this).y};
}

void StagedSpecialOfferBehaviour::Init(const ShopSpecialOfferGroupData& group,
                                       const Row<ShopCategoryDefinition>& category,
                                       const engine::Ref<SpecialOfferPackBehaviour>& packPrefab) {
  SpecialOfferBehaviour::Init(group, category, packPrefab);
  _mainBodySizeFitter->RecalculateSize();
}

engine::Vector2 StagedSpecialOfferBehaviour::GetSize(const ShopSpecialOfferGroupData& group,
                                                     const SpecialOfferPackBehaviour& packPrefab) const {
  return SpecialOfferBehaviour::GetSize(group, packPrefab) +
         engine::Vector2(_mainBodySizeFitter->Padding().Total(engine::Horizontal), 0);
}
