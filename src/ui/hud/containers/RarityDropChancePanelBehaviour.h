#pragma once
#include "engine/ui/Text.h"

/// One percentage for each rarity, Common first.
class RarityDropChancePanelBehaviour : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Text>> RarityDropChances;

  void Init(const std::vector<std::int32_t>& percentages);
  /// Each is rounded alone, so they need not add up to 100.
  void InitNormalized(const std::vector<std::int32_t>& weights);

  BOOST_DESCRIBE_CLASS(RarityDropChancePanelBehaviour, (), (RarityDropChances), (), ())
};
