#pragma once
#include <map>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "model/warehouse/WarehouseModel.h"

class ArticleBehaviour;
class PresentationContext;

// What the warehouses of both cities are made of.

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
  std::map<std::int32_t, engine::Ref<ArticleBehaviour>> _articleBehaviours;
};
BOOST_DESCRIBE_STRUCT(WarehouseGrid, (), (GridLayoutGroup, ArticleUiPrefab))

/// How full the warehouse is, with the way to its upgrade.
struct WarehouseCapacityBar {
  engine::Ref<engine::Text> CapacityActualText, CapacityMaxText;
  engine::Ref<engine::Slider> CapacitySlider;
  engine::Ref<engine::Image> CapacitySliderFill;
  engine::Ref<engine::Button> UpgradeButton;
  engine::Color FreeCapacityProgressBarColor{0, 1, 0, 1};
  engine::Color FullCapacityProgressBarColor{1, 0, 0, 1};

  void Init(PresentationContext& context) const;
  void RefreshDynamicContent(const PresentationContext& context) const;
};
BOOST_DESCRIBE_STRUCT(WarehouseCapacityBar, (),
                      (CapacityActualText, CapacityMaxText, CapacitySlider, CapacitySliderFill, UpgradeButton,
                       FreeCapacityProgressBarColor, FullCapacityProgressBarColor))
