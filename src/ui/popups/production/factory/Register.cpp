/*
 * Registers the component types of the factory popup with the engine in a single call.
 */
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "ui/popups/production/factory/FactoryNavigationElementBehaviour.h"
#include "ui/popups/production/factory/FactoryPopupBehaviour.h"
#include "ui/popups/production/factory/FinishedSlotBehaviour.h"
#include "ui/popups/production/factory/OrderSlotBehaviour.h"
#include "ui/popups/production/factory/ProductButtonBehaviour.h"
#include "ui/popups/production/factory/ProductInCreation.h"
#include "ui/popups/production/factory/ProductInfoBehaviour.h"

void RegisterUiPopupsProductionFactory() {
  // ProductSlotBehaviour is not listed: it has a pure virtual method and so cannot be
  // instantiated. ProductInfoArticleBehaviour has its own entry, although it shares a header with
  // ProductInfoBehaviour.
  engine::RegisterComponents<FactoryNavigationElementBehaviour, FactoryPopupBehaviour, FinishedSlotBehaviour,
                             OrderSlotBehaviour, ProductButtonBehaviour, ProductInCreation, ProductInfoArticleBehaviour,
                             ProductInfoBehaviour, SpeedUpButtonBehaviour>();
}
