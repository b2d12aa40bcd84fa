#pragma once
#include "engine/animation/Timeline.h"
#include "engine/resources/Asset.h"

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
