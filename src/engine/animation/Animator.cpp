/*
 * Runs a controller's states one after another, each as a ClipRun. A step first follows waiting
 * triggers, then moves the current run, and at its end enters the next state with the time left
 * over. Each change of state goes through Enter, whose counter tells Move when a clip event has
 * changed the state under it. Disconnect resets everything, so the next Connect begins with the
 * first state.
 */
#include "engine/animation/Animator.h"

#include "engine/log/Logger.h"

namespace engine {
namespace {

float LengthOf(const AnimatorState& state) { return state.Clip ? state.Clip->Length : 0; }
WrapMode WrapOf(const AnimatorState& state) { return state.Clip ? state.Clip->Wrap : WrapMode::Once; }

}  // namespace

const AnimatorState* Animator::Current() const {
  return Controller && _state < Controller->States.size() ? &Controller->States[_state] : nullptr;
}

std::string_view Animator::StateName() const {
  if (Current() == nullptr) return {};
  return Current()->Name;
}

std::string_view Animator::StateTag() const {
  if (Current() == nullptr) return {};
  return Current()->Tag;
}

float Animator::NormalizedTime() const {
  const float length = Current() == nullptr ? 0 : LengthOf(*Current());
  // A state without length is at 1 from the start, so it counts as ended without a division by 0.
  return length > 0 ? _run.Time / length : 1 + _run.Time;
}

bool Animator::HasState(const std::string& name) const { return Controller && Controller->Find(name); }

void Animator::Play(const std::string& state) {
  // A loop counts as running even past 1. A state that has ended and stayed is started again.
  const bool isRunning =
      IsInState(state) && (NormalizedTime() < 1 || WrapOf(*Current()) == WrapMode::Loop) && IsActiveAndEnabled();
  if (!isRunning) PlayFrom(state, 0);
}

void Animator::PlayFrom(const std::string& state, float normalizedTime) {
  if (!IsActiveAndEnabled()) return;
  if (!HasState(state)) return Logger::Write(LogType::Warning, Describe() + " has no state \"" + state + "\"");
  Enter(state, normalizedTime);
}

void Animator::Enter(const std::string& name, float normalizedTime) {
  const std::optional<std::size_t> found = Controller->Find(name);
  if (!found) return;
  _state = *found;
  ++_entered;
  _hasEntered = true;
  _run = ClipRun(Current()->Clip, Object());
  _run.Time = normalizedTime * LengthOf(*Current());
}

void Animator::SetTrigger(const std::string& name) {
  if (!IsActiveAndEnabled()) return;
  _triggers.insert(name);
  FollowTriggers();
}

void Animator::FollowTriggers() {
  if (_triggers.empty() || !Controller) return;
  for (const AnimatorTrigger& trigger : Controller->Triggers) {
    // The first fitting trigger in the controller's order wins, whatever order they were set in.
    // It is used up; those that do not fit stay waiting, and setting one twice counts once.
    if (!trigger.From.empty() && !IsInState(trigger.From)) continue;
    if (_triggers.erase(trigger.Name) > 0) return Enter(trigger.To);
  }
}

void Animator::Connect() {
  Mover::Connect();
  // A component that woke before this one may have chosen a state.
  if (Current() != nullptr && !_hasEntered) Enter(Current()->Name);
}

void Animator::Disconnect() {
  Mover::Disconnect();
  // The first state may not move what this one has left half-way.
  if (Current() != nullptr && WrapOf(*Current()) != WrapMode::Loop) {
    _run.Time = LengthOf(*Current());
    _run.ApplyPose(WrapOf(*Current()));
  }
  _state = 0;
  _hasEntered = false;
  _run = {};
  _triggers.clear();
}

void Animator::Move(float seconds) {
  FollowTriggers();
  // States that follow each other at once are passed through in one step, but never in a circle.
  for (std::size_t left = Controller ? Controller->States.size() : 0; left > 0 && Current() != nullptr; --left) {
    const AnimatorState& state = *Current();
    const std::uint32_t entered = _entered;
    const float speed = Speed * state.Speed;
    _run.Move(seconds * speed, WrapOf(state));
    const bool isElsewhere = entered != _entered || !IsActiveAndEnabled();
    // A looping state that names a next one also leaves it here, after its first pass.
    if (isElsewhere || state.Next.empty() || NormalizedTime() < 1) return;
    // The time past the end goes to the next state: at speed 2, a state of 1 second that has
    // reached 1.2 leaves 0.2 / 2 = 0.1 seconds.
    seconds = speed > 0 ? (_run.Time - LengthOf(state)) / speed : 0;
    Enter(state.Next);
    FollowTriggers();
  }
}

}  // namespace engine
