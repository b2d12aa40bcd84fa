#pragma once
#include <deque>
#include <filesystem>
#include <functional>
#include <string>
#include <unordered_map>

#include "backend/http/HttpClient.h"
#include "engine/core/Listeners.h"
#include "engine/graphics/Sprite.h"

/// Sprites from the server, kept on the disk for ever. Until one has come, images show a clear placeholder.
class SpriteDownloadManager : public engine::Lived {
 public:
  /// Asked for each download: the server may announce another address than the build knows.
  using BaseUrl = std::function<std::string()>;
  explicit SpriteDownloadManager(BaseUrl baseUrl);

  engine::Ref<engine::Sprite> FetchSprite(const std::string& id);
  /// Counts only while the placeholder's download is under way.
  void RegisterSpriteDownloadErrorCallback(const engine::Ref<engine::Sprite>& placeholder, engine::Delegate<> callback);
  /// Nobody may keep a placeholder in a cache: it stands for another picture later.
  bool IsPlaceholder(const engine::Ref<engine::Sprite>& sprite) const;

 private:
  std::filesystem::path FileOf(const std::string& id) const { return _folder / (id + ".png"); }
  engine::Sprite* TryGetSpriteFromLocalStorage(const std::string& id);
  engine::Sprite& GetReferenceSprite();
  engine::Sprite& CreateSprite(const std::string& id, std::string_view png);
  engine::Task<> DownloadSprite(std::string id, engine::Sprite* placeholder);
  /// Throws when the answer holds no picture.
  void OnDownloadSpriteResponseReceived(const std::string& id, engine::Sprite& placeholder,
                                        const HttpResponse& response);
  void SaveResultToDisk(const std::string& id, const engine::Texture& texture) const;
  void ReplaceSpriteInImages(engine::Sprite& placeholder, engine::Sprite& sprite);

  BaseUrl _baseUrl;
  std::filesystem::path _folder;
  std::unique_ptr<HttpClient> _client;  ///< from the first download on
  std::deque<engine::Sprite> _sprites;
  std::deque<engine::Sprite> _placeholders;
  std::vector<engine::Sprite*> _freePlaceholders;
  std::unordered_map<std::string, engine::Sprite*> _loadedSprites;
  std::unordered_map<const engine::Sprite*, engine::Listeners<>> _errorCallbacks;
};
