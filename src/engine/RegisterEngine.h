#pragma once
namespace engine {

/// Makes everything that the engine offers known to scenes and resources: pictures, interface, motion, sound. Once for
/// each engine, before the first scene.
void RegisterEngine();

}  // namespace engine
