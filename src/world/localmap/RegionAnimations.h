#pragma once
#include "engine/animation/ClipPlayer.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"

/// Scenery that begins to move a while after it is switched on: once, or again and again.
class RegionAnimationHandler : public engine::ClipPlayer {
 public:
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

/// A clip that runs to its end when opened and back to its start when closed: a bridge, a signal.
class Region_AnimationHandler : public engine::Component {
 public:
  /// The one on the same object when there is none.
  engine::Ref<engine::ClipPlayer> TargetAnim;
  float AnimationSpeed = 1;

  void Awake() override { InitMe(); }
  void Update() override;
  void InitMe();
  void Open();
  void Close();

 private:
  void ClampAnim();

  bool _stateOpen = false;

  BOOST_DESCRIBE_CLASS(Region_AnimationHandler, (), (TargetAnim, AnimationSpeed, Open, Close), (), ())
};

/// Keeps an animation open while a train is inside its object's trigger.
class Region_BridgeTrigger : public engine::Component, public engine::ITriggerHandler {
 public:
  engine::Ref<Region_AnimationHandler> RegionAnimationHandler;

  void OnTriggerEnter(engine::Collider& other) override;
  void OnTriggerExit(engine::Collider& other) override;

 private:
  int _vehiclesInVicinity = 0;

  BOOST_DESCRIBE_CLASS(Region_BridgeTrigger, (), (RegionAnimationHandler), (), ())
};

/// Turns its object towards the camera that is about to draw.
class BillboardBehaviour : public engine::Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Face(engine::Camera& camera);

  BOOST_DESCRIBE_CLASS(BillboardBehaviour, (), (), (), ())
};

/// Whether the collider belongs to a locomotive or a wagon.
bool IsTrainCollider(const engine::Collider& collider);
