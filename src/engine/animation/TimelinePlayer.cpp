/*
 * Plays the tracks of a timeline, each through a mixer of its own. Begin gathers targets and
 * mixers in a new Run, Move advances its time, and Show hands each mixer the time and weight of
 * its clips. Mixers may call back into the player, so the identity of the shared Run tells whether
 * the same play still goes on.
 */
#include "engine/animation/TimelinePlayer.h"

#include <algorithm>

#include "engine/log/Logger.h"
#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

struct PlayedTrack {
  Ref<TimelineTrack> Track;
  Ref<SceneObject> Target;
  std::unique_ptr<TimelineMixer> Mixer;
  std::vector<TimelineInput> Inputs;
};

float WeightAt(const TimelineClip& clip, float time) {
  if (time < 0 || time > clip.Length) return 0;
  // Each ease is a straight ramp and the lower one counts. With Length 4, EaseIn 1 and EaseOut 2
  // the weight is 0.5 at 0.5 seconds, 1 at 1.5 and 0.5 again at 3.
  const float in = clip.EaseIn > 0 ? time / clip.EaseIn : 1;
  const float out = clip.EaseOut > 0 ? (clip.Length - time) / clip.EaseOut : 1;
  return std::clamp(std::min(in, out), 0.0f, 1.0f);
}

}  // namespace

struct TimelinePlayer::Run {
  float Time = 0;
  std::vector<PlayedTrack> Tracks;
};

void TimelinePlayer::Play() {
  if (IsActiveAndEnabled() && Timeline) return Begin();
  Stopped.Call(*this);  // whoever waits for the end goes on
}

void TimelinePlayer::PlayTimeline(const Ref<TimelineAsset>& timeline) {
  Timeline = timeline;
  Play();
}

// A new Run brings new mixers, which start without any state from an earlier play. A track whose
// target is not found is left out with a warning, and the others play.
void TimelinePlayer::Begin() {
  _play = std::make_shared<Run>();
  for (const Ref<TimelineTrack>& track : Timeline->Tracks) {
    if (!track) continue;
    const Ref<SceneObject> target = track->Target.empty() ? &Object() : Object().Find(track->Target);
    if (target) {
      _play->Tracks.push_back({track, target, track->CreateTrackMixer(), {}});
    } else {
      Logger::Write(LogType::Warning, Describe() + ": timeline " + Timeline->Name + " moves \"" + track->Target +
                                          "\", which is not there");
    }
  }
}

void TimelinePlayer::Stop() {
  if (!IsPlaying()) return;
  // Cleared before the call, so that a listener finds the player at rest and may start it again.
  _play = nullptr;
  Stopped.Call(*this);
}

void TimelinePlayer::Connect() {
  Mover::Connect();
  if (PlayAutomatically && Timeline) Play();
}

void TimelinePlayer::Disconnect() {
  Mover::Disconnect();
  // Parents count too: while one of them is being destroyed, neither the end pose nor Stopped is
  // wanted.
  for (const SceneObject* object = &Object(); object != nullptr; object = object->Parent()) {
    if (object->IsDestroyed()) return;
  }
  // What is hidden on the way has its end pose when it is seen again.
  if (IsPlaying() && Timeline && Wrap != WrapMode::Loop) Show(Timeline->Length);
  // Comes behind Show, which needs the run that this drops.
  Stop();
}

void TimelinePlayer::Move(float seconds) {
  if (!IsPlaying() || !Timeline) return Stop();
  // Holds the run while Show may replace it, and serves for the comparison afterwards.
  const std::shared_ptr<Run> play = _play;
  const float length = Timeline->Length;
  play->Time += seconds;
  const bool isOver = play->Time >= length;
  Show(std::min(play->Time, length));
  // A play that was changed on the way is not ended here. ClampForever stays in play and shows the
  // end at each frame without calling Stopped.
  if (!isOver || _play != play || Wrap == WrapMode::ClampForever) return;
  if (Wrap != WrapMode::Loop) return Stop();
  Begin();
  // Time beyond the end is carried over: with a length of 5, a play at 5.5 goes on at 0.5. The new
  // run is first shown by the next Move.
  _play->Time = length > 0 ? std::fmod(play->Time, length) : 0;
}

void TimelinePlayer::Show(float time) {
  const std::shared_ptr<Run> play = _play;
  for (PlayedTrack& track : play->Tracks) {
    if (!track.Track || !track.Target) continue;
    track.Inputs.clear();
    for (const TimelineClip& clip : track.Track->Clips) {
      track.Inputs.push_back({&clip, time - clip.Start, WeightAt(clip, time - clip.Start)});
    }
    const TimelineTrack& asset = *track.Track;
    Guard([&] { return Describe() + " " + reflect::NameOf(typeid(asset)); },
          [&] { track.Mixer->ProcessFrame(*track.Target, track.Inputs); });
    if (_play != play) return;  // it was stopped or started anew on the way
  }
}

}  // namespace engine
