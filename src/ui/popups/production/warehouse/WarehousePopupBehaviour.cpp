/*
 * Fills the popup when it opens and keeps it current through two events until it closes. A
 * warehouse change redraws only the capacity bar; an article change also refreshes the tiles.
 */
#include "ui/popups/production/warehouse/WarehousePopupBehaviour.h"

#include "backend/localization/LocalizationProvider.h"

void WarehousePopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  HeaderText->Value = LocalizationProvider::Translate(HeaderLocaKey);
  Capacity.Init(*Context());
  Grid.FillWithMaterials(*Context());
  // Registered after the filling, so the handlers find the bar and the grid ready.
  RegisterEvent<&WarehousePopupBehaviour::OnWarehouseChanged>();
  RegisterEvent<&WarehousePopupBehaviour::OnArticleChanged>();
}

void WarehousePopupBehaviour::OnClose() {
  // Must mirror the registrations in OnOpenPopup.
  UnregisterEvent<&WarehousePopupBehaviour::OnWarehouseChanged>();
  UnregisterEvent<&WarehousePopupBehaviour::OnArticleChanged>();
}

void WarehousePopupBehaviour::OnWarehouseChanged(const WarehouseModel::OnWarehouseChanged&) {
  Capacity.RefreshDynamicContent(*Context());
}

void WarehousePopupBehaviour::OnArticleChanged(const WarehouseModel::OnArticleChanged&) {
  Capacity.RefreshDynamicContent(*Context());
  Grid.Refresh();
}
