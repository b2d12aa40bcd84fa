/*
 * Switches the station screen between its default panel and the building panel of the current
 * city. Both ways go through HideAllBut, so at most one of the screen's panels is left showing.
 */
#include "ui/framework/game/screens/StationUIScreenBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/city/CityLoopModel.h"
#include "ui/framework/animation/Fader.h"
#include "ui/hud/city/ICityBuildingPanel.h"

// With false the default panel goes as well, so nothing is left showing.
void StationUIScreenBehaviour::SetScreenPanelsActive(bool value) {
  HideAllBut(*DefaultPanel);
  Fader::SetShown(*DefaultPanel, value);
}

engine::Ref<ICityBuildingPanel> StationUIScreenBehaviour::GetActiveCityBuildingPanel() const {
  return Context()->GetModel<ICityLoopModel>()->IsActive() ? CityLoopBuildingPanel : CityBuildingPanel;
}

void StationUIScreenBehaviour::SetCityPanelActive() {
  const engine::Ref<ICityBuildingPanel> city = GetActiveCityBuildingPanel();
  HideAllBut(city->gameObject());
  city->SetActive(true);
}

// The panel to show is skipped, so one that is already up is not hidden first. City panels are
// hidden by their own SetActive, the rest by the fader.
void StationUIScreenBehaviour::HideAllBut(const engine::SceneObject& shown) const {
  for (const engine::Ref<engine::SceneObject>& panel : ScreenPanels) {
    if (panel == &shown) continue;
    if (const engine::Ref<ICityBuildingPanel> city = panel->GetComponent<ICityBuildingPanel>()) {
      city->SetActive(false);
    } else {
      Fader::SetShown(*panel, false);
    }
  }
}

bool StationUIScreenBehaviour::IsCityPanelActive() const {
  const engine::Ref<ICityBuildingPanel> city = GetActiveCityBuildingPanel();
  return city && city->IsActiveInHierarchy();
}
