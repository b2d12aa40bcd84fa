/*
 * Registers the shop popup, its category buttons and their badge asset with the engine.
 */
#include "ui/shop/ShopCategoryButtonBehaviour.h"
#include "ui/shop/ShopPopupBehaviour.h"

void RegisterUiShop() {
  engine::RegisterComponents<ShopCategoryButtonBehaviour, ShopPopupBehaviour>();
  engine::RegisterAssets<ShopButtonNotifications>();
}
