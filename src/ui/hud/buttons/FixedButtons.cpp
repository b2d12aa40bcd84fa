/*
 * Implements the HUD buttons that open a popup or change the screen, and the city shop button,
 * which also has a locked state. Awake binds the click for the whole family; the overrides of
 * OnClicked then call a manager from the context. The city shop button compares the player's level
 * with the unlock level both for its icon and for its click, so the two follow one rule.
 */
#include "ui/hud/buttons/FixedButtons.h"

#include "app/managers/CityManager.h"
#include "app/managers/PopupManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "ui/framework/settings/SettingsPopupBehaviour.h"
#include "ui/framework/widgets/FloatingNotificationTextBehaviour.h"
#include "ui/hud/HudNavigation.h"
#include "ui/popups/depot/DepotPopup2019Behaviour.h"
#include "ui/popups/dispatch/GlobalMap.h"
#include "ui/popups/dispatch/JobListPopupBehaviour.h"

void FixedButtonBehaviour::Awake() {
  // Binding the virtual method of the base is enough: the call lands in the override of the actual
  // subclass.
  GetComponent<engine::Button>()->OnClick.Set(engine::Bind<&FixedButtonBehaviour::OnClicked>(this));
}

void SettingsButtonBehaviour::OnClicked() { Context()->PopupManager->Open<SettingsPopupBehaviour>(); }

void DepotButtonBehaviour::OnClicked() { Context()->PopupManager->Open<DepotPopup2019Behaviour>(); }

void JobListButtonBehaviour::OnClicked() { Context()->PopupManager->Open<JobListPopupBehaviour>()->Init(); }

void WarehouseButtonBehaviour::OnClicked() { Context()->CityManager->OpenWarehouse(); }

void LocalMapButtonPanelBehaviour::OnClicked() { Context()->PopupManager->Open<GlobalMapPopupBehaviour>(); }

void ShopButtonPanelBehaviour::OnClicked() {
  Context()->ScreenNavigatorManager->NavigateToShop(ShopCategoryOrder::Train, HudNavigation::ReturnHere(*Context()));
}

void BackToStationButtonBehaviour::OnClicked() {
  Context()->ScreenNavigatorManager->NavigateToStation(ScreenInitParameters::UseTransition::Yes);
}

void CityShopButtonBehaviour::Start() {
  // Sets the icon for the present level first, as the level-up event reports later changes only.
  UpdateButton();
  RegisterEvent<&CityShopButtonBehaviour::OnLevelUp>();
  RegisterEvent<&CityShopButtonBehaviour::OnBuildingStored>();
}

void CityShopButtonBehaviour::OnEnable() {
  // The flag is read and cleared in one step, so the animation plays once. Two buildings stored
  // while the button was away still give a single run.
  if (std::exchange(_animateMoveToInventory, false)) MainAnimator->Play(AnimBuildingToStorage);
}

bool CityShopButtonBehaviour::IsLocked() const {
  // Reaching the level is enough: with an unlock level of 5, a player at 4 is locked and one at 5
  // is not.
  return Context()->GetModel<IPlayerModel>()->Level() < Context()->Definitions().GetFirstCityBuildingsUnlockLevel();
}

void CityShopButtonBehaviour::UpdateButton() { ButtonIcon->Sprite = IsLocked() ? ButtonDisabled : ButtonEnabled; }

void CityShopButtonBehaviour::OnClicked() {
  // IsLocked is asked afresh here rather than read from the icon. A locked button still answers,
  // with a text that names the level needed.
  if (!IsLocked()) return Context()->CityManager->OpenCityShopPopup(CityShopCategoryOrder::Shop, -1);
  const std::int32_t level = Context()->Definitions().GetFirstCityBuildingsUnlockLevel();
  FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI078", level), 2);
}
