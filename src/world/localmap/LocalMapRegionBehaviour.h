#pragma once
#include <optional>
#include <vector>

#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "world/localmap/LocalMapStationBuildingBehaviour.h"

class CameraBehaviour;
class LocalMapLocationBehaviour;
class TreesRenderingBehaviour;

/// The only locations that take taps; none lets all take them.
using LocationMask = std::optional<std::vector<std::int32_t>>;

/// The root of a region's template. What the template does not name is looked for among its descendants.
class LocalMapRegionBehaviour : public VornethBehavior<PresentationContext> {
 public:
  std::vector<engine::Ref<LocalMapLocationBehaviour>> Locations;
  engine::Ref<LocalMapStationBuildingBehaviour> StationBuilding;
  engine::Ref<CameraBehaviour> MainCamera;

  void Awake() override { CollectParts(); }
  void OnEnable() override;
  void Start() override;

  void CollectParts();
  /// That of its camera, or none.
  engine::Ref<TreesRenderingBehaviour> GetTreesRenderingBehaviour() const;
  engine::Ref<LocalMapLocationBehaviour> FindLocation(std::int32_t locationId) const;
  void SetLocationsInteractionMask(const LocationMask& locationIds);
  void SetStationBuildingInteractable(bool value);

  BOOST_DESCRIBE_CLASS(LocalMapRegionBehaviour, (), (Locations, StationBuilding, MainCamera), (), ())
};
