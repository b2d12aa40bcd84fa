#pragma once
#include <span>

#include "app/presentation/ItemPresenter.h"
#include "engine/ui/Image.h"
#include "model/values/RewardVO.h"

namespace ItemExtensions {

ItemVisualData GetVisuals(const ItemVO& item, PresentationContext& context);
/// Whatever their amounts.
inline bool IsSameKind(const ItemVO& left, const ItemVO& right) {
  return left.Id == right.Id && left.Value == right.Value;
}
/// A city building, or what unlocks one.
bool HasPopulation(const ItemVO& item, const PresentationContext& context);
/// One image for each item; those left over are hidden, and that of an excluded article stays as it is.
void SetRewardVisuals(std::span<const engine::Ref<engine::Image>> images, const RewardVO& reward, bool includeArticles,
                      PresentationContext& context);

}  // namespace ItemExtensions
