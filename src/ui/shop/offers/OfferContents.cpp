/*
 * Answers what a reward holds: its first container, its items by kind, and whether it brings
 * temporary dispatchers who are already at work. The functions keep no state, so a text reflects
 * the dispatchers at the moment of the call.
 */
#include "ui/shop/offers/OfferContents.h"

#include <fmt/format.h>

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/TemporaryDispatcherDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "ui/framework/game/rewards/ItemExtensions.h"

namespace OfferContents {

Row<ContainerDefinition> GetFirstContainer(const RewardVO& reward, const PresentationContext& context) {
  const std::optional<ItemVO> item = reward.First(ItemType::Container);
  if (!item) return nullptr;
  return context.Definitions().Get<ContainerDefinition>(item->Value);
}

std::vector<ArrayUtils::Counted<ItemVO>> GroupByKind(const RewardVO& reward) {
  return ArrayUtils::GenerateUniqueWithCounts(reward, ItemExtensions::IsSameKind);
}

std::string ActiveDispatchersWarning(const RewardVO& reward, const PresentationContext& context,
                                     const std::function<std::string(std::int32_t seconds)>& formatTime) {
  std::vector<std::string> active;
  std::vector<std::string> inactive;
  std::int32_t seconds = 0;
  for (const ItemVO& item : reward) {
    if (item.Id != ItemType::TemporaryDispatcher) continue;
    seconds = item.Amount;
    const auto dispatcher = context.Definitions().Get<TemporaryDispatcherDefinition>(item.Value);
    const bool isActive = context.GetModel<IDispatcherModel>()->IsTemporaryDispatcherActive(item.Value);
    (isActive ? active : inactive).push_back(LocalizationProvider::Translate(dispatcher->NameLocaKey));
  }
  // Names in the inactive list alone are no reason for a warning.
  if (active.empty()) return {};

  // Both sentences take the same arguments: the names joined by commas, then the formatted time.
  const auto sentence = [&](const char* key, const std::vector<std::string>& names) {
    return LocalizationProvider::Translate(key, fmt::format("{}", fmt::join(names, ", ")), formatTime(seconds));
  };
  // With Ann and Bob active and Cid inactive, GUI641 gets "Ann, Bob", and GUI642 follows after two
  // line breaks with "Cid". When the inactive list is empty, the breaks go as well.
  return sentence("GUI641", active) + (inactive.empty() ? "" : "<br><br>" + sentence("GUI642", inactive));
}

}  // namespace OfferContents
