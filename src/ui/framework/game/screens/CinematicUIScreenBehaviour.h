/*
 * Declares a screen that listens for the start and end of a cinematic only while it is enabled.
 */
#pragma once
#include "ui/framework/popups/UIScreenBehaviour.h"

struct OnCinematicEndedEvent;
struct OnCinematicStartedEvent;

/// Has black bars in place of its panels while the camera flies.
class CinematicUIScreenBehaviour : public UIScreenBehaviour {
 public:
  engine::Ref<engine::SceneObject> CinematicBars;

  void OnEnable() override;
  void OnDisable() override;
  void Show(const ScreenDetails& details) override;

 private:
  // The event carries nothing that is used here; its type alone selects the handler, so the
  // parameter must stay.
  void OnCinematicStarted(const OnCinematicStartedEvent&) { ShowBars(true); }
  void OnCinematicEnded(const OnCinematicEndedEvent&) { ShowBars(false); }
  void ShowBars(bool areShown);

  BOOST_DESCRIBE_CLASS(CinematicUIScreenBehaviour, (UIScreenBehaviour), (CinematicBars), (), ())
};
