/*
 * Runs the tabbed warehouse popup. Opening it wires the tab buttons and selects the materials tab;
 * later clicks go through SelectTab too, which keeps the upgrade panel, the tabs and the button
 * highlights in agreement.
 */
#include "ui/popups/production/warehouse/CityLoopWarehousePopupBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/player/PlayerModel.h"
#include "ui/popups/production/warehouse/WarehousePopupTabBehaviourBase.h"
#include "ui/popups/production/warehouse/WarehousePopupUpgradePanelBehaviour.h"
#include "ui/popups/production/warehouse/WarehouseTabButtonBehaviour.h"

using namespace GameSettingConst;

void CityLoopWarehousePopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  InitTabButtons();
  SelectTab(WarehouseTabs::Materials);
}

void CityLoopWarehousePopupBehaviour::InitTabButtons() {
  // The fallback of 0 means that a missing setting does not hold the tab back from a player at
  // level 0 or above.
  const std::int32_t toolsLevel =
      Context()->Definitions().GetGameSettingIntOrDefault(MODULE_CITY_LOOP, CITY_CURRENCY_TAB_LEVEL, 0);
  for (const auto& button : TabButtons) {
    button->SetOnClickHandler(engine::Bind<&CityLoopWarehousePopupBehaviour::SelectTab>(this));
    // Only the city tools button depends on the level: with a setting of 5 it is hidden at level 4
    // and shown at level 5.
    if (button->TabCategory == WarehouseTabs::CityTools)
      button->Object().SetActive(Context()->GetModel<IPlayerModel>()->Level() >= toolsLevel);
  }
}

void CityLoopWarehousePopupBehaviour::SelectTab(WarehouseTabs selected) {
  UpgradePanel->SetActive(selected == WarehouseTabs::Materials);
  // Every tab gets the call, so the selected one refills its grid even if it was already showing.
  for (const auto& tab : TabBehaviours) tab->SetActive(tab->TabType() == selected);
  for (const auto& button : TabButtons) button->SetSelection(button->TabCategory == selected);
}
