#include <set>

#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/ProductDefinition.h"
#include "model/destinations/DestinationModel.h"
#include "model/trains/TrainModel.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

bool CanFetchFrom(World& game, const DestinationDefinition& row) {
  const auto destination = game.Models().Get<DestinationModel>()->GetDestinationById(row.Id);
  if (!destination || !destination->IsVisible(game.Models())) return false;
  if (game.Definitions().Get<RegionDefinition>(destination->RegionId())->LevelRequirement > LevelOf(game)) return false;
  return std::ranges::any_of(game.Models().Get<TrainModel>()->GetTrains(),
                             [&](const auto& train) { return destination->IsTrainSuitable(*train, game.Models()); });
}

/// What the player's trains can fetch, and all that the factories of their level make of it.
std::set<std::int32_t> WithinReach(World& game) {
  std::set<std::int32_t> articles;
  for (const auto& destination : game.Definitions().Get<DestinationDefinition>()) {
    if (CanFetchFrom(game, *destination)) articles.insert(destination->ArticleId);
  }
  const auto products = game.Definitions().Get<ProductDefinition>([&](const ProductDefinition& product) {
    const auto factory = game.Definitions().Get<FactoryDefinition>(product.FactoryId);
    return std::max(product.LevelRequirement, factory->LevelRequirement) <= LevelOf(game);
  });
  const auto isAtHand = [&](const ArticleVO& ingredient) { return articles.contains(ingredient.Id); };
  for (std::size_t known = 0; std::exchange(known, articles.size()) != articles.size();) {
    for (const auto& product : products) {
      if (std::ranges::all_of(product->Articles(), isAtHand)) articles.insert(product->Id);
    }
  }
  return articles;
}

std::int32_t RandomAmount(World& game, ArticleType type) {
  return (type == ArticleType::Product ? 2 : 10) * (1 + game.Random(2 + LevelOf(game) / 3));
}

}  // namespace

ArticleVO RandomCargo(World& game, ArticleType type) {
  const std::int32_t level = LevelOf(game);
  const auto known = game.Definitions().Get<ArticleDefinition>([&](const ArticleDefinition& article) {
    return article.Type == type && article.EventId == 0 && article.LevelRequirement <= level;
  });
  const std::set<std::int32_t> reach = WithinReach(game);
  auto cargo = known;
  std::erase_if(cargo, [&](const auto& article) { return !reach.contains(article->Id); });
  return {AnyOf(game, cargo.empty() ? known : cargo)->Id, RandomAmount(game, type)};
}

ArticleVO CargoOf(World& game, std::int32_t articleId) {
  const auto article = game.Definitions().Find<ArticleDefinition>(articleId);
  if (!article || article->LevelRequirement > LevelOf(game) || !WithinReach(game).contains(articleId))
    return RandomCargo(game);
  return {articleId, RandomAmount(game, article->Type)};
}

}  // namespace server
