#pragma once
#include <vector>

#include "engine/animation/ClipPlayer.h"

/// Starts a set of clips, each after its own delay, with one speed for all.
class AnimationControllerBehaviour : public engine::Component {
 public:
  struct AnimationEvent {
    engine::Ref<engine::ClipPlayer> AnimComponent;
    engine::Ref<engine::AnimationClip> AnimClip;
    float SequenceStartTime = 0;
    /// Play and Stop pose its object at the clip's first frame.
    bool IsStartPoint = false;
    engine::RoutineHandle Delay;

    void Play(float speed);
    void Reset(float speed);
    void OnSpeedMultiplierChanged(float speed);
    bool IsPlaying() const { return Delay.IsRunning() || IsClipPlaying(); }
    bool IsClipPlaying() const;
    BOOST_DESCRIBE_CLASS(AnimationEvent, (), (AnimComponent, AnimClip, SequenceStartTime, IsStartPoint), (), ())
  };

  float SpeedMultiplier = 1;
  float DelayAfterLastAnimation = 0;
  std::vector<AnimationEvent> AnimationEvents;

  void Play();
  void Stop();
  bool IsPlaying() const;
  /// In seconds, at the present speed.
  float LongestAnimationDelay() const;
  /// Also for clips that play and delays that run.
  void SetSpeedMultiplier(float multiplier);

 private:
  engine::Routine PlayDelayedBySequenceStartTime(std::size_t index);

  BOOST_DESCRIBE_CLASS(AnimationControllerBehaviour, (),
                       (SpeedMultiplier, DelayAfterLastAnimation, AnimationEvents, Play, Stop), (), ())
};
