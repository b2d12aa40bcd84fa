#include "ui/framework/game/screens/StationUIScreenBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/city/CityLoopModel.h"
#include "ui/hud/city/ICityBuildingPanel.h"

void StationUIScreenBehaviour::SetScreenPanelsActive(bool value) {
  for (const engine::Ref<engine::SceneObject>& panel : ScreenPanels) {
    if (panel != DefaultPanel) panel->SetActive(false);
  }
  DefaultPanel->SetActive(value);
}

engine::Ref<ICityBuildingPanel> StationUIScreenBehaviour::GetActiveCityBuildingPanel() const {
  return Context()->GetModel<ICityLoopModel>()->IsActive() ? CityLoopBuildingPanel : CityBuildingPanel;
}

void StationUIScreenBehaviour::SetCityPanelActive() {
  const engine::Ref<ICityBuildingPanel> city = GetActiveCityBuildingPanel();
  for (const engine::Ref<engine::SceneObject>& panel : ScreenPanels) {
    if (panel != &city->gameObject()) panel->SetActive(false);
  }
  city->SetActive(true);
}

bool StationUIScreenBehaviour::IsCityPanelActive() const {
  const engine::Ref<ICityBuildingPanel> city = GetActiveCityBuildingPanel();
  return city && city->IsActiveInHierarchy();
}
