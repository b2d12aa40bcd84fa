#pragma once
#include "engine/animation/ClipPlayer.h"

/// A clip that runs to its end when opened and back to its start when closed: a bridge, a signal.
class Region_AnimationHandler : public engine::Component {
 public:
  /// The one on the same object when there is none.
  engine::Ref<engine::ClipPlayer> TargetAnim;
  float AnimationSpeed = 1;

  void Awake() override { InitMe(); }
  void Update() override { Handle_Animation(); }
  void InitMe();
  void Open();
  void Close();
  /// Takes the clip's time back between its ends, which it outruns while it holds one.
  void ClampAnim();

 private:
  void Handle_Animation();

  bool _stateOpen = false;

  BOOST_DESCRIBE_CLASS(Region_AnimationHandler, (), (TargetAnim, AnimationSpeed, Open, Close), (), ())
};
