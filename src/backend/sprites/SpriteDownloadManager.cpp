/*
 * Gives out sprites by id, from memory, from disk or from the server. For a download the caller
 * gets a transparent placeholder at once; when the picture arrives, it is stored on disk and put
 * into the active images that show the placeholder. Callers may register an error callback for a
 * placeholder while its download runs. Placeholders that no image holds any more are used again
 * for later downloads.
 */
#include "backend/sprites/SpriteDownloadManager.h"

#include <fmt/format.h>

#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/InterfaceTweens.h"
#include "framework/logging/Log.h"

namespace {

constexpr const char* Tag = "SpriteDownloadManager";

/// Ids come from the server: only these become file names.
bool IsPlainName(const std::string& id) {
  // The length of 3 is given because the last character searched for is a zero, which would
  // otherwise end the text. "../a" fails for its slash, ".." needs its own comparison, and "a..b"
  // passes.
  return !id.empty() && id != "." && id != ".." && id.find_first_of(std::string_view("/\\\0", 3)) == std::string::npos;
}

// The image ends up in opaque white, whatever colour it had before.
void FadeInImage(engine::Image& image) {
  image.Color = engine::Color{0, 0, 0, 0};
  engine::TweenColor(image, engine::Color{1, 1, 1, 1}, 1).Start();
}

}  // namespace

SpriteDownloadManager::SpriteDownloadManager(BaseUrl baseUrl)
    : _baseUrl(std::move(baseUrl)), _folder(engine::Engine::Get().Options().DataFolder / "DownloadedTextures") {}

engine::Ref<engine::Sprite> SpriteDownloadManager::FetchSprite(const std::string& id) {
  if (const auto known = _loadedSprites.find(id); known != _loadedSprites.end()) return known->second;
  // A sprite from disk is remembered, so the file is read once.
  if (engine::Sprite* stored = TryGetSpriteFromLocalStorage(id)) return _loadedSprites[id] = stored;
  engine::Sprite& placeholder = GetReferenceSprite();
  // The entry must exist before the caller gets the placeholder, or registering a callback would
  // find nothing. The assignment also drops what a reused placeholder might still have.
  _errorCallbacks[&placeholder] = {};
  DownloadSprite(id, &placeholder).Forget();
  return &placeholder;
}

void SpriteDownloadManager::RegisterSpriteDownloadErrorCallback(const engine::Ref<engine::Sprite>& placeholder,
                                                                engine::Delegate<> callback) {
  const auto waiting = _errorCallbacks.find(placeholder.get());
  // Without a running download for this sprite the callback is dropped and never called.
  if (waiting != _errorCallbacks.end()) waiting->second.Add(std::move(callback));
}

bool SpriteDownloadManager::IsPlaceholder(const engine::Ref<engine::Sprite>& sprite) const {
  return std::any_of(_placeholders.begin(), _placeholders.end(), [&](const auto& own) { return sprite == &own; });
}

engine::Sprite* SpriteDownloadManager::TryGetSpriteFromLocalStorage(const std::string& id) {
  std::error_code ignored;
  // The name is checked first, so no path is built from an id that fails. The error code keeps the
  // file check from throwing.
  if (!IsPlainName(id) || !std::filesystem::exists(FileOf(id), ignored)) {
    Log::Debug("Sprite not found on the disk Id=" + id, Tag);
    return nullptr;
  }
  try {
    engine::Sprite& sprite = CreateSprite(id, engine::ReadTextFile(FileOf(id)));
    Log::Debug("Sprite loaded from disk Id=" + id, Tag);
    return &sprite;
  } catch (const std::exception& failure) {
    Log::Warning("The stored sprite cannot be read and is fetched again. Id=" + id + "\n" + failure.what(), Tag);
    // Removed so that the next start does not stumble over the same file; the caller goes on to
    // download it.
    std::filesystem::remove(FileOf(id), ignored);
    return nullptr;
  }
}

engine::Sprite& SpriteDownloadManager::GetReferenceSprite() {
  if (!_freePlaceholders.empty()) {
    engine::Sprite* placeholder = _freePlaceholders.back();
    _freePlaceholders.pop_back();
    return *placeholder;
  }
  const auto texture = std::make_shared<engine::Texture>(4, 4);
  texture->SetTexels(std::vector<engine::Color32>(16, engine::Color32{0, 0, 0, 0}));
  // Its address is handed out and compared later, so the container must not move its elements when
  // it grows.
  engine::Sprite& placeholder = _placeholders.emplace_back(texture);
  placeholder.Name = fmt::format("ReferenceSprite {}", _placeholders.size());
  return placeholder;
}

engine::Sprite& SpriteDownloadManager::CreateSprite(const std::string& id, std::string_view png) {
  // Decoding comes before the sprite is added: if it throws, no half-made sprite stays in the
  // list.
  const std::shared_ptr<engine::Texture> texture = engine::Texture::FromPng(png);
  texture->Wrap = engine::TextureWrap::Clamp;
  engine::Sprite& sprite = _sprites.emplace_back(texture);
  sprite.Name = id;
  return sprite;
}

engine::Task<> SpriteDownloadManager::DownloadSprite(std::string id, engine::Sprite* placeholder) {
  HttpResponse response;
  if (IsPlainName(id)) {
    HttpRequest request;
    request.Url = _baseUrl() + "/" + id + ".png";
    Log::Debug("Downloading sprite. url=" + request.Url, Tag);
    if (!_client) _client = std::make_unique<HttpClient>();
    const engine::Task<HttpResponse> downloading = _client->Send(request);
    response = co_await downloading;
  } else {
    // The caller may still want to hear of the failure.
    const engine::Task<> nextFrame = engine::Delay(0);
    co_await nextFrame;
    response.Error = "The id is no plain name";
  }
  // Taken out before the response is handled, so the entry is gone on success and on failure
  // alike, while the callbacks can still be called below.
  auto waiting = _errorCallbacks.extract(placeholder);
  try {
    OnDownloadSpriteResponseReceived(id, *placeholder, response);
  } catch (const std::exception& failure) {
    Log::Error("Can not download sprite. Id=" + id + "\n" + failure.what(), Tag);
    // The id was not remembered, so a later fetch tries again. The placeholder is not freed, as
    // images may still show it.
    waiting.mapped().Call();
  }
}

void SpriteDownloadManager::OnDownloadSpriteResponseReceived(const std::string& id, engine::Sprite& placeholder,
                                                             const HttpResponse& response) {
  if (!response.IsSuccess()) {
    // Status 0 means that no HTTP answer came, so the error text is used; otherwise the message
    // reads like "404 Not Found".
    throw std::runtime_error(response.Status == 0 ? response.Error
                                                  : fmt::format("{} {}", response.Status, response.Reason));
  }
  engine::Sprite& sprite = CreateSprite(id, response.Body);
  // Handles its own failures, so a full disk does not keep the picture from being shown.
  SaveResultToDisk(id, *sprite.Texture);
  ReplaceSpriteInImages(placeholder, sprite);
  // Two fetches of one id during a download run separately, each with its own placeholder. The one
  // that ends first is remembered, as emplace leaves an existing entry alone.
  _loadedSprites.emplace(id, &sprite);
  Log::Debug(fmt::format("Download completed, texture set.\nRes:{}*{} Format:RGBA32", sprite.Texture->Width(),
                         sprite.Texture->Height()),
             Tag);
}

void SpriteDownloadManager::SaveResultToDisk(const std::string& id, const engine::Texture& texture) const {
  try {
    engine::WriteFile(FileOf(id), texture.EncodePng());
    Log::Debug("Sprite saved to disk Id=" + id, Tag);
  } catch (const std::exception& failure) {
    Log::Warning("The sprite cannot be stored. Id=" + id + "\n" + failure.what(), Tag);
  }
}

void SpriteDownloadManager::ReplaceSpriteInImages(engine::Sprite& placeholder, engine::Sprite& sprite) {
  bool isStillShown = false;
  for (const auto& image : engine::Engine::Get().GetScenes().FindComponents<engine::Image>(true)) {
    if (*image->Sprite != &placeholder) continue;
    // A hidden image keeps the placeholder, which therefore must not return to the free list.
    if (!image->Object().IsActive()) {
      isStillShown = true;
      continue;
    }
    image->Sprite = engine::Ref<engine::Sprite>(&sprite);
    FadeInImage(*image);
  }
  // A hidden image that keeps it would later get the picture of another download.
  if (!isStillShown) _freePlaceholders.push_back(&placeholder);
}
