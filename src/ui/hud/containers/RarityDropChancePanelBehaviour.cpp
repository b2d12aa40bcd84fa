/*
 * Writes drop chances as whole percentages into a fixed row of labels, if needed after turning
 * weights into shares of their sum.
 */
#include "ui/hud/containers/RarityDropChancePanelBehaviour.h"

#include <numeric>

void RarityDropChancePanelBehaviour::Init(const std::vector<std::int32_t>& percentages) {
  for (std::size_t i = 0; i < RarityDropChances.size(); ++i) {
    // Labels without an entry show 0%; surplus entries are ignored.
    RarityDropChances[i]->Value = fmt::format("{}%", i < percentages.size() ? percentages[i] : 0);
  }
}

void RarityDropChancePanelBehaviour::InitNormalized(const std::vector<std::int32_t>& weights) {
  const float sum = std::accumulate(weights.begin(), weights.end(), 0.f);
  std::vector<std::int32_t> percentages;
  for (const std::int32_t weight : weights) {
    // Weights 1 and 3 give 25 and 75. A sum of 0 must not be divided by.
    percentages.push_back(sum > 0 ? engine::RoundToInt(static_cast<float>(weight) / sum * 100) : 0);
  }
  Init(percentages);
}
