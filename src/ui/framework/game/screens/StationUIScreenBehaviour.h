#pragma once
#include "ui/framework/game/screens/CinematicUIScreenBehaviour.h"

class ICityBuildingPanel;

/// Shows its default panel, or the panel of a city building.
class StationUIScreenBehaviour : public CinematicUIScreenBehaviour {
 public:
  engine::Ref<engine::SceneObject> DefaultPanel;
  engine::Ref<ICityBuildingPanel> CityBuildingPanel;
  engine::Ref<ICityBuildingPanel> CityLoopBuildingPanel;

  void SetScreenPanelsActive(bool value) override;
  /// That of the kind of city that the player has.
  engine::Ref<ICityBuildingPanel> GetActiveCityBuildingPanel() const;
  void SetCityPanelActive();
  bool IsCityPanelActive() const;

 private:
  void HideAllBut(const engine::SceneObject& shown) const;

  BOOST_DESCRIBE_CLASS(StationUIScreenBehaviour, (CinematicUIScreenBehaviour),
                       (DefaultPanel, CityBuildingPanel, CityLoopBuildingPanel), (), ())
};
