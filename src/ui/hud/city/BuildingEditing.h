#pragma once
#include <cstdint>

class IBuildingData;
class PresentationContext;

/// What the tools of both cities' panels ask before they act.
namespace BuildingEditing {

bool IsAnimating(const PresentationContext& context, const IBuildingData& building);
bool CanMoveToInventory(const PresentationContext& context, const IBuildingData& building);
/// A quarter turn against the clock.
std::int32_t NextRotation(const IBuildingData& building);

}  // namespace BuildingEditing
