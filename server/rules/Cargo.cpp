/*
 * Chooses goods and amounts to ask of the player and measures the effort behind them, so that
 * orders and rewards share one scale. RandomCargo narrows the articles down to those that
 * WithinReach finds, and SomeOf sets the amount with the help of UnitWorth. For each article type
 * the game's memory holds one article to avoid: AvoidNextTime writes it, and the next RandomCargo
 * of that type uses it up. Picking cargo therefore changes the game's state, while WorthOf and
 * LightFor only calculate.
 */
#include "server/rules/Cargo.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/ProductDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/destinations/DestinationModel.h"
#include "model/trains/TrainModel.h"
#include "model/values/SpecialArticles.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

bool CanFetchFrom(World& game, const DestinationDefinition& row) {
  const auto destination = game.Models().Get<DestinationModel>()->GetDestinationById(row.Id);
  if (!destination || !destination->IsVisible(game.Models())) return false;
  // The level is checked apart from visibility: a visible destination in a region above the
  // player's level does not count.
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
  // Both the product and its factory must be open at this level, so the higher of the two
  // requirements decides.
  const auto products = game.Definitions().Get<ProductDefinition>([&](const ProductDefinition& product) {
    const auto factory = game.Definitions().Get<FactoryDefinition>(product.FactoryId);
    return std::max(product.LevelRequirement, factory->LevelRequirement) <= LevelOf(game);
  });
  const auto isAtHand = [&](const ArticleVO& ingredient) { return articles.contains(ingredient.Id); };
  // Passes repeat until one adds nothing, because a product may come before its ingredients in the
  // list. If nails precede the steel they need, the first pass adds steel, the second nails and
  // the third ends it. With nothing to fetch there is no pass.
  for (std::size_t known = 0; std::exchange(known, articles.size()) != articles.size();) {
    for (const auto& product : products) {
      if (std::ranges::all_of(product->Articles(), isAtHand)) articles.insert(product->Id);
    }
  }
  return articles;
}

/// Raw materials cost a gem for two timber. A product is worth half as much again as what goes into it, unless it is
/// itself `within` that.
double UnitWorth(const World& game, std::int32_t articleId, std::set<std::int32_t> within = {}) {
  const auto product = game.Definitions().Find<ProductDefinition>([&](const auto& row) { return row.Id == articleId; });
  // An article met again inside itself falls back to its gem price, which ends the recursion. The
  // set is passed by value, so an ingredient used in two separate branches is not taken for such a
  // circle.
  if (!product || !within.insert(articleId).second)
    return game.Definitions().Get<ArticleDefinition>(articleId)->GemPrice.TimesRoundedUp(200) / 100.0;
  double ingredients = 0;
  for (const ArticleVO& part : product->Articles()) ingredients += part.Amount * UnitWorth(game, part.Id, within);
  // Divided by what one production yields: ingredients worth 4 that make 2 pieces give 1.5 * 4 / 2
  // = 3 for each.
  return 1.5 * ingredients / product->AmountRaw;
}

/// Orders come in lots, and from level 12 on the small ones cease. Costly products are asked for in small numbers.
ArticleVO SomeOf(World& game, const ArticleDefinition& article) {
  constexpr double MostWorthOfLot = 16;
  const std::int32_t level = LevelOf(game);
  // The fixed part is 1 up to level 11 and 2 at level 12, which makes 20 of a raw material before
  // the random part.
  const std::int32_t lots = std::max(1, level / 3 - 2) + game.Random(2 + level / 3);
  if (article.Type != ArticleType::Product) return {article.Id, 10 * lots};
  // Up to a worth of 8 there are two pieces in a lot, at 32 only half a piece. Three such lots
  // make 1.5, and rounding up gives 2, so no order asks for zero.
  const double inLot = std::min(2.0, MostWorthOfLot / UnitWorth(game, article.Id));
  return {article.Id, static_cast<std::int32_t>(std::ceil(inLot * lots))};
}

std::int32_t& Unwanted(World& game, ArticleType type) {
  return game.Memory("unwanted of type " + std::to_string(static_cast<std::int32_t>(type)));
}

}  // namespace

void AvoidNextTime(World& game, const std::vector<ArticleVO>& goods) {
  // One article is kept for each type, so of several goods of the same type the last one counts.
  for (const ArticleVO& article : goods)
    Unwanted(game, game.Definitions().Get<ArticleDefinition>(article.Id)->Type) = article.Id;
}

std::int32_t TakeUnwanted(World& game, ArticleType type) { return std::exchange(Unwanted(game, type), 0); }

ArticleVO RandomCargo(World& game, ArticleType type, const std::vector<std::int32_t>& unwanted) {
  const std::int32_t level = LevelOf(game);
  const auto known = game.Definitions().Get<ArticleDefinition>([&](const ArticleDefinition& article) {
    return article.Type == type && article.EventId == 0 && article.LevelRequirement <= level;
  });
  const std::set<std::int32_t> reach = WithinReach(game);
  auto cargo = known;
  std::erase_if(cargo, [&](const auto& article) { return !reach.contains(article->Id); });
  // If nothing is within reach, any article open at this level will do. There must be at least one
  // of this type, as the choice below needs something to pick from.
  if (cargo.empty()) cargo = known;
  const std::int32_t replaced = TakeUnwanted(game, type);
  // The only candidate stays even if it was replaced. The note is used up all the same.
  if (cargo.size() > 1) std::erase_if(cargo, [&](const auto& article) { return article->Id == replaced; });
  const auto timesUnwanted = [&](const auto& article) { return std::ranges::count(unwanted, article->Id); };
  // The lowest count is fixed before anything is removed. With counts of 0, 0 and 2 the first two
  // remain; with 1 and 2 only the first.
  const auto fewest = timesUnwanted(*std::ranges::min_element(cargo, {}, timesUnwanted));
  std::erase_if(cargo, [&](const auto& article) { return timesUnwanted(article) > fewest; });
  return SomeOf(game, *AnyOf(game, cargo));
}

std::optional<ArticleVO> CargoWorth(World& game, std::int32_t articleId, std::int32_t worth) {
  const auto article = game.Definitions().Get<ArticleDefinition>(articleId);
  if (article->LevelRequirement > LevelOf(game) || !WithinReach(game).contains(articleId)) return {};
  const double lot = article->Type == ArticleType::Product ? 1 : 5;
  const double lots = worth / UnitWorth(game, articleId) / lot;
  // Whole lots, and at least one. A raw material worth 2 for an effort of 30 gives 30 / 2 / 5 = 3
  // lots, so 15 pieces; an effort of 2 still gives 5.
  return ArticleVO{articleId, static_cast<std::int32_t>(lot * std::max(1.0, std::round(lots)))};
}

ArticleVO EventCargo(World& game, std::int32_t eventId) {
  // Neither level nor reach is checked for event goods. Without any, ordinary raw material takes
  // their place.
  const auto goods = game.Definitions().Get<ArticleDefinition>([&](const ArticleDefinition& article) {
    return article.EventId == eventId && article.Type == ArticleType::Product;
  });
  return goods.empty() ? RandomCargo(game) : SomeOf(game, *AnyOf(game, goods));
}

std::int32_t WorthOf(const World& game, const std::vector<ArticleVO>& goods) {
  double worth = 0;
  for (const ArticleVO& article : goods) worth += article.Amount * UnitWorth(game, article.Id);
  // Rounded once, after adding up, so that small fractions count together: three pieces at 0.67
  // are worth 2.
  return static_cast<std::int32_t>(std::lround(worth));
}

/// Large orders pay more, but do not end the festival in an evening.
ItemVO LightFor(std::int32_t worth) {
  // The root flattens the reward: a worth of 16 pays 6 and one of 100 pays 12. Even a worth of 0
  // pays 2; the worth must not be negative.
  return Articles(SpecialArticles::EventPoint, 2 + static_cast<std::int32_t>(std::lround(std::sqrt(worth))));
}

}  // namespace server
