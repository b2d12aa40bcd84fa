/*
 * Shows a special pack's contents as icons. The reward is grouped by kind, articles are dropped,
 * and the number of kinds left decides which root and state are used. If none is left, the pack's
 * own picture takes the place of a single icon.
 */
#include "ui/shop2019/rewards/ShopRewardItemIconsPanelBehaviour.h"

#include <fmt/format.h>

#include "app/presentation/AssetManager.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/trains/TrainModel.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "ui/shop/offers/OfferContents.h"
#include "ui/shop2019/ShopDetailPopup2019Behaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"

void ShopRewardItemIconsElementBehaviour::Init(const std::string& customIcon) {
  Icon->Sprite = Context()->AssetManager->GetSprite(customIcon);
}

void ShopRewardItemIconsElementBehaviour::Init(const ItemVO& item) {
  Icon->Sprite = ItemExtensions::GetVisuals(item, *Context()).Sprite;
}

void ShopRewardItemIconsPanelBehaviour::Init(const OfferSpecialPackDefinition& pack) {
  Cleanup();
  auto kinds = OfferContents::GroupByKind(pack.Reward());
  std::erase_if(kinds, [](const auto& kind) { return kind.Item.Id == ItemType::Article; });
  // Counted after the articles are gone, so that three kinds with one article among them use the
  // root for two.
  const engine::Ref<engine::Transform> root = ShowRootFor(kinds.size());
  for (const auto& kind : kinds) _elements.Take(root, ItemIconElementPrefab).Init(kind.Item);

  if (pack.UiOfferImage.empty()) {
    Log::Error(fmt::format("Pack id={} has no ui_offer_image set, custom article icon will be blank!", pack.Id));
  } else if (kinds.empty()) {
    // With no kinds the call above chose the root for three and more, so the root for one is
    // chosen here instead.
    _elements.Take(ShowRootFor(1), ItemIconElementPrefab).Init(pack.UiOfferImage);
  }
}

engine::Ref<engine::Transform> ShopRewardItemIconsPanelBehaviour::ShowRootFor(std::size_t count) {
  IconsCountStateMachine->SetState(count == 1 ? State1Icon : count == 2 ? State2Icons : State3AndMoreIcons);
  return count == 1 ? Root1Item : count == 2 ? Root2Items : Root3andMoreItems;
}
