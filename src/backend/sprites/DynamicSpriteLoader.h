#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/graphics/Sprite.h"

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
