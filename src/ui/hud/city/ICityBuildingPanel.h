#pragma once
#include <cstdint>

#include "engine/core/Ref.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

/// The panel for one building, as both cities have it.
class ICityBuildingPanel {
 public:
  virtual ~ICityBuildingPanel() = default;

  virtual engine::SceneObject& gameObject() const = 0;
  virtual bool IsActiveInHierarchy() const = 0;
  /// A building is being placed or moved: taps on the rest of the station do nothing meanwhile.
  virtual bool ShouldBlockUi() const = 0;
  virtual void SetActive(bool value) = 0;
  /// What is being placed is given up.
  virtual void Close() = 0;
  /// Presses the red button of what is open.
  virtual void GoBack() = 0;

  virtual void InitForExistingBuilding(std::int32_t buildingInstanceId,
                                       engine::Ref<engine::Transform> cityBuildingTransform) = 0;
  /// `id` names a kind of building in the classic city, a shop offer in the city loop.
  virtual void InitForBuyNewBuilding(std::int32_t id, std::int32_t parcel) = 0;
  virtual void InitForMoveFromInventoryBuilding(std::int32_t buildingInstanceId, std::int32_t parcel) = 0;
  virtual void OnParcelClicked(std::int32_t parcelNumber) = 0;
};
