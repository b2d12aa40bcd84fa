/*
 * Works out what containers can yield: the ids of possible trains and the train parts with their
 * amounts. Offers and rewards are first reduced to container ids, OfEach then applies the rule for
 * a single container to each and joins the results. Trains come from the container's own list or
 * from filtering all train definitions by region and rarity, while part amounts come from the shop
 * model. The functions keep no state and read everything through the context.
 */
#include "model/shop/ShopUtils.h"

#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/OfferRegionProbabilityDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/RewardUtils.h"
#include "model/shop/ShopModel.h"

namespace {

template <class T>
bool Passes(const std::vector<T>& filter, const T& value) {
  // An empty filter lets every value through.
  return filter.empty() || std::ranges::find(filter, value) != filter.end();
}

/// What `get` gives for each container, one after the other.
template <class Get>
auto OfEach(const std::vector<std::int32_t>& containerIds, const IGameModelContext& context, Get get) {
  // The result has the type that the callback returns, so that must be a container with insert.
  // Nothing is merged: two containers with the same train give its id twice.
  decltype(get(std::declval<const ContainerDefinition&>(), context)) all;
  for (const std::int32_t id : containerIds) {
    const auto ofOne = get(*context.Definitions().Get<ContainerDefinition>(id), context);
    all.insert(all.end(), ofOne.begin(), ofOne.end());
  }
  return all;
}

std::vector<std::int32_t> TrainIdsOf(const std::vector<std::int32_t>& containerIds, const IGameModelContext& context) {
  // The lambda picks one overload of GetPossibleTrainIds, since the bare name would be ambiguous
  // as a template argument.
  return OfEach(containerIds, context, [](const ContainerDefinition& container, const IGameModelContext& from) {
    return ShopUtils::GetPossibleTrainIds(container, from);
  });
}

void AddTrains(const std::vector<std::int32_t>& trainIds, std::vector<ItemVO>& items) {
  for (const std::int32_t id : trainIds) items.push_back({ItemType::Train, id, 1});
}

}  // namespace

std::string_view ShopUtils::GetMissingArticleLocaKey(const ArticleVO& article) {
  switch (article.Id) {
    case SpecialArticles::Gems: return "GUI037";
    case SpecialArticles::Gold: return "GUI168";
    case SpecialArticles::Keys: return "GUI178";
    // Articles without a text of their own share this key.
    default: return "GUI051";
  }
}

std::vector<std::int32_t> ShopUtils::GetPossibleTrainIds(const ContainerDefinition& container,
                                                         const IGameModelContext& context) {
  // Trains named by the container win over chances. Without either, the container gives no trains,
  // and this must be settled before filtering, where an empty filter would let all rarities
  // through.
  if (container.HasSpecificTrains()) return container.SpecificTrains();
  if (container.TrainRarityChance().empty()) return {};
  return FilterTrains(context.Definitions().Get<TrainDefinition>(),
                      container.HasRegionTrains() ? container.TrainRegions() : GetProbabilityRegionIds(context),
                      ConvertRarityChancesToFilter(container.TrainRarityChance()));
}

std::vector<std::int32_t> ShopUtils::GetPossibleTrainIds(const OfferContainerDefinition& offerContainer,
                                                         const IGameModelContext& context) {
  return TrainIdsOf(offerContainer.Containers(), context);
}

std::vector<std::int32_t> ShopUtils::GetPossibleTrainIds(const RewardVO& reward, const IGameModelContext& context) {
  return TrainIdsOf(RewardUtils::Get(reward, ItemType::Container), context);
}

std::vector<ItemVO> ShopUtils::GetPossibleParts(const ContainerDefinition& container,
                                                const IGameModelContext& context) {
  if (!container.HasAnyTrainParts()) return {};
  std::vector<ItemVO> parts;
  std::int32_t articleId = SpecialArticles::CommonTrainPart;
  for (const std::int32_t count : context.GetReadOnly<IShopModel>()->CalculateContainerPartsCount(container)) {
    // Counts arrive with Common first, so the article id moves up by one with each count; this
    // needs the part ids to be consecutive from Common to Legendary. Counts beyond Legendary are
    // dropped. A count of zero still adds an entry.
    if (articleId <= SpecialArticles::LegendaryTrainPart) parts.push_back(ItemVO::FromArticle({articleId++, count}));
  }
  return parts;
}

std::vector<ItemVO> ShopUtils::GetPossibleArticles(const OfferContainerDefinition& offerContainer,
                                                   const IGameModelContext& context) {
  return OfEach(offerContainer.Containers(), context, &GetPossibleParts);
}

std::vector<ItemVO> ShopUtils::GetPossibleArticles(const RewardVO& reward, const IGameModelContext& context) {
  return OfEach(RewardUtils::Get(reward, ItemType::Container), context, &GetPossibleParts);
}

std::vector<ItemVO> ShopUtils::GetPossibleRewards(const RewardVO& reward, const IGameModelContext& context) {
  std::vector<ItemVO> items;
  AddTrains(GetPossibleTrainIds(reward, context), items);
  // Parts are looked up only when no container of the reward can give a train, so the result never
  // mixes the two.
  return items.empty() ? GetPossibleArticles(reward, context) : items;
}

void ShopUtils::GetPossibleTrains(const ContainerDefinition& container, std::vector<ItemVO>& items,
                                  const IGameModelContext& context) {
  AddTrains(GetPossibleTrainIds(container, context), items);
}

std::vector<std::int32_t> ShopUtils::GetProbabilityRegionIds(const IGameModelContext& context) {
  const std::int32_t region = context.GetReadOnly<IPlayerModel>()->Region()->Id;
  return context.Definitions().Get<OfferRegionProbabilityDefinition>(region)->ProbabilityRegionIds();
}

std::vector<Rarity> ShopUtils::ConvertRarityChancesToFilter(const std::vector<std::int32_t>& chances) {
  std::vector<Rarity> rarities;
  for (std::size_t i = 0; i < chances.size(); ++i) {
    // Rarities start at 1 and the list at 0, hence the shift: chances of 70, 0 and 30 give
    // rarities 1 and 3.
    if (chances[i] > 0) rarities.push_back(static_cast<Rarity>(i + 1));
  }
  return rarities;
}

std::vector<std::int32_t> ShopUtils::FilterTrains(const std::vector<Row<TrainDefinition>>& trains,
                                                  const std::vector<std::int32_t>& regionFilter,
                                                  const std::vector<Rarity>& rarityFilter) {
  std::vector<std::int32_t> ids;
  for (const auto& train : trains) {
    // Trains marked as rewards are left out whatever the filters say. The ids keep the order of
    // the definitions.
    if (!train->IsReward() && Passes(regionFilter, train->Region) && Passes(rarityFilter, train->Rarity)) {
      ids.push_back(train->Id);
    }
  }
  return ids;
}
