#pragma once
#include <filesystem>
#include <memory>
#include <string>

#include "engine/resources/Asset.h"

namespace engine {

/// A resource that is taken as it stands: files that end in ".txt" or ".bytes".
class FileAsset : public Asset {
 public:
  std::string Content;

  static std::unique_ptr<Asset> Load(const std::filesystem::path& file);
};

}  // namespace engine
