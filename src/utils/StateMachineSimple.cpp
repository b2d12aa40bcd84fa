/*
 * Keeps a list of states, each found by its enter callback, and moves from one to another. Slot 0
 * is a placeholder without callbacks, so a public id is the slot minus 1: the second mapped state
 * sits in slot 2 and has id 1.
 */
#include "utils/StateMachineSimple.h"

#include <algorithm>
#include <stdexcept>

namespace {

constexpr const char* NotMapped = "[StateMachine] Error: This state is not mapped, you must map all states";

}  // namespace

void StateMachineSimple::MapState(StateEnter enter, StateUpdate update, StateExit exit) {
  if (Find(enter) != _states.size()) throw std::logic_error("[StateMachine] Error: This state is mapped already");
  _states.push_back({std::move(enter), std::move(update), std::move(exit)});
}

void StateMachineSimple::SwitchToState(const StateEnter& enter) {
  const std::size_t next = Find(enter);
  // Checked before Exit runs, so a failed switch leaves the current state untouched.
  if (next == _states.size()) throw std::logic_error(NotMapped);
  _states[_current].Exit();
  // Set before the listeners and Enter run, so both already see the new state as current.
  _current = next;
  OnStateChanged.Call(static_cast<int>(next) - 1);
  _states[next].Enter();
}

const StateMachineSimple::StateEnter& StateMachineSimple::GetStateById(int id) const {
  if (id < 0 || std::cmp_greater_equal(id + 1, _states.size())) {
    throw std::logic_error(NotMapped + std::string(", state id:") + std::to_string(id));
  }
  return _states[static_cast<std::size_t>(id) + 1].Enter;
}

int StateMachineSimple::GetStateId(const StateEnter& enter) const {
  const std::size_t found = Find(enter);
  if (found == _states.size()) throw std::logic_error(NotMapped + std::string(", state:") + enter.Describe());
  return static_cast<int>(found) - 1;
}

std::size_t StateMachineSimple::Find(const StateEnter& enter) const {
  // Starts past the placeholder, so it is never matched. Without a match the result equals
  // _states.size(), which callers test for.
  return static_cast<std::size_t>(std::ranges::find(_states.begin() + 1, _states.end(), enter, &State::Enter) -
                                  _states.begin());
}
