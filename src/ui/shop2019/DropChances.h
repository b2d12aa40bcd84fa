#pragma once
#include <array>
#include <vector>

#include "model/definitions/DefinitionBase.h"

class Definitions;
struct ContainerDefinition;

/// The chances that the shop publishes.
namespace DropChances {

/// For each rarity, Common first.
using Percents = std::array<std::int32_t, 4>;
using Weights = std::vector<std::int32_t>;
using Containers = std::vector<Row<ContainerDefinition>>;

/// That at least one of the containers gives the rarity; halves are rounded to even. Weights of all 0 give nothing.
Percents CalculateNormalizedProbabilities(const std::vector<Weights>& weightsOfEach);
Percents OfTrains(const Containers& containers, const Definitions& definitions);
Percents OfParts(const Containers& containers);

}  // namespace DropChances
