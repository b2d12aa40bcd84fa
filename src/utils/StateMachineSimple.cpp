#include "utils/StateMachineSimple.h"

#include <algorithm>
#include <stdexcept>

void StateMachineSimple::MapState(StateEnter enter, StateUpdate update, StateExit exit) {
  if (Find(enter) != nullptr) throw std::logic_error("[StateMachine] Error: This state is mapped already");
  _states.push_back({std::move(enter), std::move(update), std::move(exit)});
}

void StateMachineSimple::SwitchToState(const StateEnter& enter) {
  const State* next = Find(enter);
  if (next == nullptr) {
    throw std::logic_error("[StateMachine] Error: This state is not mapped, you must map all states");
  }
  const State entered = *next;
  _current.Exit();
  _current = entered;
  entered.Enter();
}

void StateMachineSimple::Update(float deltaTime) const {
  const StateUpdate update = _current.Update;
  update(deltaTime);
}

const StateMachineSimple::State* StateMachineSimple::Find(const StateEnter& enter) const {
  const auto found = std::ranges::find(_states, enter, &State::Enter);
  return found == _states.end() ? nullptr : &*found;
}
