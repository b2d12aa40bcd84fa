#pragma once
#include <map>

#include "engine/ui/LayoutGroups.h"
#include "model/warehouse/WarehouseModel.h"

class ArticleBehaviour;
class Definitions;
class PresentationContext;

/// The tiles: the stock, the largest first; then what could be stocked; then empty ones, up to three full rows.
struct WarehouseGrid {
  engine::Ref<engine::GridLayoutGroup> GridLayoutGroup;
  engine::Ref<ArticleBehaviour> ArticleUiPrefab;

  /// All that takes room, and the materials and products that the player could have during the running events.
  void FillWithMaterials(const PresentationContext& context);
  void FillArticles(std::vector<ArticleData> stocked, std::vector<Row<ArticleDefinition>> definitions, bool readOnly);
  /// The amounts only: an article that is new in stock gets no tile.
  void Refresh() const;

 private:
  static std::vector<Row<ArticleDefinition>> GetArticleDefinitions(const Definitions& definitions,
                                                                   std::int32_t playerLevel, std::int32_t eventId);

  std::map<std::int32_t, engine::Ref<ArticleBehaviour>> _articleBehaviours;
};
BOOST_DESCRIBE_STRUCT(WarehouseGrid, (), (GridLayoutGroup, ArticleUiPrefab))
