#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/time/DateTime.h"
#include "framework/application/VornethBehavior.h"

/// Stands in the game's scene and hears when the player turns to another program, and back. When its window was put
/// away for long, the game starts anew, with the server's fresh state.
class AutomaticGameReloader : public VornethBehavior<PresentationContext> {
 public:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnApplicationFocus(bool hasFocus);
  void OnApplicationPause(bool isPaused);
  void OnFocusLost();
  void OnFocusGained();
  std::int32_t GetMaxBackgroundTimeInSeconds() const;

  DateTime _putAwayAt = DateTime::MaxValue();  ///< on the device's clock

  BOOST_DESCRIBE_CLASS(AutomaticGameReloader, (), (), (), ())
};
