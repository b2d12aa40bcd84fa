#include "engine/files/HomeFolder.h"

namespace engine {

std::filesystem::path HomeFolder() {
  for (std::filesystem::path place = std::filesystem::read_symlink("/proc/self/exe"); place.has_relative_path();) {
    place = place.parent_path();
    if (std::filesystem::is_directory(place / "content")) return place;
  }
  return std::filesystem::current_path();
}

}  // namespace engine
