#pragma once
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/framework/tabs/TabButtonBehaviour.h"
#include "ui/popups/production/WarehouseParts.h"

enum class WarehouseTabs { Materials, CityTools };
BOOST_DESCRIBE_ENUM(WarehouseTabs, Materials, CityTools)

class WarehouseTabButtonBehaviour : public TabButtonBehaviour<WarehouseTabs> {
  BOOST_DESCRIBE_CLASS(WarehouseTabButtonBehaviour, (TabButtonBehaviour<WarehouseTabs>), (), (), ())
};

/// A part of the warehouse that follows its stock and its level while it is shown.
class WarehouseListenerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void OnEnable() override;
  void OnDisable() override;
  virtual void Refresh() = 0;

 private:
  void OnWarehouseChanged(const WarehouseModel::OnWarehouseChanged&) { Refresh(); }
  void OnArticleChanged(const WarehouseModel::OnArticleChanged&) { Refresh(); }
};

class WarehousePopupUpgradePanelBehaviour : public WarehouseListenerBehaviour {
 public:
  void SetActive(bool value);
  void Refresh() override { Capacity.RefreshDynamicContent(*Context()); }

 private:
  WarehouseCapacityBar Capacity;

  BOOST_DESCRIBE_CLASS(WarehousePopupUpgradePanelBehaviour, (), (), (), (Capacity))
};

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

/// The warehouse of the city that grows by the hour: its tools have a tab of their own.
class CityLoopWarehousePopupBehaviour : public GamePopupBehaviour {
 public:
  void OnOpenPopup(const PopupArgs& args) override;
  void SelectTab(WarehouseTabs selected);

 private:
  void InitTabButtons();

  engine::Ref<WarehousePopupUpgradePanelBehaviour> UpgradePanel;
  std::vector<engine::Ref<WarehouseTabButtonBehaviour>> TabButtons;
  std::vector<engine::Ref<WarehousePopupTabBehaviourBase>> TabBehaviours;

  BOOST_DESCRIBE_CLASS(CityLoopWarehousePopupBehaviour, (GamePopupBehaviour), (), (),
                       (UpgradePanel, TabButtons, TabBehaviours))
};
