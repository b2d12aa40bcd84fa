/*
 * Fills the warehouse's tile grid and capacity bar. The grid merges the stock with the articles
 * that could be stocked, gives each article one tile and remembers the tiles by article id for
 * later refreshes. The bar derives its texts, colours and slider from occupancy and capacity, and
 * its button opens the upgrade popup that suits the active city.
 */
#include "ui/popups/production/WarehouseParts.h"

#include "model/city/CityLoopModel.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/player/PlayerModel.h"
#include "ui/popups/common/ArticleTiles.h"
#include "ui/popups/production/UpgradeWarehousePopups.h"
#include "utils/layout/LayoutUtils.h"
#include "utils/scene/ObjectPool.h"

void WarehouseGrid::FillWithMaterials(const PresentationContext& context) {
  const auto warehouse = context.GetModel<IWarehouseModel>();
  const std::set<std::int32_t>& events = warehouse->ActiveEvents();
  const std::int32_t level = context.GetModel<IPlayerModel>()->Level();
  const auto couldBeStocked = [&](const ArticleDefinition& article) {
    // Only products and raw materials within the player's level get a tile without being in stock.
    return (article.Type == ArticleType::Product || article.Type == ArticleType::RawMaterial) &&
           article.LevelRequirement <= level &&
           (article.EventId == 0 ? !events.empty() : events.contains(article.EventId));
  };
  FillArticles(warehouse->GetArticles(), context.Definitions().Get<ArticleDefinition>(couldBeStocked), false);
}

void WarehouseGrid::FillArticles(std::vector<ArticleData> stocked, std::vector<Row<ArticleDefinition>> definitions,
                                 bool readOnly) {
  engine::Transform& parent = GridLayoutGroup->GetTransform();
  // Forget the tiles before they go back to the pool, or Refresh would reach tiles that are no
  // longer part of this grid.
  _articleBehaviours.clear();
  ObjectPool::ReturnChildrenInstancesToPool(parent, ArticleUiPrefab);

  // Stable, so articles with equal amounts keep the order in which the warehouse gave them.
  std::ranges::stable_sort(stocked, std::greater(), &ArticleData::Amount);
  std::ranges::sort(definitions, {}, [](const Row<ArticleDefinition>& article) { return article->Id; });
  // Appended behind the stock with amount 0. An article in both lists meets its stocked entry
  // first, and the map check below drops the second one.
  for (const Row<ArticleDefinition>& article : definitions) stocked.push_back({article->Id, article, 0});
  for (const ArticleData& article : stocked) {
    if (article.Amount < 0 || _articleBehaviours.contains(article.ArticleId)) continue;
    ArticleBehaviour& tile = ObjectPool::RetrieveInstanceFromPool(parent, ArticleUiPrefab);
    tile.Init(&article, readOnly);
    _articleBehaviours[article.ArticleId] = &tile;
  }
  // With four columns that makes at least 12 tiles: five articles are followed by seven empty
  // ones, twelve or more by none. Empty tiles stay out of the map, so Refresh passes them by.
  const int leastTiles = 3 * LayoutUtils::GetGridSizeHorizontal(*GridLayoutGroup);
  for (auto tiles = std::ssize(_articleBehaviours); tiles < leastTiles; ++tiles)
    ObjectPool::RetrieveInstanceFromPool(parent, ArticleUiPrefab).Init(nullptr, readOnly);
}

void WarehouseGrid::Refresh() const {
  for (const auto& [articleId, tile] : _articleBehaviours) tile->Refresh();
}

void WarehouseCapacityBar::Init(PresentationContext& context) const {
  RefreshDynamicContent(context);
  // The city is looked up at the tap, not at Init. The context is captured by reference and must
  // outlive this handler.
  UpgradeButton->OnClick.Set([&context] {
    if (context.GetModel<ICityLoopModel>()->IsActive()) {
      context.PopupManager->Open<CityLoopUpgradeWarehousePopupBehaviour>();
    } else {
      context.PopupManager->Open<UpgradeWarehousePopupBehaviour>();
    }
  });
}

void WarehouseCapacityBar::RefreshDynamicContent(const PresentationContext& context) const {
  const auto warehouse = context.GetModel<IWarehouseModel>();
  // Occupancy may exceed the capacity, and the slider then stays at 1. A capacity of 0 also counts
  // as full, which keeps the division below from being reached with it.
  const bool isFull = warehouse->Occupancy() >= warehouse->Capacity();
  CapacityActualText->Value = std::to_string(warehouse->Occupancy());
  CapacityMaxText->Value = fmt::format("/ {}", warehouse->Capacity());
  CapacitySlider->Value =
      isFull ? 1.0f : static_cast<float>(warehouse->Occupancy()) / static_cast<float>(warehouse->Capacity());
  UpgradeButton->Interactable = static_cast<bool>(warehouse->GetNextLevelDefinition());
  CapacityActualText->Color = isFull ? FullCapacityProgressBarColor : engine::Color{1, 1, 1, 1};
  CapacitySliderFill->Color = isFull ? FullCapacityProgressBarColor : FreeCapacityProgressBarColor;
}
