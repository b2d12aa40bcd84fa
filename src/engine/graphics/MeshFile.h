#pragma once
#include <memory>
#include <string_view>

#include "engine/graphics/Mesh.h"

namespace engine {

/// Reads a Wavefront model: right-handed, counter-clockwise, as modelling programs write it. Colours may follow a
/// vertex's position; each "usemtl" begins a sub-mesh. Throws with the line that is wrong.
std::unique_ptr<Mesh> ReadMesh(std::string_view text);

}  // namespace engine
