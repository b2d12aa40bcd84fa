#include "ui/shop2019/categories/Shop2019CategoryBehaviour.h"
#include "ui/shop2019/categories/Shop2019DailyOfferCategoryBehaviour.h"
#include "ui/shop2019/categories/Shop2019DispatchersCategoryBehaviour.h"
#include "ui/shop2019/categories/Shop2019SpecialOffersCategoryBehaviour.h"
#include "ui/shop2019/categories/Shop2019TrainsCategoryBehaviour.h"
#include "ui/shop2019/categories/ShopGemsCategoryBehaviour.h"
#include "ui/shop2019/categories/ShopGoldCategoryBehaviour.h"

void RegisterUiShop2019Categories() {
  engine::RegisterComponents<Shop2019CategoryRowBehaviour, Shop2019DailyOfferCategoryBehaviour,
                             Shop2019DispatchersCategoryBehaviour, Shop2019RefreshDailyOfferTimeBehaviour,
                             Shop2019SpecialOffersCategoryBehaviour, Shop2019TrainsCategoryBehaviour,
                             ShopGemsCategoryBehaviour, ShopGoldCategoryBehaviour>();
}
