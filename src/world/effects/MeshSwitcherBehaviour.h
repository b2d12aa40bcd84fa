#pragma once
#include <vector>

#include "engine/scene/Component.h"

/// Shows one stage of a list of objects: the looks of a building, the tracks of the station.
class MeshSwitcherBehaviour : public engine::Component {
 public:
  enum class SwitchMode {
    Switch,      ///< only the selected one
    Additive,    ///< all up to it
    Subtractive  ///< all from it on
  };
  BOOST_DESCRIBE_NESTED_ENUM(SwitchMode, Switch, Additive, Subtractive)

  SwitchMode Mode = SwitchMode::Switch;
  std::vector<engine::Ref<engine::SceneObject>> Meshes;

  /// The index is clamped to the list. Says whether anything is shown.
  bool SelectMesh(int index);
  /// Whether selecting it would reveal something.
  bool WillSwitchMesh(int index) const;

 private:
  bool Shows(int entry, int index) const;

  BOOST_DESCRIBE_CLASS(MeshSwitcherBehaviour, (), (Mode, Meshes), (), ())
};
