#pragma once
#include <optional>
#include <vector>

#include "model/values/ArticleVO.h"

class IGameModelContext;
struct TrainData;
struct TrainDefinition;

/// What the game data makes of a train: its power, what its next level costs, what is left of it in the end.
class TrainStatCalculator {
 public:
  explicit TrainStatCalculator(const IGameModelContext& context) : _context(context) {}

  /// At level 1.
  std::int32_t GetBasePower(const TrainDefinition& train) const;
  std::int32_t GetPower(const TrainData& train) const;
  /// None at the highest level.
  std::optional<std::vector<ArticleVO>> GetNextLevelUpgradePrice(const TrainData& train) const;
  /// A part of the train parts that its levels have cost.
  std::vector<ArticleVO> GetArticlesFromDismantle(const TrainData& train) const;

 private:
  const IGameModelContext& _context;
};
