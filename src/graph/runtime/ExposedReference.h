#pragma once
#include <string>

#include "engine/core/Ref.h"

namespace Ostrel {

/// An object of the scene that a graph file cannot name itself: the controller's component in the scene file has it
/// under this name, else the default counts. In graph files: {"exposedName": "panel"}.
struct ExposedReferenceBase {
  std::string exposedName;
};
BOOST_DESCRIBE_STRUCT(ExposedReferenceBase, (), (exposedName))

template <class T>
struct ExposedReference : ExposedReferenceBase {
  engine::Ref<T> defaultValue;
  BOOST_DESCRIBE_CLASS(ExposedReference, (ExposedReferenceBase), (defaultValue), (), ())
};

}  // namespace Ostrel
