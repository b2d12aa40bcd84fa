#pragma once
#include <string>
#include <string_view>

#include "graph/runtime/Value.h"

namespace Ostrel {

class IAttributeDataCollection;

/// Gives the names inside an expression their values.
class IParameterResolver {
 public:
  virtual ~IParameterResolver() = default;
  /// The value of a name, nothing when there is none. `referenced` tells that the expression was itself reached through
  /// a name.
  virtual Value Resolve(std::string_view name, const IAttributeDataCollection* collection, bool referenced) = 0;

  /// How the latest Resolve ended.
  bool HasErrorInResolving() const { return _hasErrorInResolving; }
  const std::string& ErrorMessage() const { return _errorMessage; }

 protected:
  Value Fail(std::string message) {
    _hasErrorInResolving = true;
    _errorMessage = std::move(message);
    return {};
  }
  bool _hasErrorInResolving = false;
  std::string _errorMessage;
};

}  // namespace Ostrel
