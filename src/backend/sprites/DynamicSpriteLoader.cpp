/*
 * Loads sprites from one resource folder by file name and keeps the outcome; preloading is the
 * same lookup with the result ignored.
 */
#include "backend/sprites/DynamicSpriteLoader.h"

#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "framework/logging/Log.h"

engine::Ref<engine::Sprite> DynamicSpriteLoader::GetSprite(const std::string& fileName) {
  if (const auto known = _sprites.find(fileName); known != _sprites.end()) return known->second;
  const auto sprite = engine::Engine::Get().GetResources().Load<engine::Sprite>(_folder + "/" + fileName);
  if (!sprite) Log::Debug("Sprite '" + fileName + " could not be found in path '" + _folder + "'");
  // A miss is kept too: the fallback, which may be empty, is stored under the name, and the
  // resources are not asked again.
  return _sprites[fileName] = sprite ? sprite : _fallback;
}

void DynamicSpriteLoader::PreloadSprites(const std::vector<std::string>& fileNames) {
  for (const std::string& fileName : fileNames) GetSprite(fileName);
}
