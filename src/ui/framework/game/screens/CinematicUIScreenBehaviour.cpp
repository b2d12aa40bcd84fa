/*
 * Swaps the screen's panels for cinematic bars when a camera flight starts, and back when it ends.
 * Both events and Show lead to ShowBars, which keeps panels and bars opposite.
 */
#include "ui/framework/game/screens/CinematicUIScreenBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "ui/framework/animation/Fader.h"
#include "world/camera/CinematicCamera.h"

void CinematicUIScreenBehaviour::OnEnable() {
  RegisterEvent<&CinematicUIScreenBehaviour::OnCinematicStarted>();
  RegisterEvent<&CinematicUIScreenBehaviour::OnCinematicEnded>();
}

void CinematicUIScreenBehaviour::OnDisable() {
  // Without a context, as can happen during teardown, there is nothing to unregister from.
  if (!Context()) return;
  UnregisterEvent<&CinematicUIScreenBehaviour::OnCinematicStarted>();
  UnregisterEvent<&CinematicUIScreenBehaviour::OnCinematicEnded>();
}

void CinematicUIScreenBehaviour::Show(const ScreenDetails&) { ShowBars(false); }

void CinematicUIScreenBehaviour::ShowBars(bool areShown) {
  // Goes through the virtual method, so a derived screen can choose which panels return.
  SetScreenPanelsActive(!areShown);
  Fader::SetShown(*CinematicBars, areShown);
}
