/*
 * Answers questions about reward items for views that hold no logic of their own: how an item
 * looks, whether it concerns a city building, and which image shows which item. The context
 * supplies the presenter and the definitions.
 */
#include "ui/framework/game/rewards/ItemExtensions.h"

#include "app/presentation/PresentationContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/UnlockedContentDefinition.h"

namespace ItemExtensions {

ItemVisualData GetVisuals(const ItemVO& item, PresentationContext& context) {
  return context.ItemPresenter->GetVisuals(item);
}

bool HasPopulation(const ItemVO& item, const PresentationContext& context) {
  if (item.Id != ItemType::UnlockedContent) return item.Id == ItemType::CityBuilding;
  // Find may yield nothing for an unknown id, which then counts as no population.
  const auto content = context.Definitions().Find<UnlockedContentDefinition>(item.Value);
  return content && content->ContentType == UnlockedContentType::CityBuilding;
}

void SetRewardVisuals(std::span<const engine::Ref<engine::Image>> images, const RewardVO& reward, bool includeArticles,
                      PresentationContext& context) {
  for (std::size_t index = 0; index < images.size(); ++index) {
    const bool hasItem = index < reward.Count();
    // Images and items are matched by index, without closing gaps: for an excluded article and
    // then a container, the first of three images is left alone, the second shows the container
    // and the third is hidden.
    if (hasItem && reward[index].Id == ItemType::Article && !includeArticles) continue;
    if (hasItem) images[index]->Sprite = GetVisuals(reward[index], context).Sprite;
    images[index]->Object().SetActive(hasItem);
  }
}

}  // namespace ItemExtensions
