#pragma once
#include "engine/ui/Text.h"

/// The frame rate of the last half second, over everything else.
class FpsOverlay : public engine::Component {
 public:
  /// Made at the first call, hidden.
  static FpsOverlay& Instance();

  void ToggleActive() { Object().SetActive(!Object().IsActiveSelf()); }
  /// The rate alone, or with the mean and the longest time of a frame.
  void ToggleModes() { _showsTimes = !_showsTimes; }
  void Update() override;

 private:
  engine::Ref<engine::Text> _text;
  bool _showsTimes = false;
  int _frames = 0;
  float _seconds = 0;
  float _longest = 0;

  BOOST_DESCRIBE_CLASS(FpsOverlay, (), (), (), (_text))
};

class FpsOverlayToggle : public engine::Component {
 public:
  void ToggleActive() { FpsOverlay::Instance().ToggleActive(); }
  void ToggleModes() { FpsOverlay::Instance().ToggleModes(); }

  BOOST_DESCRIBE_CLASS(FpsOverlayToggle, (), (ToggleActive, ToggleModes), (), ())
};
