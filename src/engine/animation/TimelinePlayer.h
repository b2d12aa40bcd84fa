#pragma once
#include <memory>

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Motion.h"
#include "engine/animation/Timeline.h"
#include "engine/core/Listeners.h"

namespace engine {

/// Plays a timeline on its object.
class TimelinePlayer : public Mover {
 public:
  TimelinePlayer() : Mover(Kind::Timeline) {}

  Ref<TimelineAsset> Timeline;
  bool PlayAutomatically = true;  ///< when it is switched on
  WrapMode Wrap = WrapMode::Once;

  /// From the start.
  void Play();
  void PlayTimeline(const Ref<TimelineAsset>& timeline);
  void Stop();
  bool IsPlaying() const { return _play != nullptr; }
  /// It has come to its end, was stopped, was switched off on the way, or had nothing to play. Not while its object is
  /// being destroyed.
  Listeners<TimelinePlayer&> Stopped;

  void Connect() override;
  void Disconnect() override;

 private:
  struct Run;
  void Move(float seconds) override;
  void Begin();
  void Show(float time);

  std::shared_ptr<Run> _play;
  BOOST_DESCRIBE_CLASS(TimelinePlayer, (Mover), (Timeline, PlayAutomatically, Wrap, Play, Stop), (), ())
};

}  // namespace engine
