#pragma once
#include <cstdint>
#include <vector>

#include "engine/tweens/Tween.h"

namespace engine {

/// Runs tweens. The engine steps one list in every frame (see Tweens()); who keeps a clock of their own makes another.
///
/// The latest tween steps first. Callbacks may start and kill tweens: new ones take their first step in the next pass.
class TweenList : public Lived {
 public:
  TweenHandle Start(Tween tween);
  /// Moves all tweens on. What a callback throws is logged, and the rest goes on.
  void Step(float seconds);

  bool IsRunning(std::uint64_t id) const;
  void Kill(std::uint64_t id);
  void SetStep(std::uint64_t id, Tween::Steps step);
  bool HasTweens(const Lived& target) const;
  void KillTweens(const Lived& target);

 private:
  struct Running {
    std::uint64_t Id = 0;
    float Current = 0;  ///< seconds since its start, delay included
    bool Ended = false;
    Tween Work;
  };
  static void StepOne(Running& running, float seconds);
  template <class List>
  static auto* Find(List& running, std::uint64_t id);

  std::uint64_t _lastId = 0;
  std::vector<Running> _running;   ///< in the order of their ids; stays as it is during a pass
  std::vector<Running> _starting;  ///< likewise; joins at the next pass
  bool _hasEnded = false;          ///< some of `_running` can go
};

/// The list that the engine steps in every frame, after the routines.
TweenList& Tweens();

}  // namespace engine
