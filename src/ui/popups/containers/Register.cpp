/*
 * Registers the components of the container popups with the engine in one call. The headers of the
 * popups only forward-declare some of the types they refer to, such as ShopOfferBehaviour, and the
 * includes here bring in their headers before the registration template is instantiated.
 */
#include "ui/framework/buttons/ButtonBehaviour.h"
#include "ui/framework/layout/LayoutSizeFitter.h"
#include "ui/framework/lists/ListAnimatorBehaviour.h"
#include "ui/framework/popups/LoadingPanelBehaviour.h"
#include "ui/hud/PanelBehaviourBase.h"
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

// The list names the same seven types as RegisterContainers. The two lists are written out
// separately, so a component added to one is not picked up by the other.
void RegisterUiPopupsContainers() {
  engine::RegisterComponents<ContainerChanceElementBehaviour, MarketPopupBehaviour, SummaryItemBehaviour,
                             SummaryPopupBehaviour, TrainRoulettePopupBehaviour, TrainViewPopupBehaviour,
                             TurntableContainerPopupBehaviour>();
}
