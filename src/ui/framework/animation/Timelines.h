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

/// A clip of a ParticleControlTrack.
class ParticleControlAsset : public engine::Asset {
 public:
  bool EnableParticleSystem = false;

  BOOST_DESCRIBE_CLASS(ParticleControlAsset, (), (EnableParticleSystem), (), ())
};

/// Plays and stops the particle system on its target.
class ParticleControlTrack : public engine::TimelineTrack {
 public:
  /// What holds between and after its clips.
  bool LeaveActiveAfterPlayback = false;

  std::unique_ptr<engine::TimelineMixer> CreateTrackMixer() const override;

  BOOST_DESCRIBE_CLASS(ParticleControlTrack, (engine::TimelineTrack), (LeaveActiveAfterPlayback), (), ())
};
