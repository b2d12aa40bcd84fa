/*
 * Lays out one group of special offers: colours, a header and a card for each pack. Init builds
 * the header before it takes the cards from the pool, and measures the row last. GetSizeRect works
 * out the same space from the prefab alone, so a size can be had before any card exists. The
 * staged variant adds an outer body around this layout and extends both steps.
 */
#include "ui/shop/packs/SpecialOfferBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/rewards/RewardUtils.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/offers/OfferContents.h"
#include "ui/shop2019/ChanceInfoTemporaryPopupBehaviour.h"

namespace {

// One container without specific trains, in any pack of the group, is enough for true. A group
// without containers gives false and gets no help button from InitHeader.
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
  // Cards of an earlier group go back to the pool first, or they would remain in the row.
  _packs.ReturnAll();
  for (const Shared<SpecialOffer>& offer : group.SpecialOffers) _packs.Take(_packsParent, packPrefab).Init(offer);
  // Has to follow the loop, since the width depends on the cards that are now in place.
  _sizeFitter->RecalculateSize();
}

void SpecialOfferBehaviour::InitHeader(const ShopSpecialOfferGroupData& group,
                                       const Row<ShopCategoryDefinition>& category) {
  // The category's plain header is the fallback. The debug id and the help button come afterwards
  // because they are added to whichever header was set.
  if (!TrySetCustomHeader(group, category)) _header->Init(category, group.Availability().ExpiresAt);
  if (Context()->IsDebug()) _header->AppendDebugId(group.Definition->Id);
  if (LeavesAnythingToChance(group, Context()->Definitions())) {
    _header->SetHelp([] { Context()->PopupManager->Open<ChanceInfoTemporaryPopupBehaviour>(); });
  }
}

bool SpecialOfferBehaviour::TrySetCustomHeader(const ShopSpecialOfferGroupData& group,
                                               const Row<ShopCategoryDefinition>& category) {
  // A pack's name can stand for the whole group only when it is the sole pack; with two or more
  // the category header is used.
  if (group.SpecialOffers.size() != 1) return false;
  const OfferSpecialPackDefinition& pack = *group.SpecialOffers.front()->Definition;
  if (pack.NameLocaKey.empty()) return false;

  // The name of a pack of one container may hold the capacity of its train.
  std::int64_t containers = 0;
  // Amounts are added, not entries: a single entry of two containers counts as 2, and the name
  // then gets no capacity argument. A sum of 1 means there is a container for GetFirstContainer to
  // find.
  for (const ItemVO& item : pack.Reward()) containers += item.Id == ItemType::Container ? item.Amount : 0;
  TextArguments arguments;
  if (containers == 1)
    arguments.emplace_back(OfferContents::GetFirstContainer(pack.Reward(), *Context())->GetCapacity().first);
  _header->Init(category, group.Availability().ExpiresAt, LocalizationProvider::Translate(pack.NameLocaKey, arguments));
  return true;
}

engine::Vector2 SpecialOfferBehaviour::GetSizeRect(const ShopSpecialOfferGroupData& group,
                                                   const SpecialOfferPackBehaviour& packPrefab) const {
  // Each pack is assumed to be as large as the prefab, so three packs become three equal sizes for
  // the fitter. The height comes from this behaviour itself, not from the packs.
  const std::vector packs(group.SpecialOffers.size(), CardParts::SizeOf(packPrefab));
  return {_sizeFitter->GetSizeAlongAxis(packs), CardParts::SizeOf(*this).y};
}

void StagedSpecialOfferBehaviour::Init(const ShopSpecialOfferGroupData& group,
                                       const Row<ShopCategoryDefinition>& category,
                                       const engine::Ref<SpecialOfferPackBehaviour>& packPrefab) {
  SpecialOfferBehaviour::Init(group, category, packPrefab);
  // The base Init has already fitted the row of packs; the body around it is measured second
  // because it encloses that result.
  _mainBodySizeFitter->RecalculateSize();
}

engine::Vector2 StagedSpecialOfferBehaviour::GetSizeRect(const ShopSpecialOfferGroupData& group,
                                                         const SpecialOfferPackBehaviour& packPrefab) const {
  // Only the width grows: a row of 900 with a total horizontal padding of 40 gives 940, at an
  // unchanged height.
  return SpecialOfferBehaviour::GetSizeRect(group, packPrefab) +
         engine::Vector2(_mainBodySizeFitter->Padding().Total(engine::Horizontal), 0);
}
