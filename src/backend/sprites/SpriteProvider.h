#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "backend/sprites/DynamicSpriteLoader.h"
#include "backend/sprites/SpriteDownloadManager.h"
#include "engine/graphics/SpriteAtlas.h"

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
