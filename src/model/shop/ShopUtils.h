#pragma once
#include <string_view>
#include <vector>

#include "model/core/IGameModelContext.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/Rarity.h"
#include "model/values/RewardVO.h"

struct ContainerDefinition;
struct OfferContainerDefinition;
struct TrainDefinition;

/// What containers can give, for the player's region. The server decides what they do give.
namespace ShopUtils {

/// The text for a player who cannot pay.
std::string_view GetMissingArticleLocaKey(const ArticleVO& article);

/// A train that several containers can give comes several times.
std::vector<std::int32_t> GetPossibleTrainIds(const ContainerDefinition& container, const IGameModelContext& context);
std::vector<std::int32_t> GetPossibleTrainIds(const OfferContainerDefinition& offerContainer,
                                              const IGameModelContext& context);
std::vector<std::int32_t> GetPossibleTrainIds(const RewardVO& reward, const IGameModelContext& context);

/// The most train parts of each rarity.
std::vector<ItemVO> GetPossibleParts(const ContainerDefinition& container, const IGameModelContext& context);
std::vector<ItemVO> GetPossibleArticles(const OfferContainerDefinition& offerContainer,
                                        const IGameModelContext& context);
std::vector<ItemVO> GetPossibleArticles(const RewardVO& reward, const IGameModelContext& context);

/// The trains of a reward's containers; their train parts when they have no trains.
std::vector<ItemVO> GetPossibleRewards(const RewardVO& reward, const IGameModelContext& context);
/// Adds them to the list.
void GetPossibleTrains(const ContainerDefinition& container, std::vector<ItemVO>& items,
                       const IGameModelContext& context);

/// The regions whose trains come to the player's region.
std::vector<std::int32_t> GetProbabilityRegionIds(const IGameModelContext& context);
std::vector<Rarity> ConvertRarityChancesToFilter(const std::vector<std::int32_t>& chances);
/// An empty filter lets all pass; trains that only rewards give never do.
std::vector<std::int32_t> FilterTrains(const std::vector<Row<TrainDefinition>>& trains,
                                       const std::vector<std::int32_t>& regionFilter,
                                       const std::vector<Rarity>& rarityFilter);

}  // namespace ShopUtils
