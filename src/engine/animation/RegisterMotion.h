#pragma once
namespace engine {

/// Makes the classes that move, sound and stand in the world known to scenes, and their files to the resources. For a
/// running engine.
void RegisterMotion();

}  // namespace engine
