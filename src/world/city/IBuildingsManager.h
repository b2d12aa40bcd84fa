#pragma once
#include <cstdint>

#include "engine/core/Ref.h"

namespace engine {
class Transform;
}
class CityBuildingBehaviour;

/// The city in the world, as panels see it. Numbers that match nothing give none and change nothing.
class IBuildingsManager {
 public:
  virtual ~IBuildingsManager() = default;

  /// The pose from which all parcels can be seen.
  virtual engine::Ref<engine::Transform> CityCamera() const = 0;
  virtual engine::Ref<engine::Transform> GetParcelTransform(std::int32_t parcelNumber) const = 0;
  virtual engine::Ref<CityBuildingBehaviour> GetCityBuildingBehaviourByInstanceId(std::int32_t instanceId) const = 0;
  /// The place of that building's object, for those who need no more of it.
  virtual engine::Ref<engine::Transform> GetCityBuildingTransform(std::int32_t instanceId) const = 0;
  virtual bool IsCityBuildingBehaviourPlayingAnyAnimation(std::int32_t instanceId) const = 0;
  virtual void HighlightEmptyParcels() = 0;
  /// A preview on an empty parcel. `size` is a population in the classic city, a level in the city loop.
  virtual void CreateGhostCityBuilding(std::int32_t definitionId, std::int32_t size, std::int32_t parcelNumber,
                                       std::int32_t rotation) = 0;
  virtual void DestroyGhostCityBuilding() = 0;
  /// The building is on its way to that parcel. A preview stands there until it comes; any other goes, and so does one
  /// that has not loaded yet.
  virtual void KeepGhostCityBuilding(std::int32_t parcelNumber) = 0;
  virtual void SetBuildingStateOnParcel(std::int32_t parcelNumber, bool isBuilding) = 0;
};
