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

/// What the panels of both cities do in the world: camera, highlights, markers and the preview.
namespace BuildingPanelWorldHandler {

IBuildingsManager& Buildings(const PresentationContext& context);
engine::Ref<CameraBehaviour> GetStationCamera(const PresentationContext& context);

/// The building hops off its parcel once.
void PlaySelected(const PresentationContext& context, const IBuildingData& building);
/// Highlights it alone, and goes close.
void FocusBuilding(const PresentationContext& context, const IBuildingData& building,
                   const engine::Ref<engine::Transform>& transform);
/// Goes close, with nothing highlighted.
void ZoomOnBuilding(const PresentationContext& context, const engine::Ref<engine::Transform>& transform);
/// Shows the whole city with its empty parcels.
void OfferParcels(const PresentationContext& context);
void EditBuildingPosition(const PresentationContext& context, const IBuildingData& building);
/// Undoes all of the above.
void RestoreWorld(const PresentationContext& context);

bool IsAnimating(const PresentationContext& context, const IBuildingData& building);
bool CanMoveToInventory(const PresentationContext& context, const IBuildingData& building);
/// A quarter turn against the clock.
std::int32_t NextRotation(const IBuildingData& building);

}  // namespace BuildingPanelWorldHandler
