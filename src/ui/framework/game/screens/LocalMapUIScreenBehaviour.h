/*
 * Declares a cinematic screen with a second set of panels for journeys; the override of
 * SetScreenPanelsActive chooses between the two.
 */
#pragma once
#include "ui/framework/game/screens/CinematicUIScreenBehaviour.h"

class LocalMapUIScreenBehaviour : public CinematicUIScreenBehaviour {
 public:
  /// In place of the others on a journey.
  engine::Ref<engine::SceneObject> JourneyPanelBehaviour;

  void Show(const ScreenDetails& details) override;
  void SetScreenPanelsActive(bool value) override;

 private:
  // Set by each Show and kept, so that the right panels return after a cinematic.
  bool _isJourneyRegion = false;

  BOOST_DESCRIBE_CLASS(LocalMapUIScreenBehaviour, (CinematicUIScreenBehaviour), (JourneyPanelBehaviour), (), ())
};
