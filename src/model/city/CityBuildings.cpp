/*
 * Holds the parts of the shared building code that do not depend on a city's type, among them the
 * lookups that the replacement methods use for their waiting times.
 */
#include "model/city/CityBuildings.h"

#include <fmt/format.h>

#include "model/articles/ArticleUtils.h"
#include "model/city/CityLoopModel.h"
#include "model/city/PopulationModel.h"
#include "model/definitions/Definitions.h"

// Only the first population article counts, not a sum; without one the increment is 0.
std::int32_t CityBuildingUpgradeTask::GetPopulationIncrement() const {
  for (const ItemVO& item : Reward) {
    if (item.Id == ItemType::Article && item.Value == SpecialArticles::Population) return item.Amount;
  }
  return 0;
}

// Level 3 adds "_03" before the extension, level 12 adds "_12".
std::string GetBuildingAssetPath(const std::string& assetName, bool hasVisualUpgrades, std::int32_t level) {
  return fmt::format("{}{}{}.prefab", GlobalConstants::CityBuildingsAssetFolder, assetName,
                     hasVisualUpgrades ? fmt::format("_{:02}", level) : "");
}

Row<ReplacementDefinition> CityReplacement(const GameModelContext& context) {
  return context.Definitions().GetReplacementDefinition(ReplacementType::CityBuildingUpgradeTask);
}

Row<VideoRewardDefinition> CityVideo(const GameModelContext& context) {
  return context.Definitions().Get<VideoRewardDefinition>(VideoRewardType::CityTaskReplacement);
}
