/*
 * Looks up a train's figures in the game data: power by level and rarity, the price of the next
 * level, and what dismantling returns from the upgrades below its level. Results are computed on
 * each call, so a level change shows at once; the context is held by reference and must outlive
 * the calculator.
 */
#include "model/trains/TrainStatCalculator.h"

#include "model/articles/ArticleUtils.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/GameSettingDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/definitions/TrainLevelDefinition.h"
#include "model/definitions/TrainUpgradeDefinition.h"
#include "model/trains/TrainData.h"

using namespace GameSettingConst;

std::int32_t TrainStatCalculator::GetBasePower(const TrainDefinition& train) const {
  return _context.Definitions().Get<TrainLevelDefinition>(1)->GetPowerByRarity(train.Rarity);
}

std::int32_t TrainStatCalculator::GetPower(const TrainData& train) const {
  return _context.Definitions()
      .Get<TrainLevelDefinition>(train.InstanceLevel())
      ->GetPowerByRarity(train.Definition->Rarity);
}

std::optional<std::vector<ArticleVO>> TrainStatCalculator::GetNextLevelUpgradePrice(const TrainData& train) const {
  // An empty optional says that there is no next level, which differs from an empty price list.
  if (train.InstanceLevel() >= train.Definition->MaxLevel) return {};
  const Row<TrainUpgradeDefinition> upgrade = train.GetValidUpgradeDefinition(_context.Definitions());
  return upgrade ? std::optional(upgrade->Price()) : std::nullopt;
}

std::vector<ArticleVO> TrainStatCalculator::GetArticlesFromDismantle(const TrainData& train) const {
  const Definitions& definitions = _context.Definitions();
  ArticleGroup articles;
  for (const auto& upgrade : definitions.GetTrainUpgradeDefinitionsUnderLevel(train.InstanceLevel(), train.Region(),
                                                                              train.Definition->Rarity)) {
    articles.Add(upgrade->Price());
  }
  // Gold spent on upgrades is not returned, so it goes before the rest is reduced.
  articles.RemoveAll(SpecialArticles::Gold);
  // Applied once to the total: 30 and 50 of a part with a coefficient of 0.5 give 40.
  articles.Multiply(definitions.GetGameSettingDefinition(MODULE_TRAIN, DISMANTLE_REDUCTION_COEFFICIENT)->TryGetFloat());
  return articles.ToArray();
}
