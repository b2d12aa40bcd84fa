#pragma once
#include <deque>

#include "engine/core/Listeners.h"

/// A state is known by the method that enters it, and by its number in the order of mapping, from 0:
///   _appState.MapState(engine::Bind<&AppStateManager::StateLoadScenes>(this));
///   _appState.SwitchToState(engine::Bind<&AppStateManager::StateLoadScenes>(this));
class StateMachineSimple {
 public:
  using StateEnter = engine::Delegate<>;
  using StateUpdate = engine::Delegate<float>;
  using StateExit = engine::Delegate<>;

  /// With the new state's number, once it is the current one and before it is entered.
  engine::Listeners<int> OnStateChanged;

  /// Throws when the state is mapped already.
  void MapState(StateEnter enter, StateUpdate update = {}, StateExit exit = {});
  /// Leaves the current state and enters this one, also when they are the same. Throws when it is not mapped.
  void SwitchToState(const StateEnter& enter);
  void Update(float deltaTime) const { _states[_current].Update(deltaTime); }
  /// Empty before the first switch.
  const StateEnter& GetCurrentState() const { return _states[_current].Enter; }
  // Both throw when the state is not mapped.
  const StateEnter& GetStateById(int id) const;
  int GetStateId(const StateEnter& enter) const;

 private:
  struct State {
    StateEnter Enter;
    StateUpdate Update;
    StateExit Exit;
  };
  std::size_t Find(const StateEnter& enter) const;

  std::deque<State> _states{State{}};  ///< the first one, without callbacks, is current before the first switch
  std::size_t _current = 0;
};
