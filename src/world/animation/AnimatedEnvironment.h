/*
 * Holds the settings and running state of scenery that trains set in motion. The public fields are
 * grouped by phase, each with particles, a clip name and a speed, and are described to Boost so
 * that they can be reached by name. The private handles and flags tell which phase runs and what
 * is still pending.
 */
#pragma once
#include <string>
#include <vector>

#include "engine/animation/ClipPlayer.h"
#include "engine/world/Collider.h"
#include "engine/world/ParticleSystem.h"

// The values run from 1 to 3, so 0 is no mode.
enum class AnimationMode { PlayOnce = 1, Loop, BackLoop };
BOOST_DESCRIBE_ENUM(AnimationMode, PlayOnce, Loop, BackLoop)

/// Scenery that reacts to trains in its object's trigger. It idles, plays "enter" when one comes, "in" while any is
/// there and "exit" after the last. A phase without a clip is skipped.
class AnimatedEnvironment : public engine::Component, public engine::ITriggerHandler {
 public:
  struct ParticleSystemGroupData {
    engine::Ref<engine::ParticleSystem> ParticleSystem;
    engine::ParticleStop ParticleSystemStopMode = engine::ParticleStop::StopEmitting;
    BOOST_DESCRIBE_CLASS(ParticleSystemGroupData, (), (ParticleSystem, ParticleSystemStopMode), (), ())
  };
  using ParticleGroups = std::vector<ParticleSystemGroupData>;

  engine::Ref<engine::ClipPlayer> TargetAnim;

  ParticleGroups IdleParticleSystems;
  std::string IdleClipName;
  float IdleAnimationSpeed = 1;
  // Has no effect while StayInTerminalState is set.
  bool ReturnToIdleAfterMainSequenceIsDone = true;

  ParticleGroups EnterParticleSystems;
  std::string EnterClipName;
  float EnterAnimationSpeed = 1;
  AnimationMode EnterAnimationMode = AnimationMode::PlayOnce;
  // Keeps Update from returning to idle and OnEnable from posing the enter clip at its start. With
  // PlayOnce the enter clip also holds its last frame.
  bool StayInTerminalState = false;
  // Counts only in Loop mode with EnterClipLoopForever off.
  int EnterClipNumberOfLoops = 0;
  // In Loop mode this keeps the sequence in "enter": no vehicle check is scheduled, so "in" and
  // "exit" do not follow.
  bool EnterClipLoopForever = true;

  ParticleGroups InParticleSystems;
  std::string InClipName;
  float InAnimationSpeed = 1;
  // In BackLoop mode, an empty trigger then plays the enter clip reversed instead of the exit
  // clip.
  bool GoBackToEnterIfBackloop = false;
  // Used only when both flags below are off.
  int InClipNumberOfLoops = 0;
  // Looks for vehicles after each round and leaves the phase when none is in.
  bool InClipLoopTillVehicleIn = true;
  // Takes the "in" phase even with no vehicle there, and repeats it.
  bool InClipLoopForever = false;

  ParticleGroups ExitParticleSystems;
  std::string ExitClipName;
  float ExitAnimationSpeed = 1;

  void OnEnable() override;
  // The count starts again from 0, as OnEnable also sets it.
  void OnDisable() override { _vehiclesIn = 0; }
  void Update() override;
  void OnTriggerEnter(engine::Collider& other) override;
  void OnTriggerExit(engine::Collider& other) override;

  bool IsAnyVehicleIn() const { return _vehiclesIn > 0; }

 private:
  void HandleIdleAnimation();
  void HandleEnterAnimation();
  void PlayEnterClip();
  void HandleInAnimation();
  void HandleExitAnimation(bool backloop);
  /// The enter clip, from its end.
  void BackLoopAnimationClip();
  void StopAllParticleSystems();

  void PlayPhase(const std::string& clipName, float speed, const ParticleGroups& particles);
  /// Lets the clip hold its ends, and takes its time back between them.
  void Clamp(const std::string& clipName);
  /// 0 without a clip.
  float NormalizedTime(const std::string& clipName) const;
  float CalculateAnimationLength(const std::string& clipName, float speed) const;
  float CalculateAnimationRemainingTime(const std::string& clipName, float speed) const;
  void CheckVehiclesAfter(float seconds);
  void StopAtEndOf(const std::string& clipName, bool isBackloop);

  engine::Routine DelayedMainSequenceStart();
  engine::Routine DelayedVehicleInCheck(float timeToWait);
  engine::Routine DelayedAnimationStop(std::string clipName, bool isBackloop);
  engine::Routine WaitTillNoShipsAndPlayExit();

  // Counts train colliders in the trigger, so one train with several counts more than once.
  int _vehiclesIn = 0;
  engine::RoutineHandle _stopRoutine;
  engine::RoutineHandle _vehicleCheck;
  // Running while the idle clip finishes its round; a second train does not start another.
  engine::RoutineHandle _sequenceStart;
  // While it runs, arriving vehicles only raise the count, which prolongs the wait.
  engine::RoutineHandle _exitWait;
  bool _isExitClipPlaying = false;
  bool _isEnterClipBacklooping = false;
  bool _isIdling = false;
  // The rounds begun when the latest train came; Update adds the number of loops to them.
  int _enterLoop = 0;
  int _inLoop = 0;

  BOOST_DESCRIBE_CLASS(AnimatedEnvironment, (),
                       (TargetAnim, IdleParticleSystems, IdleClipName, IdleAnimationSpeed,
                        ReturnToIdleAfterMainSequenceIsDone, EnterParticleSystems, EnterClipName, EnterAnimationSpeed,
                        EnterAnimationMode, StayInTerminalState, EnterClipNumberOfLoops, EnterClipLoopForever,
                        InParticleSystems, InClipName, InAnimationSpeed, GoBackToEnterIfBackloop, InClipNumberOfLoops,
                        InClipLoopTillVehicleIn, InClipLoopForever, ExitParticleSystems, ExitClipName,
                        ExitAnimationSpeed),
                       (), ())
};
