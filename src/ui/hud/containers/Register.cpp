/*
 * Makes the components of the container panels, roulettes and turntable screen known to the engine
 * in one call. The types are passed as template arguments, so their headers have to be included
 * here even though no object is created or used. Some headers bring more than one of the listed
 * types: the region card and the list element have no header of their own name above.
 */
#include "graph/runtime/OstrelController.h"
#include "ui/framework/buttons/NumberInputBehaviour.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/markers/TurntableArticleMarkerBehaviour.h"
#include "ui/framework/layout/LayoutSizeFitter.h"
#include "ui/framework/lists/snap/RouletteInfiniteScrollBehaviour.h"
#include "ui/framework/lists/snap/SnapScrollHorizontalBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/containers/ContainerInfoPanelBehaviour.h"
#include "ui/hud/containers/ContainerInfoPanelProxy.h"
#include "ui/hud/containers/RarityDropChancePanelBehaviour.h"
#include "ui/hud/containers/TrainCardUiInstanceBehaviour.h"
#include "ui/hud/containers/TrainLuckyRoulettePanelBehaviour.h"
#include "ui/hud/containers/TrainRouletteArticlesElementBehaviour.h"
#include "ui/hud/containers/TrainRoulettePanelBehaviour.h"
#include "ui/hud/containers/TrainRouletteTrainElementBehaviour.h"
#include "ui/hud/containers/TurntableArticlesPanelBehaviour.h"
#include "ui/hud/containers/TurntableInfoPanelBehaviour.h"
#include "ui/hud/containers/TurntableUIContainerListBehaviour.h"
#include "ui/hud/containers/TurntableUIScreenBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"

void RegisterUiHudContainers() {
  // A new component of this folder needs its name in this list as well as its header above; the
  // include alone registers nothing.
  engine::RegisterComponents<
      ContainerInfoPanelBehaviour, ContainerInfoPanelProxy, RarityDropChancePanelBehaviour,
      TrainCardUiInstanceBehaviour, TrainCardsRegionUiInstanceBehaviour, TrainLuckyRoulettePanelBehaviour,
      TrainRouletteArticlesElementBehaviour, TrainRoulettePanelBehaviour, TrainRouletteTrainElementBehaviour,
      TurntableArticlesPanelBehaviour, TurntableInfoPanelBehaviour, TurntableUIContainerListBehaviour,
      TurntableUIContainerListElementBehaviour, TurntableUIScreenBehaviour>();
}
