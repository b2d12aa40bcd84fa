/*
 * Turns a state name into a set of changes and carries them out. SetState remembers the name, has
 * StatesNamed collect the states that bear it, and applies them in turn. The short form in States
 * and Colors is first written out as a HierarchyState, so both forms go through the same Apply.
 */
#include "ui/framework/states/StateMachineComponent.h"

// The name is kept even if no state bears it: an error is logged, no object changes, and
// CheckAndSetState with that name then does nothing.
void StateMachineComponent::SetState(const std::string& name) {
  _state = name;
  const std::vector<HierarchyState> states = StatesNamed(name);
  if (states.empty()) Log::Error("State not found in StateMachineComponent. stateName=" + name);
  for (const HierarchyState& state : states) Apply(state);
}

void StateMachineComponent::CheckAndSetState(const std::string& name) {
  if (name != _state) SetState(name);
}

// A copy of the first match only; namesakes after it are left out.
std::optional<StateMachineComponent::HierarchyState> StateMachineComponent::FindState(const std::string& name) const {
  const std::vector<HierarchyState> states = StatesNamed(name);
  if (states.empty()) return std::nullopt;
  return states.front();
}

std::vector<StateMachineComponent::HierarchyState> StateMachineComponent::StatesNamed(const std::string& name) const {
  std::vector<HierarchyState> found;
  // The short form goes first, so a namesake in MainStates has the last word on what both touch.
  // An entry in Colors alone is enough.
  if (States.contains(name) || Colors.contains(name)) found.push_back(WriteOut(name));
  std::ranges::copy_if(MainStates, std::back_inserter(found), [&](const auto& state) { return state.Name == name; });
  return found;
}

StateMachineComponent::HierarchyState StateMachineComponent::WriteOut(const std::string& name) const {
  HierarchyState state;
  state.Name = name;
  if (const auto own = States.find(name); own != States.end()) state.ObjectsToEnable = own->second;
  // With Locked: [#Lock] and Open: [#Goods, #Count], Open enables #Goods and #Count and disables
  // #Lock. An object that Open shares with another state is not disabled. A name found only in
  // Colors disables the objects of all States.
  for (const auto& [other, objects] : States) {
    std::ranges::copy_if(objects, std::back_inserter(state.ObjectsToDisable),
                         [&](const auto& object) { return std::ranges::count(state.ObjectsToEnable, object) == 0; });
  }
  const auto colors = Colors.find(name);
  if (colors == Colors.end()) return state;
  for (const auto& [text, graphics] : colors->second) {
    engine::Color color;
    if (engine::Color::FromText(text, color)) {
      state.GraphicsToColorize.push_back({color, graphics});
    } else {
      Log::Error(Describe() + ": \"" + text + "\" is no colour");
    }
  }
  return state;
}

void StateMachineComponent::Apply(const HierarchyState& state) const {
  const auto each = [&](const auto& targets, const std::string& kind, auto change) {
    for (const auto& target : targets) {
      if (target) {
        change(*target);
      } else {
        Log::Error("State " + kind + " not found! state=" + state.Name + " go=" + Object().Name);
      }
    }
  };
  // Hiding comes before showing, so an object in both lists ends up shown. For the controls below
  // it is the other way round: one in both lists ends up disabled.
  each(state.ObjectsToDisable, "object", [](engine::SceneObject& object) { object.SetActive(false); });
  each(state.ObjectsToEnable, "object", [](engine::SceneObject& object) { object.SetActive(true); });
  each(state.SelectablesToEnable, "object", [](engine::Selectable& control) { control.Interactable = true; });
  each(state.SelectablesToDisable, "object", [](engine::Selectable& control) { control.Interactable = false; });
  if (!state.ObjectsToColorize.empty()) {
    return each(state.ObjectsToColorize, "object to colorize",
                [&](engine::Graphic& graphic) { graphic.Color = state.StateColor; });
  }
  for (const GraphicsColorizer& colorizer : state.GraphicsToColorize) {
    each(colorizer.GraphicsToColorize, "graphics to colorize",
         [&](engine::Graphic& graphic) { graphic.Color = colorizer.Color; });
  }
}
