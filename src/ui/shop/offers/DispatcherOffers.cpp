/*
 * Builds the shop's list of temporary dispatchers, each with the one who unlocks it, and marks
 * dispatchers as visited in the model. The list comes from one pass in which each row looks back
 * at earlier ones, so the sorting has to be done first.
 */
#include "ui/shop/offers/DispatcherOffers.h"

#include "app/presentation/PresentationContext.h"
#include "model/definitions/DefinitionComparers.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/TemporaryDispatcherDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/player/PlayerModel.h"

namespace DispatcherOffers {

std::vector<Temporary> GetTemporaryDispatchers(const PresentationContext& context) {
  auto rows = context.Definitions().Get<TemporaryDispatcherDefinition>();
  std::ranges::stable_sort(rows, TemporaryDispatcherOrderComparer);
  std::vector<Temporary> shown;
  std::optional<std::int32_t> unlockedById;
  for (const auto& row : rows) {
    const auto offers = context.Definitions().GetOfferTemporaryDispatcherDefinitions(row->Id);
    if (offers.empty() && !context.GetModel<IDispatcherModel>()->IsTemporaryDispatcherActive(row->Id)) continue;
    shown.push_back({row, offers, unlockedById});
    // Set after the push, so it counts for later rows only. If the first row has two offers, the
    // second one and the third two, then the first has no unlocker, and the second and third both
    // name the first.
    if (offers.size() >= 2) unlockedById = row->Id;
  }
  return shown;
}

void MarkVisited(const PresentationContext& context) {
  // The server keeps no record of visits, so there is no command for them.
  auto& dispatchers = dynamic_cast<DispatcherModel&>(*context.GetModel<IDispatcherModel>());
  dispatchers.VisitDispatcherTemporaryInShop();
  dispatchers.VisitDispatcherPermanentInShop(context.GetModel<IPlayerModel>()->Level());
}

}  // namespace DispatcherOffers
