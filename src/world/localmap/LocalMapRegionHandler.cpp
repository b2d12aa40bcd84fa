/*
 * Manages the loading of one region's prefab through two requests, one for its size and one for
 * the asset itself. LoadAsync starts or reuses them, OnLoadFinished prepares the region and
 * announces it, and Unload lets it go. Whether the region counts as loaded is read from the asset
 * request each time, not stored separately.
 */
#include "world/localmap/LocalMapRegionHandler.h"

#include <fmt/format.h>

#include "app/presentation/AssetManager.h"
#include "backend/tracking/EventTracking.h"
#include "framework/logging/Log.h"
#include "world/localmap/LocalMapRegionBehaviour.h"

engine::AssetHandle LocalMapRegionHandler::LoadAsync(engine::Transform& parent) {
  if (!_fetchSizeOperation || _fetchSizeOperation->IsFailed()) {
    _fetchSizeOperation = _context.AssetManager->LoadRegionSize(RegionId);
    _fetchSizeOperation->WhenDone(engine::Bind<&LocalMapRegionHandler::OnSizeFetched>(this));
  }
  // A request that is done without giving a region has failed, so it is replaced; one still
  // running or loaded is reused.
  if (!_fetchAssetOperation || (_fetchAssetOperation->IsDone() && !IsLoaded())) {
    _context.EventTracking().SendLoadTimeEvent(LoadAction::LoadRegion, LoadStep::LoadRegionStarted);
    // Stored before the callback is attached, because OnLoadFinished reads this field through
    // IsLoaded.
    _fetchAssetOperation = _context.AssetManager->LoadRegionPrefab(RegionId, &parent.Object());
    _fetchAssetOperation->WhenDone(engine::Bind<&LocalMapRegionHandler::OnLoadFinished>(this));
  }
  return _fetchAssetOperation;
}

void LocalMapRegionHandler::OnSizeFetched(const engine::AssetRequest& request) {
  Log::Debug(fmt::format("Region {} size: {}", RegionId, BytesToString(request.Bytes())), "LocalMapRegionHandler");
}

void LocalMapRegionHandler::OnLoadFinished(const engine::AssetRequest&) {
  // Sent for failed loads too, as it stands before the check.
  _context.EventTracking().SendLoadTimeEvent(LoadAction::LoadRegion, LoadStep::LoadRegionFinished);
  if (!IsLoaded()) return;
  // Must precede the event, so that listeners find the region's locations in place.
  Behaviour()->CollectParts();
  _context.EventAggregator()->Trigger(OnRegionLoadedEvent{{}, RegionId});
}

engine::Ref<LocalMapRegionBehaviour> LocalMapRegionHandler::Behaviour() const {
  return _fetchAssetOperation ? _fetchAssetOperation->Get<LocalMapRegionBehaviour>() : nullptr;
}

bool LocalMapRegionHandler::IsLoaded() const { return static_cast<bool>(Behaviour()); }

void LocalMapRegionHandler::SetActive(bool value) {
  if (!_fetchAssetOperation) return;
  // The request may end without an object, so the root is checked before use.
  _fetchAssetOperation->WhenDone([value](const engine::AssetRequest& request) {
    if (const auto root = request.Get<engine::SceneObject>()) root->SetActive(value);
  });
}

void LocalMapRegionHandler::Unload() {
  // A load still in progress is left alone.
  if (!IsLoaded()) return;
  AssetManager::ReleaseAddressableInstance(&Behaviour()->Object());
  // Cleared only after the release, which reaches the object through this request. The next
  // LoadAsync then starts a new load, while the known size is kept.
  _fetchAssetOperation = nullptr;
  AssetManager::UnloadUnusedAssets();
}

std::string LocalMapRegionHandler::GetReadableDownloadProgress() const {
  if (!_fetchAssetOperation || !_fetchSizeOperation || !_fetchSizeOperation->IsDone()) return {};
  const std::int64_t total = _fetchSizeOperation->Bytes();
  // For a total of 12582912 bytes and a fraction of 0.125, this is 1572864, shown as "1.5MB/12MB".
  const std::int64_t downloaded = std::llrint(_fetchAssetOperation->Fraction() * static_cast<float>(total));
  return downloaded == 0 ? std::string() : BytesToString(downloaded) + "/" + BytesToString(total);
}

// Divides by 1024 until the value is below it, then rounds to one decimal: 1536 becomes 1.5 with
// place 1, "1.5KB". The largest std::int64_t is about 8 EB, so place stays within the suffixes.
std::string LocalMapRegionHandler::BytesToString(std::int64_t byteCount) {
  constexpr std::string_view Suffixes[] = {"B", "KB", "MB", "GB", "TB", "PB", "EB"};
  auto value = static_cast<double>(byteCount);
  std::size_t place = 0;
  for (; std::abs(value) >= 1024; value /= 1024) ++place;
  return fmt::format("{}{}", std::nearbyint(value * 10) / 10, Suffixes[place]);
}
