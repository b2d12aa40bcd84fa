/*
 * Registers the three dispatcher card components with the engine in one call. The button and state
 * machine headers supply the full types that the card headers only forward-declare.
 */
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/shop2019/dispatchers/Shop2019DispatcherPermanentElementBehaviour.h"
#include "ui/shop2019/dispatchers/Shop2019DispatcherTemporaryElementBehaviour.h"
#include "ui/shop2019/dispatchers/ShopDispatcherEventElementBehaviour.h"

void RegisterUiShop2019Dispatchers() {
  engine::RegisterComponents<Shop2019DispatcherPermanentElementBehaviour, Shop2019DispatcherTemporaryElementBehaviour,
                             ShopDispatcherEventElementBehaviour>();
}
