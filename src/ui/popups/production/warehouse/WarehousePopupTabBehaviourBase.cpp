/*
 * Shows the warehouse tabs and builds the city tools list. Showing a tab refills it; the tools tab
 * joins its single ids with an interval, looks each one up and passes the results to the grid.
 */
#include "ui/popups/production/warehouse/WarehousePopupTabBehaviourBase.h"

#include "app/presentation/PresentationContext.h"
#include "framework/logging/Log.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "ui/popups/production/warehouse/WarehouseTabButtonBehaviour.h"

void WarehousePopupTabBehaviourBase::SetActive(bool value) {
  Object().SetActive(value);
  if (value) Fill();
}

void WarehousePopupCityToolsTabBehaviour::Fill() {
  std::vector<std::int32_t> ids = ArticleIds;
  // Both ends count: 3 to 5 adds 3, 4 and 5, while the default of 0 to -1 adds nothing.
  const auto last = static_cast<std::int32_t>(ArticleIdInterval.y);
  for (auto id = static_cast<std::int32_t>(ArticleIdInterval.x); id <= last; ++id) ids.push_back(id);
  std::vector<ArticleData> tools;
  for (const std::int32_t id : ids) {
    if (const auto tool = GetArticleData(id)) tools.push_back(*tool);
  }
  // The grid sorts by amount and shows a repeated id once, so overlap between list and interval
  // does no harm.
  Grid.FillArticles(std::move(tools), {}, true);
}

std::optional<ArticleData> WarehousePopupCityToolsTabBehaviour::GetArticleData(std::int32_t articleId) const {
  // Stock comes first for the real amount; a known article that is not stocked is returned with 0.
  if (const ArticleData* stocked = Context()->GetModel<IWarehouseModel>()->GetArticle(articleId)) return *stocked;
  if (const auto article = Context()->Definitions().Find<ArticleDefinition>(articleId))
    return ArticleData{articleId, article, 0};
  Log::Error(fmt::format("Can not get definition for article id={}", articleId));
  return std::nullopt;
}
