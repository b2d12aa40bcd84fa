/*
 * Fills an explaining popup on opening and, where it has a button, offers the way to the dock once
 * the player's level allows it.
 */
#include "ui/popups/city/CityLoopInfoPopupBase.h"

#include "app/screens/ScreenManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/game/screens/StationUIScreenBehaviour.h"
#include "ui/hud/city/CityBuildingPanelBase.h"

using namespace GameSettingConst;

void CityLoopInfoPopupBase::OnOpenPopup(const PopupArgs&) {
  GamePopupBehaviour::OnOpenPopup({});
  Init();
}

void CityLoopInfoPopupBase::Init() {
  TopMessage->Value = LocalizationProvider::Translate(TopMessageLoca, HighlightTagsBegin, HighlightTagsEnd);
  // The minimum level, label and click handler matter to the button alone, so a popup without one
  // stops here.
  if (!ToShipTradeButton) return;
  const std::int32_t minLevel =
      Context()->Definitions().GetGameSettingIntOrDefault(MODULE_SHIP_LOOP, SHIP_LOOP_MIN_LEVEL, 0);
  // With a minimum of 25, level 24 gets GUI078 with the 25 in it and a disabled button, while
  // level 25 gets GUI975. A missing setting counts as 0.
  const bool isOpen = Context()->GetModel<IPlayerModel>()->Level() >= minLevel;
  ToShipTradeText->Value =
      isOpen ? LocalizationProvider::Translate("GUI975") : LocalizationProvider::Translate("GUI078", minLevel);
  ToShipTradeButton->Interactable = isOpen;
  ToShipTradeButton->OnClick.Set(engine::Bind<&CityLoopInfoPopupBase::NavigateToDock>(this));
}

void CityLoopInfoPopupBase::NavigateToDock() {
  const auto station = Context()->ScreenManager->GetSpecificScreen<StationUIScreenBehaviour>();
  // The cast to a reference throws std::bad_cast for a panel of another type, so this expects a
  // CityBuildingPanelBase.
  auto& panel = dynamic_cast<CityBuildingPanelBase&>(*station->GetActiveCityBuildingPanel());
  if (panel.Object().IsActiveSelf()) panel.Close();
  Context()->ScreenNavigatorManager->NavigateToDock();
}
