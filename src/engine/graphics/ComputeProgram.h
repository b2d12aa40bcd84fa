#pragma once
#include <memory>
#include <string>

#include "engine/graphics/PropertyBlock.h"
#include "engine/resources/Asset.h"

namespace engine {

/// Work for the graphics device: a file under content/resources/shaders and its values. Graphics::Dispatch runs it.
///
///   {"Type": "ComputeProgram", "Shader": "Culling"}
class ComputeProgram : public Asset, public PropertyBlock {
 public:
  std::string Shader;
  /// One with values of its own.
  std::unique_ptr<ComputeProgram> Copy() const;
  BOOST_DESCRIBE_CLASS(ComputeProgram, (), (Shader), (), ())
};

}  // namespace engine
