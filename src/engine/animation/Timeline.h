#pragma once
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/resources/Asset.h"

namespace engine {

class SceneObject;

/// A stretch of a track.
struct TimelineClip {
  float Start = 0;
  float Length = 0;  ///< that of its animation when the file does not say
  /// Seconds in which its weight rises from 0 to 1 at the start and falls at the end.
  float EaseIn = 0;
  float EaseOut = 0;
  Ref<Asset> Content;  ///< what the track knows how to play: an AnimationClip, or an asset of its own kind
};
BOOST_DESCRIBE_STRUCT(TimelineClip, (), (Start, Length, EaseIn, EaseOut, Content))

/// Where a clip stands in this frame.
struct TimelineInput {
  const TimelineClip* Clip;
  float Time;    ///< since its start; below 0 before it, and running on behind it
  float Weight;  ///< 0 before and behind it
};

/// Shows one track during one play.
class TimelineMixer {
 public:
  virtual ~TimelineMixer() = default;
  virtual void ProcessFrame(SceneObject& target, std::span<const TimelineInput> inputs) = 0;
};

/// Something that a timeline moves. Derive and register it like any asset to play clips of another kind.
class TimelineTrack : public Asset {
 public:
  std::string Target;  ///< path of the object below the player's own; empty: that one
  std::vector<TimelineClip> Clips;

  virtual std::unique_ptr<TimelineMixer> CreateTrackMixer() const = 0;
  void OnLoad() override;
  BOOST_DESCRIBE_CLASS(TimelineTrack, (), (Target, Clips), (), ())
};

/// Plays animation clips; where two meet, the later one counts.
class AnimationTrack : public TimelineTrack {
 public:
  std::unique_ptr<TimelineMixer> CreateTrackMixer() const override;
  BOOST_DESCRIBE_CLASS(AnimationTrack, (TimelineTrack), (), (), ())
};

/// Tracks side by side:
///
///   {"Type": "TimelineAsset", "Tracks": [
///     {"Type": "AnimationTrack", "Target": "Crane",
///      "Clips": [{"Start": 0, "Content": "clips/CraneUp"}, {"Start": 2, "Content": "clips/CraneDown"}]}]}
class TimelineAsset : public Asset {
 public:
  float Length = 0;  ///< up to the end of the last clip when the file does not say
  std::vector<Ref<TimelineTrack>> Tracks;

  void OnLoad() override;
  BOOST_DESCRIBE_CLASS(TimelineAsset, (), (Length, Tracks), (), ())
};

}  // namespace engine
