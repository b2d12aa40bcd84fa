#include "ui/shop2019/RegisterShop2019.h"

#include "engine/ui/ScrollView.h"
#include "ui/framework/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/framework/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/rewards/ArticleItemBehaviour.h"
#include "ui/framework/widgets/ScheduledActivity.h"
#include "ui/popups/containers/ContainerChanceElementBehaviour.h"
#include "ui/shop2019/ChanceInfoTemporaryPopupBehaviour.h"
#include "ui/shop2019/Shop2019Categories.h"
#include "ui/shop2019/Shop2019DailyOfferCategoryBehaviour.h"
#include "ui/shop2019/Shop2019DispatchersCategoryBehaviour.h"
#include "ui/shop2019/ShopDetailPopup2019Behaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"
#include "ui/shop2019/cards/CurrencyCards.h"
#include "ui/shop2019/cards/DailyOfferCards.h"
#include "ui/shop2019/cards/DispatcherCards.h"
#include "ui/shop2019/cards/Shop2019TrainContainerElementBehaviour.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"
#include "ui/shop2019/cards/SpecialOfferCards.h"
#include "ui/shop2019/cards/SpecialOfferWideCards.h"
#include "ui/shop2019/rewards/OfferElements.h"
#include "ui/shop2019/rewards/OfferRewardPanels.h"
#include "ui/shop2019/rewards/OfferWidgets.h"

void RegisterShop2019() {
  engine::RegisterComponents<ShopPopup2019Behaviour, ShopDetailPopup2019Behaviour, TrainPartBehaviour,
                             ChanceInfoTemporaryPopupBehaviour>();
  engine::RegisterComponents<Shop2019CategoryButtonBehaviour, Shop2019CategoryRowBehaviour,
                             Shop2019SpecialOffersCategoryBehaviour, Shop2019TrainsCategoryBehaviour,
                             ShopGemsCategoryBehaviour, ShopGoldCategoryBehaviour, Shop2019DispatchersCategoryBehaviour,
                             Shop2019DailyOfferCategoryBehaviour, Shop2019RefreshDailyOfferTimeBehaviour>();
  engine::RegisterComponents<Shop2019TrainContainerElementBehaviour, ShopGemsElementBehaviour, ShopGoldElementBehaviour,
                             ShopOfferWallElementBehaviour, Shop2019DailyOfferElementBehaviour,
                             DailyOfferWideElementBehaviour, Shop2019DispatcherPermanentElementBehaviour,
                             Shop2019DispatcherTemporaryElementBehaviour, ShopDispatcherEventElementBehaviour,
                             GenericSpecialOfferElementBehaviour, Shop2019SpecialOfferPackElementBehaviour,
                             SpecialOfferWideElementBehaviour, SpecialOfferWideSingleContainerElementBehaviour,
                             SpecialOfferWideElementGuanoBehaviour>();
  engine::RegisterComponents<ShopRewardBigContainerIconElementBehaviour, ShopRewardTrainIconElementBehaviour,
                             ShopOfferPackArticleElementBehaviour, ShopOfferPackRarityElementBehaviour,
                             RarityAndRegionElementBehaviour, RegionElementBehaviour, CapacityElementBehaviour,
                             EraElementBehaviour, PopulationElementBehaviour, ShopOfferRewardBehaviour,
                             ShopRewardAmountsElementBehaviour, ShopRewardAmountsPanelBehaviour,
                             ShopRewardAmountsPanelTrainBehaviour, ShopRewardItemIconsElementBehaviour,
                             ShopRewardItemIconsPanelBehaviour, ShopOfferConstraintsBehaviour, OfferInfoButtonBehaviour,
                             OverlayBehaviour, ShopOfferPackBadgeBehaviour, ShopPriceElementBehaviour>();
}
