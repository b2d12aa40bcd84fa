/*
 * Copies a program, shader name and values included, through its copy constructor.
 */
#include "engine/graphics/ComputeProgram.h"

namespace engine {

std::unique_ptr<ComputeProgram> ComputeProgram::Copy() const { return std::make_unique<ComputeProgram>(*this); }

}  // namespace engine
