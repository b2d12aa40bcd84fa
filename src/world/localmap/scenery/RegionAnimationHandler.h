#pragma once
#include "engine/animation/ClipPlayer.h"

/// Scenery that begins to move a while after it is switched on: once, or again and again.
class RegionAnimationHandler : public engine::ClipPlayer {
 public:
  static constexpr const char* kDefaultStateName = "Default";

  RegionAnimationHandler() { PlayAutomatically = false; }

  float AnimationSpeed = 1;
  float StartDelayTime = 1;
  /// Where in the clip the first play begins.
  float FirstStartTime = 0;
  bool Loop = false;
  /// How long each round lasts, whatever the clip's length.
  float LoopAfterTime = 5;
  bool PlayOnlyOnce = false;

  void OnEnable() override;
  void OnDisable() override { StopAnimation(); }
  void StartAnimation();
  /// One that holds its end keeps it.
  void StopAnimation();

 private:
  engine::Routine PlayAfterDelay();

  bool _animationPlayed = false;

  BOOST_DESCRIBE_CLASS(RegionAnimationHandler, (engine::ClipPlayer),
                       (AnimationSpeed, StartDelayTime, FirstStartTime, Loop, LoopAfterTime, PlayOnlyOnce), (), ())
};

/// Lets the animation on its object play only once on this device.
class RegionAnimationPlayOnceExtension : public engine::Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

 private:
  std::string Key() const { return "region_animation_played_" + _animationGuid; }

  std::string _animationGuid;

  BOOST_DESCRIBE_CLASS(RegionAnimationPlayOnceExtension, (), (), (), (_animationGuid))
};
