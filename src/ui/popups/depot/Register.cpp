/*
 * Makes the depot's components known to the engine in one call, which takes their types as
 * template arguments and needs no instances.
 */
#include "ui/framework/buttons/DisabledButtonCallback.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/tabs/RegionTabs.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/popups/depot/DepotArticleAnimatorSourceBehaviour.h"
#include "ui/popups/depot/DepotPopup2019Behaviour.h"
#include "ui/popups/depot/DepotTrainCapacityPanelBehaviour.h"
#include "ui/popups/depot/DepotTrainHeaderBehaviour.h"
#include "ui/popups/depot/DepotTrainInfoPopup2019Behaviour.h"
#include "ui/popups/depot/DepotTrainItemBehaviour.h"
#include "ui/popups/depot/DepotTrainNavigationBehaviour.h"
#include "ui/popups/depot/DepotTrainNotOwnedPanelBehaviour.h"
#include "ui/popups/depot/DepotTrainPreviewPanelBehaviour.h"
#include "ui/popups/depot/MassDismantleButtonBehaviour.h"

void RegisterUiPopupsDepot() {
  // The list is fixed at compile time and kept by hand: a new component of the depot needs its
  // header included above and its type added here. The order follows the alphabet, which makes a
  // missing entry easier to spot.
  engine::RegisterComponents<DepotArticleAnimatorSourceBehaviour, DepotPopup2019Behaviour,
                             DepotTrainCapacityPanelBehaviour, DepotTrainHeaderBehaviour,
                             DepotTrainInfoPopup2019Behaviour, DepotTrainItemBehaviour, DepotTrainNavigationBehaviour,
                             DepotTrainNotOwnedPanelBehaviour, DepotTrainPreviewPanelBehaviour,
                             MassDismantleButtonBehaviour>();
}
