/*
 * Registers the marker layer together with its marker classes, from this folder and from the map
 * and station subfolders, in four calls. The layer builds a marker by copying a template that
 * holds one of these components, so a class and its template belong together. A new marker class
 * needs its header among the includes and its name in one of the lists.
 */
#include "ui/framework/game/markers/RegisterMarkers.h"

#include "engine/graphics/Material.h"
#include "ui/framework/game/markers/ClickableMarkers.h"
#include "ui/framework/game/markers/DebugMarkerBehaviour.h"
#include "ui/framework/game/markers/GenericImageTextMarkerBehaviour.h"
#include "ui/framework/game/markers/MarkerManagerBehaviour.h"
#include "ui/framework/game/markers/SmallTradeMarkerBehaviour.h"
#include "ui/framework/game/markers/TurntableArticleMarkerBehaviour.h"
#include "ui/framework/game/markers/WhistleMarkerBehaviour.h"
#include "ui/framework/game/markers/map/DestinationMarkerBehaviour.h"
#include "ui/framework/game/markers/map/JobMarkerBehaviour.h"
#include "ui/framework/game/markers/map/JourneyMarkerBehaviour.h"
#include "ui/framework/game/markers/map/OutsourceFactoryOfferMarkerBehaviour.h"
#include "ui/framework/game/markers/map/RegionQuestMarkerBehaviour.h"
#include "ui/framework/game/markers/map/RegionQuestMilestoneMarkerBehaviour.h"
#include "ui/framework/game/markers/map/StationMarkerBehavior.h"
#include "ui/framework/game/markers/map/TrainFromJobMarkerBehaviour.h"
#include "ui/framework/game/markers/station/CityBuildingMarker2019Behaviour.h"
#include "ui/framework/game/markers/station/CityLocationMarkerBehaviour.h"
#include "ui/framework/game/markers/station/CityStationMarkerBehavior.h"
#include "ui/framework/game/markers/station/DockMarkerBehaviour.h"
#include "ui/framework/game/markers/station/FactoryHandMarker.h"
#include "ui/framework/game/markers/station/FactoryMarkerBehaviour.h"
#include "ui/framework/game/markers/station/OfferWallMarkerBehaviour.h"
#include "ui/framework/game/markers/station/ShipMarkerBehaviour.h"
#include "ui/framework/game/markers/station/TrainOfferMarkerBehaviour.h"
#include "ui/framework/game/markers/station/TrainUnloadMarkerBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"

// The calls only group the names for reading; each class is listed once within this function.
void RegisterMarkers() {
  using engine::RegisterComponents;
  // MarkerBehaviour is a usable marker as well as the base of others: the layer sorts its plain
  // template to the front, so that a request for just that kind finds it first.
  RegisterComponents<MarkerManagerBehaviour, MarkerBehaviour, DockMarkerBehaviour, DebugMarkerBehaviour>();
  // These seven have their headers in the map folder.
  RegisterComponents<JobMarkerBehaviour, JourneyMarkerBehaviour, DestinationMarkerBehaviour,
                     TrainFromJobMarkerBehaviour, OutsourceFactoryOfferMarkerBehaviour, RegionQuestMarkerBehaviour,
                     RegionQuestMilestoneMarkerBehaviour>();
  // The first four share ClickableMarkers.h and differ in type alone, which is how the layer tells
  // their templates apart. StationMarkerBehavior stands here although its header lies in the map
  // folder. Mind the spelling: the two station markers end in Behavior, most others in Behaviour.
  RegisterComponents<WarehouseMarkerBehaviour, HeadquartersMarkerBehaviour, MarivoMarkerBehaviour,
                     ProgressionMarkerBehaviour, StationMarkerBehavior, CityStationMarkerBehavior,
                     FactoryMarkerBehaviour, FactoryHandMarker, CityBuildingMarker2019Behaviour,
                     OfferWallMarkerBehaviour, CityLocationMarkerBehaviour, ShipMarkerBehaviour>();
  // The two train markers come from the station folder, the other four from this one.
  RegisterComponents<TrainUnloadMarkerBehaviour, TrainOfferMarkerBehaviour, WhistleMarkerBehaviour,
                     GenericImageTextMarkerBehaviour, TurntableArticleMarkerBehaviour, SmallTradeMarkerBehaviour>();
}
