#pragma once
#include "engine/animation/TimelinePlayer.h"

/// Switches a factory between its two timelines, never in the middle of one.
class FactoryAnimationHandler : public engine::Component {
 public:
  engine::Ref<engine::TimelinePlayer> Director;
  engine::Ref<engine::TimelineAsset> StateOn;
  engine::Ref<engine::TimelineAsset> StateOff;

  void SetOn() { Request(StateOn); }
  void SetOff() { Request(StateOff); }
  /// Timelines call it where the other one may take over.
  void OnTransitionPoint();

  void OnEnable() override { Director->Play(); }

 private:
  void Request(const engine::Ref<engine::TimelineAsset>& state);

  engine::Ref<engine::TimelineAsset> _nextState;
  engine::Ref<engine::TimelineAsset> _lastState;

  BOOST_DESCRIBE_CLASS(FactoryAnimationHandler, (), (Director, StateOn, StateOff, SetOn, SetOff, OnTransitionPoint), (),
                       ())
};
