/*
 * Plays one clip at a time and keeps a state for each clip that was asked for. Play stops all
 * states before it starts a new run, Move advances that run, and at the end the state's time
 * returns to 0 while the object keeps its pose.
 */
#include "engine/animation/ClipPlayer.h"

#include <algorithm>

namespace engine {

// A deque keeps references to its elements valid when one is added at the back. Move relies on
// this when an event asks for a new clip.
ClipState& ClipPlayer::StateOf(const Ref<AnimationClip>& clip) {
  for (ClipState& state : _states) {
    if (state.Clip == clip) return state;
  }
  return _states.emplace_back(clip);
}

WrapMode ClipPlayer::WrapOf(const ClipState& state) const {
  // The state's mode goes before the player's, and that before the clip's. If all are Default,
  // HasEnded treats it like Once.
  if (state.Wrap != WrapMode::Default) return state.Wrap;
  return Wrap == WrapMode::Default && state.Clip ? state.Clip->Wrap : Wrap;
}

bool ClipPlayer::HasEnded(const ClipState& state) const {
  const WrapMode wrap = WrapOf(state);
  if (!state._isPlaying || wrap == WrapMode::Loop || wrap == WrapMode::ClampForever) return false;
  return state.Speed < 0 ? state.Time() <= 0 : state.Time() >= state.Length();
}

ClipState* ClipPlayer::FindState(const std::string& name) {
  if (Clip && (name == "Default" || Clip->Name == name)) return &StateOf(Clip);
  for (const Ref<AnimationClip>& clip : Clips) {
    if (clip && clip->Name == name) return &StateOf(clip);
  }
  return nullptr;
}

ClipState& ClipPlayer::State(const std::string& name) {
  ClipState* state = FindState(name);
  if (state == nullptr) throw std::out_of_range(Describe() + " has no clip \"" + name + "\"");
  return *state;
}

void ClipPlayer::Play() {
  if (Clip) Play(StateOf(Clip));
}

void ClipPlayer::PlayClip(const std::string& name) { Play(State(name)); }

void ClipPlayer::Play(ClipState& state) {
  if (!IsActiveAndEnabled()) return;
  const bool hasEnded = HasEnded(state);
  if (state._isPlaying && !hasEnded) return;
  // Read before Stop sets it to 0, so a time given with SetTime is where the clip starts. One that
  // still plays but has reached its end begins again, backwards from its length.
  const float time = !hasEnded ? state.Time() : state.Speed < 0 ? state.Length() : 0;
  Stop();
  state._run = ClipRun(state.Clip, Object());
  state._run.Time = time;
  state._isPlaying = true;
}

void ClipPlayer::Stop() {
  for (ClipState& state : _states) {
    state._isPlaying = false;
    state.SetTime(0);
  }
}

ClipState* ClipPlayer::Playing() {
  const auto playing =
      std::find_if(_states.begin(), _states.end(), [](const ClipState& state) { return state._isPlaying; });
  return playing == _states.end() ? nullptr : &*playing;
}

void ClipPlayer::Sample() {
  if (const ClipState* state = Playing()) return state->_run.ApplyPose(WrapOf(*state));
  if (Clip) engine::Sample(Clip, Object(), 0);
}

void ClipPlayer::Connect() {
  Mover::Connect();
  if (PlayAutomatically) Play();
}

void ClipPlayer::Disconnect() {
  Mover::Disconnect();
  // What is hidden on the way has its end pose when it is seen again.
  if (ClipState* state = Playing(); state != nullptr && state->Clip && WrapOf(*state) != WrapMode::Loop) {
    // Played backwards, the end pose is the one at 0.
    state->SetTime(state->Speed < 0 ? 0 : state->Length());
    state->_run.ApplyPose(WrapOf(*state));
  }
  Stop();
}

void ClipPlayer::Move(float seconds) {
  ClipState* state = Playing();
  if (state == nullptr || !state->Clip) return;
  state->_run.Move(seconds * state->Speed, WrapOf(*state));
  if (!HasEnded(*state)) return;  // an event may also have stopped it or started it anew
  state->_isPlaying = false;
  // Otherwise the next Play would go on from the end.
  state->SetTime(0);
}

}  // namespace engine
