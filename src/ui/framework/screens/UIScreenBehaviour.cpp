/*
 * Decides which panels of a screen are visible. Showing a cinematic screen, the start and end of a
 * cinematic, and popups all go through the virtual SetScreenPanelsActive, which the station and
 * the local map override to choose their own panels. ShowBars keeps bars and panels opposite to
 * each other.
 */
#include "ui/framework/screens/UIScreenBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/city/CityLoopModel.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/RegionDefinition.h"
#include "ui/hud/city/ICityBuildingPanel.h"
#include "world/camera/CinematicCamera.h"

void UIScreenBehaviour::SetScreenPanelsActive(bool value) {
  for (const engine::Ref<engine::SceneObject>& panel : ScreenPanels) panel->SetActive(value);
}

bool UIScreenBehaviour::IsActiveAny() const {
  return std::ranges::any_of(ScreenPanels, [](const auto& panel) { return panel->IsActiveSelf(); });
}

void CinematicUIScreenBehaviour::OnEnable() {
  RegisterEvent<&CinematicUIScreenBehaviour::OnCinematicStarted>();
  RegisterEvent<&CinematicUIScreenBehaviour::OnCinematicEnded>();
}

void CinematicUIScreenBehaviour::OnDisable() {
  // Without a context there is nothing to unregister from.
  if (!Context()) return;
  UnregisterEvent<&CinematicUIScreenBehaviour::OnCinematicStarted>();
  UnregisterEvent<&CinematicUIScreenBehaviour::OnCinematicEnded>();
}

// Bars that an earlier cinematic left on are cleared whenever the screen is shown.
void CinematicUIScreenBehaviour::Show(const ScreenDetails&) { ShowBars(false); }

void CinematicUIScreenBehaviour::ShowBars(bool areShown) {
  SetScreenPanelsActive(!areShown);
  CinematicBars->SetActive(areShown);
}

void StationUIScreenBehaviour::SetScreenPanelsActive(bool value) {
  for (const engine::Ref<engine::SceneObject>& panel : ScreenPanels) {
    // Switched off for either value: a building panel that was open before the hiding does not
    // return, and the screen comes back with its default panel.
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
    // The wanted panel is left out, so that it is not switched off and straight on again.
    if (panel != &city->gameObject()) panel->SetActive(false);
  }
  city->SetActive(true);
}

bool StationUIScreenBehaviour::IsCityPanelActive() const {
  const engine::Ref<ICityBuildingPanel> city = GetActiveCityBuildingPanel();
  return city && city->IsActiveInHierarchy();
}

void LocalMapUIScreenBehaviour::Show(const ScreenDetails& details) {
  const auto* map = dynamic_cast<const LocalMapInitParameters*>(details.get());
  // Details of another kind, or none, lead to a lookup of region 0; when no region is found, the
  // map counts as no journey.
  const auto region = Context()->Definitions().Find<RegionDefinition>(map != nullptr ? map->Region : 0);
  _isJourneyRegion = region && region->RegionType == RegionType::Journey;
  // Only after the flag is set: the base Show reaches SetScreenPanelsActive below, which reads it.
  CinematicUIScreenBehaviour::Show(details);
}

void LocalMapUIScreenBehaviour::SetScreenPanelsActive(bool value) {
  // On a journey, true hides the listed panels and shows the journey panel; elsewhere it is the
  // reverse. False hides both.
  UIScreenBehaviour::SetScreenPanelsActive(value && !_isJourneyRegion);
  JourneyPanelBehaviour->SetActive(value && _isJourneyRegion);
}
