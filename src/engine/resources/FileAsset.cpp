/*
 * Takes a file's whole text into Content without parsing it; the caller sets Name and Path.
 */
#include "engine/resources/FileAsset.h"

#include "engine/files/Files.h"

namespace engine {

std::unique_ptr<Asset> FileAsset::Load(const std::filesystem::path& file) {
  auto asset = std::make_unique<FileAsset>();
  asset->Content = ReadTextFile(file);
  return asset;
}

}  // namespace engine
