/*
 * Fills a card with one view for each reward item that has a matching template. Init returns the
 * old views to the pool, then asks a TypeIterator for the place and template of each item in turn.
 * The view taken from the pool fills itself from the item.
 */
#include "ui/shop2019/rewards/ShopOfferRewardCustomizer.h"

#include <fmt/format.h>

#include "backend/localization/LocalizationProvider.h"
#include "model/trains/TrainModel.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "ui/framework/texts/NumberExtensions.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop2019/ShopDetailPopup2019Behaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"

void ShopOfferRewardBehaviour::Init(const ItemVO& item) {
  const ItemVisualData visuals = ItemExtensions::GetVisuals(item, *Context());
  const std::string name = LocalizationProvider::Translate(visuals.Name);
  if (Image) Image->Sprite = visuals.Sprite;
  OfferDisplay::SetText(Name, name);
  if (Description) Description->Value = LocalizationProvider::Translate(visuals.Description);
  OfferDisplay::SetText(Amount,
                        item.Amount == 1 && UseNameIfAmountIsOne ? name : NumberExtensions::Humanize(item.Amount, ""));
}

auto ShopOfferRewardCustomizer::TypeIterator::GetNext(ItemType type) -> const RewardVisualizer* {
  auto pair = std::ranges::find(_rewardTypes, type, &TypeVisualiserPair::Type);
  if (pair == _rewardTypes.end()) pair = std::ranges::find(_rewardTypes, ItemType::None, &TypeVisualiserPair::Type);
  // An empty list counts as missing even if a None pair exists, and the check keeps size() - 1
  // below from wrapping around.
  if (pair == _rewardTypes.end() || pair->RewardVisualizers.empty()) {
    Log::Error(fmt::format("There is no reward type defined in the inspector for '{}'",
                           boost::describe::enum_to_string(type, "?")),
               "ShopOfferRewardCustomizer");
    return nullptr;
  }
  // A new type starts at 0 in the map. With two visualizers, the third item of a type gets index
  // min(2, 1) = 1, the last one again.
  return &pair->RewardVisualizers[std::min(_iterator[type]++, pair->RewardVisualizers.size() - 1)];
}

void ShopOfferRewardCustomizer::Init(const RewardVO& reward) {
  CleanUp();
  // Made anew for each fill, so the counts start at zero. It refers to RewardTypes and must not
  // outlive it.
  TypeIterator visualizers(RewardTypes);
  for (const ItemVO& item : reward) {
    if (const auto* visualizer = visualizers.GetNext(item.Id))
      Elements.Take(visualizer->Parent, visualizer->Prefab).Init(item);
  }
}
