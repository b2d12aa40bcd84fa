#pragma once
#include "app/presentation/PresentationContext.h"
#include "ui/popups/production/warehouse/WarehouseGrid.h"
#include "ui/popups/production/warehouse/WarehouseListenerBehaviour.h"
#include "ui/popups/production/warehouse/WarehouseTabButtonBehaviour.h"

/// Fills its grid whenever it is shown.
class WarehousePopupTabBehaviourBase : public WarehouseListenerBehaviour {
 public:
  virtual WarehouseTabs TabType() const = 0;
  void SetActive(bool value);
  void Refresh() override { Grid.Refresh(); }

 protected:
  virtual void Fill() = 0;

  WarehouseGrid Grid;

  BOOST_DESCRIBE_CLASS(WarehousePopupTabBehaviourBase, (), (), (Grid), ())
};

class WarehousePopupMaterialsTabBehaviour : public WarehousePopupTabBehaviourBase {
  WarehouseTabs TabType() const override { return WarehouseTabs::Materials; }
  void Fill() override { Grid.FillWithMaterials(*Context()); }

  BOOST_DESCRIBE_CLASS(WarehousePopupMaterialsTabBehaviour, (WarehousePopupTabBehaviourBase), (), (), ())
};

/// A fixed list of articles, in stock or not, that cannot be thrown away.
class WarehousePopupCityToolsTabBehaviour : public WarehousePopupTabBehaviourBase {
 public:
  /// None, with an error line, for an unknown article.
  std::optional<ArticleData> GetArticleData(std::int32_t articleId) const;

 private:
  WarehouseTabs TabType() const override { return WarehouseTabs::CityTools; }
  void Fill() override;

  std::vector<std::int32_t> ArticleIds;
  engine::Vector2 ArticleIdInterval{0, -1};  ///< all from x to y

  BOOST_DESCRIBE_CLASS(WarehousePopupCityToolsTabBehaviour, (WarehousePopupTabBehaviourBase), (), (),
                       (ArticleIds, ArticleIdInterval))
};
