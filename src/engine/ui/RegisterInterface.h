#pragma once
namespace engine {

/// Makes the interface's components known to scenes and templates.
void RegisterInterface();

}  // namespace engine
