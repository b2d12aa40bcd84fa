/*
 * Connects HUD buttons to the popups and screens they lead to. The shared Awake binds the click
 * once for the whole family, and each subclass supplies just its target through OnClicked. The
 * target is reached through the managers of the presentation context, so the buttons keep no state
 * of their own.
 */
#include "ui/hud/buttons/FixedButtonBehaviour.h"

#include "app/presentation/CityManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "ui/framework/game/settings/SettingsPopupBehaviour.h"
#include "ui/popups/depot/DepotPopup2019Behaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapPopupBehaviour.h"
#include "ui/popups/dispatch/joblist/JobListPopupBehaviour.h"

void FixedButtonBehaviour::Awake() {
  // The pointer names the base's virtual method, so a click runs the subclass's override. The
  // Button must sit on this same object.
  GetComponent<engine::Button>()->OnClick.Set(engine::Bind<&FixedButtonBehaviour::OnClicked>(this));
}

void SettingsButtonBehaviour::OnClicked() { Context()->PopupManager->Open<SettingsPopupBehaviour>(); }

void DepotButtonBehaviour::OnClicked() { Context()->PopupManager->Open<DepotPopup2019Behaviour>(); }

// Init needs the popup that Open returns.
void JobListButtonBehaviour::OnClicked() { Context()->PopupManager->Open<JobListPopupBehaviour>()->Init(); }

void WarehouseButtonBehaviour::OnClicked() { Context()->CityManager->OpenWarehouse(); }

void LocalMapButtonPanelBehaviour::OnClicked() { Context()->PopupManager->Open<GlobalMapPopupBehaviour>(); }

void ShopButtonPanelBehaviour::OnClicked() {
  Context()->ScreenNavigatorManager->NavigateToShop(ShopCategoryOrder::Train);
}

void BackToStationButtonBehaviour::OnClicked() {
  Context()->ScreenNavigatorManager->NavigateToStation(ScreenInitParameters::UseTransition::Yes);
}
