#include "utils/StateMachineSimple.h"

#include <algorithm>
#include <stdexcept>

void StateMachineSimple::MapState(StateEnter enter, StateUpdate update, StateExit exit) {
  if (Find(enter) != _states.size()) throw std::logic_error("[StateMachine] Error: This state is mapped already");
  _states.push_back({std::move(enter), std::move(update), std::move(exit)});
}

void StateMachineSimple::SwitchToState(const StateEnter& enter) {
  const std::size_t next = Find(enter);
  if (next == _states.size()) {
    throw std::logic_error("[StateMachine] Error: This state is not mapped, you must map all states");
  }
  _states[_current].Exit();
  _current = next;
  _states[next].Enter();
}

std::size_t StateMachineSimple::Find(const StateEnter& enter) const {
  return static_cast<std::size_t>(std::ranges::find(_states, enter, &State::Enter) - _states.begin());
}
