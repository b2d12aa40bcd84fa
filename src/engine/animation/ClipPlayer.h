#pragma once
#include <deque>
#include <string>
#include <vector>

#include "engine/animation/ClipRun.h"
#include "engine/animation/Motion.h"

namespace engine {

/// How a ClipPlayer plays one of its clips.
class ClipState {
 public:
  explicit ClipState(const Ref<AnimationClip>& clip) : Clip(clip) {}

  Ref<AnimationClip> Clip;
  WrapMode Wrap = WrapMode::Default;  ///< Default: what the player says
  float Speed = 1;                    ///< below 0: backwards

  float Length() const { return Clip->Length; }
  /// In seconds; runs on past the end when the clip repeats or holds, and below 0.
  float Time() const { return _run.Time; }
  void SetTime(float time) { _run.Time = time; }
  /// 1 at the end, 2 after the second pass.
  float NormalizedTime() const { return Length() > 0 ? Time() / Length() : 0; }
  void SetNormalizedTime(float time) { SetTime(time * Length()); }
  bool IsPlaying() const { return _isPlaying; }

 private:
  friend class ClipPlayer;

  ClipRun _run;
  bool _isPlaying = false;
};

/// Plays clips on its object, one at a time.
class ClipPlayer : public Mover {
 public:
  ClipPlayer() : Mover(Kind::ClipPlayer) {}

  /// What Play plays; its state is also called "Default".
  Ref<AnimationClip> Clip;
  std::vector<Ref<AnimationClip>> Clips;
  bool PlayAutomatically = true;      ///< when it is switched on
  WrapMode Wrap = WrapMode::Default;  ///< Default: what each clip says

  /// By the clip's name. Throws when the player has no such clip.
  ClipState& State(const std::string& name);
  bool HasState(const std::string& name) { return FindState(name) != nullptr; }

  void Play();
  /// From the time of the clip's state; the others stop. One that plays goes on.
  void PlayClip(const std::string& name);
  /// All times go back to 0. The object keeps its pose.
  void Stop();
  bool IsPlaying() { return Playing() != nullptr; }
  /// Puts the pose of the playing clip, or else of `Clip`, on the object now.
  void Sample();

  void Connect() override;
  void Disconnect() override;

 private:
  void Move(float seconds) override;
  void Play(ClipState& state);
  WrapMode WrapOf(const ClipState& state) const;
  bool HasEnded(const ClipState& state) const;
  ClipState* Playing();
  ClipState& StateOf(const Ref<AnimationClip>& clip);
  ClipState* FindState(const std::string& name);

  std::deque<ClipState> _states;  ///< of the clips that were asked for
  BOOST_DESCRIBE_CLASS(ClipPlayer, (Mover), (Clip, Clips, PlayAutomatically, Wrap, PlayClip, Stop), (), ())
};

}  // namespace engine
