/*
 * Leads from the dispatcher card to the shop. The flag given to Init picks which of two looks the
 * card has, while both buttons share one handler and open the same shop category.
 */
#include "ui/hud/trips/BottomDispatcherPanelInstanceBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "ui/framework/states/StateMachineComponent.h"

void BottomDispatcherPanelInstanceBehaviour::Init(bool isVideoDispatcher) {
  DispatcherTypeStateMachine->CheckAndSetState(isVideoDispatcher ? ActivateState : BuyState);
  for (const engine::Ref<engine::Button>& button : {BuyButton, ActivateButton}) {
    button->OnClick.Set(engine::Bind<&BottomDispatcherPanelInstanceBehaviour::OnButtonClicked>(this));
  }
}

void BottomDispatcherPanelInstanceBehaviour::OnButtonClicked() {
  Context()->ScreenNavigatorManager->NavigateToShop(ShopCategoryOrder::Dispatcher);
}
