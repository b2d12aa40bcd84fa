/*
 * Finds states by name and, on loading, reports links to states that do not exist.
 */
#include "engine/animation/AnimatorController.h"

#include "engine/log/Logger.h"

namespace engine {

std::optional<std::size_t> AnimatorController::Find(std::string_view name) const {
  for (std::size_t i = 0; i < States.size(); ++i) {
    // Of states with the same name, the first counts.
    if (States[i].Name == name) return i;
  }
  return {};
}

// It only logs: the controller stays usable, and Animator::Enter ignores a name it cannot find.
void AnimatorController::OnLoad() {
  const auto check = [this](const std::string& state, const std::string& where) {
    if (state.empty() || Find(state)) return;
    Logger::Write(LogType::Error, "Animator " + Path + ": " + where + " leads to no state \"" + state + "\"");
  };
  for (const AnimatorState& state : States) check(state.Next, state.Name);
  for (const AnimatorTrigger& trigger : Triggers) check(trigger.To, "trigger " + trigger.Name);
}

}  // namespace engine
