#pragma once
#include <deque>
#include <functional>
#include <map>

#include "app/screens/ScreenBaseBehaviour.h"
#include "world/localmap/LocalMapRegionBehaviour.h"
#include "world/localmap/LocalMapRegionHandler.h"

/// The map, one region at a time. The first region and the two loaded last stay in memory. What is looked up in a
/// region that is not loaded is none.
class LocalMapWorldScreenBehaviour : public ScreenBaseBehaviour {
 public:
  static constexpr std::int32_t DefaultRegionId = 1;

  /// Oldest first, without the default region.
  std::deque<std::int32_t> RegionHistory;

  void Show(const ScreenDetails& details) override;
  void Show(std::int32_t regionId);
  /// 0 until the map is first shown.
  std::int32_t ActiveRegionId() const { return _activeRegionId; }
  void SetRegionActive(std::int32_t regionId, bool active) { Handler(regionId).SetActive(active); }

  engine::AssetHandle LoadRegion(std::int32_t regionId);
  bool IsRegionLoaded(std::int32_t regionId) { return Handler(regionId).IsLoaded(); }
  std::function<std::string()> GetRegionDownloadProgressFunction(std::int32_t regionId);
  void UnloadUnusedRegions();
  /// Never the active one.
  void UnloadRegion(std::int32_t regionId);

  engine::Ref<CameraBehaviour> GetMainCamera();
  engine::Ref<LocalMapLocationBehaviour> GetLocationByLocationIdInActiveRegion(std::int32_t locationId);
  engine::Ref<engine::Transform> GetTransformOfStationBuildingInActiveRegion();

  /// Both for all loaded regions.
  void SetLocationsInteractionMask(const LocationMask& locationIds);
  void SetStationBuildingInteractable(bool value);

 private:
  static constexpr std::size_t HistoryLength = 2;

  LocalMapRegionHandler& Handler(std::int32_t regionId);
  engine::Ref<LocalMapRegionBehaviour> ActiveRegion() { return Handler(_activeRegionId).Behaviour(); }
  void AddToUnloadQueue(std::int32_t regionId);

  std::int32_t _activeRegionId = 0;
  std::map<std::int32_t, LocalMapRegionHandler> _regionHandlers;

  BOOST_DESCRIBE_CLASS(LocalMapWorldScreenBehaviour, (ScreenBaseBehaviour), (), (), ())
};
