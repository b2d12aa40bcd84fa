/*
 * Moves one clip player through idle, enter, in and exit clips as trains come and go. The trigger
 * methods keep the count that IsAnyVehicleIn reads. The first train starts the sequence, and
 * DelayedVehicleInCheck then picks the next phase when a clip's time is up. The waits are routines
 * whose handles are members, so that a new phase can cancel the stop or the check left by the old
 * one. Update does what has no timer: it ends clips with a set number of loops and goes back to
 * idle.
 */
#include "world/animation/AnimatedEnvironment.h"

#include "world/localmap/scenery/Region_BridgeTrigger.h"

using engine::WrapMode;

void AnimatedEnvironment::OnEnable() {
  _vehiclesIn = 0;
  _isExitClipPlaying = _isEnterClipBacklooping = false;
  // It may have been hidden while a train passed.
  const bool returns = TargetAnim && !EnterClipName.empty() && !StayInTerminalState;
  if (returns) engine::Sample(TargetAnim->State(EnterClipName).Clip, TargetAnim->Object(), 0);
  HandleIdleAnimation();
}

void AnimatedEnvironment::Update() {
  if (!TargetAnim->IsPlaying() && ReturnToIdleAfterMainSequenceIsDone && !StayInTerminalState && !IsAnyVehicleIn()) {
    HandleIdleAnimation();
  }
  // Normalized time counts rounds. With 2 loops and a train that came at 1.3, _enterLoop is 2 and
  // the clip is over past 4: the started round is finished before the 2 are counted. A missing
  // clip reads 0, which is not above a loop count of 0.
  const auto hasLooped = [this](const std::string& clip, int loops) {
    return NormalizedTime(clip) > static_cast<float>(loops);
  };
  const bool enterIsOver = EnterAnimationMode == AnimationMode::Loop && !EnterClipLoopForever &&
                           hasLooped(EnterClipName, EnterClipNumberOfLoops + _enterLoop);
  const bool inIsOver =
      !InClipLoopForever && !InClipLoopTillVehicleIn && hasLooped(InClipName, InClipNumberOfLoops + _inLoop);
  if (!enterIsOver && !inIsOver) return;
  TargetAnim->Stop();
  StartRoutine(DelayedVehicleInCheck(0));
}

void AnimatedEnvironment::OnTriggerEnter(engine::Collider& other) {
  if (!IsTrainCollider(other)) return;
  ++_vehiclesIn;
  // Rounded up, so 0 means that the clip has not moved yet, while 0.2 already gives 1.
  _enterLoop = static_cast<int>(std::ceil(NormalizedTime(EnterClipName)));
  _inLoop = static_cast<int>(std::ceil(NormalizedTime(InClipName)));
  if (_exitWait.IsRunning()) return;  // it stands open for the vehicle before this one
  // With the exit or the reversed enter clip under way, or no idle round to finish, there is
  // nothing to wait for.
  if (_isExitClipPlaying || _isEnterClipBacklooping || IdleClipName.empty()) {
    HandleEnterAnimation();
  } else if (_enterLoop == 0 && _inLoop == 0 && !_sequenceStart.IsRunning()) {
    _sequenceStart = StartRoutine(DelayedMainSequenceStart());
  }
}

void AnimatedEnvironment::OnTriggerExit(engine::Collider& other) {
  // The count goes down even when the component is inactive, as that is tested last; only the last
  // vehicle out gets further.
  if (!IsTrainCollider(other) || --_vehiclesIn > 0 || !IsActiveAndEnabled()) return;
  if (EnterAnimationMode != AnimationMode::BackLoop || !InClipName.empty()) return;
  // The enter clip turns round where it stands, so a train that leaves early sends it back from
  // halfway.
  Clamp(EnterClipName);
  TargetAnim->State(EnterClipName).Speed = -EnterAnimationSpeed;
  StopAtEndOf(EnterClipName, true);
}

void AnimatedEnvironment::HandleIdleAnimation() {
  if (!TargetAnim || IdleClipName.empty()) return;
  _isIdling = true;
  TargetAnim->State(IdleClipName).Wrap = WrapMode::Loop;
  PlayPhase(IdleClipName, IdleAnimationSpeed, IdleParticleSystems);
}

engine::Routine AnimatedEnvironment::DelayedMainSequenceStart() {
  // Lets the idle clip finish its round: from 3.4 it waits until the time has passed 4.
  const float endOfRound = std::floor(NormalizedTime(IdleClipName)) + 1;
  while (TargetAnim->State(IdleClipName).IsPlaying() && NormalizedTime(IdleClipName) <= endOfRound) {
    co_await engine::NextFrame();
  }
  // If another phase has begun during the wait, _isIdling is false and its clip is not cut off.
  if (_isIdling) TargetAnim->Stop();
  HandleEnterAnimation();
}

void AnimatedEnvironment::HandleEnterAnimation() {
  _isIdling = false;
  if (EnterClipName.empty()) return HandleExitAnimation(false);
  // A stop still pending from the clip before would otherwise end the one that starts now.
  _stopRoutine.Stop();
  if (!_isExitClipPlaying) return PlayEnterClip();
  // The exit clip is run back to its start instead of playing enter. That takes as long as it has
  // played: at 0.4 of a 5 second clip with speed 1, the check comes after 2 seconds.
  HandleExitAnimation(true);
  CheckVehiclesAfter(NormalizedTime(ExitClipName) * CalculateAnimationLength(ExitClipName, ExitAnimationSpeed));
}

void AnimatedEnvironment::PlayEnterClip() {
  // BackLoop may take over from its own reversed clip, so it gives way to a playing clip only when
  // enter stands at 0. The other modes start only when nothing plays.
  if (EnterAnimationMode == AnimationMode::BackLoop) {
    if (NormalizedTime(EnterClipName) == 0 && TargetAnim->IsPlaying()) return;
    _isEnterClipBacklooping = false;
    Clamp(EnterClipName);
  } else if (TargetAnim->IsPlaying()) {
    return;
  } else if (EnterAnimationMode == AnimationMode::Loop) {
    TargetAnim->State(EnterClipName).Wrap = WrapMode::Loop;
  } else if (StayInTerminalState) {
    Clamp(EnterClipName);
  }
  PlayPhase(EnterClipName, EnterAnimationSpeed, EnterParticleSystems);
  if (EnterAnimationMode == AnimationMode::Loop) return;  // Update ends it
  CheckVehiclesAfter(CalculateAnimationRemainingTime(EnterClipName, EnterAnimationSpeed));
}

engine::Routine AnimatedEnvironment::DelayedVehicleInCheck(float timeToWait) {
  co_await engine::Seconds(timeToWait);
  _vehicleCheck = {};  // the next check must not stop this one while it runs
  // A vehicle still inside, or InClipLoopForever without one, leads to "in". Otherwise the way out
  // is the enter clip reversed or the exit clip.
  if (InClipLoopForever || IsAnyVehicleIn()) {
    HandleInAnimation();
  } else if (EnterAnimationMode == AnimationMode::BackLoop && GoBackToEnterIfBackloop) {
    BackLoopAnimationClip();
  } else {
    HandleExitAnimation(false);
  }
}

void AnimatedEnvironment::HandleInAnimation() {
  if (InClipName.empty()) {
    // Without an "in" clip the scenery holds until the trigger is empty. One wait is enough for
    // several vehicles, hence the test for a running one.
    if (!ExitClipName.empty() && !_exitWait.IsRunning()) _exitWait = StartRoutine(WaitTillNoShipsAndPlayExit());
    return;
  }
  _stopRoutine.Stop();
  _isExitClipPlaying = false;
  TargetAnim->State(InClipName).Wrap = WrapMode::Loop;
  PlayPhase(InClipName, InAnimationSpeed, InParticleSystems);
  // The check comes back here after each round while a vehicle is in, so the way out can begin up
  // to one round after the last has left.
  if (InClipLoopTillVehicleIn) CheckVehiclesAfter(CalculateAnimationLength(InClipName, InAnimationSpeed));
}

engine::Routine AnimatedEnvironment::WaitTillNoShipsAndPlayExit() {
  while (IsAnyVehicleIn()) co_await engine::NextFrame();
  HandleExitAnimation(false);
}

void AnimatedEnvironment::HandleExitAnimation(bool backloop) {
  // With the player stopped, Update can return to idle.
  if (ExitClipName.empty()) return TargetAnim->Stop();
  _isExitClipPlaying = true;
  Clamp(ExitClipName);
  PlayPhase(ExitClipName, backloop ? -ExitAnimationSpeed : ExitAnimationSpeed, ExitParticleSystems);
  StopAtEndOf(ExitClipName, backloop);
}

void AnimatedEnvironment::BackLoopAnimationClip() {
  _isEnterClipBacklooping = true;
  engine::ClipState& state = TargetAnim->State(EnterClipName);
  // Played backwards it must begin at its end; at 0 the stop routine would take it for finished at
  // once.
  state.SetNormalizedTime(1);
  state.Speed = -EnterAnimationSpeed;
  TargetAnim->PlayClip(EnterClipName);
  StopAtEndOf(EnterClipName, true);
}

// Relies on Clamp having been applied, so that the clip reaches 0 or 1 without wrapping. The name
// is taken by value because the coroutine needs its own copy across the waits.
engine::Routine AnimatedEnvironment::DelayedAnimationStop(std::string clipName, bool isBackloop) {
  while (isBackloop ? NormalizedTime(clipName) > 0 : NormalizedTime(clipName) < 1) co_await engine::NextFrame();
  _isExitClipPlaying = _isEnterClipBacklooping = _isIdling = false;
  TargetAnim->Stop();
}

void AnimatedEnvironment::CheckVehiclesAfter(float seconds) {
  _vehicleCheck.Stop();
  _vehicleCheck = StartRoutine(DelayedVehicleInCheck(seconds));
}

void AnimatedEnvironment::StopAtEndOf(const std::string& clipName, bool isBackloop) {
  _stopRoutine.Stop();
  _stopRoutine = StartRoutine(DelayedAnimationStop(clipName, isBackloop));
}

void AnimatedEnvironment::PlayPhase(const std::string& clipName, float speed, const ParticleGroups& particles) {
  TargetAnim->State(clipName).Speed = speed;
  TargetAnim->PlayClip(clipName);
  // All phases stop before this one's groups play, so a system shared by two phases still runs.
  // Each group must have its particle system.
  StopAllParticleSystems();
  for (const ParticleSystemGroupData& group : particles) group.ParticleSystem->Play();
}

void AnimatedEnvironment::StopAllParticleSystems() {
  for (const ParticleGroups* phase :
       {&IdleParticleSystems, &EnterParticleSystems, &InParticleSystems, &ExitParticleSystems}) {
    for (const ParticleSystemGroupData& group : *phase) group.ParticleSystem->Stop(true, group.ParticleSystemStopMode);
  }
}

void AnimatedEnvironment::Clamp(const std::string& clipName) {
  engine::ClipState& state = TargetAnim->State(clipName);
  state.Wrap = WrapMode::ClampForever;
  // A clip that has run to 3.4 goes back to 1, so that reversing it shows at once instead of after
  // 2.4 rounds.
  state.SetNormalizedTime(engine::Clamp01(state.NormalizedTime()));
}

float AnimatedEnvironment::NormalizedTime(const std::string& clipName) const {
  return clipName.empty() ? 0 : TargetAnim->State(clipName).NormalizedTime();
}

float AnimatedEnvironment::CalculateAnimationLength(const std::string& clipName, float speed) const {
  // A 3 second clip at speed 1.5 takes 2 seconds. The speed must be above 0 to give a usable wait.
  return TargetAnim->State(clipName).Length() / speed;
}

float AnimatedEnvironment::CalculateAnimationRemainingTime(const std::string& clipName, float speed) const {
  return (1 - NormalizedTime(clipName)) * CalculateAnimationLength(clipName, speed);
}
