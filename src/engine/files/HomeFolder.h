#pragma once
#include <filesystem>

namespace engine {

/// The folder that holds "content", from the program's own place upwards: the working directory does not matter.
std::filesystem::path HomeFolder();

}  // namespace engine
