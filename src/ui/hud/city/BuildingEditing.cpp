/*
 * Answers whether a building may be stored now and which rotation comes next, from the building's
 * data and its animation in the world.
 */
#include "ui/hud/city/BuildingEditing.h"

#include "app/presentation/CityManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/city/CityBuildings.h"
#include "world/city/IBuildingsManager.h"

bool BuildingEditing::IsAnimating(const PresentationContext& context, const IBuildingData& building) {
  return context.CityManager->BuildingsManagerBehaviour->IsCityBuildingBehaviourPlayingAnyAnimation(
      building.InstanceId());
}

bool BuildingEditing::CanMoveToInventory(const PresentationContext& context, const IBuildingData& building) {
  // The animation is looked up only for a building that can be stored.
  return building.CanBeStored() && !IsAnimating(context, building);
}

// Adding 270 rather than taking away 90 keeps the result from going negative: 0 gives 270, and 90
// gives 0.
std::int32_t BuildingEditing::NextRotation(const IBuildingData& building) { return (building.Rotation() + 270) % 360; }
