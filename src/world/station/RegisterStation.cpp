/*
 * Makes the station and the city beside it known to the engine in one call: first the events in
 * the event catalogue, then the component types in groups. The groups follow the parts of the
 * scene, namely the ground with its rails and platforms, the premises, the factories, and the city
 * with its loop variant. Registration works on types alone, so no scene object is needed or
 * created here.
 */
#include "world/station/RegisterStation.h"

#include "app/presentation/StationManagerBehaviour.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/audio/AudioSource.h"
#include "engine/world/ParticleSystem.h"
#include "world/animation/CityBuildingProceduralAnimationBehaviour.h"
#include "world/camera/CameraBehaviour.h"
#include "world/camera/CinematicPoint.h"
#include "world/city/CityBuildingsManagers.h"
#include "world/city/CityParcels.h"
#include "world/city/CityRoadsManagers.h"
#include "world/effects/MeshSwitcherBehaviour.h"
#include "world/ships/ShipManagerBehaviour.h"
#include "world/station/AnimatedBuildings.h"
#include "world/station/FactoriesManagerBehaviour.h"
#include "world/station/FactoriesPreloaderBehaviour.h"
#include "world/station/FactoryParcels.h"
#include "world/station/PlayerStationPlatformBehaviour.h"
#include "world/station/PlayerStationRailsManagerBehaviour.h"
#include "world/station/PointBehaviour.h"
#include "world/station/StationCinematicBehaviour.h"
#include "world/station/StationGeometrySwitcher.h"
#include "world/station/StationGraphicsBehaviour.h"
#include "world/station/StationWorldScreenBehaviour.h"
#include "world/station/TrainInstanceBehaviour.h"
#include "world/station/premises/AirportBuildingBehaviour.h"
#include "world/station/premises/CommunityTeamObjectSwitcher.h"
#include "world/station/premises/HeadquartersBuildingBehaviour.h"
#include "world/station/premises/MarivoBuildingBehaviour.h"
#include "world/station/premises/OfferWallBuildingBehaviour.h"
#include "world/station/premises/StationBuildingBehaviour.h"
#include "world/station/premises/StationDockBehaviour.h"
#include "world/station/premises/StationWarehouseBuildingBehaviour.h"

void RegisterStation() {
  using Animations = CityBuildingAnimations;
  // IAvatarEvent stands beside the two concrete avatar events because listeners may name it
  // instead: HeadquartersBuildingBehaviour handles avatar changes through that one type.
  EventCatalogue::Register<PlayerPresenter::IAvatarEvent, PlayerPresenter::OnAvatarUnlocked,
                           PlayerPresenter::OnAvatarsCleared, StationPresenter::OnStationNotificationChanged,
                           Animations::SelectAnimationFinishedEvent, Animations::CreateAnimationFinishedEvent,
                           Animations::UpgradeAnimationFinishedEvent, Animations::LevelUpAnimationFinishedEvent,
                           Animations::RotateAnimationFinishedEvent, Animations::ToStashAnimationFinishedEvent>();
  // The mesh switcher belongs to no single building: the rails, the crowd before the station house
  // and the warehouse all choose their looks through it.
  engine::RegisterComponents<MeshSwitcherBehaviour, TrainInstanceBehaviour, StationManagerBehaviour,
                             StationWorldScreenBehaviour, StationBehaviour, StationGeometrySwitcher,
                             StationGraphicsBehaviour, PointBehaviour, PlayerStationRailsManagerBehaviour,
                             PlayerStationPlatformBehaviour>();
  // The station house, dock, headquarters, offer wall and warehouse share BuildingBaseBehaviour
  // and differ in what a tap does and in how they show their state.
  engine::RegisterComponents<StationBuildingBehaviour, StationDockBehaviour, HeadquartersBuildingBehaviour,
                             OfferWallBuildingBehaviour, StationWarehouseBuildingBehaviour, AirportBuildingBehaviour,
                             MarivoBuildingBehaviour, CommunityTeamObjectSwitcher, AnimatedEventBuildingBehaviour>();
  // Both concrete plots are listed but not their bases: ParcelBehaviour and FactoryParcelBase
  // leave OnParcelClick abstract, so neither can exist as a component of its own.
  engine::RegisterComponents<FactoriesManagerBehaviour, FactoriesPreloaderBehaviour, StationCinematicBehaviour,
                             FactoryParcelBehaviour, EventFactoryParcelBehaviour, AnimatedFactoryBehaviour>();
  // The ordinary city and the city loop have separate managers and parcels. StationBehaviour
  // chooses between the managers at run time, so both sets are registered.
  engine::RegisterComponents<CityBuildingsManagerBehaviour, CityLoopBuildingsManagerBehaviour, CityParcelBehaviour,
                             CityLoopParcelBehaviour, CityBuildingBehaviour, CityBuildingAnimationsBehaviour>();
}
