#pragma once
#include <vector>

#include "engine/core/Delegate.h"

/// A state is known by the method that enters it:
///   _appState.MapState(engine::Bind<&AppStateManager::StateLoadScenes>(this));
///   _appState.SwitchToState(engine::Bind<&AppStateManager::StateLoadScenes>(this));
class StateMachineSimple {
 public:
  using StateEnter = engine::Delegate<>;
  using StateUpdate = engine::Delegate<float>;
  using StateExit = engine::Delegate<>;

  /// Throws when the state is mapped already.
  void MapState(StateEnter enter, StateUpdate update = {}, StateExit exit = {});
  /// Leaves the current state and enters this one, also when they are the same. Throws when it is not mapped.
  void SwitchToState(const StateEnter& enter);
  void Update(float deltaTime) const;
  /// Empty before the first switch.
  const StateEnter& GetCurrentState() const { return _current.Enter; }

 private:
  struct State {
    StateEnter Enter;
    StateUpdate Update;
    StateExit Exit;
  };
  const State* Find(const StateEnter& enter) const;

  std::vector<State> _states;
  State _current;
};
