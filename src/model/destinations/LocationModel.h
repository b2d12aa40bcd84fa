#pragma once
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/trains/ITripTarget.h"

struct RouteVO;

/// The look that the player has chosen for a location.
struct SkinData {
  std::int32_t LocationId = 0;
  std::int32_t SkinId = 0;
};
BOOST_DESCRIBE_STRUCT(SkinData, (), (LocationId, SkinId))

struct LocationSessionData {
  std::vector<SkinData> Skins;
};
BOOST_DESCRIBE_STRUCT(LocationSessionData, (), (Skins))

class ILocationModel : public IReadOnlyModel {
 public:
  /// What stands at a location: a visible job, whatever the player's level, or the destination there.
  virtual Shared<ITripTarget> GetInterfaceByLocationId(std::int32_t locationId) const = 0;
  /// Where the route leads; none when its job is no longer active.
  virtual Shared<ITripTarget> GetTripTargetByRoute(const RouteVO& route) const = 0;
  /// Where trains can be sent at a location: an active job or the destination there.
  virtual Shared<ITripTarget> GetTripTargetByLocationId(std::int32_t locationId) const = 0;
  /// 0 when the player has chosen none.
  virtual std::int32_t GetLocationSkinId(std::int32_t locationId) const = 0;
};

struct LocationEvents {
  /// Comes with the next frame.
  struct OnLocationSkinUpdated : IEvent {
    std::int32_t LocationId = 0;
    std::int32_t SkinId = 0;
  };
};

class LocationModel : public ModelOf<LocationSessionData>, public ILocationModel {
 public:
  void Init() override;
  void UpdateLocationSkin(std::int32_t locationId, std::int32_t skinId);

  Shared<ITripTarget> GetInterfaceByLocationId(std::int32_t locationId) const override;
  Shared<ITripTarget> GetTripTargetByRoute(const RouteVO& route) const override;
  Shared<ITripTarget> GetTripTargetByLocationId(std::int32_t locationId) const override;
  std::int32_t GetLocationSkinId(std::int32_t locationId) const override;
};

struct UpdateLocationSkinInput {
  std::int32_t LocationId = 0;
  std::int32_t SkinId = 0;
};
BOOST_DESCRIBE_STRUCT(UpdateLocationSkinInput, (), (LocationId, SkinId))
