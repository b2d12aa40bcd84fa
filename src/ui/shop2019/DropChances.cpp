/*
 * Works out the published chance, in whole percent, that a set of containers yields each rarity at
 * least once. OfTrains and OfParts gather one list of weights per container and pass them to
 * CalculateNormalizedProbabilities. The results need not add up to 100, because several containers
 * can yield several rarities.
 */
#include "ui/shop2019/DropChances.h"

#include <cmath>
#include <numeric>

#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/TrainDefinition.h"

namespace DropChances {
namespace {

/// A container without weights whose named trains share a rarity gives that one for certain.
Weights TrainWeights(const ContainerDefinition& container, const Definitions& definitions) {
  const Weights& weights = container.TrainRarityChance();
  const bool hasWeights = std::ranges::any_of(weights, [](std::int32_t weight) { return weight != 0; });
  if (hasWeights || !container.HasSpecificTrains() || !container.AreSameRarity()) return weights;

  const Rarity rarity = definitions.Get<TrainDefinition>(container.SpecificTrains().front())->Rarity;
  // The rarity's number is the length and the single 1 sits last: 3 gives {0, 0, 1}, so index 2 is
  // certain. A rarity of 0 gives an empty list, which adds no chance.
  Weights certain(static_cast<std::size_t>(rarity));
  if (!certain.empty()) certain.back() = 1;
  return certain;
}

}  // namespace

Percents CalculateNormalizedProbabilities(const std::vector<Weights>& weightsOfEach) {
  Percents percents{};
  for (std::size_t rarity = 0; rarity < percents.size(); ++rarity) {
    // Multiplies the chances of missing the rarity. For {3, 1} and {1, 1}, index 1 is missed with
    // 0.75 * 0.5 = 0.375, so the chance is 62.5, rounded to 62; index 0 gives 87.5, rounded to 88.
    float missed = 1;
    for (const Weights& weights : weightsOfEach) {
      const float sum = std::accumulate(weights.begin(), weights.end(), 0.0f);
      // Lists may be shorter than four, and a sum of 0 would divide by zero; in both cases the
      // container leaves the product unchanged.
      if (rarity < weights.size() && sum > 0) missed *= 1 - static_cast<float>(weights[rarity]) / sum;
    }
    percents[rarity] = static_cast<std::int32_t>(std::nearbyint(static_cast<double>((1 - missed) * 100)));
  }
  return percents;
}

Percents OfTrains(const Containers& containers, const Definitions& definitions) {
  std::vector<Weights> weights;
  for (const auto& container : containers) weights.push_back(TrainWeights(*container, definitions));
  return CalculateNormalizedProbabilities(weights);
}

Percents OfParts(const Containers& containers) {
  std::vector<Weights> weights;
  for (const auto& container : containers) weights.push_back(container->TrainPartRarityChance());
  return CalculateNormalizedProbabilities(weights);
}

}  // namespace DropChances
