/*
 * Makes the components of the 2019 shop known to the engine, in four calls that go from the
 * outside in: popups, categories, cards and the small pieces inside cards. The function reads no
 * state, has no conditions and returns nothing; its whole content is the lists of types. Several
 * included headers, such as those of the buy, claim and video buttons, belong to types that are
 * not registered here, so including a header does not by itself register anything.
 */
#include "ui/shop2019/RegisterShop2019.h"

#include "engine/ui/ScrollView.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/framework/game/buttons/ShowOfferButtonBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/popups/containers/ContainerChanceElementBehaviour.h"
#include "ui/shop2019/ChanceInfoTemporaryPopupBehaviour.h"
#include "ui/shop2019/ShopDetailPopup2019Behaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"
#include "ui/shop2019/cards/DailyOfferWideElementBehaviour.h"
#include "ui/shop2019/cards/GenericSpecialOfferElementBehaviour.h"
#include "ui/shop2019/cards/Shop2019DailyOfferElementBehaviour.h"
#include "ui/shop2019/cards/Shop2019SpecialOfferPackElementBehaviour.h"
#include "ui/shop2019/cards/Shop2019TrainContainerElementBehaviour.h"
#include "ui/shop2019/cards/ShopGemsElementBehaviour.h"
#include "ui/shop2019/cards/ShopGoldElementBehaviour.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"
#include "ui/shop2019/cards/SpecialOfferWideElementBehaviour.h"
#include "ui/shop2019/cards/SpecialOfferWideElementGuanoBehaviour.h"
#include "ui/shop2019/cards/SpecialOfferWideSingleContainerElementBehaviour.h"
#include "ui/shop2019/categories/Shop2019DailyOfferCategoryBehaviour.h"
#include "ui/shop2019/categories/Shop2019DispatchersCategoryBehaviour.h"
#include "ui/shop2019/categories/Shop2019SpecialOffersCategoryBehaviour.h"
#include "ui/shop2019/categories/Shop2019TrainsCategoryBehaviour.h"
#include "ui/shop2019/categories/ShopGemsCategoryBehaviour.h"
#include "ui/shop2019/categories/ShopGoldCategoryBehaviour.h"
#include "ui/shop2019/dispatchers/Shop2019DispatcherPermanentElementBehaviour.h"
#include "ui/shop2019/dispatchers/Shop2019DispatcherTemporaryElementBehaviour.h"
#include "ui/shop2019/dispatchers/ShopDispatcherEventElementBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"
#include "ui/shop2019/rewards/OfferInfoButtonBehaviour.h"
#include "ui/shop2019/rewards/OverlayBehaviour.h"
#include "ui/shop2019/rewards/ShopOfferConstraintsBehaviour.h"
#include "ui/shop2019/rewards/ShopOfferPackBadgeBehaviour.h"
#include "ui/shop2019/rewards/ShopOfferRewardCustomizer.h"
#include "ui/shop2019/rewards/ShopPriceElementBehaviour.h"
#include "ui/shop2019/rewards/ShopRewardAmountsPanelBehaviour.h"
#include "ui/shop2019/rewards/ShopRewardItemIconsPanelBehaviour.h"

// The types are template arguments, so a wrong name or a lost include stops the build. A component
// left out of the lists still compiles, which makes it easy to miss: add a new one here along with
// its header.
void RegisterShop2019() {
  // The popups come first, together with TrainPartBehaviour, which has no include under its own
  // name and arrives through another header.
  engine::RegisterComponents<ShopPopup2019Behaviour, ShopDetailPopup2019Behaviour, TrainPartBehaviour,
                             ChanceInfoTemporaryPopupBehaviour>();
  // The category button and row, the six category sections and the component for the daily offers'
  // refresh time. The special offers, trains, gems, gold, dispatchers and daily offers each have a
  // class of their own, so a further category needs its own entry.
  engine::RegisterComponents<Shop2019CategoryButtonBehaviour, Shop2019CategoryRowBehaviour,
                             Shop2019SpecialOffersCategoryBehaviour, Shop2019TrainsCategoryBehaviour,
                             ShopGemsCategoryBehaviour, ShopGoldCategoryBehaviour, Shop2019DispatchersCategoryBehaviour,
                             Shop2019DailyOfferCategoryBehaviour, Shop2019RefreshDailyOfferTimeBehaviour>();
  // The cards that the categories show. Wide and ordinary forms of a card are separate classes, as
  // with the daily offer, and each needs its entry; registering one does not cover the other. The
  // three dispatcher cards are listed here too, although their headers lie in a different folder
  // from the rest.
  engine::RegisterComponents<Shop2019TrainContainerElementBehaviour, ShopGemsElementBehaviour, ShopGoldElementBehaviour,
                             ShopOfferWallElementBehaviour, Shop2019DailyOfferElementBehaviour,
                             DailyOfferWideElementBehaviour, Shop2019DispatcherPermanentElementBehaviour,
                             Shop2019DispatcherTemporaryElementBehaviour, ShopDispatcherEventElementBehaviour,
                             GenericSpecialOfferElementBehaviour, Shop2019SpecialOfferPackElementBehaviour,
                             SpecialOfferWideElementBehaviour, SpecialOfferWideSingleContainerElementBehaviour,
                             SpecialOfferWideElementGuanoBehaviour>();
  // The pieces that make up a card's content: reward icons, amounts, train properties,
  // constraints, badge, overlay and price. Panels and the elements they go with are listed
  // separately, for instance ShopRewardAmountsPanelBehaviour and
  // ShopRewardAmountsElementBehaviour, so a change of one name has to be made for that entry
  // alone.
  engine::RegisterComponents<ShopRewardBigContainerIconElementBehaviour, ShopRewardTrainIconElementBehaviour,
                             ShopOfferPackArticleElementBehaviour, ShopOfferPackRarityElementBehaviour,
                             RarityAndRegionElementBehaviour, RegionElementBehaviour, CapacityElementBehaviour,
                             EraElementBehaviour, PopulationElementBehaviour, ShopOfferRewardBehaviour,
                             ShopRewardAmountsElementBehaviour, ShopRewardAmountsPanelBehaviour,
                             ShopRewardAmountsPanelTrainBehaviour, ShopRewardItemIconsElementBehaviour,
                             ShopRewardItemIconsPanelBehaviour, ShopOfferConstraintsBehaviour, OfferInfoButtonBehaviour,
                             OverlayBehaviour, ShopOfferPackBadgeBehaviour, ShopPriceElementBehaviour>();
}
