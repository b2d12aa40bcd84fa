#pragma once
namespace engine {

/// Makes pictures, meshes, materials and renderers known to scenes and resources, and draws at the end of each frame.
/// Once for each engine.
void RegisterGraphics();

}  // namespace engine
