/*
 * Chooses the source of a sprite by the first character of its id: '#' goes to Downloads, '$' to a
 * folder loader, anything else to the atlas. Loader and atlas results are cached by full id, while
 * downloads bypass the cache, because FetchSprite may hand out a placeholder that later stands for
 * another picture.
 */
#include "backend/sprites/SpriteProvider.h"

#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "framework/logging/Log.h"

SpriteProvider::SpriteProvider(const std::string& atlasPath, SpriteDownloadManager::BaseUrl baseUrl,
                               const std::vector<std::string>& loaderFolders)
    : Downloads(std::move(baseUrl)), _atlas(engine::Engine::Get().GetResources().Load<engine::SpriteAtlas>(atlasPath)) {
  // Without a slash, find gives npos and npos + 1 wraps to 0, so the whole folder name becomes the
  // key.
  for (const std::string& folder : loaderFolders) _loaders.emplace(folder.substr(folder.find('/') + 1), folder);
}

engine::Ref<engine::Sprite> SpriteProvider::GetSprite(const std::string& id) {
  if (id.empty()) return {};
  if (id.front() == '#') return Downloads.FetchSprite(id.substr(1));
  if (const auto known = _loadedSprites.find(id); known != _loadedSprites.end()) return known->second;
  const engine::Ref<engine::Sprite> sprite = id.front() == '$' ? GetSpriteFromLoader(id) : _atlas->GetSprite(id);
  if (!sprite) Log::Debug("Sprite '" + id + "' not found.", "SpriteProvider");
  // A miss is stored too, so it is searched for and logged once per id.
  return _loadedSprites[id] = sprite;
}

engine::Ref<engine::Sprite> SpriteProvider::GetSpriteFromLoader(const std::string& id) {
  // In "$Contractors/ada" the slash is at 12, so the name is the 11 characters from 1 and the
  // sprite id starts at 13. Without a slash the name runs to the end and the sprite id is empty.
  const std::size_t slash = std::min(id.find('/'), id.size());
  const std::string name = id.substr(1, slash - 1);
  const auto loader = _loaders.find(name);
  if (loader == _loaders.end()) {
    Log::Error("No sprite loader named " + name +
               " exists. Please add it to AssetManager as an argument to SpriteProvider");
    return {};
  }
  return loader->second.GetSprite(id.substr(std::min(slash + 1, id.size())));
}
