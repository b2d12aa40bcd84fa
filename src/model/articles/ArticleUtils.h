#pragma once
#include <span>
#include <string_view>
#include <vector>

#include "engine/core/Maths.h"
#include "model/core/IGameModelContext.h"
#include "model/values/ArticleVO.h"
#include "reflect/OrderedMap.h"

namespace GameModelExtensions {

/// The gems that finish at once what still needs `remainingSeconds`.
ArticleVO GetSpeedUpPrice(const IGameModelContext& context, double remainingSeconds, std::int32_t coefficient = 1);

}  // namespace GameModelExtensions

namespace ArticleExtensions {

inline bool IsFree(const ArticleVO& price) { return price.Id == SpecialArticles::Free || price.Amount == 0; }
inline bool IsFreeWithVideo(const ArticleVO& price) { return price.Id == SpecialArticles::VideoReward; }
/// What the player holds toward each required article, when the missing part is bought.
std::vector<ArticleVO> CalculateRemainingArticles(std::span<const ArticleVO> missingArticles,
                                                  std::span<const ArticleVO> requiredArticles);

}  // namespace ArticleExtensions

namespace SpecialArticlesHelper {

inline bool IsTrainPart(std::int32_t articleId) {
  return articleId >= SpecialArticles::CommonTrainPart && articleId <= SpecialArticles::LegendaryTrainPart;
}
/// The city's tools, with three more that have no name yet.
inline bool IsCityCurrency(std::int32_t articleId) { return articleId >= SpecialArticles::Hammer && articleId <= 58; }
inline bool IsCityPlan(std::int32_t articleId) {
  return articleId >= SpecialArticles::BlueCityPlans && articleId <= SpecialArticles::RedCityPlans;
}

}  // namespace SpecialArticlesHelper

/// Sums amounts by article, in the order in which the articles came.
class ArticleGroup {
 public:
  void Add(const ArticleVO& article);
  void Add(std::span<const ArticleVO> articles);
  /// Rounded up.
  void Multiply(float value);
  void RemoveAll(std::int32_t articleId) { _articles.erase(articleId); }
  std::vector<ArticleVO> ToArray() const;

 private:
  reflect::OrderedMap<std::int32_t, std::int32_t> _articles;
};

/// The colours of amounts; all other articles are white.
namespace ArticleColor {
inline constexpr engine::Color Gold{1.0f, 0.96f, 0.0f, 1.0f};
inline constexpr engine::Color Gem{0.5f, 1.0f, 0.1f, 1.0f};
}  // namespace ArticleColor

/// Where the world finds its models, and what it shows when one is missing.
namespace GlobalConstants {
inline constexpr std::string_view TrainAssetFolder = "TrainPrefabs/";
inline constexpr std::string_view WagonAssetFolder = "WagonPrefabs/";
inline constexpr std::string_view CityBuildingsAssetFolder = "CityBuildingPrefabs/";
inline constexpr std::string_view StationAssetFolder = "StationPrefabs/";
inline constexpr std::string_view ShipAssetFolder = "DynamicPrefabs/Game/Ships/";
inline constexpr std::string_view FallbackLocomotiveAsset = "California";
inline constexpr std::string_view FallbackWagonAsset = "K6_Coach";
inline constexpr std::string_view FallbackShipAsset = "gold_ship";
inline constexpr std::string_view FallbackMarivoShipAsset = "starting_ship_1";
}  // namespace GlobalConstants
