#pragma once
#include "framework/application/VornethBehavior.h"

class GameStandaloneInputModule;
class PresentationContext;

/// Stands beside the input module. Passes the back key to the topmost popup, or asks whether to quit; M is the switch
/// of the music.
class InputManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Awake() override;
  void Update() override;

  GameStandaloneInputModule& InputModule() const;

 private:
  void EscapePopupOnInput();
  void SwitchMusicOnInput();

  BOOST_DESCRIBE_CLASS(InputManagerBehaviour, (), (), (), ())
};
