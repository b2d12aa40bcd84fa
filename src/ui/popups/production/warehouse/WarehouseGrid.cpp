/*
 * Lays out warehouse articles as pooled tiles. FillWithMaterials gathers the definitions open to
 * the player and passes them with the stock to FillArticles, which rebuilds the grid. The map from
 * article id to tile prevents duplicates during filling, and afterwards lets Refresh update the
 * tiles in place.
 */
#include "ui/popups/production/warehouse/WarehouseGrid.h"

#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/player/PlayerModel.h"
#include "ui/popups/common/ArticleBehaviour.h"
#include "utils/layout/LayoutUtils.h"
#include "utils/scene/ObjectPool.h"

void WarehouseGrid::FillWithMaterials(const PresentationContext& context) {
  const auto warehouse = context.GetModel<IWarehouseModel>();
  const std::int32_t level = context.GetModel<IPlayerModel>()->Level();
  std::vector<Row<ArticleDefinition>> definitions;
  // An article tied to no event is collected once for each active event; FillArticles drops the
  // repeats.
  for (const std::int32_t eventId : warehouse->ActiveEvents())
    std::ranges::copy(GetArticleDefinitions(context.Definitions(), level, eventId), std::back_inserter(definitions));
  FillArticles(warehouse->GetArticles(), std::move(definitions), false);
}

std::vector<Row<ArticleDefinition>> WarehouseGrid::GetArticleDefinitions(const Definitions& definitions,
                                                                         std::int32_t playerLevel,
                                                                         std::int32_t eventId) {
  return definitions.Get<ArticleDefinition>([&](const ArticleDefinition& article) {
    const bool takesRoom = article.Type == ArticleType::Product || article.Type == ArticleType::RawMaterial;
    // At level 5 with event 7, an article that requires level 6 is left out, and so is one of
    // event 8; those of event 7 or of no event stay.
    return takesRoom && article.LevelRequirement <= playerLevel && (article.EventId == 0 || article.EventId == eventId);
  });
}

void WarehouseGrid::FillArticles(std::vector<ArticleData> stocked, std::vector<Row<ArticleDefinition>> definitions,
                                 bool readOnly) {
  engine::Transform& parent = GridLayoutGroup->GetTransform();
  // Emptied along with the return to the pool, so that Refresh cannot reach tiles that now serve
  // something else.
  _articleBehaviours.clear();
  ObjectPool::ReturnChildrenInstancesToPool(parent, ArticleUiPrefab);

  // Stable, so articles with equal amounts keep the order in which the caller gave them.
  std::ranges::stable_sort(stocked, std::greater(), &ArticleData::Amount);
  std::ranges::sort(definitions, {}, [](const Row<ArticleDefinition>& article) { return article->Id; });
  // Appended behind the stock with amount 0, so a stocked article is met first and its real amount
  // wins.
  for (const Row<ArticleDefinition>& article : definitions) stocked.push_back({article->Id, article, 0});
  for (const ArticleData& article : stocked) {
    // A negative amount gets no tile, but the same article may still get one through its zero
    // entry from the definitions.
    if (article.Amount < 0 || _articleBehaviours.contains(article.ArticleId)) continue;
    ArticleBehaviour& tile = ObjectPool::RetrieveInstanceFromPool(parent, ArticleUiPrefab);
    tile.Init(&article, readOnly);
    _articleBehaviours[article.ArticleId] = &tile;
  }
  // With 4 columns the minimum is 12 tiles, so 7 articles are followed by 5 empty ones. Those do
  // not enter the map, and Refresh passes them by.
  const int leastTiles = 3 * LayoutUtils::GetGridSizeHorizontal(*GridLayoutGroup);
  for (auto tiles = std::ssize(_articleBehaviours); tiles < leastTiles; ++tiles)
    ObjectPool::RetrieveInstanceFromPool(parent, ArticleUiPrefab).Init(nullptr, readOnly);
}

void WarehouseGrid::Refresh() const {
  for (const auto& [articleId, tile] : _articleBehaviours) tile->Refresh();
}
