#pragma once
#include <cstdint>

#include "engine/core/Ref.h"

namespace engine {
class Transform;
}
class CameraBehaviour;
class IBuildingData;
class IBuildingsManager;
class PresentationContext;
struct EditableBuildingAdapter;

/// What the panels of both cities do in the world: camera, highlights, markers and the preview.
class BuildingPanelWorldHandler {
 public:
  explicit BuildingPanelWorldHandler(PresentationContext& context) : _context(context) {}

  /// Where the city loop's next placement starts; it outlasts the panel's closing.
  std::int32_t LastSelectedParcel = -1;

  IBuildingsManager& CityBuildingsManager() const;
  engine::Ref<CameraBehaviour> GetStationCamera() const;

  /// The building hops off its parcel once.
  void PlaySelected(const IBuildingData& building) const;
  /// Highlights it alone, and goes close.
  void FocusBuilding(const IBuildingData& building, const engine::Ref<engine::Transform>& transform) const;
  /// Both of these.
  void SetBuildingSelected(const IBuildingData& building, const engine::Ref<engine::Transform>& transform) const;
  /// With nothing highlighted. Who is close already comes no closer.
  void WatchBuilding(const engine::Ref<engine::Transform>& transform) const;
  /// One that was bought for that parcel comes with the server's answer.
  void AwaitBuilding(std::int32_t parcelNumber) const;
  /// Shows the whole city with its empty parcels.
  void OfferParcels() const;
  void EditBuildingPosition(const IBuildingData& building) const;
  /// Undoes all of the above.
  void RestoreWorld() const;

  /// Offers the parcels, with a preview on the last selected one, or on the first that is empty.
  void PlaceBuilding(const EditableBuildingAdapter& building);
  /// A placed building moves there; of any other the preview does.
  void OnParcelClickedActivePanel(const EditableBuildingAdapter& building, std::int32_t parcelNumber);
  void SetParcelSelected(std::int32_t parcelNumber) { LastSelectedParcel = parcelNumber; }
  engine::Ref<engine::Transform> GetLastSelectedParcelTransform() const;

 private:
  void GoTo(const engine::Ref<engine::Transform>& transform, bool zoomIn) const;
  void ShowPreview(const EditableBuildingAdapter& building, std::int32_t rotation) const;

  PresentationContext& _context;
};
