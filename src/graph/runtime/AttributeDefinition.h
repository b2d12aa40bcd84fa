#pragma once
#include "graph/expressions/Parameter.h"

namespace Ostrel {

/// An attribute that a node adds to the flow: {"name": "index", "expression": "index + 1"}.
struct AttributeDefinition {
  Parameter<std::string> name = "attribute";
  Parameter<std::string> expression;  ///< gives the text that is evaluated
  bool specifyType = false;           ///< the value is wanted as `type`
  DataType type;
  BOOST_DESCRIBE_CLASS(AttributeDefinition, (), (name, expression, specifyType, type), (), ())
};

}  // namespace Ostrel
