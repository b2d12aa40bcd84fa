#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/time/DateTime.h"
#include "framework/application/VornethBehavior.h"

/// Stands in the game's scene and hears when the player turns to another program, and back. After a long absence the
/// game starts anew, with the server's fresh state; while its window stays in view, only when a night has passed.
class AutomaticGameReloader : public VornethBehavior<PresentationContext> {
 public:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnApplicationFocus(bool hasFocus);
  void OnApplicationPause(bool isPaused);
  void OnFocusLost();
  void OnFocusGained();
  bool HasBeenLongSince(DateTime time) const;
  bool IsOfAnEarlierDay() const;
  std::int32_t GetMaxBackgroundTimeInSeconds() const;

  // On the device's clock.
  DateTime _leftAt = DateTime::MaxValue();
  DateTime _putAwayAt = DateTime::MaxValue();

  BOOST_DESCRIBE_CLASS(AutomaticGameReloader, (), (), (), ())
};
