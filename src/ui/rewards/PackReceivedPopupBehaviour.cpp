/*
 * Shows the contents of a received pack, grouped by kind, and lets its articles fly when the popup
 * closes. Init scales the reward for the player's region, reduces event milestones to one item,
 * groups what is left and takes a pooled element for each group. Each element remembers its
 * article, if it has one, so OnClose needs nothing but the elements to start the animations.
 */
#include "ui/rewards/PackReceivedPopupBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/events/MilestoneModel.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "utils/collections/ArrayUtils.h"
#include "utils/scene/ObjectPool.h"

namespace {

constexpr const char* PackTag = "PackReceived";

// The caption depends on the kind: three equal containers show "3" from the count, an article with
// Amount 50 shows "50", and milestones and dispatchers show their description. Other kinds show
// their translated name, or nothing if they have none.
std::string PackTextOf(const ItemVO& item, std::int32_t count, const ItemVisualData& visuals) {
  switch (item.Id) {
    case ItemType::None: return {};
    case ItemType::Container: return std::to_string(count);
    case ItemType::Article: return std::to_string(item.Amount);
    case ItemType::TemporaryDispatcher:
    case ItemType::EventDispatcher:
    case ItemType::FulfillMilestone: return visuals.Description;
    default: return visuals.Name.empty() ? "" : LocalizationProvider::Translate(visuals.Name);
  }
}

}  // namespace

void PackReceivedItemElementBehaviour::Init(const ItemVO& item, std::int32_t count) {
  // Emptied for other kinds, because elements are reused: an old article left here would fly when
  // the next pack closes.
  _article = item.Id == ItemType::Article ? std::optional(item.ToArticle()) : std::nullopt;
  const ItemVisualData visuals = ItemExtensions::GetVisuals(item, *Context());
  ImageText.Set(visuals.Sprite, PackTextOf(item, count, visuals));
}

void PackReceivedItemElementBehaviour::StartCollectArticleAnimation() const {
  if (_article)
    Context()->ArticleAnimatorManager->AnimateCollect(*_article, ImageText.Image->GetTransform().Position());
}

void PackReceivedPopupBehaviour::Init(const RewardVO& reward) {
  const RewardVO scaled = Context()->GetModel<IShopModel>()->ScaleRewardArticlesByPlayerRegion(reward);
  Log::Warning("Start Init", PackTag);
  // The elements of the previous pack go back first, or they would stand among the new ones.
  ObjectPool::ReturnChildrenInstancesToPool(*ItemElementsParent, ItemElementPrefab);

  std::vector<ItemVO> items(scaled.begin(), scaled.end());
  // Done before the grouping, so the merged milestone takes part in it as a single item.
  FilterMilestones(items);
  for (const auto& [item, count] : ArrayUtils::GenerateUniqueWithCounts(items, ItemExtensions::IsSameKind)) {
    ObjectPool::RetrieveInstanceFromPool(*ItemElementsParent, ItemElementPrefab).Init(item, count);
  }
  Log::Warning("End Init", PackTag);
}

void PackReceivedPopupBehaviour::FilterMilestones(std::vector<ItemVO>& items) const {
  std::vector<std::int32_t> ids;
  for (const ItemVO& item : items) {
    if (item.Id == ItemType::FulfillMilestone) ids.push_back(item.Value);
  }
  // Spares the model a query when the pack holds no milestone.
  if (ids.empty()) return;

  for (const Shared<MilestoneData>& milestone : Context()->GetModel<IMilestoneModel>()->GetMilestonesByIds(ids)) {
    const MilestoneDefinition& definition = *milestone->Definition;
    // Looks for an event milestone that no other one unlocks, the first of a chain. If there is
    // none, the items stay as they are.
    if (definition.Type() != MilestoneType::Event || definition.UnlockedById != 0) continue;
    // All milestone items give way to one: if 11, 12 and 13 are in the pack and 11 is the first of
    // the chain, the three are removed and 11 is added at the end with its remaining progress.
    std::erase_if(items, [](const ItemVO& item) { return item.Id == ItemType::FulfillMilestone; });
    items.push_back({ItemType::FulfillMilestone, definition.MilestoneId, milestone->RemainingProgress()});
    return;
  }
}

void PackReceivedPopupBehaviour::OnClose() {
  Log::Warning("Closing", PackTag);
  // Collected before the popup is hidden, so the result does not depend on how the search treats
  // inactive objects. The elements return to the pool only at the next Init, so they still hold
  // their articles and positions here.
  const auto elements = ItemElementsParent->Object().GetComponentsInChildren<PackReceivedItemElementBehaviour>();
  Object().SetActive(false);
  for (const auto& element : elements) element->StartCollectArticleAnimation();
  Log::Warning("Closed", PackTag);
}
