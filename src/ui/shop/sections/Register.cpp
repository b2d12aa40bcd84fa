/*
 * Registers the seven concrete section components with the engine in a single call.
 * ShopCategoryBehaviour and OfferCategoryBehaviour are left out because they have pure virtual
 * methods and cannot be instantiated; a new concrete section belongs in the list.
 */
#include "ui/shop/sections/ContainerCategoryBehaviour.h"
#include "ui/shop/sections/DailyCategoryBehaviour.h"
#include "ui/shop/sections/DispatcherCategoryBehaviour.h"
#include "ui/shop/sections/GemCategoryBehaviour.h"
#include "ui/shop/sections/GoldCategoryBehaviour.h"
#include "ui/shop/sections/ShopCategoryHeaderBehaviour.h"
#include "ui/shop/sections/SpecialOfferCategoryBehaviour.h"

void RegisterUiShopSections() {
  engine::RegisterComponents<ContainerCategoryBehaviour, DailyCategoryBehaviour, DispatcherCategoryBehaviour,
                             GemCategoryBehaviour, GoldCategoryBehaviour, ShopCategoryHeaderBehaviour,
                             SpecialOfferCategoryBehaviour>();
}
