#pragma once
#include "engine/ui/Canvas.h"

/// Screens wider than the design keep its height, others its width: the whole design always fits.
class CanvasAspectMatcher : public engine::Component {
 public:
  /// For windows that can be resized. Off, it looks once, when it wakes.
  bool FollowsWindow = false;

  void UpdateCanvasScaler();
  void Awake() override { UpdateCanvasScaler(); }
  void Update() override;

  BOOST_DESCRIBE_CLASS(CanvasAspectMatcher, (), (FollowsWindow), (), ())
};
