#pragma once
#include <map>

#include "engine/ui/Selectable.h"

/// Switches a part of the interface between named looks. Mostly they exclude each other and are written short:
///
///   {"Type": "StateMachineComponent",
///    "States": {"Locked": ["#Lock"], "Open": ["#Goods", "#Count"]},
///    "Colors": {"Locked": {"#9DB0BD": ["#Back"]}, "Open": {"#6DBD95": ["#Back"]}}}
///
/// Such a state shows its objects and hides those of the others. One of MainStates touches only what it lists.
class StateMachineComponent : public engine::Component {
 public:
  using Objects = std::vector<engine::Ref<engine::SceneObject>>;
  using Graphics = std::vector<engine::Ref<engine::Graphic>>;

  struct GraphicsColorizer {
    engine::Color Color;
    Graphics GraphicsToColorize;
  };

  struct HierarchyState {
    std::string Name = "Default";
    Objects ObjectsToEnable;
    Objects ObjectsToDisable;
    std::vector<engine::Ref<engine::Selectable>> SelectablesToEnable;
    std::vector<engine::Ref<engine::Selectable>> SelectablesToDisable;
    std::vector<GraphicsColorizer> GraphicsToColorize;
    /// One colour for all; where it has graphics, the list above does not count.
    engine::Color StateColor{1, 1, 1, 1};
    Graphics ObjectsToColorize;
  };

  std::map<std::string, Objects> States;
  std::map<std::string, std::map<std::string, Graphics>> Colors;  ///< by state, then by colour
  /// Several may share a name: all of them are applied.
  std::vector<HierarchyState> MainStates;

  void SetState(const std::string& name);
  /// Nothing when it is the present one.
  void CheckAndSetState(const std::string& name);
  const std::string& GetState() const { return _state; }
  bool IsStateActive(std::string_view name) const { return _state == name; }
  std::optional<HierarchyState> FindState(const std::string& name) const;

 private:
  std::vector<HierarchyState> StatesNamed(const std::string& name) const;
  HierarchyState WriteOut(const std::string& name) const;
  void Apply(const HierarchyState& state) const;

  std::string _state;

  BOOST_DESCRIBE_CLASS(StateMachineComponent, (), (States, Colors, MainStates, SetState), (), ())
};

BOOST_DESCRIBE_STRUCT(StateMachineComponent::GraphicsColorizer, (), (Color, GraphicsToColorize))
BOOST_DESCRIBE_STRUCT(StateMachineComponent::HierarchyState, (),
                      (Name, ObjectsToEnable, ObjectsToDisable, SelectablesToEnable, SelectablesToDisable,
                       GraphicsToColorize, StateColor, ObjectsToColorize))
