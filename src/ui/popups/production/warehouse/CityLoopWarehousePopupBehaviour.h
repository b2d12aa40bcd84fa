#pragma once
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/popups/production/warehouse/WarehouseTabButtonBehaviour.h"

class WarehousePopupTabBehaviourBase;
class WarehousePopupUpgradePanelBehaviour;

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
