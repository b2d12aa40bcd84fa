#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "backend/sprites/SpriteDownloadManager.h"
#include "engine/graphics/SpriteAtlas.h"

/// The sprites of one folder of the resources, each read when it is first asked for.
class DynamicSpriteLoader {
 public:
  explicit DynamicSpriteLoader(std::string folder, engine::Ref<engine::Sprite> fallback = {})
      : _folder(std::move(folder)), _fallback(std::move(fallback)) {}

  engine::Ref<engine::Sprite> GetSprite(const std::string& fileName);
  void PreloadSprites(const std::vector<std::string>& fileNames);

 private:
  std::string _folder;
  engine::Ref<engine::Sprite> _fallback;
  std::unordered_map<std::string, engine::Ref<engine::Sprite>> _sprites;
};

/// Sprites by id: "$Contractors/ada" from a loader's folder, "#banner" from the server, any other from the atlas.
class SpriteProvider {
 public:
  /// The folder "Sprites/Contractors" gives the loader "Contractors".
  SpriteProvider(const std::string& atlasPath, SpriteDownloadManager::BaseUrl baseUrl,
                 const std::vector<std::string>& loaderFolders);

  /// None when there is no such sprite.
  engine::Ref<engine::Sprite> GetSprite(const std::string& id);

  SpriteDownloadManager Downloads;

 private:
  engine::Ref<engine::Sprite> GetSpriteFromLoader(const std::string& id);

  engine::Ref<engine::SpriteAtlas> _atlas;
  std::unordered_map<std::string, engine::Ref<engine::Sprite>> _loadedSprites;  ///< with the misses
  std::unordered_map<std::string, DynamicSpriteLoader> _loaders;
};
