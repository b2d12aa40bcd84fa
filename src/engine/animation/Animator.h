#pragma once
#include <set>
#include <string>

#include "engine/animation/AnimatorController.h"
#include "engine/animation/ClipRun.h"
#include "engine/animation/Motion.h"

namespace engine {

/// Plays the states of its controller on its object. Switching the object off takes it back to the first state.
class Animator : public Mover {
 public:
  Animator() : Mover(Kind::Animator) {}

  Ref<AnimatorController> Controller;
  float Speed = 1;

  /// The state is the current one when this returns; one that still runs goes on. Does nothing while the animator is
  /// inactive.
  void Play(const std::string& state);
  /// The same, from 0 (the start) to 1 (the end) of the state.
  void PlayFrom(const std::string& state, float normalizedTime);
  bool HasState(const std::string& name) const;
  /// Follows the trigger out of the current state, or out of the next one that it fits.
  void SetTrigger(const std::string& name);

  bool IsInState(std::string_view name) const { return StateName() == name; }
  /// Of the current state; empty without a controller.
  std::string_view StateName() const;
  std::string_view StateTag() const;
  /// 0 at the start of the current state, 1 at its end, and on from there.
  float NormalizedTime() const;

  void Connect() override;
  void Disconnect() override;

 private:
  void Move(float seconds) override;
  const AnimatorState* Current() const;
  void Enter(const std::string& name, float normalizedTime = 0);
  void FollowTriggers();

  std::size_t _state = 0;
  ClipRun _run;
  std::uint32_t _entered = 0;  ///< states so far
  bool _hasEntered = false;    ///< one since it was switched on
  std::set<std::string> _triggers;
  BOOST_DESCRIBE_CLASS(Animator, (Mover), (Controller, Speed, Play, PlayFrom, SetTrigger), (), ())
};

}  // namespace engine
