/*
 * Registers the components of the container popups in three calls: first the entry for drop
 * chances, then the turntable, train and summary popups with the summary's item, and last the
 * roulette and market popups. The wide set of includes covers types that these components refer to
 * or work with, while the calls themselves name only classes from this folder.
 */
#include "ui/popups/containers/RegisterContainers.h"

#include "graph/runtime/OstrelController.h"
#include "ui/framework/buttons/ButtonBehaviour.h"
#include "ui/framework/buttons/NumberInputBehaviour.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/markers/TurntableArticleMarkerBehaviour.h"
#include "ui/framework/layout/LayoutSizeFitter.h"
#include "ui/framework/lists/ListAnimatorBehaviour.h"
#include "ui/framework/lists/snap/RouletteInfiniteScrollBehaviour.h"
#include "ui/framework/lists/snap/SnapScrollHorizontalBehaviour.h"
#include "ui/framework/popups/LoadingPanelBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/PanelBehaviourBase.h"
#include "ui/hud/containers/ContainerInfoPanelBehaviour.h"
#include "ui/hud/containers/ContainerInfoPanelProxy.h"
#include "ui/hud/containers/RarityDropChancePanelBehaviour.h"
#include "ui/hud/containers/TrainLuckyRoulettePanelBehaviour.h"
#include "ui/hud/containers/TrainRoulettePanelBehaviour.h"
#include "ui/hud/containers/TurntableArticlesPanelBehaviour.h"
#include "ui/hud/containers/TurntableInfoPanelBehaviour.h"
#include "ui/hud/containers/TurntableUIContainerListBehaviour.h"
#include "ui/hud/player/SpecialArticleIndicatorBehaviour.h"
#include "ui/popups/containers/ContainerChanceElementBehaviour.h"
#include "ui/popups/containers/MarketPopupBehaviour.h"
#include "ui/popups/containers/SummaryItemBehaviour.h"
#include "ui/popups/containers/SummaryPopupBehaviour.h"
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"
#include "ui/popups/containers/TrainViewPopupBehaviour.h"
#include "ui/popups/containers/TurntableContainerPopupBehaviour.h"
#include "ui/popups/depot/DepotTrainItemBehaviour.h"
#include "ui/popups/depot/DepotTrainNavigationBehaviour.h"
#include "ui/shop/cards/ShopOfferBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"

// A new popup or element of this folder has to be named in one of the calls below; including its
// header does not register it.
void RegisterContainers() {
  using engine::RegisterComponents;
  // This one is an element within a list and not a popup of its own.
  RegisterComponents<ContainerChanceElementBehaviour>();
  RegisterComponents<TurntableContainerPopupBehaviour, TrainViewPopupBehaviour, SummaryPopupBehaviour,
                     SummaryItemBehaviour>();
  // MarketPopupBehaviour fills itself with ShopOfferBehaviour cards, which are not registered
  // here.
  RegisterComponents<TrainRoulettePopupBehaviour, MarketPopupBehaviour>();
}
