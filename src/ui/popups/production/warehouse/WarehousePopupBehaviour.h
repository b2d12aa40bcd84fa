/*
 * Warehouse popup without tabs: it combines a header, a capacity bar and a grid, and passes its
 * context on to the latter two.
 */
#pragma once
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/popups/production/warehouse/WarehouseCapacityBar.h"
#include "ui/popups/production/warehouse/WarehouseGrid.h"

/// What is in stock, and how much room is left.
class WarehousePopupBehaviour : public GamePopupBehaviour {
 public:
  void OnOpenPopup(const PopupArgs& args) override;
  void OnClose() override;

 private:
  void OnWarehouseChanged(const WarehouseModel::OnWarehouseChanged&);
  void OnArticleChanged(const WarehouseModel::OnArticleChanged&);

  engine::Ref<engine::Text> HeaderText;
  // Translated anew at each opening, so a changed language shows the next time.
  std::string HeaderLocaKey;
  WarehouseCapacityBar Capacity;
  WarehouseGrid Grid;

  BOOST_DESCRIBE_CLASS(WarehousePopupBehaviour, (GamePopupBehaviour), (), (),
                       (HeaderText, HeaderLocaKey, Capacity, Grid))
};
