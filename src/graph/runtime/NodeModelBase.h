#pragma once
#include <string>

#include "reflect/Type.h"

namespace Ostrel {

/// The stored settings of a node. A node class has its own model with its own parameters.
struct NodeModelBase {
  virtual ~NodeModelBase() = default;
  /// After the settings have been read, for those that come in an older form.
  virtual void OnDeserialized() {}

  std::string id;  ///< unique in its graph
  std::string comment;
};
BOOST_DESCRIBE_STRUCT(NodeModelBase, (), (id, comment))

}  // namespace Ostrel
