#pragma once
#include <string>

#include "engine/assets/AssetRequest.h"
#include "framework/events/IEvent.h"

class LocalMapRegionBehaviour;
class PresentationContext;

struct OnRegionLoadedEvent : IEvent {
  std::int32_t RegionId = 0;
};

/// Loads, shows and unloads one region.
class LocalMapRegionHandler : public engine::Lived {
 public:
  LocalMapRegionHandler(PresentationContext& context, std::int32_t regionId) : RegionId(regionId), _context(context) {}

  const std::int32_t RegionId;

  /// The same request for as long as it loads or is loaded; after a failure a new one.
  engine::AssetHandle LoadAsync(engine::Transform& parent);
  /// None until it is loaded.
  engine::Ref<LocalMapRegionBehaviour> Behaviour() const;
  bool IsLoaded() const;
  /// While it loads, this waits for the end. It never starts a load.
  void SetActive(bool value);
  void Unload();

  /// "1.5MB/12MB"; empty while there is nothing to say.
  std::string GetReadableDownloadProgress() const;
  static std::string BytesToString(std::int64_t byteCount);

 private:
  void OnSizeFetched(const engine::AssetRequest& request);
  void OnLoadFinished(const engine::AssetRequest& request);

  PresentationContext& _context;
  engine::AssetHandle _fetchAssetOperation;
  engine::AssetHandle _fetchSizeOperation;
};
