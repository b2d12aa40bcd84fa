/*
 * Makes the city's components and the events of its building animations known by type, the
 * components to the engine and the events to the event catalogue.
 */
#include "engine/animation/TimelinePlayer.h"
#include "framework/events/IEvent.h"
#include "world/animation/CityBuildingProceduralAnimationBehaviour.h"
#include "world/city/CityBuildingBehaviour.h"
#include "world/city/CityBuildingsManagers.h"
#include "world/city/CityParcels.h"
#include "world/city/CityRoadsManagers.h"

void RegisterWorldCity() {
  // Only concrete behaviours are listed. Shared bases such as BuildingsManagerBase,
  // RoadsManagerBase and ICityParcel are left out: the last two have pure virtual methods and
  // could not be created.
  engine::RegisterComponents<CityBuildingAnimationsBehaviour, CityBuildingBehaviour, CityBuildingsManagerBehaviour,
                             CityLoopBuildingsManagerBehaviour, CityLoopParcelBehaviour, CityLoopRoadsManagerBehaviour,
                             CityParcelBehaviour, CityRoadsManagerBehaviour>();
  EventCatalogue::Register<
      CityBuildingAnimations::CreateAnimationFinishedEvent, CityBuildingAnimations::IFinishedEvent,
      CityBuildingAnimations::IGrownEvent, CityBuildingAnimations::LevelUpAnimationFinishedEvent,
      CityBuildingAnimations::RotateAnimationFinishedEvent, CityBuildingAnimations::SelectAnimationFinishedEvent,
      CityBuildingAnimations::ToStashAnimationFinishedEvent, CityBuildingAnimations::UpgradeAnimationFinishedEvent>();
}
