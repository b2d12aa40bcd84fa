#pragma once
#include "engine/time/TimeSpan.h"
#include "engine/ui/Image.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;
struct Availability;

struct ScreenPanelEvents {
  /// A button of the column has appeared or gone; comes with the next frame.
  struct OnHudButtonStateChanged : IEvent {};
  struct OnHudPanelStateChanged : IEvent {
    bool IsScrollable = false;
  };
};

/// Base of the buttons in the column. Each looks for itself whether it is to be shown.
class HudButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void SetBackgroundColor(engine::Color color) { _background->Color = color; }

 protected:
  /// What is going on, and in a second line for how long.
  static std::string TwoLines(const std::string& key, TimeSpan time);
  /// Until the start, the end or the expiry, whichever comes next.
  static std::string TimerText(const Availability& availability);

  void BindClick();
  virtual void OnClicked() = 0;
  /// Tells the column when that is a change.
  void SetShown(engine::SceneObject& object, bool isShown);

 private:
  engine::Ref<engine::Image> _background;

  BOOST_DESCRIBE_CLASS(HudButtonBehaviour, (), (), (), (_background))
};
