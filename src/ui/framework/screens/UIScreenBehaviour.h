#pragma once

#include "app/screens/ScreenBaseBehaviour.h"

class ICityBuildingPanel;
struct OnCinematicEndedEvent;
struct OnCinematicStartedEvent;

/// The panels that lie over one screen. Popups can hide them.
class UIScreenBehaviour : public ScreenBaseBehaviour {
 public:
  std::vector<engine::Ref<engine::SceneObject>> ScreenPanels;

  virtual void SetScreenPanelsActive(bool value);
  /// By the panels' own switches.
  bool IsActiveAny() const;

  BOOST_DESCRIBE_CLASS(UIScreenBehaviour, (ScreenBaseBehaviour), (ScreenPanels), (), ())
};

/// Has black bars in place of its panels while the camera flies.
class CinematicUIScreenBehaviour : public UIScreenBehaviour {
 public:
  engine::Ref<engine::SceneObject> CinematicBars;

  void OnEnable() override;
  void OnDisable() override;
  void Show(const ScreenDetails& details) override;

 private:
  void OnCinematicStarted(const OnCinematicStartedEvent&) { ShowBars(true); }
  void OnCinematicEnded(const OnCinematicEndedEvent&) { ShowBars(false); }
  void ShowBars(bool areShown);

  BOOST_DESCRIBE_CLASS(CinematicUIScreenBehaviour, (UIScreenBehaviour), (CinematicBars), (), ())
};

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

  BOOST_DESCRIBE_CLASS(StationUIScreenBehaviour, (CinematicUIScreenBehaviour),
                       (DefaultPanel, CityBuildingPanel, CityLoopBuildingPanel), (), ())
};

class LocalMapUIScreenBehaviour : public CinematicUIScreenBehaviour {
 public:
  /// In place of the others on a journey.
  engine::Ref<engine::SceneObject> JourneyPanelBehaviour;

  void Show(const ScreenDetails& details) override;
  void SetScreenPanelsActive(bool value) override;

 private:
  bool _isJourneyRegion = false;

  BOOST_DESCRIBE_CLASS(LocalMapUIScreenBehaviour, (CinematicUIScreenBehaviour), (JourneyPanelBehaviour), (), ())
};
